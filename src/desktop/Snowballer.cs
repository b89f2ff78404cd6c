using System.Numerics;
using Brevant.Live.Service;
using Brevant.Realtime.FieldBattle;
using Engine;
using Quorix.Sync;

namespace Desktop;

/// <summary>Plays the snowball fight for the hand, with the mouse on the right stick and the left hand on the keys. He sees everything a moment late.</summary>
sealed class Snowballer(EngineHost host, Func<float> frameSeconds)
{
    const float LongestCall = 300,
        ReactionSeconds = .3f,
        PictureSeconds = 4,
        ChangeSeconds = 1.2f,
        EndSeconds = 15;

    /// <summary>The right stick, as a share of the screen, and how far the mouse pushes it.</summary>
    static readonly Vector2 Stick = new(.78f, .142f),
        Push = new(.12f, .068f);

    /// <summary>Degrees beside somebody at which the stick is pushed to its rim.</summary>
    const float FullTurn = 30;

    /// <summary>He throws to where somebody will be when the ball arrives.</summary>
    const float BallSpeed = 17,
        HalfWidth = .6f,
        GlanceSeconds = .15f,
        FastestRun = 12;

    const float Range = 16,
        Near = 6,
        EyeHeight = .9f,
        Feeler = 2.2f,
        StuckMetres = .6f,
        StuckSeconds = 1;

    static readonly Key[] Keys = [Key.W, Key.S, Key.A, Key.D];
    readonly Queue<(float Time, Vector3 Place, bool IsSeen)> glances = [];
    float passed,
        checkedAt,
        shownAt;
    int side = 1,
        pictures;
    Vector3 last,
        speed;
    (float Time, Vector3 Place) former;
    string shownStep = "";

    static FieldBattlePlayerController? Own =>
        SceneObject
            .FindAll<FieldBattlePlayerController>()
            .Find(one => one.PlayerCamera is not null && one.IsMatchUserID(Brevant.UserManager.I.UserData.Id));

    static SyncMain? Main => SceneObject.FindAny<SyncScene>()?.Param?.Service as SyncMain;

    /// <summary>Takes the call, and is back in the live at the end. Pictures of it come into the folder.</summary>
    public IEnumerable<int> Fight(string? album)
    {
        for (float waited = 0; Main is null && waited < LongestCall; waited += frameSeconds())
        {
            Watch(album, "live");
            if (Hand.Find("声を出さずに参加") is { } place)
                foreach (var frame in Press(place))
                    yield return frame;
            yield return 0;
        }
        var isPlaying = false;
        while (Main is { } main)
        {
            Watch(album, $"{main.Status}");
            var own = main.Status == FieldBattleInGameStatus.Playing ? Own : null;
            var canPlay = own?.IsDead() == false;
            // The pad is there only while he plays.
            if (canPlay != isPlaying)
                host.Touch(0, canPlay ? TouchPhase.Began : TouchPhase.Ended, Stick);
            else if (canPlay)
                Play(own!);
            isPlaying = canPlay;
            if (!canPlay)
                Hold(default);
            yield return 0;
        }
        Hold(default);
        if (isPlaying)
            host.Touch(0, TouchPhase.Ended, Stick);
        for (var end = passed + EndSeconds; passed < end; )
        {
            Watch(album, "back");
            yield return 0;
        }
    }

    IEnumerable<int> Press(Vector2 place)
    {
        host.Touch(0, TouchPhase.Began, place);
        yield return 0;
        yield return 0;
        host.Touch(0, TouchPhase.Ended, place);
    }

    /// <summary>A picture soon after each change, and now and then.</summary>
    void Watch(string? album, string step)
    {
        passed += frameSeconds();
        if (step != shownStep)
        {
            shownStep = step;
            shownAt = passed - PictureSeconds + ChangeSeconds;
        }
        if (album is null || passed - shownAt < PictureSeconds)
            return;
        shownAt = passed;
        Photographer.Take(Path.Combine(album, $"{pictures++:00}-{step}.png"));
    }

    void Play(FieldBattlePlayerController own)
    {
        var (place, here) = (own.Transform.Position, own.Transform);
        if (Goal(own, place) is { } goal)
            glances.Enqueue((passed, goal.Place, goal.IsFoe));
        while (glances.Count > 1 && glances.ElementAt(1).Time < passed - ReactionSeconds)
            glances.Dequeue();
        if (!glances.TryPeek(out var glance))
            return;
        var way = (glance.Place - place) with { Y = 0 };
        if (glance.IsSeen)
            way += SpeedOf(glance.Time, glance.Place) * (ReactionSeconds + way.Length() / BallSpeed);
        var off = MathF.IEEERemainder(
            float.RadiansToDegrees(MathF.Atan2(way.X, way.Z) - MathF.Atan2(here.Forward.X, here.Forward.Z)),
            360
        );
        host.Touch(0, TouchPhase.Moved, Stick + new Vector2(Math.Clamp(off / FullTurn, -1, 1), 0) * Push);
        var to = Steer(place, way, glance.IsSeen);
        Hold(new Vector2(Vector3.Dot(to, here.Right), Vector3.Dot(to, here.Forward)));
        var isReady =
            glance.IsSeen
            && way.Length() < Range
            && MathF.Abs(off) < float.RadiansToDegrees(MathF.Atan2(HalfWidth, way.Length()));
        var throws = isReady && !Input.Held(Key.Space);
        if (throws || Input.Held(Key.Space))
            host.Press(Key.Space, throws);
    }

    /// <summary>How fast somebody goes. Nobody is as fast as a leap from one to another: then it is somebody else.</summary>
    Vector3 SpeedOf(float time, Vector3 place)
    {
        var seconds = time - former.Time;
        if (seconds < GlanceSeconds)
            return speed;
        speed = (place - former.Place) / seconds;
        if (speed.Length() > FastestRun)
            speed = default;
        former = (time, place);
        return speed;
    }

    /// <summary>Something to throw with first, then whoever stands against him.</summary>
    static (Vector3 Place, bool IsFoe)? Goal(FieldBattlePlayerController own, Vector3 place)
    {
        if (own.Weapon is null)
        {
            var thing = SceneObject
                .FindAll<Element>()
                .Where(one =>
                    one.SyncData is { ElementType: (int)Element.ElementType.Weapon } data
                    && data.PlayerRealtimeIdentifier == Identifier.Empty
                )
                .MinBy(one => Vector3.DistanceSquared(one.Transform.Position, place));
            if (thing is not null)
                return (thing.Transform.Position, false);
        }
        var foe = SceneObject
            .FindAll<Player>()
            .Where(one => one.SyncData is { Hp: > 0 } data && data.BattleSide != own.GetBattleSideType())
            .MinBy(one => Vector3.DistanceSquared(one.Transform.Position, place));
        return foe is null ? null : (foe.Transform.Position, Sees(place, foe));
    }

    static bool Sees(Vector3 place, Player foe)
    {
        var from = place + Vector3.UnitY * EyeHeight;
        var way = foe.Transform.Position + Vector3.UnitY * EyeHeight - from;
        return !Physics.Ray(from + way.Unit(), way, out var hit, way.Length() - 1.5f, triggersToo: false)
            || hit.Collider.Owner.GetInChildren<Player>() == foe;
    }

    /// <summary>Straight on, round what is in the way, and to and fro before somebody.</summary>
    Vector3 Steer(Vector3 place, Vector3 way, bool isFoe)
    {
        if (passed - checkedAt > StuckSeconds)
        {
            if (Vector3.Distance(place, last) < StuckMetres || isFoe)
                side = -side;
            checkedAt = passed;
            last = place;
        }
        var (ahead, distance) = (way.Unit(), way.Length());
        var aside = new Vector3(ahead.Z, 0, -ahead.X) * side;
        if (isFoe && distance < Range)
            return (aside + ahead * (distance < Near ? -1 : .4f)).Unit();
        var isBlocked = Physics.Ray(
            place + Vector3.UnitY / 2,
            ahead,
            out _,
            MathF.Min(Feeler, distance),
            triggersToo: false
        );
        return isBlocked ? aside : ahead;
    }

    /// <summary>The keys for this way, x to the right, y ahead.</summary>
    void Hold(Vector2 way)
    {
        bool[] held = [way.Y > .5f, way.Y < -.5f, way.X < -.5f, way.X > .5f];
        for (var i = 0; i < Keys.Length; i++)
            if (Input.Held(Keys[i]) != held[i])
                host.Press(Keys[i], held[i]);
    }
}
