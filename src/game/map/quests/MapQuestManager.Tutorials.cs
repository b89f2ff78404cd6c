/*
 * Plays the talks and help pages that introduce quests, and moves the tutorial step in EpQuestStep
 * forward. Talks go out through PlayScript as events for MapCommonEventManager, and what follows a
 * talk is passed along as its callback. A newly unlocked quest is kept in m_UnlockedQuest from
 * NoteUnlocked until its notice finishes, so that its talks can play before and after that notice.
 * Missing scripts and pages are passed over by calling the callback at once, which keeps each
 * chain going.
 */
using Brevant;
using Brevant.Net;
using Quorix.SimpleEvent;

// The tutorials of the first quests.
public partial class MapQuestManager
{
    /// <summary>The moments at which a quest's own talks play, as numbered by `UserQuest.GetEventAssetName`.</summary>
    internal enum QuestEvent
    {
        UnlockBeforeNotice = 0,
        UnlockAfterNotice = 1,
        CompleteBeforeResult = 2,
        CompleteAfterResult = 3,
    }

    const string ScriptPath = "Tutorial/Scripts/Quest/",
        OpenQuestTutorialPath = ScriptPath + "Tutorial/Tutorial_OpenQuest2",
        StartQuestTutorialPath = ScriptPath + "Tutorial/Tutorial_StartQuest2",
        ClearQuestTutorialPath = ScriptPath + "Tutorial/Tutorial_ClearQuest",
        NearestQuestTutorialPath = ScriptPath + "Tutorial/Tutorial_NearestQuest",
        LocalQuestTutorialPath = ScriptPath + "TalkQuestOpen_08",
        QuestTips = "tips_map_01Quest",
        QuestClearTips = "tips_map_01QuestTutorial";
    /// <summary>
    /// MapQuestPrefectures uses this fade too, before its scene.
    /// </summary>
    internal const float BgmFadeSeconds = 1.8f;

    bool m_RequestFirstQuestTutorialEvent;

    void PlayScript(string script, Action? onFinish, bool isMoveBlock = false) =>
        m_Dispatcher!.Dispatch(
            MapCommonEventManager.ReceiveEvent.PlayEvent,
            new MapCommonEventManager.EventParam(script, onFinish, isMoveBlock: isMoveBlock)
        );

    /// <summary>Plays the first quest's talk for this moment. Other quests have none, so `onFinish` is called at once.</summary>
    void PlayEvent(UserQuest? quest, QuestEvent kind, Action? onFinish)
    {
        // A null quest fails the first comparison, so the asset name is asked only of the tutorial
        // quest. The var pattern matches any value and merely names it for IsWritten.
        if (quest?.QuestId == TutorialQuestId && quest.GetEventAssetName((int)kind) is var script && IsWritten(script))
            PlayScript(script, onFinish);
        else
            onFinish?.Invoke();
    }

    /// <summary>True when this script exists: not every moment has a talk.</summary>
    static bool IsWritten(string script) => ResourceManager.I.IsListed(script);

    /// <summary>
    /// Takes the first newly unlocked quest of the user's list; with no list or no match,
    /// m_UnlockedQuest stays as it was. If the player isn't in the default state, the talk isn't
    /// played here but by OnMapStateDefaultStart, which finds the quest still noted.
    /// </summary>
    void NoteUnlocked()
    {
        if (UserManager.I.UserQuestList?.Find(quest => quest.IsNewUnlockQuest) is not { } unlocked)
            return;
        unlocked.SetOldUnlock();
        m_UnlockedQuest = unlocked;
        if (m_Map.PlayerManager.IsCurrentDefault)
            PlayEvent(unlocked, QuestEvent.UnlockBeforeNotice, null);
    }

    [EventHandler(UIMapNoticeQuest.Event.Finish)]
    void OnFinishQuestNotice()
    {
        if (m_UnlockedQuest is not null)
            PlayEvent(m_UnlockedQuest, QuestEvent.UnlockAfterNotice, null);
        // Cleared once the notice is over, or the next start of the default state would play the
        // talk that belongs before the notice.
        m_UnlockedQuest = null;
    }

    [EventHandler(MapStateMainDefault.Event.Start)]
    void OnMapStateDefaultStart()
    {
        // A result that waits here goes first, so the talk is held back.
        if (m_UnlockedQuest is not null && !HasResultHere)
            PlayEvent(m_UnlockedQuest, QuestEvent.UnlockBeforeNotice, null);
    }

    /// <summary>
    /// Two talks in a row, both blocking movement. Notices are paused before the first and resumed
    /// as soon as the second has been requested, not when it ends.
    /// </summary>
    void PlayFirstQuestTutorial()
    {
        m_RequestFirstQuestTutorialEvent = true;
        m_Dispatcher!.Dispatch(MapPlayerManager.ReceiveEvent.DisableMove);
        m_Dispatcher.Dispatch(NoticeController.ReceiveEvent.Pause);
        PlayScript(
            OpenQuestTutorialPath,
            () =>
            {
                SoundManager.I.StopBgm(BgmFadeSeconds);
                PlayScript(StartQuestTutorialPath, EndFirstQuestTutorial, isMoveBlock: true);
                m_Dispatcher.Dispatch(NoticeController.ReceiveEvent.Resume);
            },
            isMoveBlock: true
        );
    }

    /// <summary>
    /// Init looks for the first quest as long as this flag isn't set. Since it is requested only
    /// after the second talk, a player who leaves earlier gets the search again.
    /// </summary>
    static void EndFirstQuestTutorial() =>
        TutorialDividedFlagUp.Request(new TutorialDividedFlagUpParam { Flag = DividedTutorialFlag.StartQuest });

    [EventHandler(MiniMapManager.Event.FirstNearestQuestLocation)]
    void OnFirstNearestQuestLocation()
    {
        // NearestQuestTold is sent on both paths. Without unlocked quests it goes out at once;
        // otherwise it follows the first talk and doesn't wait for the second.
        if (!IsQuestUnlocked)
        {
            m_Dispatcher!.Dispatch(Event.NearestQuestTold);
            return;
        }
        PlayScript(NearestQuestTutorialPath, () =>
        {
            PlayScript(ClearQuestTutorialPath, null);
            m_Dispatcher!.Dispatch(Event.NearestQuestTold);
        });
    }

    [EventHandler(MapEpisodeManager.Event.StartEpisode)]
    void OnStartEpisode(MainEpisode? episode)
    {
        if (episode?.ClearConditionType == ClearConditionType.ShowSignboard)
            EpQuestStep = EpisodeQuestTutorialState.Until_OpenMinimap;
    }

    /// <summary>
    /// Together with EndMiniMap this walks through the steps. Opening the mini map gives
    /// Until_CloseMinimap, closing it gives Until_PopTips, and the end of the mini map state shows
    /// the tips, whose OK gives Until_EncountSignboard.
    /// </summary>
    [EventHandler(BgFocusButton.Event.Push)]
    void OnFocusPushEvent(FocusButton button)
    {
        switch (button)
        {
            case FocusButton.MiniMap:
                EpQuestStep = EpisodeQuestTutorialState.Until_CloseMinimap;
                break;
            // Closing counts only if the opening came just before; at any other step the button
            // changes nothing here.
            case FocusButton.CloseMiniMap when EpQuestStep == EpisodeQuestTutorialState.Until_CloseMinimap:
                EpQuestStep = EpisodeQuestTutorialState.Until_PopTips;
                break;
            case FocusButton.QuestMap:
                GoToMiniMap(null);
                EpQuestStep = EpisodeQuestTutorialState.Until_CloseQuestIconMinimap;
                break;
        }
    }

    [EventHandler(MapStateDestination.Event.EndMiniMap)]
    void EndMiniMap()
    {
        if (EpQuestStep == EpisodeQuestTutorialState.Until_PopTips)
            ShowTips(QuestTips, () => EpQuestStep = EpisodeQuestTutorialState.Until_EncountSignboard);
    }

    /// <summary>After the player's very first prefecture, explains the quests of prefectures.</summary>
    [EventHandler(MapGeneralEventManager.Event.FinishGeneralEvent)]
    void OnFinishGeneralEvent(MapGeneralTalk talk)
    {
        if (talk.Type != MapGeneralTalkType.WalkAfterFirstQuestClearAndFirstEnterPrefecture)
            return;
        // PopBossClearTips is sent when the page has opened, and the two events of the first
        // callback when the player confirms it. If the page isn't listed, those two still go out,
        // so the region change gets its CompleteWalkAfterTalk.
        PlayScript(LocalQuestTutorialPath, () => ShowTips(
                QuestClearTips,
                () =>
                {
                    m_Dispatcher!.Dispatch(Event.CloseBossClearTips);
                    m_Dispatcher.Dispatch(MapStateRegionChange.ReceiveEvent.CompleteWalkAfterTalk);
                },
                () => m_Dispatcher!.Dispatch(Event.PopBossClearTips)
            ));
    }

    /// <summary>Shows a page of help. If the page doesn't exist, `onOk` is called at once.</summary>
    void ShowTips(string name, Action onOk, Action? onOpen = null)
    {
        // A page that isn't listed never calls onOpen.
        if (!ResourceManager.I.IsListed(TipsPath + name))
        {
            onOk();
            return;
        }
        // The picture is loaded asynchronously, so this method returns before the dialog is there.
        // Both callbacks depend on the load succeeding.
        ResourceManager
            .I.Load<Sprite>(TipsPath + name)
            .AddOwner(this)
            .ObserveSuccess(picture =>
            {
                UIManager.I.OpenImageDialog(
                    UIImageDialog.AssetPath,
                    picture,
                    "",
                    onOKAction: onOk,
                    setNativeSize: false
                );
                onOpen?.Invoke();
            });
    }
}
