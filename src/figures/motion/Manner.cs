namespace Figures;

/// <summary>The personal manner of a performer, which tells her from others who do the same move.</summary>
/// <param name="Size">How large everything is done: 1 as it is written.</param>
/// <param name="Bounce">How deep the hips dip on every beat of a dance, in leg lengths.</param>
/// <param name="Snap">The share of each movement's time for which she waits, before she moves all the faster.</param>
public sealed record Manner(float Size, float Bounce, float Snap = 0)
{
    /// <summary>How high a leg is lifted: long skirts keep it low.</summary>
    public float Lift { get; init; } = 1;

    /// <summary>How far the body leans forward in the hips: below a large cap the face is soon hidden.</summary>
    public float Bow { get; init; } = 1;

    /// <summary>How the chest and the head are carried, in degrees as in a <see cref="Pose"/>.</summary>
    public Vector3 Chest { get; init; }
    public Vector3 Head { get; init; }
}
