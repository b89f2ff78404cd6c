namespace Country;

/// <summary>A square of the map in the usual numbering of web maps: x to the east, y to the south, 2 to the power of zoom in a row.</summary>
public readonly record struct Tile(int X, int Y, int Zoom = 16)
{
    /// <summary>The side in units; 512 at zoom 16.</summary>
    public double Side => Math.ScaleB(512, 16 - Zoom);
    public Spot Corner => new(X * Side, Y * Side);

    public static Tile Of(Spot at, int zoom = 16) =>
        new(
            (int)Math.Floor(at.X / Math.ScaleB(512, 16 - zoom)),
            (int)Math.Floor(at.Y / Math.ScaleB(512, 16 - zoom)),
            zoom
        );
}

/// <summary>Converts between degrees and units. Only for input and output: the map itself never uses degrees.</summary>
public static class Globe
{
    const double Round = 1 << 25;

    public static Spot ToSpot(double latitude, double longitude)
    {
        var sine = Math.Sin(latitude * Math.PI / 180);
        return new((longitude + 180) / 360 * Round, (.5 - Math.Log((1 + sine) / (1 - sine)) / (4 * Math.PI)) * Round);
    }

    public static (double Latitude, double Longitude) ToDegrees(Spot at) =>
        (Math.Atan(Math.Sinh(Math.PI * (1 - 2 * at.Y / Round))) * 180 / Math.PI, at.X / Round * 360 - 180);
}

public enum RegionKind : byte
{
    Park = 1,
    Beach,
    Forest,
    Field,
    Plaza,
    School,
}

/// <summary>A piece of ground that is not lawn. Tone tells neighbours of one kind apart.</summary>
public sealed record Region(RegionKind Kind, Spot[] Ring, byte Tone = 0, string? Name = null);

public enum BuildingKind : byte
{
    House,
    Farm,
    Flats,
    Shop,
    Office,
    School,
    Station,
    Shrine,
    Warehouse,
    Temple,
    Factory,
    Tower,
}

/// <summary>The shape of a building: roofs and how the walls step back.</summary>
public enum Form : byte
{
    Flat,
    Gable,
    Hip,
    Wing,
    Steps,
    Round,
    Saw,
    Arch,
    Pagoda,
    Mast,
}

/// <summary>A building with its middle, the way its front looks, half its sizes and its height.</summary>
public sealed record Building(
    BuildingKind Kind,
    Form Form,
    Spot At,
    Spot Front,
    double HalfWidth,
    double HalfDepth,
    double Height,
    byte Tone,
    string? Name = null
);

public enum ThingKind : byte
{
    Tree,
    Hedge,
    Fence,
    Rock,
    Flowers,
    Lamp,
    Pole,
    Sign,
    Bench,
    Machine,
    Car,
    Hut,
    Rack,
    Scarecrow,
    Greenhouse,
    Shrine,
    Torii,
    Lantern,
    Boat,
    Gate,
    Barrier,
    Stripes,
    Railing,
}

/// <summary>Something small beside the way, as large as in a toy town. Size is half its length: cars and boats lie along their front, all else across it.</summary>
public readonly record struct Thing(ThingKind Kind, Spot At, Spot Front, double Size);

/// <summary>The free square round the main crossing of a town: streets cross it, no house stands on it.</summary>
public sealed record Square(string Name, Spot At, double Size);

/// <summary>A straight piece of road between two nodes of the tile; railways have their own nodes.</summary>
public readonly record struct Road(int From, int To, RoadKind Kind, string? Name, bool Bridge);

public readonly record struct Label(string Name, Spot At, bool Prefecture);

/// <summary>All that lies in one tile. Places are units from the tile's upper left corner, in steps of an eighth.</summary>
public sealed class TileMap(Tile tile)
{
    public const int HeightSide = 17;

    public Tile Tile => tile;
    public string Prefecture { get; set; } = "";
    public List<Spot> Nodes { get; } = [];
    public List<Road> Roads { get; } = [];

    /// <summary>Streets of neighbouring tiles that are so near that their width reaches into this one. For painting only.</summary>
    public List<(Spot A, Spot B, RoadKind Kind)> Rim { get; } = [];

    /// <summary>Rings round water and, within it, round islands; what lies in an odd number of rings is water.</summary>
    public List<Spot[]> Water { get; } = [];

    /// <summary>Rings round woods, to be read like those of water.</summary>
    public List<Spot[]> Woods { get; } = [];
    public List<Region> Regions { get; } = [];
    public List<Building> Buildings { get; } = [];
    public List<Thing> Things { get; } = [];
    public List<Square> Squares { get; } = [];

    /// <summary>Names of prefectures and municipalities, on tiles of a smaller scale.</summary>
    public List<Label> Labels { get; } = [];

    /// <summary>Heights on a grid of 32 units, rows from north to south.</summary>
    public float[] Heights { get; set; } = [];

    /// <summary>The street nearest to a place, and the place on it. No railway, no expressway and no bridge.</summary>
    public (Spot At, Road Road)? NearestStreet(Spot place)
    {
        (Spot, Road)? found = null;
        var best = double.MaxValue;
        foreach (var road in Roads)
        {
            if (road.Kind is RoadKind.Rail or RoadKind.Expressway || road.Bridge)
                continue;
            var (a, b) = (Nodes[road.From], Nodes[road.To]);
            var at = Spot.Between(a, b, place.Along(a, b));
            if ((at - place).Length is var away && away < best)
            {
                best = away;
                found = (at, road);
            }
        }
        return found;
    }
}
