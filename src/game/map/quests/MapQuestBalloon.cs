/*
 * Keeps one quest sign in place whenever the target camera updates. Entering a quest's named area
 * stores its id, and enemies or treasure boxes reported after that become the target if they carry
 * the same id. An existing target wins over the near quest of the destination manager, and without
 * either the sign is hidden. Init has to run first, since it creates the sign and binds the
 * handlers.
 */
using Brevant.Net;
using Quorix.SimpleEvent;

/// <summary>The sign over a quest's goal. It shows when the robot is near, and in the quest's dungeon over the BOSS or the treasure box that the quest asks for.</summary>
public class MapQuestBalloon : Component
{
    /// <summary>World units.</summary>
    const float QuestBallonHeight = 5;

    MapManager m_Map;
    UI3DMapQuestBalloon m_Balloon;
    Component? m_Target;
    int m_QuestId;

    public void Init(MapManager map)
    {
        m_Map = map;
        m_Balloon = map.UI3DManager.Create(UI3DMapQuestBalloon.AssetPath).Get<UI3DMapQuestBalloon>()!;
        m_Balloon.Init();
        map.Dispatcher.Bind(this);
    }

    [EventHandler(MapEntityManager.Event.OnQuestNamedAreaEnter)]
    void OnQuestNamedAreaEnter(Quest quest)
    {
        m_QuestId = quest.QuestId;
        m_Balloon.ChangeIconImage(quest);
    }

    [EventHandler(MapEnemyManager.Event.CreateNamedAreaEnemy)]
    void OnCreateNamedAreaEnemy(MapEnemy enemy) => MarkIfWanted(enemy, enemy.SpawnLocation.QuestId);

    [EventHandler(MapTreasureBoxManager.Event.OnDungeonResponse)]
    void OnDungeonResponseTreasureBox(Dictionary<string, MapTreasureBox> boxes)
    {
        foreach (var box in boxes.Values)
            MarkIfWanted(box, box.Treasure.QuestId);
    }

    void MarkIfWanted(Component thing, int? questId)
    {
        // A null id fails the comparison with 0, and so does 0 itself, which m_QuestId holds
        // before an area is entered. With m_QuestId 12 only a thing of quest 12 is taken, and a
        // later match replaces an earlier one.
        if (questId > 0 && questId == m_QuestId)
            m_Target = thing;
    }

    [EventHandler(MapControllerCameraInput.Event.UpdateTargetCamera)]
    void UpdateBalloon()
    {
        if (m_Target.Exists())
            m_Balloon.UpdatePos(m_Target.Transform.Position + QuestBallonHeight * Vector3.UnitY, m_Map.MainCamera);
        else if (m_Map.DestinationManager.NearQuest is var (quest, place))
        {
            // The sign may still carry the icon of the dungeon's quest.
            m_Balloon.ChangeIconImage(quest);
            m_Balloon.UpdatePos(place, m_Map.MainCamera);
        }
        else
            m_Balloon.ShowBalloon(false);
    }

    [EventHandler(MapDungeonManager.Event.EscapeDungeon)]
    [EventHandler(MapJumpController.Event.MapJump)]
    void OnEscapeDungeon() => m_Target = null;
}
