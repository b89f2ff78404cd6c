/*
 * Hands pointer events on to the base button only when the pointer's id is 0, so that other
 * fingers neither press nor click it.
 */
namespace Brevant;

/// <summary>A button that only reacts to the first finger.</summary>
public class SingleTouchButton : Button
{
    public static bool CheckSingleTouch(int pointerId) => pointerId == 0;

    public override void OnPointerDown(Pointer pointer)
    {
        if (CheckSingleTouch(pointer.Id))
            base.OnPointerDown(pointer);
    }

    public override void OnPointerUp(Pointer pointer)
    {
        // Releases are filtered too, or a second finger that lifts would reach the base button
        // while the first still presses.
        if (CheckSingleTouch(pointer.Id))
            base.OnPointerUp(pointer);
    }

    public override void OnPointerEnter(Pointer pointer)
    {
        if (CheckSingleTouch(pointer.Id))
            base.OnPointerEnter(pointer);
    }

    public override void OnPointerLeave(Pointer pointer)
    {
        if (CheckSingleTouch(pointer.Id))
            base.OnPointerLeave(pointer);
    }

    public override void OnPointerClick(Pointer pointer)
    {
        if (CheckSingleTouch(pointer.Id))
            base.OnPointerClick(pointer);
    }
}
