using Brevant;
using Brevant.Net;
using Quorix;
using Quorix.SimpleEvent;

/// <summary>What the state before hands over to the walk. Each field may be missing.</summary>
public class MapStateMainParam
{
    public MapPlayerDropController.DropParam? Drop;
    public MainEpisode? MainEpisode;
    public SideEpisode[]? SideEpisode;
    public UserSideEpisode[]? UserSideEpisode;

    /// <summary>The item that was just used, such as a fishing rod.</summary>
    public UserConsumableItem? UserConsumableItem;
    public Quest[]? ClearedQuests;
    public Treasure[]? NamedAreaTreasures;
    public bool IsEscapeNamedArea;
    public MapStateRegionChangeParam? FirstEnterPrefectureEventParam;

    /// <summary>A battle follows at once.</summary>
    public bool ImmidiateBattle;
}

/// <summary>The state of the walk. Menus, popups and scenes over it are sub-states on a stack.</summary>
public partial class MapStateMain : MapState, IRequireParameter<MapStateMainParam?>
{
    public enum Event
    {
        ShowHUDStatus = 0,
        EnableDiscover = 1,
        DisableDiscover = 2,
        ResetDiscover = 3,
        RecoverEffect = 4,

        /// <summary>With an action for the landing.</summary>
        PlayJetPack = 5,
        CloseCustomUI = 6,

        /// <summary>With the `SubTransition`.</summary>
        ChangeSubTransition = 7,
        EndMain = 8,
        ShowPlayer = 9,
        PlayStory = 10,
        OnEndCloseConsumeUI = 11,
        CreateDungeonTreasure = 12,
        RequestEscapeDungeon = 13,
        UseBoostItem = 14,

        /// <summary>With true if the pause menu lies below the list.</summary>
        OpenItemList = 15,
        CloseItemList = 16,
        DefaultStartEventCheck = 17,
    }

    public enum SubTransition
    {
        Default = 0,
        Drop = 1,
        RankUp = 2,
        UIPopUp = 3,
        Tent = 4,
        Pause = 5,
        Custom = 6,
        Facility = 7,
        MiniGame = 8,
        Fishing = 9,
        QuestResult = 10,
        RegionChange = 11,
        OpenTreasure = 12,
        AlterDirection = 13,
        Help = 14,
        StaminaTutorial = 15,
    }

    public enum ReceiveEvent
    {
        /// <summary>These two with a `GoSubTransitionParam`.</summary>
        ChangeSubState = 0,
        PushSubState = 1,
        BackSubState = 2,
        GoToDestination = 3,
        OpenReOpenUI = 4,

        /// <summary>With true if the pause menu opens afterwards.</summary>
        CloseReOpenUI = 5,
        OpenPopUpUI = 6,
        ClosePopUpUI = 7,
    }

    public enum ItemEvent
    {
        UseStaminaRecoverItem = 0,
        UseTeleportItem = 1,
        TeleportEnd = 2,
    }

    public class GoSubTransitionParam
    {
        public SubTransition SubTransition;
        public object? Param;
    }

    /// <summary>What the bag needs to know of the walk.</summary>
    public class ItemParam
    {
        public IMapPlayerListener? PlayerListener;
        public bool CanFishing;
        public ItemEffectType[] ShowEffectTypes = [];
        public MiniMapIconType DestinationMiniMapIconType;
        public int? DestinationQuestId;
    }

    /// <summary>Something in the bag that the player looks at.</summary>
    public class ItemDetailParam
    {
        public UserConsumableItem UserConsumableItem;
        public bool CanFishing;
        public MiniMapIconType DestinationMiniMapIconType;
        public int? DestinationQuestId;
        public bool IsStaminaMax;
    }

    readonly Stack<SubTransition> m_SubStateStacker = [];
    MapJumpController? m_MapJumpController;
    SubTransition m_CurrentSub;

    /// <summary>The rewards of a battle after which an episode began. They are shown later.</summary>
    MapPlayerDropController.DropParam? m_DropCache;

    public MapStateMainParam? Parameter { get; set; }
    public Camera? MainCamera { get; set; }
    public IGoogleMapLoadListener? LoadListener { get; set; }
    public IMapPlayerStamina? PlayerStamina { get; set; }
    public IMapPlayerListener? Player { get; set; }
    public IMapFishingListener? Fishing { get; set; }
    public MapQuestManager? Quests { get; set; }
    public SendLocationData? SendLocationData { get; set; }

    /// <summary>True while the robot rests in its tent for the first time, which a tutorial explains.</summary>
    public bool IsTentTutorial { get; private set; }

    /// <summary>The sub-state to return to when the current one closes.</summary>
    public SubTransition BackSubTransition => m_SubStateStacker.TryPeek(out var top) ? top : SubTransition.Default;

    public static bool IsDefault(SubTransition sub) => sub == SubTransition.Default;

    public static bool IsDefaultOrCustom(SubTransition sub) => sub is SubTransition.Default or SubTransition.Custom;

    public static bool IsDefaultorRegionChange(SubTransition sub) =>
        sub is SubTransition.Default or SubTransition.RegionChange;

    public static bool IsRegionChange(SubTransition sub) => sub == SubTransition.RegionChange;

    public static bool IsStaminaTutorial(SubTransition sub) => sub == SubTransition.StaminaTutorial;

    public static bool IsDrop(SubTransition sub) => sub == SubTransition.Drop;

    /// <summary>Changes the sub-state. The event is dispatched even if the present sub-state has no transition there.</summary>
    void ChangeSubTransition(SubTransition sub, object? param = null)
    {
        m_CurrentSub = sub;
        FrameRates.Set(sub);
        Manager.Dispatch(sub, param);
        // The start of the walk may have opened another sub-state already: then the robot doesn't walk yet.
        if (sub != SubTransition.Default || m_CurrentSub == sub)
            m_Dispatcher.Dispatch(Event.ChangeSubTransition, sub);
    }

    void PushSubTransition(SubTransition sub, object? param = null)
    {
        m_SubStateStacker.Push(sub);
        ChangeSubTransition(sub, param);
    }

    [EventHandler(ReceiveEvent.BackSubState)]
    void BackSubState()
    {
        if (!m_SubStateStacker.TryPop(out _))
            AppLog.Map.Error("m_SubStateStacker.Countが0の状態でBackSubStateしようとしてる");
        Return();
    }

    void PushPopUp() => PushSubTransition(SubTransition.UIPopUp);

    protected override void OnStart()
    {
        FrameRates.Set(SubTransition.Default);
        // A letter may have opened just as the robot left for the train, and closed during the ride.
        m_SubStateStacker.Clear();
        if (Parameter is not null && FollowParameter(Parameter) || ReOpen())
            return;
        // Robots rest outdoors only.
        if (
            UserManager.I.GetCurrentEquipment(EquipmentType.Leg) is not null
            && PlayerStamina?.Amount <= 0
            && Player is not { IsTerrainMap: false }
        )
        {
            GoStateTent();
            return;
        }
        m_MapJumpController = new MapJumpController(Owner, m_Dispatcher);
        ChangeSubTransition(SubTransition.Default);
    }

    /// <summary>Handles what the state before handed over. Returns true if something comes before the walk.</summary>
    bool FollowParameter(MapStateMainParam param)
    {
        if (param.SideEpisode is { Length: > 0 })
            m_Dispatcher.Dispatch(
                MapEpisodeManager.ReceiveEvent.LoadSideStory,
                new MapEpisodeManager.LoadSideStoryParam
                {
                    SideEpisode = param.SideEpisode,
                    UserSideEpisode = param.UserSideEpisode,
                }
            );
        if (param.MainEpisode is { } episode)
        {
            m_DropCache ??= param.Drop;
            m_Dispatcher.Dispatch(Event.PlayStory, episode);
            if (param.UserConsumableItem is not null)
                AfterFishing(param.UserConsumableItem, isEnd: true);
            return true;
        }
        if (param.FirstEnterPrefectureEventParam is not null)
            Manager.Dispatch(Transition.RegionChange, param.FirstEnterPrefectureEventParam);
        if (EffectOf(param.UserConsumableItem) == ItemEffectType.Fishing)
            m_Dispatcher.Dispatch(MapFishingManager.ReceiveEvent.ShowFishingRod, true);
        if (param.NamedAreaTreasures is { Length: > 0 })
            m_Dispatcher.Dispatch(Event.CreateDungeonTreasure, param.NamedAreaTreasures);
        if (param.IsEscapeNamedArea)
            m_Dispatcher.Dispatch(Event.RequestEscapeDungeon);
        // He may have left the game before he was told what the story brought him.
        var drop = m_DropCache ?? param.Drop ?? new() { DropItem = SaveData.I.Map.StoryReward };
        if (drop.DropItem is not null && !param.ImmidiateBattle)
        {
            m_DropCache = null;
            GoToDrop(drop, param.IsEscapeNamedArea);
            return true;
        }
        return param.UserConsumableItem is not null && AfterFishing(param.UserConsumableItem, isEnd: false);
    }

    /// <summary>Opens the screens again that were open when the player left for another scene. False when there were none.</summary>
    bool ReOpen()
    {
        if (Owner.Param is not MapSceneParam { TransitionEvent: MenuController.ReceiveEvent.ShowReOpenUI } scene)
            return false;
        m_Dispatcher.Dispatch(scene.TransitionEvent, scene.TransitionParam);
        scene.TransitionEvent = MenuController.ReceiveEvent.None;
        return true;
    }

    protected override void OnFinish()
    {
        m_Dispatcher.Dispatch(Event.EndMain);
        FrameRates.Read();
    }

    void GoToDrop(MapPlayerDropController.DropParam drop, bool isClearedBoss) =>
        ChangeSubTransition(
            SubTransition.Drop,
            new MapStateMainDropParam
            {
                Drop = drop,
                ExistsClearedQuest = Quests?.HasResultHere == true,
                IsClearedNamedAreaBoss = isClearedBoss,
            }
        );

    /// <summary>The item's kind comes from the tables, since the server's record lacks it.</summary>
    static ItemEffectType? EffectOf(UserConsumableItem? item) =>
        (ItemEffectType?)MasterDataManager.I.FindConsumableItem(item?.ConsumableItemId ?? 0)?.ItemEffectType;

    /// <summary>Whether the player fishes on with the same rod.</summary>
    bool AfterFishing(UserConsumableItem used, bool isEnd)
    {
        if (
            !IsDefaultorRegionChange(m_CurrentSub)
            || !UserManager.IsValid()
            || EffectOf(used) != ItemEffectType.Fishing
        )
            return false;
        Parameter!.UserConsumableItem = null;
        if (MasterDataManager.I.FindConsumableItem(used.ConsumableItemId) is not { } master)
            return false;
        if (master.UsageNum >= 1 && !used.CanUsed)
        {
            m_Dispatcher.Dispatch(MapFishingManager.ReceiveEvent.BreakFishingRod);
            return false;
        }
        var rod = UserManager.I.UserConsumeItemList?.Find(item =>
            item.UserConsumableItemId == used.UserConsumableItemId
        );
        if (rod is null || isEnd)
        {
            m_Dispatcher.Dispatch(UIMapFishing.Event.Back);
            return false;
        }
        m_Dispatcher.Dispatch(MapFishingManager.ReceiveEvent.Start, rod);
        return true;
    }
}
