using Brevant.Net;
using Quorix;

namespace Brevant;

/// <summary>Shows a gift before the throw, and its flight.</summary>
public interface IGiftThrowEffect
{
    ThrowState Current { get; }

    /// <summary>Must be called once, before anything else.</summary>
    void Initialize();

    /// <summary>Completes when the gift can be thrown. `onThrow` is called when it is thrown, `onThrowFinish` when the effect is over.</summary>
    IFuture SetupThrow(GiftItem gift, Action onThrow, Action onThrowFinish);
    void ChangeIputtable(bool isInputtable);
    void Hide();

    /// <summary>Throws the gift without a flick, for stories.</summary>
    void AutoThrow();
}
