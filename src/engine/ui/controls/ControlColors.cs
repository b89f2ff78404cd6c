/*
 * Holds one tint for each state of a control and the time a fade between them takes; `Control`
 * looks the tint up with `Of` whenever its state changes.
 */
namespace Engine;

public record struct ControlColors(
    Color Normal,
    Color Highlighted,
    Color Pressed,
    Color Selected,
    Color Disabled,
    float FadeSeconds
)
{
    internal static readonly ControlColors White = new(
        Color.White,
        Color.White,
        Color.White,
        Color.White,
        Color.White,
        0.1f
    );

    internal readonly Color Of(ControlState state) =>
        state switch
        {
            ControlState.Highlighted => Highlighted,
            ControlState.Pressed => Pressed,
            ControlState.Selected => Selected,
            ControlState.Disabled => Disabled,
            _ => Normal,
        };
}
