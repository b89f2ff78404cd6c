/*
 * Two operations that show a question screen through ctx.Ask and go on only after it has closed.
 * EventDialog drops the index of the pressed button, while EventSwitchDialog stores it, brings
 * back the bar and the characters' motion, and then runs the matching entry of Condition before
 * its own future completes.
 */
using Quorix;
using Quorix.FutureEx;
using Quorix.VisualScripting;

namespace Brevant.EventOperations;

/// <summary>Somebody says something that the player acknowledges.</summary>
[EventScriptOperation("UI/Dialog")]
public class EventDialog : EventScriptOperation<EventContext>
{
    public string Title = "";
    public string[] ButtonText = [];
    public string Chara = "";

    /// <summary>Empty for the character's usual name.</summary>
    public string CharaName = "";

    protected override void Do(IFuture<object?> future, EventContext ctx) =>
        ctx.Ask(Title, Chara, CharaName, ButtonText, (_, closing) =>
                closing.ObserveComplete(() => future.Success(null))
            )
            .ObserveFail(future.Fail);
}

/// <summary>Asks a question and runs the operation that belongs to the answer. The answer's index is also saved in the first of the event's numbers.</summary>
[EventScriptOperation("UI/SwitchDialog")]
public class EventSwitchDialog : EventScriptOperation<EventContext>, ISubOperationTraversable
{
    public string Title = "";
    public string Chara = "";
    public string CharaName = "";
    public string[] SelectText = [];

    /// <summary>One for each answer.</summary>
    public Quorix.VisualScripting.EventScriptOperationBase?[] Condition = [];

    public void Traverse(Action<Quorix.VisualScripting.EventScriptOperationBase> callback) =>
        Condition.CallAll(callback);

    protected override void Do(IFuture<object?> future, EventContext ctx)
    {
        var manager = ctx.Mgr!;
        var showBar = SubEvent.HideBar(manager);
        var stage = manager.GetEventStage();
        stage?.PauseCharaMotion();
        ctx.Ask(Title, Chara, CharaName, SelectText, (answer, closing) =>
            {
                // Stored before the chosen operation starts, so that one can already read the
                // answer from number 0.
                manager.SetTmpData(0, answer);
                closing.ObserveComplete(() =>
                {
                    // The stage may have gone while the question was open, hence the second test.
                    if (stage.Exists())
                        stage.ResumeCharaMotion();
                    showBar();
                    GoOn(answer, ctx, future);
                });
            })
            .ObserveFail(future.Fail);
    }

    void GoOn(int answer, EventContext ctx, IFuture<object?> future)
    {
        // With two entries, answer 1 runs Condition[1]; answer 2 lies past the end, gives null,
        // and the story simply goes on. The result of the chosen operation is not passed on.
        if (Condition.ElementAtOrDefault(answer) is EventScriptOperationBase next)
            next.Execute(ctx).ObserveComplete(() => future.Success(null));
        else
            future.Success(null);
    }
}
