namespace Brevant;

public class UIMyRoomPhoto
{
    public enum Event
    {
        Decide = 0,
        Cancel = 1,
    }
}
