namespace LocalServers;

/// <summary>What the person who starts the servers decides.</summary>
public sealed class ServerSettings
{
    /// <summary>The servers keep their state here. Two hosts never share a folder.</summary>
    public required string DataFolder { get; init; }

    /// <summary>The folder with everything that the game keeps for its player, servers included. Copied to another machine, it goes on as the same player.</summary>
    public string? PlayersFolder { get; init; }

    /// <summary>Where `tables` and `bundles` lie.</summary>
    public string ContentFolder
    {
        get => field ??= FindContent();
        init;
    }

    /// <summary>Sounds and pictures without a file are made from their recipes. It takes a minute the first time; tests that don't need them go without.</summary>
    public bool MakesContent { get; init; } = true;

    /// <summary>Sounds and pictures that are missing are made beside the game, before anybody asks for them.</summary>
    public bool MakesAhead { get; init; }

    /// <summary>Acts, songs and games that every live shows in place of its own programme, named as in `lives.csv`, so that one needn't wait to see them; or the number of the row that all lives are.</summary>
    public string? Acts { get; init; }

    /// <summary>Where the first user's main story begins anew, to look at a later part without playing all before it.</summary>
    public int? StoryPart { get; init; }

    /// <summary>How far the clock is ahead, to see what another day or hour brings.</summary>
    public TimeSpan Ahead { get; init; }

    /// <summary>Where the events of lives are saved. With the clock ahead they have a folder of their own until the next start, else the real evening would show them again.</summary>
    internal string LivesFolder => Ahead == TimeSpan.Zero ? DataFolder : AheadFolder;
    internal string AheadFolder => Path.Combine(DataFolder, "ahead");

    /// <summary>The port of the HTTP servers; 0 takes that of the last start, or a free one.</summary>
    public int Port { get; init; }

    /// <summary>The program writes here, unless another folder is named.</summary>
    public static string UsualFolder =>
        Path.Combine(
            Environment.GetFolderPath(
                Environment.SpecialFolder.LocalApplicationData,
                Environment.SpecialFolderOption.DoNotVerify
            ),
            "Brevant"
        );

    /// <summary>The folder `content` beside the program or above it.</summary>
    public static string FindContent()
    {
        for (var folder = new DirectoryInfo(AppContext.BaseDirectory); folder is not null; folder = folder.Parent)
            if (Directory.Exists(Path.Combine(folder.FullName, "content", "tables")))
                return Path.Combine(folder.FullName, "content");
        throw new DirectoryNotFoundException($"No folder content/tables above {AppContext.BaseDirectory}");
    }
}
