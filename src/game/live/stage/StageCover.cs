namespace Brevant.Live;

/// <summary>Tells how much of the screen's foot a thing covers, for as long as that thing is shown: what is said stands above it.</summary>
public sealed class StageCover : Component
{
    /// <summary>`Foot` of a live with nothing but its own controls (`docs/look.md`), of a tray over its lower half, and of a letter.</summary>
    internal const float Usual = 578,
        Tray = 700,
        Letter = 232;

    static readonly List<StageCover> Shown = [];

    /// <summary>Between a tray and what is said.</summary>
    const float Gap = 10;

    /// <summary>How far it reaches up from the lower edge; 0 for as far as lives usually do. A tray that holds on to that edge says so by itself. The one shown last decides.</summary>
    public float Foot { get; set; }

    /// <summary>How far up the lower edge of what is said stands.</summary>
    public static float Top => Latest?.Foot ?? Usual;

    /// <summary>Below what is said there are only comments.</summary>
    public static bool IsFree => Latest is null;

    static StageCover? Latest => Shown.FindLast(cover => cover.Foot != 0);

    protected override void OnEnabled()
    {
        if (Foot == 0 && Transform is Box { AnchorMax.Y: 0 } tray)
            Foot = tray.OffsetMax.Y + Gap;
        Shown.Add(this);
    }

    protected override void OnDisabled() => Shown.Remove(this);
}
