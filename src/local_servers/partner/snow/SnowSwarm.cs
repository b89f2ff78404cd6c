using Brevant.Live.Service;
using Brevant.Realtime;
using Brevant.Realtime.FieldBattle;
using Engine;
using Quorix.FutureEx;

namespace LocalServers.Partner.Snow;

/// <summary>The コマリン against whom all fight together. Each spins after whoever is nearest, until enough has hit him.</summary>
sealed class SnowSwarm
{
    const string Kind = FieldBattleDefine.FILE_HEAD_CHARACTER + "02000001";
    const int Count = 24,
        AtOnce = 8,
        Strength = 400;

    /// <summary>Metres: how far from the middle they come in, how close to a house they turn, and how near a ball has to pass.</summary>
    const float Edge = 20,
        Feeler = 1.6f,
        Reach = 0.9f,
        Middle = 0.6f;
    const float Speed = 2.2f,
        Turns = 540,
        DetourTime = 0.8f,
        RestTime = 2,
        RestReach = 1.2f;

    /// <summary>Of a whole turn, how far beside the one before the next one comes in.</summary>
    const float Turning = 0.375f;

    readonly List<Spinner> all = [];
    readonly HashSet<Element> spent = [];
    Dictionary<Element, Vector3> balls = [],
        ballsBefore = [];
    int called;

    /// <summary>How many still spin, or will.</summary>
    public int Left { get; private set; } = Count;

    /// <summary>Called each time that one has stopped.</summary>
    public event Action? Stopped;

    sealed class Spinner(SceneObject thing, FieldBattleSyncPlayerInfo record)
    {
        public SceneObject Thing => thing;
        public FieldBattleSyncPlayerInfo Record => record;
        public float Detour,
            Rest,
            Side = 1;
    }

    /// <summary>They come in from all sides, another one for each that has stopped.</summary>
    void ComeIn()
    {
        for (; called < Count && called < Count - Left + AtOnce; called++)
        {
            var (sin, cos) = MathF.SinCos((called + 0.5f) * MathF.Tau * Turning);
            GameSync
                .Loader!.Create(Kind, null, new Vector3(sin, 0, cos) * Edge)
                .ObserveSuccess(made => Arm(made.Object));
        }
    }

    void Arm(SceneObject thing)
    {
        var player = thing.GetInChildren<Player>()!;
        var record = player.CreateSyncData();
        record.PlayerRealtimeIdentifier = player.Identifier;
        record.UserID = $"{player.Identifier}";
        record.CharacterType = (int)SyncMain.CharacterType.Enemy;
        record.CharacterModelID = -1;
        record.BattleSide = (int)SyncMain.BattleSideType.Enemy;
        record.Hp = Strength;
        record.AnimatorParams = new int[(int)Player.AnimatorParamsType.Max];
        record.ActionParams = new int[(int)Player.ActionParamsType.Max];
        all.Add(new Spinner(thing, record));
    }

    /// <summary>Called in each frame of the fight.</summary>
    public void Update()
    {
        ComeIn();
        Vector3[] fighters =
        [
            .. SceneObject
                .FindAll<Player>()
                .Where(one => one.SyncData is { Hp: > 0, CharacterType: not (int)SyncMain.CharacterType.Enemy })
                .Select(one => one.Transform.Position),
        ];
        FollowBalls();
        foreach (var one in all)
        {
            Walk(one, fighters);
            TakeHits(one);
        }
        foreach (var one in all.FindAll(one => one.Record.Hp <= 0))
        {
            all.Remove(one);
            one.Thing.Destroy();
            Left--;
            Stopped?.Invoke();
        }
    }

    /// <summary>After whoever is nearest, round the houses. When he has reached somebody he lets him go first.</summary>
    static void Walk(Spinner one, Vector3[] fighters)
    {
        var place = one.Thing.Transform.Position;
        var rotation = Quaternion.CreateFromAxisAngle(Vector3.UnitY, float.DegreesToRadians(Clock.Time * Turns % 360));
        one.Rest -= Clock.Delta;
        one.Detour -= Clock.Delta;
        if (fighters.Length > 0 && one.Rest <= 0)
        {
            var way = (fighters.MinBy(fighter => Vector3.DistanceSquared(fighter, place)) - place) with { Y = 0 };
            if (way.Length() < RestReach)
                one.Rest = RestTime;
            way = way.Unit();
            if (IsBlocked(place, way))
            {
                if (one.Detour <= 0)
                    one.Side = -one.Side;
                one.Detour = DetourTime;
            }
            if (one.Detour > 0)
                way = new Vector3(way.Z, 0, -way.X) * one.Side;
            if (!IsBlocked(place, way))
                place += way * (Speed * Clock.Delta);
        }
        one.Thing.Transform.Place(place, rotation);
    }

    /// <summary>Whoever fights is no obstacle.</summary>
    static bool IsBlocked(Vector3 place, Vector3 way) =>
        Physics.Ray(place + Vector3.UnitY * Middle, way, out var hit, Feeler, triggersToo: false)
        && hit.Collider.Owner.GetInChildren<Player>() is null;

    /// <summary>Balls are so fast that they may be behind him in the next frame.</summary>
    void FollowBalls()
    {
        (balls, ballsBefore) = (ballsBefore, balls);
        balls.Clear();
        foreach (var ball in SceneObject.FindAll<Element>())
            if (
                ball.SyncData is
                { ElementType: (int)Element.ElementType.Projectile, BattleSide: (int)SyncMain.BattleSideType.Justice }
            )
                balls[ball] = ball.Transform.Position;
        spent.RemoveWhere(ball => !ball.Exists());
    }

    void TakeHits(Spinner one)
    {
        var middle = one.Thing.Transform.Position + Vector3.UnitY * Middle;
        foreach (var (ball, to) in balls)
        {
            var from = ballsBefore.GetValueOrDefault(ball, to);
            var way = to - from;
            var share = Math.Clamp(Vector3.Dot(middle - from, way) / MathF.Max(way.LengthSquared(), 1e-6f), 0, 1);
            if (Vector3.Distance(from + way * share, middle) <= Reach && spent.Add(ball))
                one.Record.Hp -= ball.SyncData!.ActionParams[0];
        }
    }
}
