namespace LocalServers.Assets.Workshop;

/// <summary>The order in which a player meets what is made: music and sounds of the opening, tips while one waits, the home with its people, the first story, the first live, the town.</summary>
static class Journey
{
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

    /// <summary>The sooner a player meets the bundle, the smaller the number.</summary>
    public static int PlaceOf(string bundle)
    {
        var place = Array.FindIndex(Stations, station => bundle.StartsWith(station, StringComparison.Ordinal));
        return place < 0 ? Stations.Length : place;
    }
}
