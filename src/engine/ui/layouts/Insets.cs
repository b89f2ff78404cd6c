/*
 * Holds a distance for each of four sides, which `*` scales by one factor.
 */
namespace Engine;

public readonly record struct Insets(float Left, float Top, float Right, float Bottom)
{
    public static Insets operator *(Insets insets, float scale) =>
        new(insets.Left * scale, insets.Top * scale, insets.Right * scale, insets.Bottom * scale);
}
