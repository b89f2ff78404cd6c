namespace Brevant;

public class UIMyRoomUnlock
{
    public enum Event
    {
        Plus = 0,
        Minus = 1,
        Decide = 2,
        Cancel = 3,
    }
}
