namespace Brevant.Live;

/// Tells what a thing on the screen covers of the stage, for as long as that thing is shown: balloons keep clear of it.
public sealed class StageCover : Component
{
    static readonly List<StageCover> Shown = [];

    /// How far it reaches down from the upper edge.
    public float Bottom { get; set; }

    /// True for the tray of a game, which covers the lower half.
    public bool IsTray { get; set; }

    /// True for the row of buttons of the viewer's own room (AR).
    public bool IsForRoom { get; set; }

    /// True for the stage of a letter, which has none of the usual surroundings of a live.
    public bool IsLetter { get; set; }

    public static float LowestBottom => Shown.Select(cover => cover.Bottom).DefaultIfEmpty().Max();
    public static bool HasTray => Shown.Exists(cover => cover.IsTray);
    public static bool IsInRoom => Shown.Exists(cover => cover.IsForRoom);
    public static bool IsOverLetter => Shown.Exists(cover => cover.IsLetter);

    protected override void OnEnabled() => Shown.Add(this);

    protected override void OnDisabled() => Shown.Remove(this);
}
