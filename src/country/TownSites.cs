namespace Country;

/// <summary>Where the large houses of a town stand between its streets.</summary>
public static class TownSites
{
    static readonly (double HalfWidth, double HalfDepth) Facility = (19, 15.5),
        Station = (35, 17),
        Heliport = (22, 22);

    /// <summary>How far to search. In old towns a heliport finds no free ground nearer.</summary>
    const double Reach = 560;

    /// <summary>The distance from the middle of a house to the pavement before its door.</summary>
    const double BeforeStation = 20,
        BeforeFacility = 18.5;

    /// <summary>Finds a place for each of a town's shops, in their order, then for its station, its heliport and `others`. It reads the streets of the whole town, which takes long: keep the result.</summary>
    /// <param name="look">Makes or knows a tile.</param>
    public static Site?[] Find(Atlas atlas, Func<Tile, TileMap> look, Spot middle, int facilities, int others = 0)
    {
        var sites = new Sites(atlas, look, middle, Reach);
        // The station takes its place before the shops do: it has to stand at the platform.
        var station = sites.Platform is { } platform ? Take(Station, platform) : null;
        Site?[] shops = [.. Enumerable.Range(0, facilities).Select(_ => Take(Facility))];
        return
        [
            .. shops,
            station ?? Take(Station),
            Take(Heliport),
            .. Enumerable.Range(0, others).Select(_ => Take(Facility)),
        ];

        Site? Take((double HalfWidth, double HalfDepth) size, Spot? near = null) =>
            sites.Take(size.HalfWidth, size.HalfDepth, near);
    }

    /// <summary>The place before the door of a site.</summary>
    public static Spot Door(Site site, bool isStation) =>
        site.At + site.Front * (isStation ? BeforeStation : BeforeFacility);
}
