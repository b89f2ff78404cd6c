namespace Engine;

public sealed record EngineOptions
{
    public string Title { get; init; } = "";

    /// <summary>An SVG file in the content folder, for the window and the system's lists.</summary>
    public string? Icon { get; init; }
    public int Width { get; init; } = 540;
    public int Height { get; init; } = 960;

    /// <summary>Width by height of the widest picture that the program can fill; in a wider window it stands in the middle.</summary>
    public float WidestShape { get; init; } = float.PositiveInfinity;
    public EngineMode Mode { get; init; }

    /// <summary>Where the program writes all that it writes.</summary>
    public required string DataFolder { get; init; }

    /// <summary>What `BuiltIn` loads from.</summary>
    public required string ContentFolder { get; init; }

    /// <summary>Names of the layers 0 to 31, and of the sorting layers from back to front.</summary>
    public IReadOnlyList<string> Layers { get; init; } = [];
    public IReadOnlyList<string> SortingLayers { get; init; } = [];

    /// <summary>For those who write templates: one that lacks what its classes need is logged and shown as far as it goes, in place of failing.</summary>
    public bool ShowsUnfinished { get; init; }

    /// <summary>Loads run on other threads, as they always do in a window. False: they take their turns in frames, so that each run is the same.</summary>
    public bool LoadsBeside { get; init; }

    /// <summary>The seed of `Dice`; 0 chooses one.</summary>
    public int Seed { get; init; }
}

/// <summary>`Bare` has neither graphics nor sound: thousands of frames a second, for tests.</summary>
public enum EngineMode
{
    Window,
    OffScreen,
    Bare,
}
