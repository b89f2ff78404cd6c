namespace Country;

/// <summary>A place or a direction on the flat map. A unit is 1/512 of a tile of zoom 16 (about a metre), x grows to the east, y to the south.</summary>
public readonly record struct Spot(double X, double Y)
{
    public static Spot operator +(Spot a, Spot b) => new(a.X + b.X, a.Y + b.Y);

    public static Spot operator -(Spot a, Spot b) => new(a.X - b.X, a.Y - b.Y);

    public static Spot operator *(Spot a, double by) => new(a.X * by, a.Y * by);

    public double Length => Math.Sqrt(X * X + Y * Y);
    public Spot Right => new(-Y, X);

    /// <summary>Turned to the right by a sixteenth of a circle.</summary>
    internal Spot Sixteenth =>
        new(X * .9238795325112867 - Y * .3826834323650898, X * .3826834323650898 + Y * .9238795325112867);
    public Spot Unit => Length is var length && length > 1e-9 ? this * (1 / length) : new(1, 0);

    // the ToString that records get would call itself for ever through `Right`
    public override string ToString() => FormattableString.Invariant($"({X}, {Y})");

    public static double Dot(Spot a, Spot b) => a.X * b.X + a.Y * b.Y;

    public static double Cross(Spot a, Spot b) => a.X * b.Y - a.Y * b.X;

    /// <summary>A place on the way from a to b; the ends are met exactly.</summary>
    public static Spot Between(Spot a, Spot b, double share) =>
        share == 1 ? b : new(a.X + (b.X - a.X) * share, a.Y + (b.Y - a.Y) * share);

    /// <summary>The share of the way from a to b that is nearest to this place.</summary>
    public double Along(Spot a, Spot b)
    {
        var way = b - a;
        var square = Dot(way, way);
        return square < 1e-9 ? 0 : Math.Clamp(Dot(this - a, way) / square, 0, 1);
    }

    public double To(Spot a, Spot b) => (this - Between(a, b, Along(a, b))).Length;
}
