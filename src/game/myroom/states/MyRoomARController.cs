namespace Brevant;

public class MyRoomARController
{
    public enum Event
    {
        Setup = 0,
        Finish = 1,
    }
}
