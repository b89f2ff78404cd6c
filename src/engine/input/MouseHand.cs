/*
 * Turns press, move and release of the left button into finger events for `Input`, adding a
 * second, mirrored finger on request. While the button is up, a move passes on as a plain
 * `MouseMove`.
 */
using System.Numerics;

namespace Engine;

/// <summary>Makes fingers of the mouse's left button.</summary>
internal sealed class MouseHand
{
    const long First = -1,
        Second = -2;

    Vector2 pressedAt;
    bool isDown,
        isDouble;

    /// <summary>With `twice` there are two fingers, mirrored about this place.</summary>
    public void Press(Vector2 place, bool twice)
    {
        Release(place);
        pressedAt = place;
        isDown = true;
        isDouble = twice;
        Tell(InputKind.FingerDown, place);
    }

    public void Move(Vector2 place)
    {
        if (isDown)
            Tell(InputKind.FingerMove, place);
        else
            Input.Take(new InputEvent(InputKind.MouseMove, Place: place));
    }

    public void Release(Vector2 place)
    {
        if (isDown)
            Tell(InputKind.FingerUp, place);
        isDown = false;
    }

    /// <summary>
    /// Forgets the press without telling a `FingerUp`, unlike `Release`.
    /// </summary>
    public void Clear() => isDown = false;

    void Tell(InputKind kind, Vector2 place)
    {
        Input.Take(new InputEvent(kind, First, place));
        // Pressed at (100, 100) and moved to (110, 90), the second finger is at (90, 110).
        if (isDouble)
            Input.Take(new InputEvent(kind, Second, pressedAt * 2 - place));
    }
}
