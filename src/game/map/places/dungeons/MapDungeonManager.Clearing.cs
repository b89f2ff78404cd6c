using Brevant;
using Brevant.Net;
using Quorix.SimpleEvent;

// Leads the robot out of a dungeon when there is nothing left to do in it, after the rewards and the talks about stone boards.
public partial class MapDungeonManager
{
    static readonly MapGeneralTalkType[] s_TreasureTalks =
    [
        MapGeneralTalkType.GetStoneBoard,
        MapGeneralTalkType.GetStoneBoardHasEnterAltarGimmickDungeon,
        MapGeneralTalkType.FirstGetStoneBoard,
    ];

    static readonly MapGeneralTalkType[] s_AltarTalks =
    [
        MapGeneralTalkType.FirstDeliveryStoneBoard,
        MapGeneralTalkType.DeliveryAllStoneBoard,
    ];

    /// <summary>Talks that were received and aren't over yet.</summary>
    readonly List<MapGeneralTalkType> m_TalkList = [];
    bool m_IsRequestEscapeDungeon;

    public bool IsTalking => InsideDungeon is not null && m_TalkList.Count > 0;

    bool IsAnythingLeft =>
        Map.EntityManager.EnemyManager.AllEnemies.Count > 0
        || Map.EntityManager.TreasureBoxListener.AllTreasures.Count > 0
        || IsTalking
        || Map.QuestManager.HasResultHere
        || Map.EpisodeManager.IsPlayingAnother
        || IsStoryHere;

    /// <summary>True while the story leads into this dungeon and its scene hasn't been played.</summary>
    bool IsStoryHere =>
        Map.EpisodeManager is { IsCleared: false, DestinationNamedArea: { } area }
        && area.NamedAreaCommonId == InsideDungeon?.NamedAreaCommonId;

    /// <summary>Leads the robot out. Returns false when there is still something to do in the dungeon.</summary>
    bool TryLeave()
    {
        if (!m_IsRequestEscapeDungeon || InsideDungeon is null || IsAnythingLeft)
            return false;
        m_IsRequestEscapeDungeon = false;
        Escape();
        return true;
    }

    [EventHandler(MapStateMain.Event.RequestEscapeDungeon)]
    void RequestEscapeDungeon() => m_IsRequestEscapeDungeon = true;

    /// <summary>A cut-scene ends the visit, so the inside is hidden until the robot is out. An old story that is seen again ends nothing.</summary>
    [EventHandler(SequenceStart.Event.DungeonDelete)]
    void DungeonDelete()
    {
        if (Map.EpisodeManager.IsPlayingAnother || m_IsOnWay)
            return;
        foreach (var piece in InsideDungeon?.Object.Children ?? [])
            piece.ActiveSelf = false;
    }

    [EventHandler(MapTreasureBoxManager.Event.StartTreasureBox)]
    void StartTreasureBox()
    {
        if (InsideDungeon is not null && UserManager.I.IsEndDividedTutorial(DividedTutorialFlag.IsClearedQuest))
            m_IsRequestEscapeDungeon = true;
    }

    /// <summary>Leads the robot out after the treasure that a quest asked for. Without such a quest the player leaves when he likes.</summary>
    [EventHandler(MapTreasureBoxManager.Event.EndTreasureBox)]
    void EndTreasureBox()
    {
        if (!Map.QuestManager.CanPlayDungeonQuest)
            m_IsRequestEscapeDungeon = false;
        else if (!Map.EntityManager.TreasureBoxListener.IsGrabTreasure)
            TryLeave();
    }

    [EventHandler(MapStateMainDrop.Event.EscapeDungeon)]
    [EventHandler(MapStateMainRankUp.Event.EscapeDungeon)]
    [EventHandler(MapStateMainQuestResult.Event.Finish)]
    void OnRewarded() => TryLeave();

    [EventHandler(MapQuestManager.Event.CloseTutorialQuestResult)]
    void OnCloseTutorialQuestResult()
    {
        m_ImmediateDungeonRemove = InsideDungeon is not null;
        Escape();
    }

    [EventHandler(MapGeneralEventManager.Event.ReceiveGeneralEvent)]
    void OnReceiveGeneralEvent(MapGeneralTalk talk)
    {
        if (!s_TreasureTalks.Contains(talk.Type) && !s_AltarTalks.Contains(talk.Type) || m_TalkList.Contains(talk.Type))
            return;
        m_TalkList.Add(talk.Type);
        if (talk.Type == MapGeneralTalkType.DeliveryAllStoneBoard)
            m_IsRequestEscapeDungeon = true;
    }

    [EventHandler(MapStateMainOpenTreasure.Event.Finish)]
    void OnFinishTreasureOpen() => Play(s_TreasureTalks);

    [EventHandler(MapStateMainAlterDirection.Event.Finish)]
    void OnFinishAlterDirection() => Play(s_AltarTalks);

    void Play(MapGeneralTalkType[] talks)
    {
        foreach (var talk in talks.Where(m_TalkList.Contains))
            Dispatcher.Dispatch(MapGeneralEventManager.ReceiveEvent.PlayReserveEvent, talk);
    }

    /// <summary>Leads the robot out after the last talk. After that about a completed altar, the quest's result does it.</summary>
    [EventHandler(MapGeneralEventManager.Event.FinishGeneralEvent)]
    void OnFinishGeneralEvent(MapGeneralTalk talk)
    {
        if (m_TalkList.Remove(talk.Type) && talk.Type != MapGeneralTalkType.DeliveryAllStoneBoard)
            TryLeave();
    }

    [EventHandler(ReceiveEvent.OnFinishFirstEnterAlterDungeon)]
    void OnFinishFirstEnterAlterDungeon() =>
        TutorialDividedFlagUp.Request(new() { Flag = DividedTutorialFlag.StoneBoardDelivery });
}
