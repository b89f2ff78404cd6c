namespace Brevant.Live.Service;

/// <summary>A round button that also feels a finger beside it. What lies below it in the template may be larger and take pointers for it.</summary>
public sealed class UiCircleButton : Button
{
    public override void OnPointerClick(Pointer pointer)
    {
        if (IsRaycastLocationValid(pointer.PressPosition, pointer.Camera))
            base.OnPointerClick(pointer);
    }

    /// <summary>True for a finger up to two of the button's own widths away.</summary>
    public bool IsRaycastLocationValid(Vector2 point, Camera? camera)
    {
        var center = camera?.WorldToScreen(Transform.Position) ?? Transform.Position;
        var shown = camera is null ? Transform.WorldScale.X : (Edge(camera) - center).Length() / (Box.Size.X / 2);
        return Vector2.Distance(center.AsVector2(), point) < 2 * MathF.Min(Box.Size.X, Box.Size.Y) * shown;
    }

    Vector3 Edge(Camera camera) =>
        camera.WorldToScreen(
            Transform.PointToWorld(new Vector3(Box.Rect.Center.X + Box.Size.X / 2, Box.Rect.Center.Y, 0))
        );
}
