using System.Collections;
using Quorix.SimpleEvent;

namespace Brevant.Live;

/// Covers the stage before the show and after it, and says which of the two it is.
public class UILiveState : Component
{
    public const string AssetPath = "UI/Common/UILiveState";

    public enum Event
    {
        OnShowLive = 0,
        OnHideLive = 1,
    }

    public IEnumerator Initialize(int pellomaId, IDispatcher dispatcher)
    {
        yield break;
    }
}
