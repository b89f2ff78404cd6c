using Quorix.SimpleEvent;

namespace Brevant.Live;

/// Leads past the rest of a performer's message.
public class UILiveAGiftSkip : Component
{
    public const string AssetPath = "UI/Common/UILiveAGiftSkip";

    public enum ReceiveEvent
    {
        SetActive = 0,
    }

    public enum Event
    {
        Skip = 0,
    }

    public void Initialize(IDispatcher dispatcher, long skipTick) { }
}
