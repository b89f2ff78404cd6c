/*
 * Names the asset and the event numbers of the gift screen.
 */
using System.Collections;
using Quorix.SimpleEvent;

namespace Brevant.Live;

/// What the player can give, by tabs.
public class UILiveGiftSelect : Component
{
    public const string AssetPath = "UI/Gift/UILiveGiftSelect";

    public enum Event
    {
        ChangeInteractive = 1,
        ChangeFavorite = 2,
        Dispose = 3,
    }

    public enum RecieveEvent
    {
        Open = 0,
        Close = 1,
        Update = 2,
        UpdateDefault = 3,
        ApplyDefault = 4,
        ApplyShopList = 5,
        OrnamentLoadState = 7,
        WaitingApiResopnce = 8,
        AddCheckedNewItem = 10,
        AddCheckedNewUserItem = 11,
    }

    /// <summary>
    /// A wait on this coroutine ends at its first step: it yields nothing and reads none of its
    /// arguments, so a null data set or an empty dictionary makes no difference.
    /// </summary>
    public IEnumerator Initialize(LiveInfo liveInfo, IDispatcher dispatcher, Dictionary<int, float> tabScrollPositions)
    {
        yield break;
    }
}
