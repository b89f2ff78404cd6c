using System.Numerics;
using Brevant;
using Engine;

namespace Desktop;

/// <summary>Plays the walk for the hand, as somebody does who looks at the screen: steers round what is in his way, and aims a little late.</summary>
sealed class Wanderer(EngineHost host, Func<float> frameSeconds)
{
    public const float LongestWay = 90;
    const float LongestArrival = 15;

    /// <summary>The stick, as a share of the screen, and how far the thumb pushes it.</summary>
    static readonly Vector2 Stick = new(.5f, .153f);
    static readonly Vector2 Push = new(.12f, .068f);

    /// <summary>Whoever gets no further than this in a second stands before something.</summary>
    const float StuckMetres = 1.5f;
    const float StuckSeconds = 1;
    const float ReactionSeconds = .25f;
    const float ShotSeconds = .8f;
    static readonly Vector2 Trigger = new(.5f, .4f);
    const string EyeName = "Attack_EyeBeam";

    /// <summary>He aims ahead of what moves: by so much of the way that it went while he made up his mind.</summary>
    const float Lead = 1;

    static MapManager? Map => SceneObject.FindAny<MapManager>();

    static bool IsFighting => SceneObject.FindAny<MapShootingManager>() is { CurrentStatus.IsPlaying: true };

    public static Vector3? NearestEnemy =>
        Map is { } map ? map.EntityManager.EnemyManager.GetNearlyEnemy(map.PlayerManager.PlayerPos)?.Pos : null;

    /// <summary>Where the nearest thing of that type stands; with `ahead`, a place so many metres before its front.</summary>
    public static Vector3? Nearest<T>(Func<T, bool>? which = null, float ahead = 0)
        where T : Component =>
        SceneObject
            .FindAll<T>()
            .Where(thing => which?.Invoke(thing) != false)
            .MinBy(thing => Vector3.Distance(thing.Transform.Position, Map!.PlayerManager.PlayerPos))
            is { } nearest
            ? nearest.Transform.Position + nearest.Transform.Forward * ahead
            : null;

    public static Vector3? PlaceAt(float latitude, float longitude) =>
        Map?.PlayerManager.Coord.FromLatLngToVector3(new LatLng(latitude, longitude), true);

    public static void Jump(LatLng place)
    {
        if (Map is { } map)
            MapJumpController.Execute(map.Dispatcher, place);
    }

    /// <summary>The map's destination; in a dungeon of the story, the place where the story goes on.</summary>
    public static Vector3? Goal =>
        Map is { PoiManager.DungeonListener.InsideDungeon.EpisodePoint: { } point, PlayerManager.PlayerPos: var robot }
            ? AlongArrow(robot, point.Position)
        : Map is { DestinationManager.MapDestination: { } goal } map
            ? AlongArrow(map.PlayerManager.PlayerPos, map.PlayerManager.Coord.FromLatLngToVector3(goal.LatLng, true))
        : null;

    /// <summary>A place as far away as the goal, where the arrow points: it leads round water and over bridges.</summary>
    static Vector3 AlongArrow(Vector3 robot, Vector3 goal) =>
        SceneObject.FindByName("m_DestNaviRoot") is { Active: true } arrow
            ? robot + (arrow.Transform.Forward with { Y = 0 }).Unit() * ((goal - robot) with { Y = 0 }).Length()
            : goal;

    /// <summary>Walks until the goal is reached, something else begins, or `longest` seconds are over.</summary>
    public IEnumerable<int> Walk(Func<Vector3?> goal, float longest)
    {
        if (Map is not { PlayerManager: { } robot } map || goal() is null)
        {
            Console.WriteLine("there is nothing to walk to");
            yield break;
        }
        float passed = 0,
            seen = 0,
            around = 0,
            detour = StuckSeconds;
        var side = 1;
        var last = robot.PlayerPos;
        // on his way into the town he can't be steered yet
        for (float waited = 0; !robot.IsCurrentDefault && waited < LongestArrival; waited += frameSeconds())
            yield return 0;
        host.Touch(0, TouchPhase.Began, Stick);
        while (map.Exists() && robot.IsCurrentDefault && passed < longest && goal() is { } place)
        {
            var way = (place - robot.PlayerPos) with { Y = 0 };
            if (way.Length() < 1)
                break;
            passed += frameSeconds();
            around -= frameSeconds();
            if (passed - seen > StuckSeconds)
            {
                if (Vector3.Distance(last, robot.PlayerPos) < StuckMetres && around <= 0)
                {
                    around = detour *= 2;
                    side = -side;
                }
                seen = passed;
                last = robot.PlayerPos;
            }
            Vector3 ahead = (map.MainCamera.Transform.Forward with { Y = 0 }).Unit(),
                right = new(ahead.Z, 0, -ahead.X);
            var thumb = new Vector2(Vector3.Dot(way.Unit(), right), Vector3.Dot(way.Unit(), ahead));
            if (around > 0)
                thumb = new Vector2(thumb.Y, -thumb.X) * side;
            host.Touch(0, TouchPhase.Moved, Stick + thumb * Push);
            yield return 0;
        }
        // let go at the rim, the stick would keep him running
        host.Touch(0, TouchPhase.Moved, Stick);
        yield return 0;
        host.Touch(0, TouchPhase.Ended, Stick);
        yield return 0;
        Console.WriteLine(
            goal() is { } end
                ? $"walked {passed:0} s, {Vector3.Distance(end, robot.PlayerPos):0} m are left to {map.PlayerManager.Coord.FromVector3ToLatLng(end, true)}"
                : $"walked {passed:0} s"
        );
    }

    /// <summary>Fights until the battle is over.</summary>
    public IEnumerable<int> Fight()
    {
        for (float waited = 0; !IsFighting && waited < LongestArrival; waited += frameSeconds())
            yield return 0;
        for (float passed = 0; IsFighting && passed < LongestWay; passed += ReactionSeconds + ShotSeconds)
        {
            var camera = (Map?.MainCamera ?? Camera.Main!).Transform;
            var target = FindTarget(camera.Position);
            var seen = target?.Transform.Position;
            foreach (var frame in Last(ReactionSeconds))
                yield return frame;
            if (seen is not { } before || !target.Exists() || !IsFighting)
                continue;
            var now = target!.Transform.Position;
            camera.LookAt(now + (now - before) * Lead);
            host.Touch(0, TouchPhase.Began, Trigger);
            yield return 0;
            host.Touch(0, TouchPhase.Ended, Trigger);
            foreach (var frame in Last(ShotSeconds))
                yield return frame;
        }
    }

    /// <summary>The nearest pressure point that nothing covers. While a boss hides them all to gather strength, a hit on its eye stops it.</summary>
    static Collider? FindTarget(Vector3 from)
    {
        var points = SceneObject
            .FindAll<MapEnemyWeakPoint>()
            .Select(point => point.Object.Get<Collider>()!)
            .Where(point => point.Enabled);
        var targets = points.Any() ? points : SceneObject.FindAll<Collider>().Where(one => one.Object.Name == EyeName);
        return targets
            .OrderBy(target => Vector3.Distance(from, target.Transform.Position))
            .FirstOrDefault(target => IsInSight(from, target));
    }

    static bool IsInSight(Vector3 from, Collider target) =>
        Physics.Ray(
            from,
            target.Transform.Position - from,
            out var hit,
            layers: 1 << (int)Layer.ShootingObject,
            triggersToo: false
        )
        && hit.Collider == target;

    IEnumerable<int> Last(float seconds)
    {
        for (float passed = 0; passed < seconds; passed += frameSeconds())
            yield return 0;
    }
}
