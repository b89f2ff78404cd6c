using Country;

namespace Brevant;

/// <summary>Cars, trains and people round the robot, so that the town lives. They appear and vanish where one hardly sees it, and make room for the robot.</summary>
public class TownTraffic : Component
{
    /// <summary>
    /// New ones appear between `Nearest` and `Farthest`, in world units from the robot, and vanish beyond that. A train has `Row` carriages, `Apart` metres from middle to middle.
    /// Whoever `Waits` stops before other cars; whoever `Ducks` gets flat under the robot and isn't pushed aside.
    /// </summary>
    sealed record Sort(
        string[] Families,
        TownMover.Manner Manner,
        int Most,
        float Nearest,
        float Farthest,
        int Row = 1,
        double Apart = 0,
        bool Waits = false,
        bool Ducks = false
    )
    {
        public List<TownMover> All { get; } = [];

        /// <summary>While false, they leave and no new ones appear.</summary>
        public bool IsOpen { get; set; } = true;
    }

    readonly Sort m_Cars = new(
        ["Car", "Car", "Car", "Bus"],
        new(
            kind => kind is RoadKind.Road or RoadKind.Arterial or RoadKind.Highway or RoadKind.Expressway,
            kind => kind.Half() * .32,
            13
        ),
        Most: 22,
        Nearest: 45,
        Farthest: 90,
        Waits: true
    );
    readonly Sort m_Trains = new(
        ["Train"],
        new(kind => kind == RoadKind.Rail, _ => 0, 30),
        Most: 3,
        Nearest: 50,
        Farthest: 95,
        Row: 3,
        Apart: 18.6,
        Ducks: true
    );

    /// <summary>People, who walk on the pavement.</summary>
    readonly Sort m_People = new(
        ["Person"],
        new(
            kind => kind is RoadKind.Local or RoadKind.Road or RoadKind.Arterial or RoadKind.Highway,
            kind => kind.Half() + .5,
            3.4f,
            Hop: .35f
        ),
        Most: 40,
        Nearest: 15,
        Farthest: 45
    );

    /// <summary>Creatures who all go to the same place, in the middle of the streets, which cars leave to them.</summary>
    Sort m_Parade = new(
        [],
        new(
            kind => kind is RoadKind.Local or RoadKind.Road or RoadKind.Arterial or RoadKind.Highway,
            _ => 0,
            6,
            Hop: 2
        ),
        Most: 16,
        Nearest: 10,
        Farthest: 26,
        Waits: true
    )
    {
        IsOpen = false,
    };

    /// <summary>What they look like.</summary>
    SceneObject[] m_Walkers = [];

    /// <summary>Metres. They are nearly as large as the robot.</summary>
    const float WalkerSize = 8.5f;

    const double Scale = GoogleMapManager.MapScale_x;

    /// <summary>Whoever is this much farther away than `Farthest` is removed.</summary>
    const float Slack = 12;

    /// <summary>Who has a goal begins on ways that lead there more or less: the cosine between them.</summary>
    const double ToGoal = .3;

    /// <summary>How many random places are tried in a frame to add somebody.</summary>
    const int Tries = 6;

    /// <summary>Metres: a car stops at this distance from another car, brakes from the next one on, and ignores what is farther than the last beside its way.</summary>
    const double StopsAt = 8,
        BrakesAt = 17,
        Width = 2.6;

    /// <summary>Metres from a car's middle to its end.</summary>
    const float HalfCar = 2.2f;

    /// <summary>Metres that are kept free round the robot's middle and round a performer, and the share of their speed at which cars pass them.</summary>
    const double Room = 6.5,
        PerformerRoom = 5;
    const float Passing = 0.4f;

    /// <summary>World units between the robot and a train: the train gets lower from the second on, and is flat at the first.</summary>
    const float TreadNear = 1.5f,
        TreadFar = 3;

    /// <summary>Metres from which people greet the robot.</summary>
    const double Greets = 45;

    readonly TownWays m_Ways = new();
    TownBirds m_Birds;
    TownModels m_Models;
    Material m_Material;
    IMapPlayerListener? m_Player;
    Spot m_Origin;
    List<MapPellomaChara> m_Performers = [];

    /// <summary>Whom cars and people go round in this frame, and the room that each needs.</summary>
    readonly List<(Spot At, double Room)> m_Standing = [],
        m_Nobody = [];

    /// <summary>Kept here because each mover asks for it in each frame.</summary>
    Func<Spot, double, Vector3> m_ToWorld;

    /// <summary>While true, everybody leaves and nobody new appears.</summary>
    public bool IsClosed { get; set; }

    /// <summary>Cars and people go round `performers` who stand in a street.</summary>
    public void Init(TownModels models, Material material, IMapPlayerListener? player, List<MapPellomaChara> performers)
    {
        m_Performers = performers;
        m_Models = models;
        m_Material = material;
        m_Player = player;
        m_ToWorld = ToWorld;
        m_Birds = new(Object, m_Ways, models, material, m_ToWorld);
    }

    /// <summary>Lets the children of `walkers`, each about as high as 1, walk to `goal` along all streets.</summary>
    public void BeginParade(SceneObject walkers, Spot goal)
    {
        m_Walkers = [.. walkers.Children];
        m_Parade = m_Parade with { Manner = m_Parade.Manner with { Goal = goal } };
        Close(m_Cars, m_Parade);
    }

    public void EndParade() => Close(m_Parade, m_Cars);

    static void Close(Sort leaving, Sort coming) => (leaving.IsOpen, coming.IsOpen) = (false, true);

    /// <summary>`corner` is the tile's lower left one, in map units.</summary>
    public void Show(TileMap map, Vector3 corner)
    {
        m_Ways.Add(map);
        m_Origin = map.Tile.Corner + new Spot(-corner.X, TileWork.Side + corner.Z);
    }

    public void Hide(Tile tile) => m_Ways.Remove(tile);

    /// <summary>`offset` is in units of the world.</summary>
    public void MoveFloatOrigin(Vector3 offset) => m_Origin += new Spot(-offset.X, offset.Z) * (1 / Scale);

    Vector3 ToWorld(Spot at, double height) =>
        new Vector3((float)(at.X - m_Origin.X), (float)height, (float)(m_Origin.Y - at.Y)) * GoogleMapManager.MapScale;

    Spot ToSpot(Vector3 place) => m_Origin + new Spot(place.X, -place.Z) * (1 / Scale);

    protected override void OnFrame()
    {
        if (m_Player is not { IsCreated: true } || !m_Models.IsLoaded)
            return;
        var robot = ToSpot(m_Player.PlayerPos);
        m_Standing.Clear();
        m_Standing.Add((robot, Room));
        foreach (var performer in m_Performers)
            if (performer.Exists() && performer.Object.Active)
                m_Standing.Add((ToSpot(performer.Transform.Position), PerformerRoom));
        foreach (var sort in (ReadOnlySpan<Sort>)[m_Parade, m_Cars, m_Trains, m_People])
        {
            for (var k = 0; k < Tries && !IsClosed && sort.IsOpen && sort.All.Count < sort.Most; k++)
                Bring(sort, robot);
            foreach (var mover in sort.All)
            {
                if (sort == m_People && (mover.At - robot).Length < Greets)
                    mover.Greet(robot);
                mover.Go(
                    m_Ways,
                    Clock.Delta,
                    sort.Waits ? FreeBefore(mover, sort) : 1,
                    sort.Ducks ? m_Nobody : m_Standing
                );
                if (!sort.Ducks)
                    mover.MakeRoom(robot, Room);
            }
            Show(sort, robot);
        }
        m_Birds.Step(robot, !IsClosed, Clock.Delta);
    }

    /// <summary>Tries one random place for a new one of this sort. Does nothing if no suitable way is there, or somebody is already.</summary>
    void Bring(Sort sort, Spot robot)
    {
        var (sine, cosine) = MathF.SinCos(Dice.Range(0, MathF.Tau));
        var place = robot + new Spot(sine, cosine) * (Dice.Range(sort.Nearest, sort.Farthest) / Scale);
        if (m_Ways.In(Tile.Of(place)) is not { } way || !sort.Manner.Takes(way.Kind))
            return;
        if (sort.Manner.Goal is { } goal && Spot.Dot(way.Ahead, (goal - way.From).Unit) < ToGoal)
            return;
        var distance = (way.From - robot).Length * Scale;
        if (
            distance < sort.Nearest
            || distance > sort.Farthest
            || sort.All.Exists(other => (other.At - way.From).Length < StopsAt)
        )
            return;
        var luck = Dice.Range(0, 1000);
        for (var k = 0; k < sort.Row; k++)
            sort.All.Add(Make(sort, luck, way, -k * sort.Apart));
    }

    TownMover Make(Sort sort, int luck, TownWays.Way way, double along)
    {
        if (sort == m_Parade)
        {
            var walker = new SceneObject("Walker", Object);
            var body = m_Walkers[luck % m_Walkers.Length].Copy(walker);
            body.Transform.LocalScale *= WalkerSize;
            body.Transform.LocalPosition *= WalkerSize;
            return new(walker, WalkerSize / 2 - HalfCar, sort.Manner, way, along);
        }
        var model = m_Models.Find(sort.Families[luck % sort.Families.Length], luck / 7)!;
        var shape = new SceneObject(model.Name, Object);
        var renderer = shape.Add<MeshRenderer>();
        renderer.Mesh = model.Near;
        renderer.Material = m_Material;
        renderer.SetValues(TownLooks.All[TownLooks.OfThing(ThingKind.Car, luck)]);
        var overhang = MathF.Max(0, model.Near.Bounds.Size.Z / 2 - HalfCar);
        return new(shape, overhang, sort.Manner, way, along);
    }

    /// <summary>The share of its speed that a car can drive at: 1 on a free way, 0 to wait.</summary>
    float FreeBefore(TownMover car, Sort sort)
    {
        double free = 1;
        foreach (var other in sort.All)
            if (other != car && Spot.Dot(other.Ahead, car.Ahead) > 0.5)
                free = Math.Min(free, Free(other.At));
        foreach (var (somebody, _) in m_Standing)
            free = Math.Min(free, Math.Max(Passing, Free(somebody)));
        return (float)free;

        double Free(Spot thing)
        {
            var off = thing - car.At;
            var ahead = Spot.Dot(off, car.Ahead);
            return ahead > 0 && Math.Abs(Spot.Cross(off, car.Ahead)) < Width
                ? Math.Clamp((ahead - car.Overhang - StopsAt) / (BrakesAt - StopsAt), 0, 1)
                : 1;
        }
    }

    void Show(Sort sort, Spot robot)
    {
        for (var i = sort.All.Count - 1; i >= 0; i--)
        {
            var mover = sort.All[i];
            var distance = (float)((mover.At - robot).Length * Scale);
            if (IsClosed || !sort.IsOpen || distance > sort.Farthest + Slack)
                mover.Leave();
            if (mover.IsGone)
            {
                mover.Remove();
                sort.All.RemoveAt(i);
                continue;
            }
            var height = sort.Ducks ? Math.Clamp((distance - TreadNear) / (TreadFar - TreadNear), 0.06f, 1) : 1;
            mover.Show(m_ToWorld, (float)Scale, height);
        }
    }
}
