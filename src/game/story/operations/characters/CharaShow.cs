using System.Collections;
using Quorix;
using Quorix.VisualScripting;

namespace Brevant.EventOperations;

/// <summary>Somebody appears, or goes.</summary>
[EventScriptOperation("Stage/Chara/Show")]
public class CharaShow : EventScriptOperation<EventContext>
{
    public string Chara = "";
    public bool IsShow;

    /// <summary>Done at once, while the fade runs on.</summary>
    public bool IsThrough;
    public float FadeTime;

    protected override void Do(IFuture<object?> future, EventContext ctx) =>
        ctx.WithChara(Chara, future, (stage, obj) =>
        {
            var chara = obj.Get<EventChara>();
            ((Component?)chara ?? ctx.Mgr!).Run(Fade(obj, chara, stage.MotionTime, future));
            if (IsThrough)
                future.Success(IsShow);
        });

    IEnumerator Fade(SceneObject obj, EventChara? chara, float motionTime, IFuture<object?> future)
    {
        var (isShow, fadeTime) = (IsShow, FadeTime);
        // A character that is already visible doesn't fade in again.
        var (from, to) = (isShow && chara?.IsVisible != true ? 0f : 1f, isShow ? 1f : 0f);
        if (isShow && chara is not null)
        {
            chara.PlayMotion(motionTime);
            chara.Visible(true);
            TransparentUtil.ApplyAlpha(obj, from);
            // A character that was hidden takes its pose in the first frame.
            yield return null;
            chara.UpdateSpringBone();
        }
        for (var start = Clock.Time; Clock.Time < start + fadeTime; )
        {
            TransparentUtil.ApplyAlpha(obj, float.Lerp(from, to, (Clock.Time - start) / fadeTime));
            yield return null;
        }
        TransparentUtil.ApplyAlpha(obj, to);
        if (!isShow)
            chara?.Visible(false);
        future.Success(isShow);
    }
}
