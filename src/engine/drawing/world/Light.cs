namespace Engine;

public sealed class Light : Component
{
    public LightKind Kind { get; set; }
    public Color Color { get; set; } = Color.White;
    public float Intensity { get; set; } = 1;
    public float Range { get; set; } = 10;

    /// <summary>Above 0 a sun lights only a pool so many metres wide round the line on which it stands, like the one lamp of a stage.</summary>
    public float PoolRadius { get; set; }
    public float SpotAngle { get; set; } = 30;
    public bool CastsShadow { get; set; }
    public float ShadowStrength { get; set; } = 1;
    public int Layers { get; set; } = -1;
}

public enum LightKind
{
    Sun,
    Point,
    Spot,
}
