/*
 * Queues the talks for entering a prefecture and asks the main state to start one as soon as quest
 * events may play. Playing a talk takes it off the queue. If the player leaves while some wait,
 * the latest goes into the save data, and RestoreFirstEnterTalk hands it back to the general event
 * manager.
 */
using Brevant;
using Brevant.Net;
using Quorix.SimpleEvent;

// The first step into a prefecture.
public partial class MapQuestManager
{
    /// <summary>
    /// Waiting talks, oldest first, no two with the same type and asset path.
    /// </summary>
    readonly List<MapGeneralTalk> m_GeneralTalkList = [];

    static bool IsAboutPrefecture(MapGeneralTalk talk) =>
        talk.Type
            is MapGeneralTalkType.FirstEnterPrefecture
                or MapGeneralTalkType.WalkAfterFirstQuestClearAndFirstEnterPrefecture;

    [EventHandler(MapGeneralEventManager.Event.ReceiveGeneralEvent)]
    void OnReceiveGeneralEvent(MapGeneralTalk talk)
    {
        if (
            !IsAboutPrefecture(talk)
            || m_GeneralTalkList.Exists(waiting => waiting.Type == talk.Type && waiting.AssetPath == talk.AssetPath)
        )
            return;
        m_GeneralTalkList.Add(talk);
        // When quest events can't play now, the talk just stays in the list.
        if (m_SituationObserver.CanPlayQuestEvent)
            m_Dispatcher!.Dispatch(MapStateMainDefault.ReceiveEvent.RequestStartChangeRegion, talk);
    }

    void RestoreFirstEnterTalk()
    {
        var saved = SaveData.I.Map;
        if (saved.FirstEnterPrefectureTalk is not { AssetPath: { Length: > 0 } } talk)
            return;
        // Cleared and saved before the talk is sent on, so that the same record isn't restored
        // twice. KeepFirstEnterTalk writes it again if the talk is still waiting when the player
        // leaves.
        saved.ClearFirstEnterPrefectureTalk();
        SaveData.I.Save();
        m_Dispatcher!.Dispatch(MapGeneralEventManager.ReceiveEvent.ReceiveEvent, talk);
    }

    /// The player leaves before he has seen it: the next visit begins with it.
    void KeepFirstEnterTalk()
    {
        if (m_GeneralTalkList.Count == 0 || !SaveData.IsValid())
            return;
        // There is room for one talk: if A and then B wait, B is saved.
        SaveData.I.Map.SetFirstEnterPrefectureTalk(m_GeneralTalkList[^1]);
        SaveData.I.Save();
    }

    [EventHandler(ReceiveEvent.OnNotifyFirstEnterPrefecture)]
    void PlayFirstEnterPrefectureCutScene(MapGeneralTalk talk)
    {
        // Compared by content, since the talk may be another instance than the queued one. The
        // index is -1 if it was never queued, and the events below go out all the same.
        var index = m_GeneralTalkList.FindLastIndex(waiting =>
            waiting.Type == talk.Type && waiting.AssetPath == talk.AssetPath
        );
        if (index >= 0)
            m_GeneralTalkList.RemoveAt(index);
        m_Dispatcher!.Dispatch(Event.LoadFirstEnterPrefecture);
        m_Dispatcher.Dispatch(Event.StartFirstEnterPrefectureSequence);
        m_Dispatcher.Dispatch(Event.FinishFirstEnterPrefectureSequence);
        m_Dispatcher.Dispatch(MapGeneralEventManager.ReceiveEvent.SkipReserveEvent, talk.Type);
    }

    /// After the very first one the player hears what quests of prefectures are.
    [EventHandler(MapGeneralEventManager.Event.FinishGeneralEvent)]
    void OnFinishGeneralEvent(MapGeneralTalk talk)
    {
        if (talk.Type != MapGeneralTalkType.WalkAfterFirstQuestClearAndFirstEnterPrefecture)
            return;
        // The script comes first, then the tips. Only the callback that closes the tips reports
        // CompleteWalkAfterTalk, so a path that skips it would leave that state without its
        // signal.
        PlayScript(LocalQuestTutorialPath, () => ShowTips(
                QuestClearTips,
                () =>
                {
                    m_Dispatcher!.Dispatch(Event.CloseBossClearTips);
                    m_Dispatcher.Dispatch(Event.FinishFirstEnterPrefectureSequence);
                    m_Dispatcher.Dispatch(MapStateRegionChange.ReceiveEvent.CompleteWalkAfterTalk);
                },
                () => m_Dispatcher!.Dispatch(Event.PopBossClearTips)
            ));
    }
}
