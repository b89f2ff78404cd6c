using Brevant;
using Brevant.Net;

/// The walk: what lies over it comes and goes as its sub-states.
public class MapStateMain : MapState
{
    public enum Event
    {
        ShowHUDStatus = 0,
        EnableDiscover = 1,
        DisableDiscover = 2,
        ResetDiscover = 3,
        RecoverEffect = 4,

        /// With an action for the landing.
        PlayJetPack = 5,
        CloseCustomUI = 6,

        /// With the `SubTransition`.
        ChangeSubTransition = 7,
        EndMain = 8,
        ShowPlayer = 9,
        PlayStory = 10,
        OnEndCloseConsumeUI = 11,
        CreateDungeonTreasure = 12,
        RequestEscapeDungeon = 13,
        UseBoostItem = 14,

        /// True: the pause menu lies below the list.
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
        /// These two with a `GoSubTransitionParam`.
        ChangeSubState = 0,
        PushSubState = 1,
        BackSubState = 2,
        GoToDestination = 3,
        OpenReOpenUI = 4,

        /// True: the pause menu opens then.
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

    /// What the bag needs to know of the walk.
    public class ItemParam
    {
        public bool CanFishing;
        public ItemEffectType[] ShowEffectTypes = [];
        public MiniMapIconType DestinationMiniMapIconType;
        public int? DestinationQuestId;
    }

    public static bool IsDefault(SubTransition sub) => sub == SubTransition.Default;

    public static bool IsDefaultOrCustom(SubTransition sub) => sub is SubTransition.Default or SubTransition.Custom;

    public static bool IsDefaultorRegionChange(SubTransition sub) =>
        sub is SubTransition.Default or SubTransition.RegionChange;

    public static bool IsRegionChange(SubTransition sub) => sub == SubTransition.RegionChange;

    public static bool IsStaminaTutorial(SubTransition sub) => sub == SubTransition.StaminaTutorial;

    public static bool IsDrop(SubTransition sub) => sub == SubTransition.Drop;
}
