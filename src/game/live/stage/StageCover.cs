namespace Brevant.Live;

/// Tells what a thing on the screen covers of the stage, for as long as that thing is shown: balloons keep clear of it.
public sealed class StageCover : Component
{
    static readonly List<StageCover> Shown = [];

    /// How far it reaches down from the upper edge.
    public float Bottom { get; set; }

    /// It is the tray of a game, and lies over the lower half.
    public bool IsTray { get; set; }

    /// It is the row of buttons for the viewer's own room.
    public bool IsForRoom { get; set; }

    /// It is the stage of a letter: what else lives show around theirs isn't there.
    public bool IsLetter { get; set; }

    public static float LowestBottom => Shown.Select(cover => cover.Bottom).DefaultIfEmpty().Max();
    public static bool HasTray => Shown.Exists(cover => cover.IsTray);
    public static bool IsInRoom => Shown.Exists(cover => cover.IsForRoom);
    public static bool IsOverLetter => Shown.Exists(cover => cover.IsLetter);

    protected override void OnEnabled() => Shown.Add(this);

    protected override void OnDisabled() => Shown.Remove(this);
}
