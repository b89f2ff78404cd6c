using Quorix.SimpleEvent;

namespace Brevant.Live;

/// Cards that tell what the player has reached in a live.
public class UILiveNotification : Component
{
    public const string AssetPath = "UI/Common/UILiveNotification";

    public enum ReceiveEvent
    {
        Show = 0,
        Set = 1,
        Pause = 2,
        Resume = 3,
    }

    public void Initialize(IDispatcher dispatcher, int pellomaId) { }
}
