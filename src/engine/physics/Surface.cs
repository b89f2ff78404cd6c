namespace Engine;

/// <summary>Friction and bounce; the mean of two surfaces counts unless one asks for less or more.</summary>
public sealed class Surface : DataAsset
{
    static readonly Surface Plain = new();

    public float Friction { get; set; } = 0.6f;
    public float Bounce { get; set; }
    public Combine FrictionWith { get; set; }
    public Combine BounceWith { get; set; }

    internal static (float Friction, float Bounce) Between(Collider a, Collider b)
    {
        Surface one = a.Surface ?? Plain,
            other = b.Surface ?? Plain;
        return (
            Mix(one.Friction, other.Friction, one.FrictionWith, other.FrictionWith),
            Mix(one.Bounce, other.Bounce, one.BounceWith, other.BounceWith)
        );
    }

    /// <summary>Of two ways to combine, the one that comes later in `Combine` counts.</summary>
    static float Mix(float a, float b, Combine one, Combine other) =>
        (Combine)Math.Max((int)one, (int)other) switch
        {
            Combine.Average => (a + b) / 2,
            Combine.Minimum => MathF.Min(a, b),
            Combine.Multiply => a * b,
            _ => MathF.Max(a, b),
        };
}

public enum Combine
{
    Average,
    Minimum,
    Multiply,
    Maximum,
}
