using Brevant.Share;

namespace Brevant.Live;

/// A player for one kind of part on a stage object.
public interface IInstrumentExtendPlayer
{
    /// False when it isn't for that part, or there is nothing to move.
    bool Setup(IInstrumentCustomData info);
}
