using Quorix.Sequences;

namespace Brevant;

/// A sequence covers the screen with white as long as this lasts.
public class FadeClipBehaviour : ClipBehaviour
{
    public float duration = 0.5f;

    public override void OnBegin()
    {
        if (Fade.IsValid())
            Fade.Out(duration, Color.White);
    }

    public override void OnEnd()
    {
        if (Fade.IsValid())
            Fade.In(duration, Color.White);
    }
}
