namespace Brevant.Live;

public class ARController
{
    public enum ReceiveEvent
    {
        IgnoreMaskFloor = 0,
    }

    public enum Event
    {
        Object = 0,
        Scale = 1,
        AROn = 2,
    }
}
