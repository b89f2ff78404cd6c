using Brevant.Net;
using Quorix;

namespace Brevant;

/// Shows a gift before the throw, and its flight.
public interface IGiftThrowEffect
{
    ThrowState Current { get; }

    /// Must be called once, before anything else.
    void Initialize();

    /// Completes when the gift can be thrown. `onThrow` is called when it is thrown, `onThrowFinish` when the effect is over.
    IFuture SetupThrow(GiftItem gift, Action onThrow, Action onThrowFinish);
    void ChangeIputtable(bool isInputtable);
    void Hide();

    /// Throws the gift without a flick, for stories.
    void AutoThrow();
}
