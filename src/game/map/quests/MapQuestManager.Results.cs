using Brevant;
using Brevant.Net;
using Quorix.SimpleEvent;

// Shows the results of cleared quests, one after the other.
public partial class MapQuestManager
{
    readonly List<Quest> m_CompleteQuest = [];

    /// <summary>The quest that was unlocked last, until its own talks have been played.</summary>
    UserQuest? m_UnlockedQuest;

    /// <summary>Adds cleared quests whose results have to be shown. Several answers of the server may report the same quest, which is added once.</summary>
    void SetCompleteQuest(Quest[]? quests, bool isShownNow)
    {
        if (quests is not { Length: > 0 })
            return;
        if (
            m_Map.DestinationManager.MapDestination is { IsQuest: true, Quest: { } goal }
            && Array.Exists(quests, quest => quest.QuestId == goal.QuestId)
        )
            m_Dispatcher!.Dispatch(Event.ResetDestination);
        // What is done needn't be shown as new any more. The very first quest is, since its lesson waits for that.
        if (HasDone(DividedTutorialFlag.StartQuest))
            m_OpenQuestLocations = m_OpenQuestLocations
                ?.Where(place => !Array.Exists(quests, quest => quest.QuestId == place.QuestId))
                .ToArray();
        m_CompleteQuest.AddRange(
            quests.Where(quest =>
                !IsWaiting(quest.QuestId) && IsToCelebrate(UserManager.I.FindUserQuest(quest.QuestId))
            )
        );
        if (m_CompleteQuest.Count > 0)
            m_Dispatcher!.Dispatch(Event.Complete, isShownNow);
    }

    bool IsWaiting(int id) => m_CompleteQuest.Exists(quest => quest.QuestId == id);

    static bool IsToCelebrate(UserQuest? quest) => quest?.Status != QuestStatus.Received;

    /// <summary>Adds cleared quests from the notifications that come with any answer, since most answers have no field for them.</summary>
    void NoteCompleted(UserDataSet dataSet) =>
        SetCompleteQuest(
            [
                .. from notice in dataSet.InAppNotificationList ?? []
                where notice.Quest is { Status: QuestStatus.NotReceive }
                select notice.Quest,
            ],
            false
        );

    /// <summary>Drops the results of quests whose reward the player has taken from their cards, where he was thanked too.</summary>
    void DropPaid()
    {
        m_CompleteQuest.RemoveAll(quest => IsPaid(quest.QuestId));
        SaveData.I.Map.PendingClearQuestId.RemoveAll(IsPaid);

        static bool IsPaid(int id) => !IsToCelebrate(UserManager.I.FindUserQuest(id));
    }

    [EventHandler(Event.RequestResult)]
    void OnQuestResultStart(Quest[] quests)
    {
        IsFirstQuestClear |= Array.Exists(quests, quest => quest.QuestId == TutorialQuestId);
        SetCompleteQuest(quests, false);
    }

    [EventHandler(MapTreasureBoxManager.Event.StartTreasureBox)]
    [EventHandler(MapTreasureBoxManager.Event.ReOpenTreasureBox)]
    void OnTreasureBox(MapTreasureBoxManager.StartTreasureBoxParam box) => SetCompleteQuest(box.ClearedQuests, false);

    [EventHandler(MapTransportationManager.Event.OnCloseStationDialog)]
    void OnDoneInTheTown(Quest[]? quests) => SetCompleteQuest(quests, false);

    [EventHandler(MapDungeonInside.Event.OnDeliverComplete)]
    [EventHandler(MapCity.Event.ClearQuest)]
    void OnDoneHere(Quest[]? quests) => SetCompleteQuest(quests, true);

    [EventHandler(MapMiniGameManager.Event.OnFinishMiniGame)]
    [EventHandler(MapFacilityManager.Event.OnCloseFacilityShop)]
    void OnDoneInside(Quest[]? quests)
    {
        m_ResultPose.KeepCamera(quests?.Length ?? 0);
        SetCompleteQuest(quests, true);
    }

    [EventHandler(MapStateMain.Event.DefaultStartEventCheck)]
    void OnDefaultStartEventCheck()
    {
        if (HasResultHere)
            m_Dispatcher!.Dispatch(Event.Complete, true);
    }

    /// <summary>True when there are results to show here. In the dungeon of a quest only that quest's result is shown.</summary>
    public bool HasResultHere =>
        m_CompleteQuest.Count > 0 && (m_DungeonInsideQuest is null || m_CompleteQuest.Exists(IsOfThisDungeon));

    bool IsOfThisDungeon(Quest quest) => quest.QuestId == m_DungeonInsideQuest?.QuestId;

    [EventHandler(MapDungeonManager.Event.CompleteFadeIn)]
    void OnCompleteFadeInDungeon()
    {
        if (m_CompleteQuest.Count > 0)
            m_Dispatcher!.Dispatch(Event.Complete, !m_SituationObserver.IsPlayRadioTutorial);
    }

    [EventHandler(MapStateMainQuestResult.Event.Start)]
    void QuestResultStart()
    {
        // The dungeon's own quest comes first. The others wait, even if the game is closed meanwhile.
        if (m_CompleteQuest.Find(IsOfThisDungeon) is { } own)
        {
            m_CompleteQuest.Remove(own);
            m_CompleteQuest.Insert(0, own);
        }
        var saved = SaveData.I.Map;
        saved.TryRemovePendingClearQuest(m_CompleteQuest[0].QuestId);
        foreach (var waiting in m_CompleteQuest.Skip(1))
            saved.AddPendingClearQuest(waiting);
        SaveData.I.Save();
        PlayEvent(UserManager.I.FindUserQuest(m_CompleteQuest[0].QuestId), QuestEvent.CompleteBeforeResult, ShowResult);
    }

    void ShowResult()
    {
        m_ResultPose.Begin();
        m_Map.UIManager.Push<UIMapQuestResult>(
            UIMapQuestResult.AssetPath,
            new UIMapQuestResultParam
            {
                Dispatcher = m_Dispatcher!,
                Quest = m_CompleteQuest[0],
                GoldCount = UserManager.I.GetCurrentTotalGoldCount(),
            }
        );
    }

    [EventHandler(UIMapQuestResult.Event.Close)]
    void QuestResultClose()
    {
        m_ResultPose.End();
        m_Map.UIManager.Pop(() =>
        {
            m_Map.PlayerManager.Chara!.EnableMove();
            if (m_CompleteQuest.Count == 0)
                return;
            var isTutorial =
                m_CompleteQuest[0].QuestId == TutorialQuestId && HasDone(DividedTutorialFlag.IsClearedQuest);
            var done = UserManager.I.FindUserQuest(m_CompleteQuest[0].QuestId);
            PlayEvent(m_UnlockedQuest, QuestEvent.UnlockBeforeNotice, () =>
                PlayEvent(done, QuestEvent.CompleteAfterResult, () => GoToNextResult(isTutorial))
            );
        });
    }

    void GoToNextResult(bool isTutorial)
    {
        if (isTutorial)
            m_Dispatcher!.Dispatch(Event.CloseTutorialQuestResult);
        m_CompleteQuest.RemoveAt(0);
        if (m_CompleteQuest.Count > 0 && (m_DungeonInsideQuest is null || IsOfThisDungeon(m_CompleteQuest[0])))
            m_Dispatcher!.Dispatch(Event.Complete, false);
        m_Dispatcher!.Dispatch(Event.CloseQuestResult);
    }

    /// <summary>Requests quests that were cleared at home, or on an earlier visit that didn't show their results. If a request fails, its quest waits for the next visit.</summary>
    [EventHandler(MapStateStart.Event.Finish)]
    void RequestPendingQuestResult()
    {
        var unpaid = (UserManager.I.UserQuestList ?? [])
            .Where(quest => quest.Status == QuestStatus.NotReceive)
            .Select(quest => quest.QuestId)
            .ToArray();
        // Nobody waits for the results of others any more, and some may have left the game.
        SaveData.I.Map.PendingClearQuestId.RemoveAll(id => !unpaid.Contains(id));
        var waiting = unpaid.Where(id => !IsWaiting(id)).ToArray();
        var left = waiting.Length;
        if (left == 0)
            return;
        m_Dispatcher!.Dispatch(Event.InitResultStart);
        foreach (var id in waiting)
        {
            var api = new QuestDetailApi { Param = { QuestId = id } };
            api.OnSuccess += response =>
            {
                SaveData.I.Map.TryRemovePendingClearQuest(id);
                if (response.Quest.Status != QuestStatus.NotReceive || IsWaiting(id))
                    return;
                m_CompleteQuest.Add(response.Quest);
                IsFirstQuestClear |= id == TutorialQuestId;
            };
            api.WhenOver(() =>
            {
                if (--left > 0)
                    return;
                SaveData.I.Save();
                m_Dispatcher.Dispatch(Event.InitResultFailed);
            });
            NetworkManager.I.Request(api, isBlockUI: false);
        }
    }
}
