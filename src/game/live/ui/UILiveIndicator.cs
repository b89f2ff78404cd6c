using Quorix.SimpleEvent;

namespace Brevant.Live;

/// The turning key of a live; time stands still while it shows.
public class UILiveIndicator : Component
{
    public const string AssetPath = "UI/UILiveIndicator";

    public enum Event
    {
        InProgress = 0,
        ForceHide = 1,
    }

    public void Setup(IDispatcher dispatcher) { }
}
