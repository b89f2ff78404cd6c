namespace Brevant.Live;

public class UILiveIndicator
{
    public enum Event
    {
        InProgress = 0,
        ForceHide = 1,
    }
}
