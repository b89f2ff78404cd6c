public class UIMapOverhead
{
    public enum Event
    {
        OnClickTreasureOpen = 0,
        OnClickFacilityEnter = 1,
        OnClickFacilityExit = 2,
        OnClickFacilityShop = 3,
        OnClickMiniGameStart = 4,
        OnClickSideStory = 5,
        OnClickStationEnter = 6,
        OnClickStationRelease = 7,
        OnClickHeliportJump = 8,
        OnClickDelivery = 9,
        OnClickRescue = 10,
        OpenColliderAreaOverhead = 11,
        CloseAll = 12,
    }
}
