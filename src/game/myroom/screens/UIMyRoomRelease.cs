namespace Brevant;

public class UIMyRoomRelease
{
    public enum Event
    {
        Buy = 0,
        Close = 1,
    }
}
