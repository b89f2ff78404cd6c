/*
 * Gives tests a robot that walks on a ground made from a height function, without the real map
 * around it. The constructor starts a Player, enters the room and sets up Ground, camera and
 * robot, which talk through one Dispatcher. Step then lets the robot collect and carry out its
 * commands before the engine goes on by a frame, and Run, WaitFor and WaitForPlace repeat this.
 * The robot's world shifts its origin from time to time; Ground keeps the sum of these shifts, and
 * places in metres are worked out with it. Dispose ends the Player and with it the engine.
 */
using Brevant;
using Brevant.Net;
using Map.Command;
using Quorix.SimpleEvent;

namespace Tests.Game.Maps;

/// <summary>The user's robot on a ground of the test's own, steered by a stick. Metres of the country; the robot begins at 0, 0 and looks north.</summary>
sealed class WalkingGround : IDisposable
{
    /// <summary>
    /// World units for a metre, by axis. Places are multiplied by it on the way into the world and
    /// divided on the way out.
    /// </summary>
    static readonly Vector3 Scale = GoogleMapManager.MapScale;

    readonly List<MapCommand> commands = [];
    Ground ground = null!;
    public readonly Player Player;
    public readonly EventDispatcher<EventHandlerAttribute> Dispatcher = new();
    public readonly Stick Stick = new();
    public Camera Camera { get; private set; } = null!;
    public MapPlayerManager Robot { get; private set; } = null!;

    /// <summary>`height` gives the height of a place, all in metres.</summary>
    public WalkingGround(Func<Vector2, float>? height = null, EngineMode mode = EngineMode.Bare)
    {
        Player = new Player(mode: mode);
        // If the constructor throws, the caller's using has no object to dispose, so the Player
        // must be ended here.
        try
        {
            Player.EnterRoom();
            Begin(height ?? (_ => 0));
        }
        catch
        {
            // The engine is free again for the next test.
            Player.Dispose();
            throw;
        }
    }

    void Begin(Func<Vector2, float> height)
    {
        ground = new Ground(height);
        // Bound before the robot is set up, so that Ground misses no shift of the origin. One
        // missed shift would make all later places wrong.
        Dispatcher.Bind(ground);
        Camera = new SceneObject("camera").Add<Camera>();
        Robot = new SceneObject("Player").Add<MapPlayerManager>();
        // The coordinates 35, 135 must be the same as in Ground's two conversions, where they
        // stand for the point 0, 0.
        Robot.Init(
            new MapPlayerParam
            {
                Dispatcher = Dispatcher,
                Camera = Camera,
                Coord = ground,
                MapScale = GoogleMapManager.Metre,
                LatLng = new LatLng(35, 135),
                Resources = new MapResourcePlayer(true),
                Effects = new MapResourceEffect(true),
                MoveButton = Stick,
            }
        );
        // Chara is used right after this, so it has to wait for the end of the loading.
        Player.WaitFor(() => Robot.IsInitialized, "the robot");
        Robot.Chara!.SetShow(true);
        Robot.Chara.SetRotation(Quaternion.Identity);
        Dispatcher.Dispatch(MapStateMain.Event.ChangeSubTransition, MapStateMain.SubTransition.Default);
    }

    /// <summary>Metres east, up and north of where it began.</summary>
    public Vector3 Place => (Robot.PlayerPos + ground.Origin) / Scale;

    /// <summary>The point on the ground at this place in metres, in world units.</summary>
    public Vector3 At(Vector2 place) =>
        GoogleMapManager.GetObjectPosFromTerrain(new Vector3(place.X, 0, place.Y) * Scale - ground.Origin);

    /// <summary>Tells the robot's place, speed and state, and the sounds that it makes.</summary>
    public string Tell()
    {
        var (place, robot) = (Place, Robot.Chara!);
        // Only loops count, since a short sound may or may not be playing at the moment of asking.
        // Sorting by name keeps the line the same whatever order the sources are found in.
        var sounds =
            from source in SoundManager.I.Object.GetAllInChildren<AudioSource>()
            where source is { IsPlaying: true, Loops: true, Clip: not null }
            let name = Path.GetFileName(source.Clip!.AssetName)
            where name.StartsWith("SE_")
            orderby name
            select $"♪ {name} {source.Volume * 10:0.0} loud {source.Pitch * 10:0.0} high";
        return $"{place.X:0.0} {place.Z:0.0}, {place.Y:0.0} high, {Robot.PlayerSpeed:0} km/h, {Robot.PlayerRot.Y:0}°, {Robot.PlayerStamina.Amount:0.0} strength, {Robot.MoveInput!.SinkRate * 10:0.0} deep, {string.Join(", ", sounds.Prepend(robot.CharaAnim!.Current().Name))}";
    }

    /// <summary>Adds a surface of this kind between two corners, in metres.</summary>
    public void Lay(FieldType kind, Vector2 from, Vector2 to)
    {
        // Corners (-20, -50) and (20, 200) give the middle (0, 75) and a box of 40 by 250 metres.
        // The place is local to the ground's object, so the surface moves along when the origin
        // shifts.
        var middle = (from + to) / 2 * Scale.X;
        var surface = new SceneObject(kind.ToString(), ground.Object) { Layer = (int)Layer.IgnoreMapRaycast };
        surface.Transform.LocalPosition = new Vector3(middle.X, 0, middle.Y);
        var box = surface.Add<BoxCollider>();
        box.Size = new Vector3(MathF.Abs(to.X - from.X) * Scale.X, 0.1f, MathF.Abs(to.Y - from.Y) * Scale.X);
        // Kinds without a line of their own, Road among them, become an arterial road.
        var feature = surface.Add<MapFeature>();
        (feature.Kind, feature.Usage) = kind switch
        {
            FieldType.Water => (MapFeatureKind.AreaWater, 0),
            FieldType.Railroad => (MapFeatureKind.Segment, (int)MapSegmentUsage.Rail),
            FieldType.Path => (MapFeatureKind.Segment, (int)MapSegmentUsage.LocalRoad),
            _ => (MapFeatureKind.Segment, (int)MapSegmentUsage.ArterialRoad),
        };
    }

    /// <summary>Lets it run for that long; the stick stays as it is.</summary>
    public void Run(float seconds)
    {
        // Counts the engine's time, not frames, and ends with the first frame at or past the end;
        // it may thus run slightly longer than asked.
        for (var end = Clock.Time + seconds; Clock.Time < end; )
            Step();
    }

    public void Step()
    {
        Steer();
        Player.Step();
    }

    /// <summary>The robot goes on meanwhile.</summary>
    public void WaitFor(Func<bool> holds, string what) =>
        Player.WaitFor(
            () =>
            {
                Steer();
                return holds();
            },
            what
        );

    /// <summary>Tells the server where the robot is, after all that was reported before.</summary>
    public void Save()
    {
        var isOver = false;
        Robot.Way.RequestMapSave(false, null, () => isOver = true, true);
        WaitFor(() => isOver, "the end of the save");
    }

    void Steer()
    {
        // The list is used again for each frame; commands left in it would be carried out twice.
        // They run only after both updates have added theirs.
        commands.Clear();
        Robot.OnUpdate(commands);
        Robot.OnLateUpdate(commands);
        foreach (var command in commands)
            command.Execute();
    }

    public void WaitForPlace(Func<Vector3, bool> holds)
    {
        // The place is checked before the first step, so nothing moves if it holds already. After
        // 90 seconds of the engine's time the test fails and tells where the robot is.
        for (var end = Clock.Time + 90; !holds(Place); Step())
            if (Clock.Time > end)
                Assert.Fail($"the robot stays at {Place}");
    }

    /// <summary>The mean speed over this many seconds, in km/h.</summary>
    public float Speed(float seconds)
    {
        // Measures the straight line between both ends, height included, so a curve gives less
        // than the true speed. It divides by the time that really passed, as Run may overshoot.
        // 110 metres in 3 seconds are 132 km/h.
        var (from, since) = (Place, Clock.Time);
        Run(seconds);
        return (Place - from).Length() / (Clock.Time - since) * 3.6f;
    }

    public void Dispose() => Player.Dispose();
}

/// <summary>
/// A stick that is held without a finger: off the middle it counts as kept moving, at the middle as
/// let go.
/// </summary>
sealed class Stick : IUIMoveButton
{
    public bool IsThere => true;
    public bool IsTouched => false;
    public Vector2 CurrentPos { get; set; }
    public Vector2 LockPos => CurrentPos;
    public bool IsKeepMoving => CurrentPos != default;
    public bool IsPrevKeeping => false;
}

/// <summary>A flat piece of country, four kilometres each way.</summary>
sealed class Ground : IGoogleMapServiceCoord
{
    /// <summary>
    /// 80 cells of 50 metres, from -2000 to 2000 both ways, need 81 points a side.
    /// </summary>
    const int Cells = 80;
    const float Cell = 50;

    /// <summary>Degrees for a metre, near enough.</summary>
    const double Degree = 1 / 111000.0;

    public Ground(Func<Vector2, float> height)
    {
        var (points, corners) = (new List<Vector3>(), new List<int>());
        for (var z = 0; z <= Cells; z++)
        for (var x = 0; x <= Cells; x++)
        {
            var place = new Vector2(x - Cells / 2, z - Cells / 2) * Cell;
            points.Add(new Vector3(place.X, height(place), place.Y) * GoogleMapManager.MapScale);
            // The last row and column only close the cells before them and begin none.
            if (x == Cells || z == Cells)
                continue;
            // Points lie row by row, 81 to a row: for x = 2, z = 1 they are 83 and, one row north,
            // 164. Both triangles of a cell run the same way round, so they face the same side.
            var (at, above) = (z * (Cells + 1) + x, (z + 1) * (Cells + 1) + x);
            corners.AddRange([at, above, at + 1, at + 1, above, above + 1]);
        }
        var mesh = new Mesh();
        mesh.SetPositions(points.ToArray());
        mesh.SetTriangles(0, corners.ToArray());
        mesh.ComputeNormals();
        mesh.ComputeBounds();
        Object = new SceneObject("ground") { Layer = (int)Layer.StepOver };
        Object.Add<MeshCollider>().Mesh = mesh;
    }

    public readonly SceneObject Object;
    public Vector3 Origin { get; private set; }

    [EventHandler(MapPlayerManager.Event.MoveFloatOrigin)]
    void MoveOrigin(MapPlayerManager.MovePosParam param)
    {
        // Only the level part is taken, so heights stay as they are. Origin grows by just what the
        // object goes back, which keeps Place steady across a shift.
        var way = param.Pos with { Y = 0 };
        Origin += way;
        Object.Transform.Position -= way;
    }

    /// <summary>
    /// Latitude 35.001 is 111 metres north. Degrees of longitude count as equally long, which does
    /// no harm as the method below reverses the same sum. The scale flag makes no difference here.
    /// </summary>
    public Vector3 FromLatLngToVector3(LatLng latLng, bool isMapScale) =>
        new Vector3((float)((latLng.Lng - 135) / Degree), 0, (float)((latLng.Lat - 35) / Degree))
            * GoogleMapManager.MapScale
        - Origin;

    public LatLng FromVector3ToLatLng(Vector3 pos, bool isMapScale) =>
        new(
            35 + (pos + Origin).Z / GoogleMapManager.MapScale_z * Degree,
            135 + (pos + Origin).X / GoogleMapManager.MapScale_x * Degree
        );

    public bool DidPaintPos(Vector3 pos) => true;
}
