namespace Brevant;

public class UIMyRoomOtherEdit
{
    public enum Event
    {
        Cancel = 0,
        AR = 1,
    }
}
