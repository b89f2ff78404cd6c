namespace LocalServers;

/// What the person who starts the servers decides.
public sealed class ServerSettings
{
    /// The servers keep their state here. Two hosts never share a folder.
    public required string DataFolder { get; init; }

    /// Where all lies that is kept of whoever plays in the same program. On another machine this folder goes on as the same player.
    public string? PlayersFolder { get; init; }

    /// Where `tables` and `bundles` lie.
    public string ContentFolder
    {
        get => field ??= FindContent();
        init;
    }

    /// Sounds and pictures without a file are made from their recipes. It takes a minute the first time; tests that don't need them go without.
    public bool MakesContent { get; init; } = true;

    /// Sounds and pictures that are missing are made beside the game, before anybody asks for them.
    public bool MakesAhead { get; init; }

    /// What all lives show in place of their evenings, to look at it without waiting: acts, songs and games as `evenings.csv` names them.
    public string? Acts { get; init; }

    /// Where the first user's main story begins anew, to look at a later part without playing all before it.
    public int? StoryPart { get; init; }

    /// How far the clock is ahead, to see what another day or hour brings.
    public TimeSpan Ahead { get; init; }

    /// What is done in lives. With the clock ahead it lies apart until the next start, else the real evening would show it again.
    internal string LivesFolder => Ahead == TimeSpan.Zero ? DataFolder : AheadFolder;
    internal string AheadFolder => Path.Combine(DataFolder, "ahead");

    /// The port of the HTTP servers; 0 takes that of the last start, or a free one.
    public int Port { get; init; }

    /// The folder `content` beside the program or above it.
    public static string FindContent()
    {
        for (var folder = new DirectoryInfo(AppContext.BaseDirectory); folder is not null; folder = folder.Parent)
            if (Directory.Exists(Path.Combine(folder.FullName, "content", "tables")))
                return Path.Combine(folder.FullName, "content");
        throw new DirectoryNotFoundException($"No folder content/tables above {AppContext.BaseDirectory}");
    }
}
