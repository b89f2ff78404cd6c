namespace Brevant.EventOperations;

public class BgFocusButton
{
    public enum Event
    {
        Push = 0,
    }
}
