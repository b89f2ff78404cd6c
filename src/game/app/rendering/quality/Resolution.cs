namespace Rendering;

/// <summary>A size in whole pixels.</summary>
public readonly record struct Resolution(int Width, int Height)
{
    public Resolution(Vector2 size)
        : this((int)size.X, (int)size.Y) { }

    public bool IsEmpty => this == default;

    /// <summary>Both sides are longer than 0.</summary>
    public bool IsSize => Width > 0 && Height > 0;

    public override string ToString() => $"{Width}x{Height}";
}
