using Brevant.Live.Service;
using Brevant.Realtime.FieldBattle;
using Engine;
using Quorix.SimpleEvent;
using Quorix.Sync;

namespace LocalServers.Partner.Snow;

/// Somebody in the snowball fight whom this device plays: he has the player's own body and rules, and a mind in place of hands.
/// <param name="skill">Of 1, how well he aims and how soon he throws.</param>
sealed class SnowFighter(string userId, string name, float skill) : IFighterPad
{
    const float Sight = 30,
        Near = 7,
        EyeHeight = 0.8f,
        LookTime = 0.3f,
        Feeler = 2.2f,
        Turn = 1 / 25f,
        FullTurn = 180,
        Steady = 5;

    static readonly List<Element> Things = [];
    static float thingsSeen;

    readonly float error = 7 * (1 - skill) + 2;
    Vector3 left,
        right;
    Player? target;
    float look,
        wait,
        sideways = 1,
        mistake,
        stuck;
    Vector3 lastPlace;

    public string UserId => userId;
    public string Name => name;
    public FieldBattlePlayerController Body { get; private set; }

    /// What he hears of the fight.
    public IDispatcher? Ears { get; set; }

    public void Enter(FieldBattlePlayerController body)
    {
        Body = body;
        body.User = (userId, name);
        body.SetPad(this);
    }

    public Vector3 GetStickLeft() => left;

    public Vector3 GetStickRight() => right;

    /// Each frame of the fight.
    public void Think()
    {
        if (Body.SyncPlayer is not { SyncData: { } self } || Body.IsDead())
        {
            left = right = default;
            return;
        }
        var place = Body.Transform.Position;
        if ((look -= Clock.Delta) <= 0)
            LookRound(place, self);
        wait -= Clock.Delta;
        var found = Body.Weapon == null ? NearestThing(place) : null;
        var goal = found?.Transform.Position ?? (target.Exists() ? target.Transform.Position : default);
        var way = (goal - place) * new Vector3(1, 0, 1);
        var distance = way.Length();
        var seen = found == null && target.Exists() && distance < Sight && Sees(place, target);
        var off = AngleTo(way) + (seen ? mistake : 0);
        right = new Vector3(Math.Clamp(off * Turn, -1, 1), seen ? Lift(distance, goal.Y - place.Y) : 0, 0);
        Walk(place, distance, off, seen);
        if (seen && MathF.Abs(off) < Steady && wait <= 0)
        {
            Body.Attack();
            wait = 0.3f + (1 - skill) * Dice.Random.NextSingle();
            mistake = (Dice.Random.NextSingle() * 2 - 1) * error;
        }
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
        target = SceneObject
            .FindAll<Player>()
            .Where(other => other.SyncData is { Hp: > 0 } data && data.BattleSide != self.BattleSide)
            .MinBy(other => Vector3.DistanceSquared(other.Transform.Position, place));
        if (Dice.Random.NextSingle() < 0.08f)
            sideways = -sideways;
    }

    static bool IsFree(Element thing) =>
        thing.Root != null
        && thing.SyncData is { ElementType: (int)Element.ElementType.Weapon } data
        && data.PlayerRealtimeIdentifier == Identifier.Empty;

    static Element? NearestThing(Vector3 place) =>
        Things.Where(thing => thing.Exists()).MinBy(thing => Vector3.DistanceSquared(thing.Transform.Position, place));

    static bool Sees(Vector3 place, Player other)
    {
        var from = place + Vector3.UnitY * EyeHeight;
        var way = other.Transform.Position + Vector3.UnitY * EyeHeight - from;
        return !Physics.Ray(from + way.Unit(), way, out var hit, way.Length() - 1, triggersToo: false)
            || hit.Collider.Owner.GetInChildren<Player>() == other;
    }

    /// Degrees to the right.
    float AngleTo(Vector3 way)
    {
        var here = Body.Transform.Forward;
        var angle = float.RadiansToDegrees(MathF.Atan2(way.X, way.Z) - MathF.Atan2(here.X, here.Z));
        return MathF.IEEERemainder(angle, 2 * FullTurn);
    }

    /// Of the stick, until the sight lies on him.
    float Lift(float distance, float height)
    {
        var wanted = -float.RadiansToDegrees(MathF.Atan2(height, distance));
        return Math.Clamp(((Body.PlayerCamera?.CameraRotVforAction ?? 0) - wanted) / 20, -1, 1);
    }

    /// To his goal and round what is in the way; near somebody whom he sees he goes to and fro.
    void Walk(Vector3 place, float distance, float off, bool seen)
    {
        var forward = Body.Transform.Forward;
        var isBlocked = Physics.Ray(place + Vector3.UnitY * 0.5f, forward, out _, Feeler, triggersToo: false);
        stuck = Vector3.Distance(place, lastPlace) < 0.4f * Clock.Delta && left != default ? stuck + Clock.Delta : 0;
        lastPlace = place;
        if (stuck > 0.8f)
            (sideways, stuck) = (-sideways, -0.8f);
        if (seen && distance < Near * 2)
            left = new Vector3(0.55f * sideways, distance < Near ? -0.3f : 0.25f, 0);
        else if (isBlocked)
            left = new Vector3(sideways, stuck < 0 ? -0.6f : 0.1f, 0);
        else
            left = new Vector3(0, MathF.Abs(off) < 50 ? 0.8f : 0.2f, 0);
    }
}
