/// Tells of days on which everything counts more.
public class MapBoostCampaignManager : Component
{
    public enum Event
    {
        ShowBoostCampaignForDrop = 0,
        OpenNews = 1,
        CloseNews = 2,
    }

    public enum ReceiveEvent
    {
        Pause = 0,
        Resume = 1,
        Show = 2,
        Hide = 3,
    }

    public void Init(MapManager map) { }
}
