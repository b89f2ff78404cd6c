using Brevant.Share;

namespace Brevant.Live;

/// <summary>A player for one kind of part on a stage object.</summary>
public interface IInstrumentExtendPlayer
{
    /// <summary>False when it isn't for that part, or there is nothing to move.</summary>
    bool Setup(IInstrumentCustomData info);
}
