namespace Brevant;

public class LiveMenuController
{
    public enum ReceiveEvent
    {
        Show = 0,
        Play = 1,
    }
}
