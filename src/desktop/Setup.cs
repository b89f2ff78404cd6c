using Engine;

namespace Desktop;

/// How the game sets up the engine.
public static class Setup
{
    /// Objects stand on these; their numbers are stored in data.
    static readonly string[] Layers =
    [
        "Default", "TransparentFX", "IgnoreRaycast", "", "Water", "UI", "", "", "PostProcessing", "Hide", "UI3D", "SystemGUI", "NoDraw", "IgnoreLive", "IgnoreTV", "LiveGift",
        "IgnoreMapRaycast", "StepOver", "EventUI", "ObjectOnMap", "Focus", "", "ShootingObject", "HighLight", "", "", "Player", "LiveStage", "ARCaribrate", "Sequence", "ShadowForLightmap", "Background",
    ];

    public static EngineOptions Options(EngineMode mode, string dataFolder) => new()
    {
        Title = "Brevant",
        Mode = mode,
        DataFolder = dataFolder,
        ContentFolder = Path.Combine(ContentFolder, "built_in"),
        Layers = Layers,
        SortingLayers = ["Default"],
    };

    /// Beside the program when it was published, else in the project above it.
    public static string ContentFolder { get; } = FindContent(AppContext.BaseDirectory);

    static string FindContent(string from)
    {
        for (string? at = from; at is not null; at = Path.GetDirectoryName(at))
            if (Directory.Exists(Path.Combine(at, "content", "built_in")))
                return Path.Combine(at, "content");
        throw new DirectoryNotFoundException($"there is no folder \"content\" at or above {from}");
    }
}
