using Quorix;
using Quorix.VisualScripting;

namespace Brevant;

/// <summary>One step of a script. It is shared: each run fills its fields anew.</summary>
public abstract class EventScriptOperationBase : Quorix.VisualScripting.EventScriptOperationBase
{
    /// <summary>Succeeds when the step is done; a condition answers with a truth value.</summary>
    public abstract IFuture<object?> Execute(object? ctx);

    /// <summary>The player goes on, or somewhere else, before it is done: it completes what it has pending, and closes what it opened.</summary>
    public abstract void OnFinish();

    /// <summary>The player has had a look at what it shows. Until then he can't go on from there.</summary>
    public virtual bool IsSeen => true;

    public abstract string GetHistryGuid();
}

/// <summary>Starts in `Do`, and completes its future once, there or later.</summary>
public abstract class EventScriptOperation<T> : EventScriptOperationBase, IHasCaption
    where T : class
{
    /// <summary>A note for editors.</summary>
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

    /// <summary>None for an empty note.</summary>
    public virtual string? GetCaption() => Caption == "" ? null : $"{Caption} ({GetType().FullName})";

    protected abstract void Do(IFuture<object?> future, T ctx);
}
