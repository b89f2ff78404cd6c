using Quorix;
using Quorix.VisualScripting;

namespace Brevant;

/// One step of a script. It is shared: each run fills its fields anew.
public abstract class EventScriptOperationBase : Quorix.VisualScripting.EventScriptOperationBase
{
    /// Succeeds when the step is done; a condition answers with a truth value.
    public abstract IFuture<object?> Execute(object? ctx);

    /// The player goes on, or somewhere else, before it is done: it completes what it has pending, and closes what it opened.
    public abstract void OnFinish();

    /// The player has had a look at what it shows. Until then he can't go on from there.
    public virtual bool IsSeen => true;

    public abstract string GetHistryGuid();
}

/// Starts in `Do`, and completes its future once, there or later.
public abstract class EventScriptOperation<T> : EventScriptOperationBase, IHasCaption
    where T : class
{
    /// A note for editors.
    public string? Caption;
    protected string m_HistryGuid = "";

    public override IFuture<object?> Execute(object? ctx)
    {
        var future = new Future<object?>();
        Do(future, (T)ctx!);
        return future;
    }

    public override void OnFinish() { }

    public override string GetHistryGuid() => m_HistryGuid;

    /// None for an empty note.
    public virtual string? GetCaption() => Caption == "" ? null : $"{Caption} ({GetType().FullName})";

    protected abstract void Do(IFuture<object?> future, T ctx);
}
