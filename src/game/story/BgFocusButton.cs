namespace Brevant;

public class BgFocusButton
{
    public enum Event
    {
        Push = 0,
    }
}
