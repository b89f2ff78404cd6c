using Quorix;
using Quorix.VisualScripting;

namespace Brevant;

/// <summary>One step of a script. The instance is shared between runs, so each run must set its fields anew.</summary>
public abstract class EventScriptOperationBase : Quorix.VisualScripting.EventScriptOperationBase
{
    /// <summary>Succeeds when the step is done; a condition answers with a truth value.</summary>
    public abstract IFuture<object?> Execute(object? ctx);

    /// <summary>Called when the player goes on or elsewhere before the operation is done: complete the pending future, and close what was opened.</summary>
    public abstract void OnFinish();

    /// <summary>False until the player has had time to see what the operation shows; until then he can't go on.</summary>
    public virtual bool IsSeen => true;

    public abstract string GetHistryGuid();
}

/// <summary>`Do` starts the operation and must complete the future exactly once, there or later.</summary>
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

    /// <summary>Null for an empty caption.</summary>
    public virtual string? GetCaption() => Caption == "" ? null : $"{Caption} ({GetType().FullName})";

    protected abstract void Do(IFuture<object?> future, T ctx);
}
