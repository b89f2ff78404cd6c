/*
 * Opens and closes the quest list and the quest detail by pushing them on the map's UI stack and
 * popping them off it. The handlers answer events from the mini map and from the screens, and the
 * parameters given to a screen carry callbacks that lead back here. The list is pushed only when
 * its request has succeeded, whereas a detail is pushed at once and asks the server afterwards if
 * its quest is new. Closing a detail leads through CheckMysteryQuestTutorial to
 * Event.CompleteCloseQuestDetail.
 */
using Brevant;
using Brevant.Net;
using Quorix.SimpleEvent;

// The list of quests, and the details of each.
public partial class MapQuestManager
{
    const string TipsPath = "Textures/Map/Quest/",
        MysteryTips = "tips_map_01QuestMystery";

    /// <summary>
    /// A request that doesn't succeed pushes no list and sends no QuestCamera. The camera event
    /// sent here with true has its counterpart in OnDestroyQuestList, which sends false.
    /// </summary>
    [EventHandler(UIMapMiniMap.Event.OnQuestList)]
    void OpenQuest()
    {
        var api = new QuestListApi();
        api.OnSuccess += response =>
        {
            m_Map.UIManager.Push<UIMapQuestList>(
                UIMapQuestList.AssetPath,
                new UIMapQuestListParam
                {
                    Dispatcher = m_Dispatcher!,
                    Quests = response.Quests,
                    LastTimeOpenedAt = response.LastTimeOpenedAt,
                    QuestAmount = response.QuestAmount,
                    ClearedQuestAmount = response.ClearedQuestAmount,
                    TutorialQuestId = TutorialQuestId,
                    PlayerLatLng = Here,
                    DestParam = m_Destination.Current,
                }
            );
            m_Dispatcher!.Dispatch(Event.QuestCamera, true);
        };
        NetworkManager.I.Request(api);
    }

    [EventHandler(UIMapQuestList.Event.Close)]
    void OnCloseQuestList() => m_Map.UIManager.Pop();

    [EventHandler(UIMapQuestList.Event.Destroy)]
    void OnDestroyQuestList() => m_Dispatcher!.Dispatch(Event.QuestCamera, false);

    [EventHandler(UIMapQuestList.Event.Detail)]
    void DetailQuest(UIMapQuestItem item)
    {
        var quest = item.Quest;
        // Taken once, when the detail opens. Receiving a reward reuses this value, while a detail
        // response asks m_Destination again about the quest it brings.
        var isDestination = m_Destination.Is(quest);

        void UpdateRow(UIMapQuestList.UpdateQuestParam param, bool isDestination)
        {
            var place = param.Quest.LatLng;
            // A response can arrive after the row is gone, so the row is checked before it is
            // touched. The list gets its event either way.
            if (item.Exists())
                item.UpdateQuest(param.Quest, GetLatLngDistance(Here, place), isDestination);
            m_Dispatcher!.Dispatch(UIMapQuestList.Event.UpdateQuest, param);
        }

        // Setting a destination pops twice: first through OnClickSetDestination here, then through
        // the Close event that the detail sends right after it. Together they take away the detail
        // and the list beneath it.
        OpenQuestDetail(
            new UIMapQuestDetailParam
            {
                Dispatcher = m_Dispatcher!,
                Quest = quest,
                GoldCount = UserManager.I.GetCurrentTotalGoldCount(),
                CharacterLatlng = Here,
                ShouldShowDestinationUI = !isDestination && item.HasDistanceQuest && !quest.IsCleared,
                PauseMiniMapCamera = false,
                OnClickReceive = param => UpdateRow(param, isDestination),
                OnClickSetDestination = _ => OnCloseQuestList(),
                OnShowDetailResponse = response =>
                    UpdateRow(
                        new UIMapQuestList.UpdateQuestParam { Quest = response.Quest },
                        m_Destination.Is(response.Quest)
                    ),
            }
        );
    }

    [EventHandler(ReceiveEvent.RequestOpenDetailCurrentLatLng)]
    void OpenQuestDetailFromHere(UIMapQuestDetailParam param)
    {
        // Any position the sender has filled in is replaced by the player's present one.
        param.CharacterLatlng = Here;
        OpenQuestDetail(param);
    }

    [EventHandler(UIMapQuestList.Event.OpenDetail)]
    void OpenQuestDetail(UIMapQuestDetailParam param)
    {
        var quest = param.Quest;
        m_Dispatcher!.Dispatch(Event.OnOpenQuestDetail);
        // The layout for setting a destination needs both the caller's wish and a quest that can
        // be played now. The same param goes to either layout.
        m_Map.UIManager.Push<UIMapQuestDetail>(
            param.ShouldShowDestinationUI && quest.CanPlay
                ? UIMapQuestDetail.GetDestinationAssetPathFromQuest(quest)
                : UIMapQuestDetail.GetAssetPathFromQuest(quest),
            param
        );
        if (!quest.IsNew)
            return;
        // The screen is already open, so the request doesn't block the UI. Its response reaches
        // the opener through the optional callback.
        var api = new QuestShowDetailApi { Param = { QuestId = quest.QuestId } };
        api.OnSuccess += response => param.OnShowDetailResponse?.Invoke(response);
        NetworkManager.I.Request(api, isBlockUI: false);
    }

    [EventHandler(UIMapQuestDetail.Event.Close)]
    void CloseQuestDetail(Quest quest) =>
        m_Map.UIManager.Pop(() =>
            CheckMysteryQuestTutorial(quest, () => m_Dispatcher!.Dispatch(Event.CompleteCloseQuestDetail))
        );

    /// <summary>Explains mystery quests when the player opens his first one.</summary>
    static void CheckMysteryQuestTutorial(Quest quest, Action onComplete)
    {
        // Each path calls onComplete, so the closing of the detail is always reported. The flag is
        // requested only in the dialog's callback, not when the dialog opens.
        if (HasDone(DividedTutorialFlag.MysteryQuest) || quest is not { IsMysteryQuest: true, IsOpened: true })
        {
            onComplete();
            return;
        }
        UIManager.I.OpenScrollDialog("", [new UIScrollDialog.ImageInfo { AssetPath = TipsPath + MysteryTips }], () =>
        {
            TutorialDividedFlagUp.Request(new() { Flag = DividedTutorialFlag.MysteryQuest });
            onComplete();
        });
    }

    [EventHandler(UIMapQuestDetail.Event.GoToMiniMap)]
    void OnGoToMiniMap(Quest quest) => GoToMiniMap(quest);
}
