namespace Brevant.Live;

/// <summary>Tells what a thing on the screen covers of the stage, for as long as that thing is shown: balloons keep clear of it.</summary>
public sealed class StageCover : Component
{
    /// <summary>`Margins` of a live with nothing but its own controls (`docs/look.md`), of a tray over its lower half, and of a letter.</summary>
    internal static readonly Vector2 Usual = new(250, 578),
        Tray = new(200, 700),
        Letter = new(140, 232);

    static readonly List<StageCover> Shown = [];

    /// <summary>How far it reaches down from the upper edge.</summary>
    public float Bottom { get; set; }

    /// <summary>For what leaves another part of the stage free than lives usually do: the margins at the top and at the foot. The one shown last decides.</summary>
    public Vector2 Margins { get; set; }

    /// <summary>True for the row of buttons of the viewer's own room (AR).</summary>
    public bool IsForRoom { get; set; }

    /// <summary>What is free for faces and words: the distances from the upper and the lower edge.</summary>
    public static Vector2 Free
    {
        get
        {
            var free = Shown.FindLast(cover => cover.Margins != default)?.Margins ?? Usual;
            return free with { X = Math.Max(free.X, Shown.Select(cover => cover.Bottom).DefaultIfEmpty().Max()) };
        }
    }

    public static bool IsInRoom => Shown.Exists(cover => cover.IsForRoom);
    public static bool IsOverLetter => Shown.Exists(cover => cover.Margins == Letter);

    protected override void OnEnabled() => Shown.Add(this);

    protected override void OnDisabled() => Shown.Remove(this);
}
