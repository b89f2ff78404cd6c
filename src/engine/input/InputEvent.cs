using System.Numerics;

namespace Engine;

internal enum InputKind
{
    FingerDown,
    FingerMove,
    FingerUp,
    FingerCancel,
    MouseMove,
    MouseDown,
    MouseUp,
    Wheel,
    KeyDown,
    KeyAgain,
    KeyUp,
    Text,
    Composing,
    Tilt,
}

/// <summary>Something that a hand did. `Source` tells fingers, buttons and keys apart; places run from 0 to 1, from the lower left.</summary>
internal readonly record struct InputEvent(InputKind Kind, long Source = 0, Vector2 Place = default, string Text = "");
