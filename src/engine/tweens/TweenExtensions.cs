/*
 * Offers ready-made tweens for the common properties of transforms, boxes and graphics. Most
 * methods pair a getter with a setter; the getter runs when the tween begins, not when the method
 * is called, so a tween later in a chain starts from what the earlier ones left. The base
 * constructor registers each tween, so it runs without a further call unless a chain takes it
 * over.
 */
using System.Numerics;

namespace Engine;

/// <summary>The thing that is extended is the tween's target.</summary>
public static class TweenExtensions
{
    /// <summary>
    /// The space is chosen once for both reading and writing, so `to` and the starting value are
    /// always measured in the same one.
    /// </summary>
    public static Tween MoveTo(this Transform target, Vector3 to, float seconds, bool inWorld = false) =>
        inWorld
            ? new VectorTween(() => target.Position, value => target.Position = value, to, seconds, target)
            : new VectorTween(() => target.LocalPosition, value => target.LocalPosition = value, to, seconds, target);

    /// <summary>Local angles as numbers: 0 to 360 is a full turn.</summary>
    public static Tween TurnTo(this Transform target, Vector3 angles, float seconds) =>
        new VectorTween(() => target.LocalAngles, value => target.LocalAngles = value, angles, seconds, target);

    /// <summary>
    /// An earlier scale tween of this target isn't ended: both run, and the one made later writes
    /// last in each frame.
    /// </summary>
    public static Tween ScaleTo(this Transform target, Vector3 to, float seconds) =>
        new VectorTween(() => target.LocalScale, value => target.LocalScale = value, to, seconds, target);

    /// <summary>The shaking ends where it began.</summary>
    public static Tween Shake(this Transform target, Vector3 strength, float seconds) =>
        new ShakeTween(target, strength, seconds);

    /// <summary>`Anchored` and `SizeDelta`.</summary>
    public static Tween AnchorTo(this Box target, Vector2 anchored, float seconds) =>
        new VectorTween(
            () => target.Anchored.AsVector3(),
            value => target.Anchored = value.AsVector2(),
            anchored.AsVector3(),
            seconds,
            target
        );

    /// <summary>
    /// The size travels as three numbers, and the third is dropped on writing.
    /// </summary>
    public static Tween SizeTo(this Box target, Vector2 size, float seconds) =>
        new VectorTween(
            () => target.SizeDelta.AsVector3(),
            value => target.SizeDelta = value.AsVector2(),
            size.AsVector3(),
            seconds,
            target
        );

    /// <summary>
    /// Nothing here clamps the value: with `OutBack`, a fade from 0 to 1 passes 1 by about a tenth
    /// before it settles.
    /// </summary>
    public static Tween FadeTo(this CanvasGroup target, float alpha, float seconds) =>
        new NumberTween(() => target.Alpha, value => target.Alpha = value, alpha, seconds, target);

    /// <summary>
    /// Alpha moves along with the three colours, so a `to` with another alpha also fades the
    /// graphic.
    /// </summary>
    public static Tween ColorTo(this Graphic target, Color to, float seconds) =>
        new ColorTween(() => target.Color, value => target.Color = value, to, seconds, target);

    /// <summary>
    /// With the default `OutQuad`, a fill from 0.2 to 1 stands at 0.8 after half the time, as 1 -
    /// 0.5 * 0.5 is 0.75 of the way.
    /// </summary>
    public static Tween FillTo(this Image target, float amount, float seconds) =>
        new NumberTween(() => target.FillAmount, value => target.FillAmount = value, amount, seconds, target);
}
