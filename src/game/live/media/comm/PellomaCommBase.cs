namespace Quorix.Pelloma;

/// The live that is being watched.
public abstract class PellomaCommBase : Singleton<PellomaCommBase>
{
    /// It is broadcast right now; otherwise it is a recording, which can be paused and sent to another place.
    public abstract bool IsRealtimeLive { get; }
    public EventObserver Observer { get; } = new();
}
