/// Facilities that the robot enters, and their shops.
public class MapFacilityManager : Component
{
    /// <summary>
    /// The numbers are written out and skip 19, so a new member needs its own value. Start hides
    /// the entities of the map and Finish shows them again, through MapEntityManager.
    /// </summary>
    public enum Event
    {
        GoToFacility = 0,
        Start = 1,
        StartFinish = 2,
        Finish = 3,
        NearExit = 4,
        LeaveExit = 5,
        NearShop = 6,
        NearGameCenter = 7,
        LeaveShop = 8,
        Focus = 9,
        UnFocus = 10,
        ShowRenderChara = 11,
        CompleteBuy = 12,
        CancelBuy = 13,
        FadeOut = 14,
        FadeIn = 15,
        OnCloseFacilityShop = 16,
        StartEnterWait = 17,
        OpenUIItemOverflow = 18,
        TrashRecoverItem = 20,
    }

    public void Init(MapManager map) { }
}
