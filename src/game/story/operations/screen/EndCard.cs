/*
 * Pushes the end card and then a noise screen onto the event's stacker, with the control bar
 * hidden meanwhile; the card's button starts the noise, and the card's end brings the bar back and
 * lets the story go on.
 */
using Quorix;
using Quorix.FutureEx;
using Quorix.VisualScripting;

namespace Brevant.EventOperations;

/// <summary>"To be continued": an episode is over. A tap leads on, through noise that stays until the next picture is there.</summary>
[EventScriptOperation("UI/EndCard")]
public class EventEndCard : EventScriptOperation<EventContext>
{
    protected override void Do(IFuture<object?> future, EventContext ctx)
    {
        var stacker = ctx.Mgr!.UIStacker!;
        // Null until the noise screen has opened, so a tap before that, or after its push has
        // failed, starts no noise.
        UIEventEndNoise? noise = null;
        var showBar = SubEvent.HideBar(ctx.Mgr);
        stacker
            .Push<UIEventEndCard>(
                UIEventEndCard.AssetPath,
                new UIEventEndCard.Param
                {
                    OnButton = () => noise?.StartAnim(),
                    OnEnd = GoOn,
                    canHideAnimation = false,
                }
            )
            .ObserveFail(_ => GoOn());
        stacker
            .Push<UIEventEndNoise>(
                UIEventEndNoise.AssetPath,
                new UIEventEndNoise.Param { Dispatcher = ctx.Mgr.Dispatcher, canHideAnimation = false }
            )
            .ObserveSuccess(screen => noise = screen);

        // A card that can't be opened leads here too; otherwise the story would wait for a tap
        // that nobody can give.
        void GoOn()
        {
            showBar();
            future.Success(null);
        }
    }
}
