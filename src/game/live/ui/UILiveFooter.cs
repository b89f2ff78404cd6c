using System.Collections;
using Quorix.SimpleEvent;

namespace Brevant.Live;

/// The buttons at the lower edge of a live: gifts, comments, claps.
public class UILiveFooter : Component
{
    public const string AssetPath = "UI/UILiveFooter";

    public enum ReceivedEvent
    {
        SetActiveGiftButton = 0,
        SetActiveCommentButton = 1,
        EnableGiftButton = 2,
        SetGiftBadge = 3,
        Dispose = 4,
    }

    public IEnumerator Initialize(LiveInfo liveInfo, IDispatcher dispatcher)
    {
        yield break;
    }
}
