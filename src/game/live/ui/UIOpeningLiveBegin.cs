namespace Brevant.Live;

public class UIOpeningLiveBegin
{
    public enum Event
    {
        End = 0,
    }
}
