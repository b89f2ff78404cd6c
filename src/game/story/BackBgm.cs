using Quorix;
using Quorix.VisualScripting;

namespace Brevant.EventOperations;

/// <summary>Brings earlier music back. The map has its own way to choose what plays there.</summary>
[EventScriptOperation("Sound/BackBgm")]
public class BackBgm : EventScriptOperation<EventContext>
{
    public enum Event
    {
        BackBgm = 0,
    }

    /// <summary>How many pieces of music to go back; 0 goes back to what played before this event.</summary>
    public int BackCount = 1;

    protected override void Do(IFuture<object?> future, EventContext ctx)
    {
        var count = BackCount > 0 ? BackCount : ctx.PlayBgmCount;
        if (AppGameSceneManager.Instance?.IsCurrentScene<MapScene>() == true)
            ctx.Mgr?.Dispatcher?.Dispatch(Event.BackBgm);
        else if (count > 0)
            SoundManager.I.BackBgm(count, PlayBgm.FadeTime);
        ctx.SubPlayBgmCount(count);
        future.Success(null);
    }
}
