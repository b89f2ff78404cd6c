using System.Collections;
using Quorix;
using Quorix.VisualScripting;
using Cover = Brevant.Fade;

namespace Brevant.EventOperations;

/// Covers the whole screen until a later one uncovers it. Meanwhile nobody can press anything.
[EventScriptOperation("Transition/Fade")]
public class Fade : EventScriptOperation<EventContext>
{
    public bool IsIn;

    /// The cover's colour.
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

    /// Uncovers the screen, however many have covered it.
    public static IEnumerator ForceIn(float time, Color color, Action? onComplete = null)
    {
        while (Cover.IsOut())
        {
            var isDone = false;
            Cover.In(time, color, () => isDone = true);
            yield return WaitFor.Until(() => isDone);
        }
        onComplete?.Invoke();
    }
}
