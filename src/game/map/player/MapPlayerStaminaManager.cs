/// <summary>
/// Declares `Clear`, the event key by which a clearing is requested.
/// </summary>
public class MapPlayerStaminaManager
{
    public enum ReceiveEvent
    {
        Clear = 0,
    }
}
