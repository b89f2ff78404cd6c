/*
 * Runs the colour, anchored position or size of an interface element from its first value to a
 * target. As `TweenBase` asks, `OnAwake` notes the start, `OnStartTween` restores it and
 * `GetTween` builds the way to the target.
 */
namespace Brevant;

public class TweenUIColor : TweenBase
{
    public Color color = Color.White;

    [NonSerialized]
    Graphic targetGraphic;

    [NonSerialized]
    Color startColor;

    protected override void OnAwake()
    {
        // Fetched here, so `Init` must have run before `OnStart` or `GetSequence` touches the
        // graphic.
        targetGraphic = Object.Get<Graphic>()!;
        startColor = targetGraphic.Color;
    }

    protected override void OnStartTween() => targetGraphic.Color = startColor;

    protected override Tween GetTween() => targetGraphic.ColorTo(color, duration);
}

/// <summary>Moves a box, measured from its anchors.</summary>
public class TweenUIMove : TweenBase
{
    public Vector2 position;

    [NonSerialized]
    Vector2 startPosition;

    protected override void OnAwake() => startPosition = Box.Anchored;

    protected override void OnStartTween() => Box.Anchored = startPosition;

    protected override Tween GetTween() => Box.AnchorTo(position, duration);
}

public class TweenUISize : TweenBase
{
    public Vector2 size;

    [NonSerialized]
    Vector2 startSize;

    protected override void OnAwake() => startSize = Box.SizeDelta;

    protected override void OnStartTween() => Box.SizeDelta = startSize;

    protected override Tween GetTween() => Box.SizeTo(size, duration);
}
