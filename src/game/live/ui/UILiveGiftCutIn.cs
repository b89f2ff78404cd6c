using System.Collections;
using Brevant.Net;
using Quorix.SimpleEvent;

namespace Brevant.Live;

/// Banners of the gifts that everybody shall see.
public class UILiveGiftCutIn : Component
{
    public const string AssetPath = "UI/UILiveGiftCutIn";

    public enum Event
    {
        ChangeCount = 0,
    }

    public IEnumerator Initialize(IDispatcher dispatcher, int liveId, CutInBannerSetting? setting)
    {
        yield break;
    }
}
