using Quorix.SimpleEvent;

namespace Brevant.Live;

/// The bar with which a recording is wound and stopped.
public class UILiveArchiveController : Component
{
    public const string AssetPath = "UI/UILiveArchiveController";

    public enum ReceiveEvent
    {
        Restart = 0,
        OnAppPause = 1,
        Hide = 2,
        ToggleOpen = 3,
    }

    public void Setup(IDispatcher dispatcher, bool needController) { }
}
