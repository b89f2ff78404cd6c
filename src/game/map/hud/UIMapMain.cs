using Brevant;
using Quorix.UGUIExtension;

public class UIMapMainParam : UIStacker.DefaultParam
{
    public MapManager Map;
}

/// What the player holds on the walk: the robot's remote control, and all that it tells.
public class UIMapMain : AppStackableUI<UIMapMainParam>
{
    public const string AssetPath = "UI/UIMapMain";

    public enum Event
    {
        DungeonEscape = 0,
        FacilityExit = 1,
        GoStateDestination = 2,
        StorySelect = 3,

        /// These two with a `MapStateMain.ItemParam`.
        OnClickPause = 4,
        OnClickItem = 5,
        OnBackMissionMenu = 6,
        UpdateFisshingButton = 7,
        OnClickHelp = 8,
        OnClickEpisodeInfo = 9,
        OnCloseEpisodeDetail = 10,
        GoToHome = 11,
        OnClickContact = 12,
        OnClickFishing = 13,
        OnClickCharge = 14,

        /// With what follows the tutorial.
        OnClickQuickChargeTutorialBtn = 15,
    }

    public enum ReceiveEvent
    {
        ShowMainUI = 0,
        HideMainUI = 1,
        SetMessage = 2,
        ShowAnim = 3,
        ReceiveLimitedNamedAreaInfo = 4,
        BreakBoostItem = 5,
        ClickPause = 6,

        /// True: nothing on the screen can be touched.
        Block = 7,
    }

    public override UITransitionBase? GetTransition() => Object.Get<UITransitionBase>();

    public override void OnEscape(Action? onComplete) { }
}
