/// <summary>
/// Declares the event key for refreshing a spot, without logic.
/// </summary>
public class MapMiniGameCasinoRefresh
{
    public enum Event
    {
        RefreshSpot = 0,
    }
}
