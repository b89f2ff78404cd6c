using System.Collections;
using Country;

namespace Brevant;

/// <summary>Draws the houses, trees and small things of the country. They rise from the ground where one hardly sees it, and houses that hide the robot duck.</summary>
public class MapTown : Component, ITileDrawer
{
    // All in units of the world.

    /// <summary>Draw distances of houses, things and trees.</summary>
    const float HouseReach = 175,
        ThingReach = 95,
        TreeReach = 130;

    /// <summary>The distances from which on houses and things have their simpler model.</summary>
    const float PlainHouse = 50,
        PlainThing = 28;
    const float DuckReach = 26,
        RobotRadius = 1.1f;

    /// <summary>What stands nearer than this to the middle of the robot or of a performer ducks.</summary>
    const float RobotRoom = 0.8f,
        PerformerRoom = 0.5f;

    /// <summary>A house ducks this many seconds before the robot treads on it, so that the robot doesn't run through its corner.</summary>
    const float LookAhead = 0.25f;

    const float TileHalf = (float)TileWork.Side / 2 * GoogleMapManager.MapScale_x;

    /// <summary>A robot farther from a tile's middle than this makes nothing in the tile duck.</summary>
    const float TileReach = (float)TileWork.Side * GoogleMapManager.MapScale_x * 0.71f + DuckReach * 2;

    /// <summary>World units that are cleared for a battle: towards the camera at least, behind the enemy, and to either side.</summary>
    const float RoomBefore = 16,
        RoomBehind = 7,
        RoomWidth = 5;

    /// <summary>Performers nearer to a stage than this are hidden.</summary>
    const float StageReach = 8;

    /// <summary>How far down from the peaks snow lies in winter: in the northern fields to the sea, elsewhere as far as the mountain villages.</summary>
    const float SnowInNorth = 520,
        SnowElsewhere = 415;
    const int Hokkaido = 2,
        Tohoku = 3;

    readonly Dictionary<Tile, TownTile> m_Tiles = [];

    readonly List<IMapClearing> m_Clearings = [];
    readonly List<MapPellomaChara> m_Performers = [];

    /// <summary>A story that is told in the middle of a battle needs room of its own, and leaves the battle's as it was.</summary>
    readonly List<(Vector3 From, Vector3 To)> m_Rooms = [];
    IMapPlayerListener? m_Player;
    Camera? m_Camera;
    readonly TownModels m_Models = new();
    public TownTraffic Traffic { get; private set; }
    Crowd?[] m_Crowds = [];
    Material m_Material;
    MapSeason m_Season;

    public bool IsLoaded => m_Models.IsLoaded;

    /// <summary>Houses have been built on new ground.</summary>
    public event Action? Grown;

    sealed class TownTile
    {
        public readonly List<(int Model, CrowdGroup Group)> Groups = [];
        public readonly List<DuckingHouse> Houses = [];
        public Vector3 Middle;

        /// <summary>The lower left corner. It moves with the world's origin, also while the tile is being built.</summary>
        public Vector3 Corner => Middle - new Vector3(TileHalf, 0, TileHalf);

        /// <summary>Something in the tile ducks, or has just done so.</summary>
        public bool IsAwake;
    }

    protected override void OnCreated()
    {
        m_Material = new Material(Shader.Find("Town"));
        m_Season = MapSeasons.Now;
        Traffic = Object.Add<TownTraffic>();
        Run(Load());
    }

    IEnumerator Load()
    {
        yield return m_Models.Load();
        m_Crowds = new Crowd?[m_Models.All.Count];
    }

    /// <summary>Models are shared with other scenes, such as the player's room, so they get their daylight looks back.</summary>
    protected override void OnDestroyed()
    {
        ApplySituation(Situation.DayTime);
        Drawing.Global.Set("_Snow", 0);
    }

    /// <summary>Houses duck when the robot touches them, or when they stand between it and the camera.</summary>
    public void Init(IMapPlayerListener? player, Camera camera)
    {
        m_Player = player;
        m_Camera = camera;
        Traffic.Init(m_Models, m_Material, player, m_Performers);
    }

    /// <summary>Windows and lamps glow at night, and the first ones at sunset.</summary>
    public void ApplySituation(Situation situation) =>
        Drawing.Global.Set(
            "_Night",
            situation switch
            {
                Situation.Night => 1f,
                Situation.SunSet => 0.35f,
                _ => 0f,
            }
        );

    public void ApplySnow(int field) =>
        Drawing.Global.Set(
            "_Snow",
            m_Season != MapSeason.Winter ? 0
                : field is Hokkaido or Tohoku ? SnowInNorth
                : SnowElsewhere
        );

    protected override void OnFrame()
    {
        if (m_Player is not { IsCreated: true })
            return;
        var robot = m_Player.PlayerPos;
        var ahead = robot + m_Player.PlayerWay * LookAhead;
        var eye = m_Camera!.Transform.Position;
        foreach (var tile in m_Tiles.Values)
        {
            // the tile's middle lies at sea level, however high its houses stand
            if (!tile.IsAwake && ((tile.Middle - robot) with { Y = 0 }).Length() > TileReach)
                continue;
            tile.IsAwake = false;
            foreach (var house in tile.Houses)
            {
                var isNear = Vector3.Distance(house.At, robot) < DuckReach + house.Radius;
                if (!isNear && !house.IsCleared && house.IsAtRest)
                    continue;
                house.Step(
                    house.IsCleared || isNear && (IsInWay(house, robot, ahead, eye) || IsInRoom(house)),
                    Clock.Delta
                );
                tile.IsAwake |= !house.IsAtRest;
            }
        }
    }

    bool IsInWay(DuckingHouse house, Vector3 robot, Vector3 ahead, Vector3 eye) =>
        house.IsTrodOn(robot, ahead, RobotRoom)
        || !house.IsLow && house.StandsOn(robot, eye, RobotRadius)
        || IsUnderPerformer(house);

    /// <summary>A performer doesn't stand in a bench or another small thing: that ducks.</summary>
    bool IsUnderPerformer(DuckingHouse house)
    {
        foreach (var performer in m_Performers)
            if (
                performer.Exists()
                && performer.Object.Active
                && house.IsTrodOn(performer.Transform.Position, PerformerRoom)
            )
                return true;
        return false;
    }

    bool IsInRoom(DuckingHouse house)
    {
        foreach (var (from, to) in m_Rooms)
            if (house.StandsOn(from, to, RoomWidth))
                return true;
        return false;
    }

    IMapClearing? SiteAt(Vector3 place) => m_Clearings.Find(site => site.Exists() && site.Covers(place));

    /// <summary>Removes what stands on this site, and builds nothing there.</summary>
    public void KeepFree(IMapClearing site)
    {
        m_Clearings.RemoveAll(known => !known.Exists() || known == site);
        m_Clearings.Add(site);
        foreach (var tile in m_Tiles.Values)
        {
            tile.IsAwake = true;
            foreach (var house in tile.Houses)
                if (site.Covers(house.At))
                    house.Site = site;
        }
    }

    /// <summary>Lets cars and people go round a performer.</summary>
    public void KeepFree(MapPellomaChara performer)
    {
        m_Performers.RemoveAll(known => !known.Exists());
        m_Performers.Add(performer);
    }

    /// <summary>Hides performers near this place; null shows all again.</summary>
    public void ClearStage(Vector3? at)
    {
        foreach (var performer in m_Performers)
            if (performer.Exists())
                performer.Object.ActiveSelf =
                    at is not { } stage || Vector3.Distance(performer.Transform.Position, stage) > StageReach;
    }

    /// <summary>Clears the view from the camera to this place, and the room around it, until `FillRoom`.</summary>
    public void MakeRoom(Vector3 at)
    {
        var (eye, way) = (m_Camera!.Transform.Position, (m_Camera.Transform.Forward with { Y = 0 }).Unit());
        m_Rooms.Add((at - way * MathF.Max(RoomBefore, Vector3.Dot(at - eye, way)), at + way * RoomBehind));
        Traffic.IsClosed = true;
    }

    public void FillRoom()
    {
        m_Rooms.Clear();
        Traffic.IsClosed = false;
    }

    object? ITileDrawer.Prepare(TileMap map)
    {
        // The models never come when the player has left before.
        while (!m_Models.IsLoaded && !IsDestroyed)
            Thread.Sleep(5);
        return map.Tile.Zoom == 16 && m_Models.IsLoaded ? new TownPlan(map, m_Models, m_Season) : null;
    }

    IEnumerable<int> ITileDrawer.Show(Tile tile, object prepared, Vector3 corner)
    {
        var plan = (TownPlan)prepared;
        var shown = m_Tiles[tile] = new()
        {
            Middle = corner * GoogleMapManager.MapScale + new Vector3(TileHalf, 0, TileHalf),
        };
        var groups = new Dictionary<int, CrowdGroup>();
        foreach (var (model, (places, looks)) in plan.Crowds)
        {
            foreach (ref var place in System.Runtime.InteropServices.CollectionsMarshal.AsSpan(places))
                place.Translation += shown.Corner;
            var group = new CrowdGroup([.. places], [.. looks], BoundsOf(m_Models.All[model].Near, places));
            CrowdOf(model).Add(group);
            shown.Groups.Add((model, group));
            groups[model] = group;
            yield return 0;
        }
        var at = shown.Corner;
        foreach (var house in plan.Houses)
            shown.Houses.Add(
                new(groups[house.Model], house.Index, house with { At = house.At + at })
                {
                    Site = SiteAt(house.At + at),
                }
            );
        Traffic.Show(plan.Map, at / GoogleMapManager.MapScale);
        Grown?.Invoke();
    }

    /// <summary>Whether a house stands nearer to this place than `room`, in units of the world.</summary>
    public bool IsBuilt(Vector3 place, float room)
    {
        foreach (var tile in m_Tiles.Values)
            if (Math.Max(Math.Abs(tile.Middle.X - place.X), Math.Abs(tile.Middle.Z - place.Z)) < TileHalf + room)
                foreach (var house in tile.Houses)
                    if (!house.IsLow && !house.IsCleared && house.IsTrodOn(place, room))
                        return true;
        return false;
    }

    void ITileDrawer.Hide(Tile tile)
    {
        if (!m_Tiles.Remove(tile, out var shown))
            return;
        Traffic.Hide(tile);
        foreach (var (model, group) in shown.Groups)
            m_Crowds[model]?.Remove(group);
    }

    /// <summary>`offset` is in units of the world.</summary>
    public void MoveFloatOrigin(Vector3 offset)
    {
        Traffic.MoveFloatOrigin(offset);
        foreach (var crowd in m_Crowds)
            crowd?.Shift(offset);
        foreach (var tile in m_Tiles.Values)
        {
            tile.Middle += offset;
            foreach (var house in tile.Houses)
                house.Move(offset);
        }
    }

    Crowd CrowdOf(int number)
    {
        if (m_Crowds[number] is { } known)
            return known;
        var model = m_Models.All[number];
        var crowd = new SceneObject(model.Name, Object).Add<Crowd>();
        crowd.Mesh = model.Near;
        crowd.FarMesh = model.Far;
        crowd.Material = m_Material;
        crowd.Looks = TownLooks.All;
        bool isTree = model.Name.StartsWith("Tree", StringComparison.Ordinal),
            isHouse = Enum.GetNames<BuildingKind>()
                .Any(kind => model.Name.StartsWith(kind, StringComparison.Ordinal) && model.Size.Y > 3);
        crowd.FarFrom = isHouse ? PlainHouse : PlainThing;
        crowd.Reach =
            isHouse ? HouseReach
            : isTree ? TreeReach
            : ThingReach;
        crowd.GrowsOver = crowd.Reach * .2f;
        return m_Crowds[number] = crowd;
    }

    static Bounds BoundsOf(Mesh mesh, List<Matrix4x4> places)
    {
        Vector3 low = new(float.PositiveInfinity),
            high = new(float.NegativeInfinity);
        var reach = mesh.Bounds.Size.Length();
        foreach (var place in places)
        {
            var size = reach * Math.Max(place.M22, new Vector3(place.M11, place.M12, place.M13).Length());
            low = Vector3.Min(low, place.Translation - new Vector3(size));
            high = Vector3.Max(high, place.Translation + new Vector3(size));
        }
        return new((low + high) / 2, high - low);
    }
}
