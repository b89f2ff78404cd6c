/// <summary>
/// Declares the event key for camera updates, without any logic.
/// </summary>
public class MapFishingController
{
    public enum Event
    {
        UpdateCamera = 0,
    }
}
