using System.Collections;
using Quorix;
using Quorix.VisualScripting;
using Cover = Brevant.Fade;

namespace Brevant.EventOperations;

/// <summary>Covers the whole screen until a later one uncovers it. Meanwhile nobody can press anything.</summary>
[EventScriptOperation("Transition/Fade")]
public class Fade : EventScriptOperation<EventContext>
{
    public bool IsIn;

    /// <summary>The cover's colour.</summary>
    public Color Color = Color.Black;
    public float Time;

    protected override void Do(IFuture<object?> future, EventContext ctx)
    {
        if (ctx.Mgr is not { } manager || !Cover.IsValid())
            future.Success(null);
        else if (IsIn)
        {
            manager.EndLoading();
            manager.Run(ForceIn(Time, Cover.GetColor(), () => future.Success(null)));
        }
        else
            Cover.Out(Time, Color, () =>
            {
                if (manager.Exists())
                    manager.StartLoading();
                future.Success(null);
            });
    }

    /// <summary>Uncovers the screen, however many have covered it.</summary>
    public static IEnumerator ForceIn(float time, Color color, Action? onComplete = null)
    {
        yield return WaitFor.Callback(done => Cover.InAll(time, color, done));
        onComplete?.Invoke();
    }
}
