using Brevant.Live.Service;
using Brevant.Realtime.FieldBattle;
using Engine;
using Quorix.SimpleEvent;
using Quorix.Sync;

namespace LocalServers.Partner.Snow;

/// <summary>
/// Somebody in the snowball fight whom this device plays: he has the player's own body and rules, and a mind in place of hands.
/// He knows what he sees and where he last saw somebody, and hides when he is badly hurt.
/// </summary>
sealed class SnowFighter(string userId, string name, SnowHabit habit, Transform field) : IFighterPad
{
    const float Sight = 26,
        EyeHeight = 0.8f,
        LookTime = 0.3f,
        Feeler = 2.2f,
        Turn = 1 / 25f,
        FullTurn = 180,
        Steady = 5;

    /// <summary>Metres: how far he goes from his house, how far he goes for things, and how wrong he is about somebody whom he only hears.</summary>
    const float HomeReach = 7,
        FetchReach = 9,
        Hearing = 7;

    /// <summary>Seconds after which he forgets where he heard somebody: that place may lie inside a house, where he can't go.</summary>
    const float Memory = 5;

    /// <summary>Below this share of his strength he goes behind a house, for so long. Whoever is careful does that for a moment after each few throws.</summary>
    const float Weak = 0.45f,
        HidingTime = 5,
        BreathTime = 2,
        BehindHouse = 3.6f;

    /// <summary>Seconds that he waits after he has hit a new player, so that this one can turn round.</summary>
    const float Mercy = 3;

    /// <summary>The speed of a snowball, by which he aims ahead of somebody who moves.</summary>
    const float BallSpeed = 17;

    static readonly List<Element> Things = [];
    static float thingsSeen;

    readonly List<Vector3> friends = [];
    readonly float error = 7 * (1 - habit.Skill) + 2;
    Vector3 left,
        right;
    Player? target;
    Vector3 trace,
        cover,
        drift;
    float look,
        wait,
        sideways = 1,
        mistake,
        stuck,
        hiding,
        waited,
        heard,
        strength = 1;
    Vector3 lastPlace;
    int thrown,
        targetHp;

    public string Name => name;
    public FieldBattlePlayerController Body { get; private set; } = null!;

    /// <summary>Tells him of hits and throws in the fight.</summary>
    public IDispatcher? Ears { get; set; }

    /// <summary>Whether the user with this id plays for the first time.</summary>
    public Func<string, bool> IsNew { get; init; } = _ => false;

    /// <summary>Everybody else is against him.</summary>
    public bool IsAlone { get; set; }

    /// <summary>True towards the end, when nobody hides any more.</summary>
    public bool IsBold { get; set; }

    /// <summary>How close he goes to his target. Without anything to throw he can only push.</summary>
    float Distance =>
        Body.Weapon is null ? 0
        : IsBold ? habit.Distance / 2
        : habit.Distance;

    /// <summary>Called when something of the town has hit him, and not somebody's throw.</summary>
    public event Action? Bumped;

    [EventHandler(UIFieldBattle_InGame_Cutin_CenterMessage_Damage.Event.LocalPlayerDamage)]
    void OnBump() => Bumped?.Invoke();

    public void Enter(FieldBattlePlayerController body)
    {
        Body = body;
        body.User = (userId, name);
        body.SetPad(this);
    }

    public Vector3 GetStickLeft() => left;

    public Vector3 GetStickRight() => right;

    /// <summary>Called in each frame of the fight.</summary>
    public void Think()
    {
        if (Body.SyncPlayer is not { SyncData: { } self } || Body.IsDead() || (waited += Clock.Delta) < habit.Waits)
        {
            left = right = default;
            return;
        }
        var place = Body.Transform.Position;
        if ((look -= Clock.Delta) <= 0)
            LookRound(place, self);
        Hide(place);
        wait -= Clock.Delta;
        var seen = target.Exists() && Sees(place, target);
        var goal = GoalFrom(place, seen);
        var (way, aim) = (Flat(goal - place), seen ? Flat(target!.Transform.Position - place) : default);
        aim += drift * (habit.Skill * aim.Length() / BallSpeed);
        var off = AngleTo(seen ? aim : way) + (seen ? mistake : 0);
        var lift = seen ? Lift(aim.Length(), target!.Transform.Position.Y - place.Y) : 0;
        right = new Vector3(Math.Clamp(off * Turn, -1, 1), lift, 0);
        Walk(place, way, seen && goal == target!.Transform.Position, off);
        if (!seen || MathF.Abs(off) >= Steady || wait > 0)
            return;
        Body.Attack();
        thrown++;
        wait = 0.3f + (1 - habit.Skill) * Dice.Random.NextSingle();
        mistake = (Dice.Random.NextSingle() * 2 - 1) * error;
    }

    /// <summary>Something to throw with comes first, then a cover, then whoever he sees or remembers.</summary>
    Vector3 GoalFrom(Vector3 place, bool seen)
    {
        if (Body.Weapon is null || habit.Collects)
            if (NearestThing(place) is { } thing && (Body.Weapon is null || IsToBeHad(thing, place)))
                return thing.Transform.Position;
        if (hiding > 0)
            return cover;
        var goal = seen ? target!.Transform.Position : trace;
        if (habit.Home is null || FieldBattleUtil.FindTransform(field, habit.Home) is not { } home)
            return goal;
        var way = Flat(goal - home.Position);
        return way.Length() < HomeReach ? goal : home.Position + way.Unit() * HomeReach;
    }

    void LookRound(Vector3 place, FieldBattleSyncPlayerInfo self)
    {
        look = LookTime;
        if (Clock.Time - thingsSeen > LookTime || Clock.Time < thingsSeen)
        {
            thingsSeen = Clock.Time;
            Things.Clear();
            Things.AddRange(SceneObject.FindAll<Element>().Where(IsFree));
        }
        var all = SceneObject.FindAll<Player>().FindAll(one => one.SyncData is { Hp: > 0 } && one != Body.SyncPlayer);
        friends.Clear();
        friends.AddRange(all.Where(one => !IsFoe(one)).Select(one => one.Transform.Position));
        var others = all.Where(IsFoe)
            .OrderBy(other => Vector3.DistanceSquared(other.Transform.Position, place))
            .ToArray();
        var before = target;
        target = Array.Find(others, other => Sees(place, other));
        heard += LookTime;
        var hp = target?.SyncData!.Hp ?? 0;
        if (target is not null && target == before && hp < targetHp && IsNew(target.SyncData!.UserID))
            wait = Mercy;
        targetHp = hp;
        if (target is not null)
        {
            heard = 0;
            var now = target.Transform.Position;
            drift = target == before ? Flat(now - trace) / LookTime : default;
            trace = now;
        }
        else if (Flat(trace - place).Length() < Feeler || trace == default || heard > Memory)
        {
            heard = 0;
            trace = others is [var nearest, ..]
                ? nearest.Transform.Position + new Vector3(Around(), 0, Around())
                : place;
        }
        if (Dice.Random.NextSingle() < 0.08f)
            sideways = -sideways;
    }

    bool IsFoe(Player other) => IsAlone || other.SyncData!.BattleSide != Body.GetBattleSideType();

    static float Around() => (Dice.Random.NextSingle() * 2 - 1) * Hearing;

    /// <summary>True when the thing is near, and no friend is nearer, who may need it himself.</summary>
    bool IsToBeHad(Element thing, Vector3 place)
    {
        var distance = Vector3.Distance(thing.Transform.Position, place);
        return distance < FetchReach
            && !friends.Exists(friend => Vector3.Distance(friend, thing.Transform.Position) < distance);
    }

    void Hide(Vector3 place)
    {
        hiding -= Clock.Delta;
        var now = Body.GetHpRate();
        if (now < strength && now < Weak)
            TakeCover(place, HidingTime);
        else if (thrown >= habit.Throws)
            TakeCover(place, BreathTime);
        strength = now;
    }

    /// <summary>Runs behind the nearest house, seen from whoever threw.</summary>
    void TakeCover(Vector3 place, float seconds)
    {
        thrown = 0;
        if (IsBold || FieldBattleUtil.FindTransform(field, "Buildings") is not { } houses)
            return;
        var house = houses.Object.Children.MinBy(one => Vector3.Distance(one.Transform.Position, place))!;
        cover = house.Transform.Position + Flat(house.Transform.Position - trace).Unit() * BehindHouse;
        hiding = seconds;
    }

    public static bool IsFree(Element thing) =>
        thing.Root is not null
        && thing.SyncData is { ElementType: (int)Element.ElementType.Weapon } data
        && data.PlayerRealtimeIdentifier == Identifier.Empty;

    static Element? NearestThing(Vector3 place) =>
        Things.Where(thing => thing.Exists()).MinBy(thing => Vector3.DistanceSquared(thing.Transform.Position, place));

    static bool Sees(Vector3 place, Player other)
    {
        var from = place + Vector3.UnitY * EyeHeight;
        var way = other.Transform.Position + Vector3.UnitY * EyeHeight - from;
        return way.Length() < Sight
            && (
                !Physics.Ray(from + way.Unit(), way, out var hit, way.Length() - 1, triggersToo: false)
                || hit.Collider.Owner.GetInChildren<Player>() == other
            );
    }

    static Vector3 Flat(Vector3 way) => way with { Y = 0 };

    /// <summary>Degrees to the right.</summary>
    float AngleTo(Vector3 way)
    {
        var here = Body.Transform.Forward;
        var angle = float.RadiansToDegrees(MathF.Atan2(way.X, way.Z) - MathF.Atan2(here.X, here.Z));
        return MathF.IEEERemainder(angle, 2 * FullTurn);
    }

    /// <summary>How far the stick is pushed up or down to bring the crosshair onto the target.</summary>
    float Lift(float distance, float height)
    {
        var wanted = -float.RadiansToDegrees(MathF.Atan2(height, distance));
        return Math.Clamp(((Body.PlayerCamera?.CameraRotVforAction ?? 0) - wanted) / 20, -1, 1);
    }

    /// <summary>To his goal and round what is in the way, also with his eyes on somebody else. Near whom he fights he goes to and fro.</summary>
    void Walk(Vector3 place, Vector3 way, bool isFighting, float off)
    {
        var (distance, here) = (way.Length(), Body.Transform);
        stuck = Vector3.Distance(place, lastPlace) < 0.4f * Clock.Delta && left != default ? stuck + Clock.Delta : 0;
        lastPlace = place;
        if (stuck > 0.8f)
        {
            sideways = -sideways;
            stuck = -0.8f;
        }
        if (isFighting && distance < Distance * 2)
        {
            left = new Vector3(0.55f * sideways, distance < Distance ? -0.3f : 0.25f, 0);
            return;
        }
        if (distance < 0.5f)
        {
            left = default;
            return;
        }
        var to = way / distance;
        // When he is stuck there must be an edge beside him that the ray doesn't hit.
        if (
            stuck < 0
            || Physics.Ray(place + Vector3.UnitY * 0.5f, to, out _, MathF.Min(Feeler, distance), triggersToo: false)
        )
            to = new Vector3(to.Z, 0, -to.X) * sideways - to * (stuck < 0 ? 0.6f : -0.1f);
        // Who turns round first stands nearly still.
        var speed = target is null && MathF.Abs(off) > 50 ? 0.2f : 0.8f;
        left = new Vector3(Vector3.Dot(to, here.Right), Vector3.Dot(to, here.Forward), 0) * speed;
    }
}
