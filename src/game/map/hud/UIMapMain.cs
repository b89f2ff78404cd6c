public class UIMapMain
{
    public enum Event
    {
        DungeonEscape = 0,
        FacilityExit = 1,
        GoStateDestination = 2,
        StorySelect = 3,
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
        Block = 7,
    }
}
