/*
 * Narrows the operations to those that fit, draws one and completes with true once it is over,
 * whatever it answered.
 */
using Quorix;
using Quorix.FutureEx;
using Quorix.VisualScripting;

namespace Brevant.EventOperations;

/// <summary>Runs one operation at random. In an episode, only those that fit its performers can be chosen.</summary>
[EventScriptOperation("Event/RandomExecuteEvent")]
public class RandomExecuteEvent : EventScriptOperation<EventContext>, ISubOperationTraversable
{
    public Quorix.VisualScripting.EventScriptOperationBase?[] Event = [];

    /// <summary>The performer for each operation; 0 fits all performers.</summary>
    public int[] PellomaIds = [];

    public void Traverse(Action<Quorix.VisualScripting.EventScriptOperationBase> callback) => Event.CallAll(callback);

    protected override void Do(IFuture<object?> future, EventContext ctx)
    {
        var candidates = Candidates((ctx.Mgr as MapEventManager)?.Episode?.PellomaIds).ToArray();
        // An empty choice or a drawn empty entry runs nothing and still completes with true.
        if (candidates.Length > 0 && candidates[Dice.Range(0, candidates.Length)] is EventScriptOperationBase chosen)
            chosen.Execute(ctx).ObserveComplete(() => future.Success(true));
        else
            future.Success(true);
    }

    /// <summary>
    /// With PellomaIds 0, 3, 5 and the performer 3, the first two operations remain. Without
    /// performers, or when the two arrays differ in length, no filter applies, which also keeps the
    /// index in range.
    /// </summary>
    IEnumerable<Quorix.VisualScripting.EventScriptOperationBase?> Candidates(int[]? performers) =>
        performers is { Length: > 0 } && PellomaIds.Length == Event.Length
            ? Event.Where((_, i) => PellomaIds[i] == 0 || performers.Contains(PellomaIds[i]))
            : Event;
}
