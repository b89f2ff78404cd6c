namespace Brevant.Live;

public class UILiveState
{
    public enum Event
    {
        OnShowLive = 0,
        OnHideLive = 1,
    }
}
