namespace Engine;

public sealed record EngineOptions
{
    public string Title { get; init; } = "";

    /// An SVG file in the content folder, for the window and the system's lists.
    public string? Icon { get; init; }
    public int Width { get; init; } = 540;
    public int Height { get; init; } = 960;

    /// Width by height of the widest picture that the program can fill; in a wider window it stands in the middle.
    public float WidestShape { get; init; } = float.PositiveInfinity;
    public EngineMode Mode { get; init; }

    /// Where the program writes all that it writes.
    public required string DataFolder { get; init; }

    /// What `BuiltIn` loads from.
    public required string ContentFolder { get; init; }

    /// Names of the layers 0 to 31, and of the sorting layers from back to front.
    public IReadOnlyList<string> Layers { get; init; } = [];
    public IReadOnlyList<string> SortingLayers { get; init; } = [];

    /// For those who write templates: one that lacks what its classes need is logged and shown as far as it goes, in place of failing.
    public bool ShowsUnfinished { get; init; }

    /// Loads run on other threads, as they always do in a window. False: they take their turns in frames, so that each run is the same.
    public bool LoadsBeside { get; init; }

    /// The seed of `Dice`; 0 chooses one.
    public int Seed { get; init; }
}

/// `Bare` has neither graphics nor sound: thousands of frames a second, for tests.
public enum EngineMode
{
    Window,
    OffScreen,
    Bare,
}
