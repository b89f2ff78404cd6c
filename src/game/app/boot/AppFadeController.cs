using System.Collections;
using Quorix;

namespace Brevant;

/// <summary>The colour that covers the screen between two scenes.</summary>
public record struct FadeArgument(Color Color)
{
    public static readonly FadeArgument Default = new(Color.White);
    public static readonly FadeArgument Black = new(Color.Black);
}

/// <summary>Covers the screen while the scene stack changes, as long as the scenes ask.</summary>
public class AppFadeController : FadeController<FadeArgument>
{
    protected override IEnumerator OnRequestFadeOut(float length, FadeArgument arg)
    {
        if (!Fade.IsValid())
            yield break;
        Fade.Out(length, arg.Color);
        yield return WaitFor.Seconds(length);
    }

    protected override IEnumerator OnRequestFadeIn(float length, FadeArgument arg)
    {
        if (!Fade.IsValid())
            yield break;
        Fade.In(length, arg.Color);
        yield return WaitFor.Seconds(length);
    }

    protected override float GetDefaultFadeDuration() => 0.5f;
}
