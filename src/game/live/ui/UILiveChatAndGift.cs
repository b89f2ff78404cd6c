using Quorix;
using Quorix.SimpleEvent;

namespace Brevant.Live;

/// Comments and banners together, for games that move them out of the way.
public class UILiveChatAndGift : Component
{
    public const string AssetPath = "UI/UILiveChatAndGift";

    public enum ReceiveEvent
    {
        Translate = 0,
        SetDefault = 1,
        ApplySetting = 2,
    }
}
