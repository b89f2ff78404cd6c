using System.Runtime.InteropServices;
using Country;

namespace Brevant;

/// <summary>Where the houses, trees and small things of one tile stand, as the crowds draw them. Made on any thread.</summary>
sealed class TownPlan
{
    /// <summary>Houses higher than this are made lower, so that the camera sees over the towns.</summary>
    const double Tall = 9;

    /// <summary>The share of their width that trees and lamps have at the ground, since they are widest above.</summary>
    const float ThingFoot = 0.4f;

    readonly TileMap m_Map;
    readonly TownModels m_Models;
    readonly Climate m_Region;
    readonly MapSeason m_Season;

    /// <summary>Places and colours by the number of the model. Places are world units from the tile's lower left corner.</summary>
    public readonly Dictionary<int, (List<Matrix4x4> Places, List<byte> Looks)> Crowds = [];

    /// <summary>Houses, trees and things: all that ducks from the robot.</summary>
    public readonly List<House> Houses = [];

    /// <summary>A thing of a crowd. Half sizes across and along its front and the height are units of the world; `Foot` is the share of its width that stands on the ground.</summary>
    public readonly record struct House(
        int Model,
        int Index,
        Vector3 At,
        Vector2 Front,
        Vector2 HalfSize,
        float Height,
        float Foot = 1
    );

    public TileMap Map => m_Map;

    public TownPlan(TileMap map, TownModels models, MapSeason season)
    {
        m_Map = map;
        m_Models = models;
        m_Season = season;
        m_Region = Climate.Of(map.Prefecture);
        Trees = [.. m_Region.Trees.Select(InSeason)];
        foreach (var building in map.Buildings)
            Build(building);
        foreach (var piece in Viaduct.Pieces(map))
            Bridge(piece);
        foreach (var thing in map.Things)
            Put(thing);
        new Planting(this, map).Grow();
    }

    public readonly record struct Climate(bool IsSnowy, bool IsSouthern, string[] Trees, string[] WoodTrees)
    {
        public static Climate Of(string prefecture) =>
            prefecture switch
            {
                "北海道" or "青森県" or "秋田県" or "山形県" or "岩手県" => new(
                    true,
                    false,
                    ["Tree", "TreeFir", "TreeMaple"],
                    ["TreeFir", "TreeFir", "Tree"]
                ),
                "沖縄県" => new(false, true, ["TreePalm", "Tree"], ["Tree", "TreePalm"]),
                "鹿児島県" or "宮崎県" or "高知県" or "和歌山県" or "愛媛県" => new(
                    false,
                    false,
                    ["Tree", "TreeOrange", "TreePalm"],
                    ["TreeCedar", "Tree"]
                ),
                "京都府" or "奈良県" or "滋賀県" => new(
                    false,
                    false,
                    ["Tree", "TreeMaple", "TreeCherry"],
                    ["TreeCedar", "TreeBamboo", "Tree"]
                ),
                _ => new(false, false, ["Tree", "TreeMaple", "TreeGinkgo"], ["TreeCedar", "Tree", "TreePine"]),
            };
    }

    public string[] Trees { get; }
    public string[] WoodTrees => m_Region.WoodTrees;

    /// <summary>Out of its time a flower gives way to what is there all year. In spring cherries bloom where maples glow later.</summary>
    string InSeason(string family) =>
        (family, m_Season) switch
        {
            ("TreeCherry", not MapSeason.Spring) => "Tree",
            ("TreeMaple", MapSeason.Spring) => "TreeCherry",
            ("Sunflowers", not MapSeason.Summer) => "Flowers",
            _ => family,
        };

    /// <summary>A number by chance that is the same for the same place on every machine.</summary>
    public static int Luck(Spot at, int salt = 0)
    {
        var mixed = (uint)(at.X * 8) * 73856093 ^ (uint)(at.Y * 8) * 19349663 ^ (uint)salt * 83492791;
        mixed ^= mixed >> 13;
        mixed *= 0x5bd1e995;
        return (int)((mixed ^ mixed >> 15) & 0x7fffffff);
    }

    void Build(Building building)
    {
        var luck = Luck(building.At);
        var kind = building.Kind.ToString();
        var model = Local(building, luck)
            ?? m_Models.Find(kind + building.Form, luck)
            ?? m_Models.Find(kind + "Flat", luck)
            ?? m_Models.Find(kind + "Gable", luck)
            ?? m_Models.Find("HouseGable", luck)!;
        double floor = TileWork.HeightAt(m_Map, building.At.X, building.At.Y);
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
        foreach (var end in (ReadOnlySpan<int>)[-1, 1])
        {
            var corner =
                building.At
                + building.Front.Right * (building.HalfWidth * side)
                + building.Front * (building.HalfDepth * end);
            floor = Math.Min(floor, TileWork.HeightAt(m_Map, corner.X, corner.Y));
        }
        double height = building.Height * 1.15,
            pressed = building.Form is Form.Mast or Form.Pagoda ? .42 : .16;
        if (height > Tall)
            height = Tall + (height - Tall) * pressed;
        Stand(
            model,
            building.At,
            floor - .15,
            building.Front,
            (building.HalfWidth, height, building.HalfDepth),
            TownLooks.OfHouse(building, luck)
        );
    }

    /// <summary>Puts a model on its place, stretched to half its width, its height and half its depth.</summary>
    void Stand(TownModel model, Spot place, double floor, Spot front, (double X, double Y, double Z) size, byte look)
    {
        var stretched = new Vector3((float)size.X, (float)size.Y, (float)size.Z) * GoogleMapManager.MapScale;
        var at = World(place, floor);
        Houses.Add(
            new(
                model.Number,
                Add(model, at, front, stretched / model.Size, look),
                at,
                new((float)front.X, (float)-front.Y),
                new Vector2(stretched.X, stretched.Z),
                stretched.Y
            )
        );
    }

    void Bridge(Viaduct.Piece piece)
    {
        if (m_Models.Find("Viaduct", 0) is not { } model)
            return;
        Spot way = piece.To - piece.From,
            at = Spot.Between(piece.From, piece.To, .5);
        double floor = TileWork.HeightAt(m_Map, at.X, at.Y);
        Stand(
            model,
            at,
            floor,
            way.Unit,
            (RoadKind.Expressway.Half(), (piece.FromRise + piece.ToRise) / 2, way.Length / 2),
            0
        );
        // a thing on a slope leans along the way
        var climb =
            TileWork.HeightAt(m_Map, piece.To.X, piece.To.Y)
            + piece.ToRise
            - TileWork.HeightAt(m_Map, piece.From.X, piece.From.Y)
            - piece.FromRise;
        var places = CollectionsMarshal.AsSpan(Crowds[model.Number].Places);
        places[^1].M32 = climb * GoogleMapManager.MapScale_y / (2 * model.Size.Z);
    }

    TownModel? Local(Building building, int luck) =>
        building.Kind switch
        {
            BuildingKind.House when m_Region.IsSouthern => m_Models.Find("HouseIsland", luck),
            BuildingKind.Farm when m_Region.IsSnowy && luck % 2 == 0 => m_Models.Find("FarmSnow", luck),
            BuildingKind.Shop when building.Form == Form.Flat && luck % 3 == 0 => m_Models.Find("ShopFront", luck),
            _ => null,
        };

    void Put(Thing thing)
    {
        var luck = Luck(thing.At);
        var family = thing.Kind switch
        {
            ThingKind.Stripes => null,
            ThingKind.Tree => Trees[luck % Trees.Length],
            ThingKind.Flowers when luck % 3 == 0 => InSeason("Sunflowers"),
            ThingKind.Car when luck % 9 == 0 => "Bus",
            ThingKind.Machine when luck % 5 == 0 => "Phone",
            ThingKind.Machine when luck % 5 == 1 => "Postbox",
            ThingKind.Bench when luck % 4 == 0 => "Bike",
            ThingKind.Hut when luck % 4 == 0 => "Barrels",
            _ => thing.Kind.ToString(),
        };
        if (family is not null && m_Models.Find(family, luck) is { } model)
            Add(model, thing.At, thing.Front, (float)thing.Size, TownLooks.OfThing(thing.Kind, luck));
    }

    /// <summary>`size` is half its length.</summary>
    public void Add(TownModel model, Spot at, Spot front, float size, byte look)
    {
        var scale = size / model.Size.X * GoogleMapManager.MapScale_x;
        var place = World(at, TileWork.HeightAt(m_Map, at.X, at.Y));
        var whole = model.Near.Bounds.Size * scale;
        Houses.Add(
            new(
                model.Number,
                Add(model, place, front, new(scale, scale, scale), look),
                place,
                new((float)front.X, (float)-front.Y),
                new Vector2(whole.X, whole.Z) / 2,
                whole.Y,
                whole.Y > whole.X ? ThingFoot : 1
            )
        );
    }

    public TownModel? Find(string family, int luck) => m_Models.Find(family, luck);

    int Add(TownModel model, Vector3 at, Spot front, Vector3 scale, byte look)
    {
        if (!Crowds.TryGetValue(model.Number, out var crowd))
            Crowds[model.Number] = crowd = ([], []);
        // the front looks along z; on the map y runs south
        var (ahead, aside) = ((float)front.X, (float)-front.Y);
        crowd.Places.Add(
            new(
                aside * scale.X,
                0,
                -ahead * scale.X,
                0,
                0,
                scale.Y,
                0,
                0,
                ahead * scale.Z,
                0,
                aside * scale.Z,
                0,
                at.X,
                at.Y,
                at.Z,
                1
            )
        );
        crowd.Looks.Add(look);
        return crowd.Places.Count - 1;
    }

    Vector3 World(Spot at, double height) =>
        new Vector3((float)at.X, (float)height, (float)(TileWork.Side - at.Y)) * GoogleMapManager.MapScale;
}
