namespace Brevant.Live;

public class UILiveArchiveController
{
    public enum ReceiveEvent
    {
        Hide = 2,
        ToggleOpen = 3,
        OnAppPause = 4,
        Restart = 5,
    }
}
