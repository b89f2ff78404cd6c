using Quorix.Pelloma.Media;

namespace LocalServers.Performers;

/// A fight on the stage as it is at each moment. The viewers' gifts belong to it, so nobody knows its end before.
sealed class ZombieFight(GamePlan plan, int floors, int floorTime, int level = 0)
{
    const int PlaceInterval = 100,
        ShotInterval = 50;

    /// Where a shot leaves her hand, from her middle and from the floor.
    const float Reach = .4f,
        HandHeight = 1.1f;

    readonly Lock gate = new();
    ZombieRun? run;

    /// The live's tick at which the game of this run began, and the game's time at which the fight does.
    long begin;
    int start;

    /// From now on. `tell` makes of it what the viewers' screens are told.
    public void Begin(GameScript script, Func<ZombieRun, MediaTrackData> tell)
    {
        start = script.Time;
        script.Record(
            (track, tick, time) => Every(PlaceInterval, tick, () => track.Record(At(tick, time, tell), tick))
        );
        for (var slot = 0; slot < ZombieRun.Slots; slot++)
        {
            var own = slot;
            Move(script, "Waiter", slot, PlaceInterval, run => PlaceOf(run.Enemies[own]));
        }
        Move(script, "ToyShot", ZombieRun.Slots, ShotInterval, PlaceOfShot);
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

    /// How it stands when so much of it is over.
    public T After<T>(int gameBegin, int time, Func<ZombieRun, T> look)
    {
        lock (gate)
            return look(Play(gameBegin, time));
    }

    T At<T>(long tick, int time, Func<ZombieRun, T> look) => After((int)tick - time, time - start, look);

    static TransformMediaData PlaceOf((float Angle, float Distance)? enemy)
    {
        var (angle, distance) = enemy ?? default;
        var (sin, cos) = MathF.SinCos(angle);
        return HeldThing.Standing(
            new Vector3(sin * distance, enemy == null ? -5 : 0, cos * distance),
            1,
            angle + MathF.PI
        );
    }

    /// From her hand to whom she aimed at, or past him. Nothing is seen of it between two shots.
    static TransformMediaData PlaceOfShot(ZombieRun run)
    {
        var shot = run.LastShot;
        var way = (run.Time - shot.At) / (float)ZombieRun.FlightTime;
        var isFlying = way is >= 0 and <= 1;
        var distance = float.Lerp(Reach, shot.Distance, Math.Clamp(way, 0, 1));
        var (sin, cos) = MathF.SinCos(shot.Angle);
        return HeldThing.Standing(
            new Vector3(sin * distance, HandHeight, cos * distance),
            isFlying ? 1 : 0,
            shot.Angle
        );
    }

    /// It is played again from its beginning when somebody looks back.
    ZombieRun Play(int gameBegin, int time)
    {
        if (run == null || run.Time > time || begin != gameBegin)
            (run, begin) = (new ZombieRun(plan.Lot(0), floors, floorTime, level), gameBegin);
        var guests = plan.Guests();
        while (run.Time + ZombieRun.Step <= time)
        {
            var tick = begin + start + run.Time;
            for (var gifts = guests.Between(tick, tick + ZombieRun.Step).Gifts.Count; gifts > 0; gifts--)
                run.Help();
            run.Advance();
        }
        return run;
    }
}
