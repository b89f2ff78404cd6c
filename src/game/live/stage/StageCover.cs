namespace Brevant.Live;

/// <summary>Tells what a thing on the screen covers of the stage, for as long as that thing is shown: balloons keep clear of it.</summary>
public sealed class StageCover : Component
{
    static readonly List<StageCover> Shown = [];

    /// <summary>How far it reaches down from the upper edge.</summary>
    public float Bottom { get; set; }

    /// <summary>True for the tray of a game, which covers the lower half.</summary>
    public bool IsTray { get; set; }

    /// <summary>True for the row of buttons of the viewer's own room (AR).</summary>
    public bool IsForRoom { get; set; }

    /// <summary>True for the stage of a letter, which has none of the usual surroundings of a live.</summary>
    public bool IsLetter { get; set; }

    /// <summary>True for a fight in the town, which has the middle of the screen.</summary>
    public bool IsFight { get; set; }

    public static float LowestBottom => Shown.Select(cover => cover.Bottom).DefaultIfEmpty().Max();
    public static bool HasTray => Shown.Exists(cover => cover.IsTray);
    public static bool IsInRoom => Shown.Exists(cover => cover.IsForRoom);
    public static bool IsOverLetter => Shown.Exists(cover => cover.IsLetter);

    public static bool IsOverFight => Shown.Exists(cover => cover.IsFight);

    protected override void OnEnabled() => Shown.Add(this);

    protected override void OnDisabled() => Shown.Remove(this);
}
