using Quorix;
using Quorix.FutureEx;
using Quorix.VisualScripting;

namespace Brevant.EventOperations;

/// "To be continued": an episode is over. A tap leads on, through noise that stays until the next picture is there.
[EventScriptOperation("UI/EndCard")]
public class EventEndCard : EventScriptOperation<EventContext>
{
    protected override void Do(IFuture<object?> future, EventContext ctx)
    {
        var stacker = ctx.Mgr!.UIStacker!;
        UIEventEndNoise? noise = null;
        stacker
            .Push<UIEventEndCard>(
                UIEventEndCard.AssetPath,
                new UIEventEndCard.Param
                {
                    OnButton = () => noise?.StartAnim(),
                    OnEnd = () => future.Success(null),
                    canHideAnimation = false,
                }
            )
            .ObserveFail(_ => future.Success(null));
        stacker
            .Push<UIEventEndNoise>(
                UIEventEndNoise.AssetPath,
                new UIEventEndNoise.Param { Dispatcher = ctx.Mgr.Dispatcher, canHideAnimation = false }
            )
            .ObserveSuccess(screen => noise = screen);
    }
}
