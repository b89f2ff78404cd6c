using System.Numerics;

namespace Engine;

/// <summary>The settings of a particle system, as templates have them. What is left out keeps its default.</summary>
[Serializable]
public sealed class ParticleRecipe
{
    public float Seconds = 5;
    public bool Loops = true;
    public bool InWorld;
    public int Maximum = 1000;
    public float Rate = 10;
    public IList<(float Time, int Count)> Bursts = [];
    public EmitFrom From = EmitFrom.Cone;

    /// <summary>Size of the box, the ball or the disc, from side to side.</summary>
    public Vector3 FromSize = Vector3.One;

    /// <summary>How far a cone opens, from its middle to its side.</summary>
    public float Angle = 25;
    public (float Least, float Most) Lifetime = (5, 5),
        StartSpeed = (5, 5),
        StartSize = (1, 1),
        StartAngle;
    public Color StartColorA = Color.White,
        StartColorB = Color.White;
    public float Gravity;
    public Vector3 Force;
    public float Drag;
    public Curve? SizeOverLife;
    public Curve? SpeedOverLife;
    public ColorGradient? ColorOverLife;

    /// <summary>Degrees a second.</summary>
    public (float Least, float Most) Spin;

    /// <summary>The texture as a sheet of pictures, shown one after another.</summary>
    public (int Columns, int Rows, float Rounds) Sheet = (1, 1, 1);
    public ParticleShape Shape;
    public Mesh? Mesh;

    /// <summary>Particles nearer to the camera than this aren't drawn; from there to twice the distance they grow to their full size.</summary>
    public float Clearance;
}

/// <summary>Cones, boxes and edges send upwards, points and balls to all sides, circles outwards, surfaces away from themselves.</summary>
public enum EmitFrom
{
    Point,
    Cone,
    Sphere,
    Box,
    Circle,
    Edge,
    Surface,
}

public enum ParticleShape
{
    FacingCamera,
    Stretched,
    Flat,
    Upright,
    Mesh,
}
