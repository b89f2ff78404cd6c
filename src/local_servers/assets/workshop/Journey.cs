namespace LocalServers.Assets.Workshop;

/// <summary>The order in which a player meets what is made.</summary>
sealed class Journey
{
    /// <summary>What would hold him up, since the town opens only with its field and a cut-scene begins in the middle of a talk, and the few pictures with which his home invites him.</summary>
    static readonly string[] First = ["textures/home/", "textures/liveselect/", "map/field/", "sequence/"];

    /// <summary>Music and sounds of the opening, tips while one waits, the home with its people, the first live, the town.</summary>
    static readonly string[] Stations =
    [
        "audio/bgm/bgm_00000000",
        "audio/se/se_00000000",
        "textures/tips/",
        "textures/pelloma/",
        "audio/se/",
        "tutorial/voice/",
        "audio/live/",
        "textures/",
        "map/",
    ];

    /// <summary>What the story's talks show, from the running part on. Some of it takes long.</summary>
    readonly Dictionary<string, int> told;

    public Journey(ContentFolder content, Packer packer, int storyPart)
    {
        var parts = content.Tables.Story;
        told = parts[(storyPart - 1)..]
            .Concat(parts[..(storyPart - 1)])
            .SelectMany(part => packer.NeededBy($"tutorial/scripts/story/{part.Script}"))
            .Distinct()
            .Index()
            .ToDictionary(one => one.Item, one => one.Index);
    }

    /// <summary>The sooner a player meets the bundle, the smaller the number.</summary>
    public int PlaceOf(string bundle) =>
        Find(First, bundle) is >= 0 and var first ? first
        : told.TryGetValue(bundle, out var place) ? First.Length + place
        : Find(Stations, bundle) is >= 0 and var station ? First.Length + told.Count + station
        : int.MaxValue;

    static int Find(string[] stations, string bundle) =>
        Array.FindIndex(stations, station => bundle.StartsWith(station, StringComparison.Ordinal));
}
