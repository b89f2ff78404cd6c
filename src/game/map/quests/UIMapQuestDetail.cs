/*
 * Shows one quest and lets the player receive its rewards or make it the destination. OnOpen
 * connects the buttons and calls Show, which stores the quest in m_Quest for the other methods;
 * after receiving, Show runs again with the quest from the server. While rewards are being
 * received, IsBusy makes the buttons and the back key do nothing. The screen doesn't remove
 * itself: it dispatches Event.Close, and MapQuestManager pops it.
 */
using System.Collections;
using Brevant;
using Brevant.Net;
using Quorix.SimpleEvent;

/// <summary>Shows the task of a quest, its place, and its rewards.</summary>
public class UIMapQuestDetail : AppStackableUI<UIMapQuestDetailParam>
{
    public enum Event
    {
        GoToMiniMap = 0,

        /// <summary>With the quest.</summary>
        Close = 1,
        Destroy = 2,

        /// <summary>These two with a `ShowRewardDialogParam`.</summary>
        GetMyRoomCatalog = 3,
        ShowRewardPartsConfirm = 4,

        /// <summary>With the quest.</summary>
        SetDestination = 5,
    }

    const string AssetPath = "UI/UIMapQuestDetail",
        AssetPath_Destination = "UI/UIMapQuestDetailDestination",
        AssetPath_Treasure = "UI/UIMapTreasureQuestDetail",
        AssetPath_Treasure_Destination = "UI/UIMapTreasureQuestDetailDestination",
        TreasureAsset_Path = "Textures/Map/Quest/QuestHint/",
        PictureName = "thumbnail",
        OPEN_MYSTERY_FORMAT = "{0} <color=#FFFFFF><size=48>発見!</size></color>",
        NoReward = "なし";

    /// <summary>The look of a hint that has done its work.</summary>
    static readonly Color s_Done = new(0.6f, 0.6f, 0.6f);

    SceneObject m_Root;
    Image m_Level;
    UIMapQuestLevelIcon m_LevelIcon;

    /// <summary>Colours by difficulty, the easiest first; the last one is that of mystery quests.</summary>
    Color[] m_LevelColors;
    SceneObject m_AchievementStamp;
    Text m_Title;
    Text m_Detail;
    SceneObject m_BannerRoot;

    /// <summary>The hints of a riddle, one a page. A touch shows them large.</summary>
    UIScrollImageContainer m_TreasureDiscoveredRoot;
    SceneObject m_AskerRoot;
    ImageBundleHelper m_AskerImage;
    SceneObject m_SubBannerRoot;
    ImageBundleHelper m_SubBannerImage;
    SceneObject m_MysteryClearedBadge;
    Button m_TreasureDetailButton;
    SceneObject m_TreasureUnDiscoveredRoot;
    SceneObject m_GaugeRoot;
    Image m_Gauge;
    Text m_ProgressText;
    Text m_ClearConditionHeaderText;
    Text m_ClearConditionText;
    SceneObject m_AppearTimeRoot;
    Text m_AppearTimeText;
    SceneObject m_PrefectureRoot;
    Image m_PrefectureCaption;
    Text m_PrefectureName;
    SceneObject m_NearestBadge;
    SceneObject m_DiscoverAnimationRoot;
    Text m_DiscoverText;
    Box m_RewardsRoot;
    UIMapQuestDetailRewardIcon m_IconPrefab;
    ImageBundleHelper m_RewardIcon;
    Text m_RewardName;
    SceneObject m_ClearedRoot;
    UIReceiveStoneEffect m_UIReceiveStoneEffect;
    Button m_ReceiveButton;
    Button m_CloseButton;
    Button m_DestinationSetButton;
    SceneObject m_NotFoundMessageRoot;
    SceneObject m_TimerRoot;
    Text m_DestinationRequireTimeText;

    IDispatcher? m_Dispatcher;

    [NonSerialized]
    Quest m_Quest;
    /// <summary>
    /// The next reward to show. It is kept between calls of ReceiveNext, because each reward's
    /// screen interrupts the loop.
    /// </summary>
    int m_CurrentRewardIndex;
    /// <summary>
    /// The first is true from the click until the last reward is done or the request fails. The
    /// second tells OnClose that a destination was chosen.
    /// </summary>
    bool m_IsRunningReceiveProcess,
        m_ClickedSetDestination;

    public bool IsBusy => m_IsRunningReceiveProcess;

    public static string GetAssetPathFromQuest(Quest quest) => quest.IsMysteryQuest ? AssetPath_Treasure : AssetPath;

    /// <summary>The path of the screen from which the quest can be made the destination.</summary>
    public static string GetDestinationAssetPathFromQuest(Quest quest) =>
        quest.IsMysteryQuest ? AssetPath_Treasure_Destination : AssetPath_Destination;

    protected override IEnumerator OnOpen(UIMapQuestDetailParam? param)
    {
        m_Dispatcher = m_Param.Dispatcher;
        m_Dispatcher.Bind(this);
        m_UIReceiveStoneEffect.Init();
        m_ReceiveButton.Clicked += OnClickReceive;
        m_CloseButton.Clicked += OnClickClose;
        m_DestinationSetButton.Clicked += OnClickSetDestination;
        m_TreasureDetailButton.Clicked += ShowTreasurePictures;
        m_NearestBadge.ActiveSelf = m_Param.FromNearestSuggest;
        m_DiscoverAnimationRoot.ActiveSelf = m_Param.DiscoverAnimation;
        m_DiscoverText.Value = m_Param.Quest.IsMysteryQuest
            ? string.Format(OPEN_MYSTERY_FORMAT, m_Param.DiscoverText)
            : m_Param.DiscoverText;
        if (m_Param.DiscoverAnimation)
            SoundManager.I.PlaySe(SoundId.SE.MapQuestMapGet);
        // Must come before the lines below, which read m_Quest.
        Show(m_Param.Quest);
        // The icons are made here and not in Show, which runs a second time after receiving and
        // would add them twice.
        foreach (var reward in m_Quest.Rewards ?? [])
            m_IconPrefab.Copy(m_RewardsRoot.Object).Setup(reward, !m_Quest.IsCleared, () => ShowRewardDetail(reward));
        // Rewards with icons need no text. Without them the quest's own text is shown, or NoReward
        // if that is empty.
        m_RewardName.Value =
            m_Quest.HasReward ? ""
            : string.IsNullOrEmpty(m_Quest.RewardsText) ? NoReward
            : m_Quest.RewardsText;
        m_RewardIcon.Object.ActiveSelf = !m_Quest.HasReward && !string.IsNullOrEmpty(m_Quest.RewardsIcon);
        if (m_RewardIcon.Object.ActiveSelf)
            m_RewardIcon.Load(m_Quest.RewardsIcon, "Icon");
        // Called on opening only, so receiving a reward leaves the destination part as it is.
        ShowDestination();
        // OnClose resumes the camera, unless a destination was chosen.
        if (m_Param.PauseMiniMapCamera)
            m_Dispatcher.Dispatch(MiniMapManager.Event.PauseCamera);
        // An empty child whose name and tag mark the destination button during the tutorial. Its
        // parent holds it, so no reference is kept.
        if (m_Param.IsTutorial)
            _ = new SceneObject("Tutorial_Quest_SetDestination", m_DestinationSetButton.Object) { Tag = "Target" };
        yield break;
    }

    void Show(Quest quest)
    {
        m_Quest = quest;
        m_Title.Value = quest.Title;
        // Before a quest is opened, the condition field is taken by what opens it, so what clears
        // it moves up into the description. Once opened, the description returns and the clear
        // condition goes into its own field.
        m_Detail.Value = quest.IsOpened ? quest.Description : quest.ClearConditionDescription;
        m_Level.Color = UIMapQuestItem.ColorOf(quest, m_LevelColors);
        m_LevelIcon.Setup(quest);
        m_AchievementStamp.ActiveSelf = quest.IsCleared;
        m_ClearConditionHeaderText.Value = MessageDataManager.I.GetMessage(
            quest.IsOpened ? MessageId.MapData.QuestDetailClearCondition : MessageId.MapData.QuestDetailOpenCondition
        );
        m_ClearConditionText.Value = quest.IsOpened ? quest.ClearConditionDescription : quest.OpenConditionDescription;
        // A quest that needs a single step has nothing to measure, so it gets no gauge.
        m_GaugeRoot.ActiveSelf = quest is { IsOpened: true, RequiredAmount: > 1 };
        // The gauge stops at full, while the text below prints the amounts uncut, so 12 of 10
        // would read 12/10.
        m_Gauge.FillAmount = Math.Min(1, quest.ProgressRate);
        m_ProgressText.Value = $"{quest.ProgressAmount}/{quest.RequiredAmount}";
        m_AppearTimeRoot.ActiveSelf = quest is { IsTimeLimited: true, IsCleared: false };
        m_AppearTimeText.Value = quest.AppearTimeText;
        // An unknown prefecture code hides the whole caption, so its colour needn't be set.
        var prefecture = MasterDataManager.I.FindPrefecture(quest.PrefectureCode);
        m_PrefectureRoot.ActiveSelf = prefecture is not null;
        m_PrefectureName.Value = prefecture?.AreaNameVertical ?? "";
        if (prefecture is not null)
            m_PrefectureCaption.Color = prefecture.RegionColor;
        ShowPictures();
        ShowReceive();
    }

    void ShowPictures()
    {
        // A missing list counts as no hints. A riddle then shows the undiscovered picture instead
        // of the pages and the button.
        var hints = m_Quest.QuestAssetList ?? [];
        var isRiddle = m_Quest.IsMysteryQuest;
        m_TreasureDetailButton.Object.ActiveSelf = isRiddle && hints.Length > 0;
        m_TreasureUnDiscoveredRoot.ActiveSelf = isRiddle && hints.Length == 0;
        m_BannerRoot.ActiveSelf = isRiddle || m_Quest.TryGetMainThumbnail(out _);
        m_TreasureDiscoveredRoot.Object.ActiveSelf = isRiddle && hints.Length > 0;
        // FirstHint needs at least one hint, which this condition ensures. With Cleared, NotClear,
        // NotClear the pages start at index 1; with all three cleared they start at 2.
        if (m_TreasureDiscoveredRoot.Object.ActiveSelf)
            m_TreasureDiscoveredRoot.Setup(
                Array.ConvertAll(hints, HintPath),
                (index, picture) =>
                {
                    // Runs for the page at this index, so the badge follows the hint that is shown
                    // and not the quest as a whole.
                    m_MysteryClearedBadge.ActiveSelf = hints[index].Status == QuestAssetStatus.Cleared;
                    picture.Color = m_MysteryClearedBadge.ActiveSelf ? s_Done : Color.White;
                },
                FirstHint,
                _ => ShowTreasurePictures()
            );
        // Thumbnail 0 belongs to the asker and thumbnail 1 to the second banner. Each is hidden if
        // the quest lacks it.
        ShowAsker(m_AskerRoot, m_AskerImage, 0);
        ShowAsker(m_SubBannerRoot, m_SubBannerImage, 1);
    }

    void ShowAsker(SceneObject root, ImageBundleHelper image, int index)
    {
        // Needs a first value, because for mystery quests the condition below stops before
        // TryGetThumbnail can set it.
        var path = "";
        root.ActiveSelf = !m_Quest.IsMysteryQuest && m_Quest.TryGetThumbnail(index, out path);
        if (root.ActiveSelf)
            image.Load(path, PictureName);
    }

    static string HintPath(QuestAsset hint) => TreasureAsset_Path + hint.AssetPath;

    /// <summary>The index of the first hint that isn't cleared, or of the last hint.</summary>
    int FirstHint =>
        Array.FindIndex(m_Quest.QuestAssetList, hint => hint.Status == QuestAssetStatus.NotClear) is >= 0 and var index
            ? index
            : m_Quest.QuestAssetList.Length - 1;

    /// <summary>
    /// Reached from the button and from a touch on a page. The dialog gets the same hints in the
    /// same order, so SelectIndex opens the page the player was looking at.
    /// </summary>
    void ShowTreasurePictures()
    {
        if (!IsBusy)
            UIManager.I.OpenScrollDialog(
                "",
                Array.ConvertAll(m_Quest.QuestAssetList, hint => new UIScrollDialog.ImageInfo
                {
                    AssetPath = HintPath(hint),
                }),
                isTreasureScroll: true,
                startIndex: m_TreasureDiscoveredRoot.SelectIndex,
                requireReadAllPage: false
            );
    }

    void ShowDestination()
    {
        var isFound = m_Quest.IsFound;
        // Decides whether this part appears at all. A quest whose place is still to be found then
        // shows the message; a found one shows the travel time, and also the button if it can be
        // played.
        var isShown =
            m_Param is { IsSetDestinationEnable: true, ShouldShowDestinationUI: true }
            && !m_Quest.IsCleared
            && (m_Quest.HasQuestLocationByLot || isFound);
        m_DestinationSetButton.Object.ActiveSelf = isShown && isFound && m_Quest.CanPlay;
        m_NotFoundMessageRoot.ActiveSelf = isShown && !isFound;
        m_TimerRoot.ActiveSelf = isShown && isFound;
        var (here, place) = (m_Param.CharacterLatlng, m_Quest.LatLng);
        // Set even when the timer is hidden.
        m_DestinationRequireTimeText.Value = ArriveTime.Text(here, place);
    }

    void ShowReceive()
    {
        // A quest without rewards shows neither the button nor the mark, whatever its status.
        m_ReceiveButton.Object.ActiveSelf = m_Quest is { Status: QuestStatus.NotReceive, HasReward: true };
        m_ClearedRoot.ActiveSelf = m_Quest is { Status: QuestStatus.Received, HasReward: true };
    }

    void OnClickReceive()
    {
        if (IsBusy)
            return;
        // Set before the request, so that a second touch can't send another. It is released by
        // ReceiveNext, or by the failure callback so that the player can try again.
        m_IsRunningReceiveProcess = true;
        NetworkManager.I.Request(
            new QuestReceiveApi { Param = { QuestId = m_Quest.QuestId } },
            response =>
            {
                // ReceiveNext reads the rewards from m_Quest, so the server's quest has to be in
                // place first.
                Show(response.Quest);
                ReceiveNext();
                // The opener hears of the change as soon as the first reward screen has been
                // requested, not after the last one has closed.
                m_Param.OnClickReceive?.Invoke(
                    new UIMapQuestList.UpdateQuestParam { Quest = response.Quest, IsHide = response.HideFromList }
                );
            },
            () => m_IsRunningReceiveProcess = false
        );
    }

    /// <summary>Shows the next reward. The reward's own screen leads back here.</summary>
    void ReceiveNext()
    {
        // With gold, A, B and C, where B has no screen, the first call starts the gold effect,
        // shows A and returns with the index at 2. Closing A calls this again, which passes over B
        // and shows C. Closing C finds the index at 4, so the loop ends and the screen is free
        // again.
        for (; m_CurrentRewardIndex < m_Quest.Rewards.Length; )
        {
            var reward = m_Quest.Rewards[m_CurrentRewardIndex++];
            // The effect runs beside the loop, which doesn't wait for it. The amount passed is the
            // one from the opening of the screen.
            if (reward.Type == CommonItemType.Gold)
                Run(m_UIReceiveStoneEffect.StartReceive(m_ReceiveButton.Transform.Position, m_Param.GoldCount));
            else if (TryShow(reward, isNotClear: false, ReceiveNext))
                return;
        }
        m_IsRunningReceiveProcess = false;
    }

    void ShowRewardDetail(CommonItem reward)
    {
        // A look at the reward before it is earned. The result is ignored, so a reward without a
        // screen does nothing.
        if (!IsBusy)
            TryShow(reward, isNotClear: true, null);
    }

    /// <summary>
    /// Returns false if this kind of reward has no screen, in which case onClose isn't called and
    /// the caller has to go on by itself. Otherwise the event that ScreenOf names carries the
    /// reward to its dialog.
    /// </summary>
    bool TryShow(CommonItem reward, bool isNotClear, Action? onClose)
    {
        if (UIMapQuestDetailRewardIcon.ScreenOf(reward) is not { } screen)
            return false;
        m_Dispatcher?.Dispatch(
            screen,
            new ShowRewardDialogParam
            {
                RewardItem = reward,
                IsNotClear = isNotClear,
                IsNew = !isNotClear,
                OnClose = onClose,
            }
        );
        return true;
    }

    void OnClickSetDestination()
    {
        if (IsBusy)
            return;
        // The button was shown for a playable quest, but the quest's time can run out while the
        // screen is open.
        if (!m_Quest.CanPlay)
        {
            UIManager.I.OpenOkDialog("確認", MessageId.MapData.QuestNotSetDestinationForTimeout);
            return;
        }
        // Has to be set before Close, since OnClose reads it to leave the mini map camera paused.
        m_ClickedSetDestination = true;
        // The opener's callback runs first, then the close event, and SetDestination goes out
        // last, when the closing has already been requested.
        m_Param.OnClickSetDestination?.Invoke(m_Quest);
        Close();
        m_Dispatcher?.Dispatch(Event.SetDestination, m_Quest);
    }

    void OnClickClose()
    {
        if (IsBusy)
            return;
        // Called only when the player leaves by the button or the back key, not when he sets a
        // destination.
        m_Param.OnClickCancel?.Invoke();
        Close();
    }

    void Close() => m_Dispatcher?.Dispatch(Event.Close, m_Quest);

    protected override void OnBackKey() => OnClickClose();

    protected override IEnumerator OnClose()
    {
        if (m_Param.PauseMiniMapCamera && !m_ClickedSetDestination)
            m_Dispatcher?.Dispatch(MiniMapManager.Event.ResumeCamera);
        yield break;
    }

    /// <summary>
    /// The screen is only hidden while the mini map takes over; nothing is popped here.
    /// </summary>
    [EventHandler(MapQuestManager.ReceiveEvent.OnRequestMinimapPOI)]
    void OnOpenMiniMap() => m_Root.ActiveSelf = false;

    protected override void OnDestroyed()
    {
        // There is no dispatcher if the screen was never opened, and then no Destroy is sent. The
        // field is emptied first, so that later calls through it do nothing.
        if (m_Dispatcher is not { } dispatcher)
            return;
        m_Dispatcher = null;
        dispatcher.Dispatch(Event.Destroy);
    }
}
