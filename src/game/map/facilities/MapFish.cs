/// <summary>
/// Declares the event key for a touch, without any logic.
/// </summary>
public class MapFish
{
    public enum Event
    {
        Touch = 0,
    }
}
