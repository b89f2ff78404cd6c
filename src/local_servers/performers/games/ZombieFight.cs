using Quorix.Pelloma.Media;

namespace LocalServers.Performers;

/// <summary>A fight on the stage as it is at each moment. The viewers' gifts belong to it, so nobody knows its end before.</summary>
sealed class ZombieFight(GamePlan plan, int floors, int floorTime, int level = 0, bool hasGacha = false)
{
    public const int LookEvery = 800;

    const int PlaceInterval = 100,
        ShotInterval = 50;

    /// <summary>Milliseconds until somebody who was hit has floated away, and how high.</summary>
    const float Freeing = 700,
        Rise = .7f;

    /// <summary>Where a shot leaves her hand, and how high it meets somebody.</summary>
    static readonly Vector3 Hand = new(.1f, .9f, .35f),
        Chest = new(0, .5f, 0);

    readonly Lock gate = new();
    ZombieRun? run;

    /// <summary>The live's tick at which the game of this run began, and the game's time at which the fight does.</summary>
    long begin;
    int start;

    /// <summary>Begins the fight now. `tell` turns its state into the data for the viewers' screens.</summary>
    public void Begin(GameScript script, Func<ZombieRun, MediaTrackData> tell)
    {
        start = script.Time;
        script.Record(
            (track, tick, time) => Every(PlaceInterval, tick, () => track.Record(At(tick, time, tell), tick))
        );
        for (var slot = 0; slot < ZombieRun.Slots; slot++)
        {
            var own = slot;
            Move(script, $"Waiter{own + 1}", slot, PlaceInterval, run => PlaceOf(run, own));
        }
        Move(script, "ToyShot", ZombieRun.Slots, ShotInterval, PlaceOfShot);
    }

    /// <summary>Puts the second toy into her other hand for so long, as soon as she has it.</summary>
    public void HoldSecondToy(GameScript script, int performer, int length)
    {
        var toy = new HeldThing(performer, $"Toy{(int)ZombieRun.SecondToy}", GrabHandType.Left);
        var now = script.Time;
        for (var time = now; time < now + length; time += LookEvery)
        {
            var at = time;
            script.Add(begin => new Cue(at, () => toy.Appear(After(begin, at - start, run => run.HasSecondToy)))
            {
                Play = toy.Play,
            });
        }
        script.Add(new Cue(now + length, toy.Appear, Ends: true));
    }

    void Move(GameScript script, string thing, int number, int interval, Func<ZombieRun, TransformMediaData> place) =>
        script.Move(
            thing,
            floors * floorTime,
            (track, tick, time) => Every(interval, tick, () => track.Record(At(tick, time, place), tick)),
            number
        );

    static void Every(int interval, long tick, Action action)
    {
        if (tick % interval == 0)
            action();
    }

    /// <summary>Reads the fight's state at this time since its beginning.</summary>
    public T After<T>(int gameBegin, int time, Func<ZombieRun, T> look)
    {
        lock (gate)
            return look(Play(gameBegin, time));
    }

    T At<T>(long tick, int time, Func<ZombieRun, T> look) => After((int)tick - time, time - start, look);

    /// <summary>The live's tick at which she has fallen, if that was before `until`.</summary>
    public int? FellAt(int gameBegin, long until) =>
        until < gameBegin + start
            ? null
            : After(gameBegin, (int)until - gameBegin - start, run => run.FellAt) + gameBegin + start;

    /// <summary>Each enemy comes from the picture's edge on a way of his own and stops at arm's length. The later ones stay farther behind her, so that all are seen.</summary>
    static Vector3 PlaceOn(int way, float left)
    {
        var (side, row) = (way % 2 * 2 - 1, way / 2);
        return new Vector3(side * float.Lerp(.84f - .12f * row, 1.36f, left), 0, -.05f - .45f * row);
    }

    /// <summary>Enemies look half towards her, half towards the audience.</summary>
    static float TurnOn(int way) => (way % 2 * 2 - 1) * -MathF.PI / 4;

    static TransformMediaData PlaceOf(ZombieRun run, int way)
    {
        if (run.Enemies[way] is { } left)
            return StageThing.Standing(PlaceOn(way, left), 1, TurnOn(way));
        var (at, place) = run.Freed[way];
        var share = (run.Time - at) / Freeing;
        return share < 1
            ? StageThing.Standing(
                PlaceOn(way, place) + new Vector3(0, Rise * share, 0),
                1 - share * share,
                TurnOn(way) + share * MathF.Tau
            )
            : StageThing.Standing(new Vector3(0, -5, 0));
    }

    /// <summary>A place on the shot's way, from her hand to whom she aimed at, or past him. Between two shots nothing is seen of it.</summary>
    static TransformMediaData PlaceOfShot(ZombieRun run)
    {
        var (at, way, left, hits) = run.LastShot;
        var share = (run.Time - at) / (float)ZombieRun.FlightTime;
        var aim = PlaceOn(way, left) + Chest * (hits ? 1 : 2.4f);
        return StageThing.Standing(
            Vector3.Lerp(Hand, aim, Math.Clamp(share, 0, 1) * (hits ? 1 : 1.5f)),
            share is >= 0 and <= 1 ? 1 : 0
        );
    }

    /// <summary>The fight as it is at that time. It is played again from its beginning when somebody looks back.</summary>
    ZombieRun Play(int gameBegin, int time)
    {
        if (run is null || run.Time > time || begin != gameBegin)
        {
            run = new ZombieRun(plan.Lot(0), floors, floorTime, level, hasGacha);
            begin = gameBegin;
        }
        var guests = plan.Guests();
        while (run.Time + ZombieRun.Step <= time)
        {
            var tick = begin + start + run.Time;
            foreach (var gift in guests.Between(tick, tick + ZombieRun.Step).Gifts)
                run.Help(gift.Name);
            run.Advance();
        }
        return run;
    }
}
