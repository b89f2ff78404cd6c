using Brevant.Net;
using Quorix;
using Quorix.FutureEx;
using Quorix.VisualScripting;

namespace Brevant.EventOperations;

/// <summary>A film again and again, until something else is ready and the player wants to go on. How often he has seen it outlives the program.</summary>
[EventScriptOperation("Movie/Play")]
public class MoviePlay : EventScriptOperation<EventContext>
{
    public string MovieName = "";
    public int Version;

    /// <summary>The film is seen at least so often.</summary>
    public int LoopCount = 1;

    /// <summary>Checked once a second after the last required loop; without it the player may go on at once.</summary>
    public Quorix.VisualScripting.EventScriptOperationBase? LoopCondition;

    protected override void Do(IFuture<object?> future, EventContext ctx)
    {
        Screen.KeepsAwake = true;
        ctx.Mgr!.UIStacker!.Push<UIEventMovie>(
                UIEventMovie.AssetPath,
                new UIEventMovieParam
                {
                    Movie = new Movie { Name = MovieName, Version = Version },
                    LoopCount = LoopCount,
                    CanEnd = answer =>
                    {
                        if (LoopCondition is EventScriptOperationBase condition)
                            condition.Execute(ctx).ObserveSuccess(result => answer(result is true));
                        else
                            answer(true);
                    },
                    OnComplete = () =>
                    {
                        ctx.Mgr.UIStacker.Pop();
                        End();
                    },
                }
            )
            .ObserveFail(_ => End());

        void End()
        {
            Screen.KeepsAwake = false;
            future.Success(null);
        }
    }
}
