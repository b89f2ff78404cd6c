using Brevant.Live;
using Brevant.Net;

namespace Brevant;

/// <summary>One throw of a gift. `OnThrow` and `OnThrowFinish` get the message that goes with it, empty without one.</summary>
public class ThrowGiftParam
{
    public required GiftData GiftData;
    public GiftItemTransmitType GiftItemTransmitType;
    public Action<string>? OnThrow;
    public Action<string>? OnThrowFinish;
    public Action? OnCancel;
    public bool IsHideClose;
}
