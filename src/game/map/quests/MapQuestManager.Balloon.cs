using Brevant.Net;
using Quorix.SimpleEvent;

// In the dungeon of a quest its sign hangs over what the player came for.
public partial class MapQuestManager
{
    /// World units.
    const float QuestBallonHeight = 5;

    UI3DMapQuestBalloon m_Balloon;

    /// Of the dungeon in which the robot is.
    Quest? m_DungeonInsideQuest;

    /// The quest's BOSS, or its treasure box.
    Component? m_BalloonTarget;

    public bool CanPlayDungeonQuest => m_DungeonInsideQuest?.CanPlay == true;

    void MakeBalloon()
    {
        m_Balloon = m_Map.UI3DManager.Create(UI3DMapQuestBalloon.AssetPath).Get<UI3DMapQuestBalloon>()!;
        m_Balloon.Init();
    }

    [EventHandler(MapEntityManager.Event.OnQuestNamedAreaEnter)]
    void OnQuestNamedAreaEnter(Quest quest)
    {
        m_DungeonInsideQuest = quest;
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
        if (questId > 0 && questId == m_DungeonInsideQuest?.QuestId)
            m_BalloonTarget = thing;
    }

    [EventHandler(MapControllerCameraInput.Event.UpdateTargetCamera)]
    void UpdateBalloon()
    {
        if (m_BalloonTarget.Exists())
            m_Balloon.UpdatePos(
                m_BalloonTarget.Transform.Position + QuestBallonHeight * Vector3.UnitY,
                m_Map.MainCamera
            );
    }

    // It is away while something else than the dungeon is looked at.

    [EventHandler(MapEnemy.Event.Focus)]
    [EventHandler(MapStateDestination.Event.StartMiniMap)]
    void HideBalloon() => m_Balloon.Object.ActiveSelf = false;

    [EventHandler(MapState.BaseEvent.UnFocus)]
    [EventHandler(MapStateDestination.Event.EndMiniMap)]
    void ReturnBalloon() => m_Balloon.Object.ActiveSelf = true;

    /// Its quest is done, or the robot is out.
    void ForgetBalloon()
    {
        m_BalloonTarget = null;
        m_Balloon.ShowBalloon(false);
    }
}
