/*
 * Names the asset of the chat and the keys for steering it, from showing and history to the height
 * of its scroll view; the class itself keeps no state.
 */
using System.Collections;
using Quorix.SimpleEvent;

namespace Brevant.Live.Service;

/// What viewers write and give, the newest last.
public class UILiveChat : Component
{
    public const string AssetPath = "UI/UILiveChat";

    public enum Event
    {
        ApplyChat = 0,
    }

    public enum ReceiveEvent
    {
        Show = 0,
        Hide = 1,
        SetActiveChatInteractive = 2,
        ApplyHistory = 3,
        AddSkipGiftId = 4,
        SetOrderFront = 5,
        ChangeScrollViewHeight = 6,
        RevertScrollViewHeight = 7,
        Pause = 8,
        Resume = 9,
    }

    /// <summary>
    /// Ends on the first step and uses none of its arguments, so a caller that waits for it isn't
    /// held up.
    /// </summary>
    public IEnumerator Initialize(IDispatcher dispatcher, int liveId, bool isRealtime)
    {
        yield break;
    }
}
