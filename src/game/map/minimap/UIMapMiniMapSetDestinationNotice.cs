/// <summary>
/// Holds only the key of a close event, without state or behaviour.
/// </summary>
public class UIMapMiniMapSetDestinationNotice
{
    public enum ReceiveEvent
    {
        ImmediateClose = 0,
    }
}
