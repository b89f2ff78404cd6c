using Quorix.Sequences;

namespace Brevant;

/// <summary>Covers the screen with white for the duration of the clip.</summary>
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
