using Brevant.Live.Service;
using Brevant.Net;
using Quorix.Pelloma;
using Quorix.Pelloma.Media;

namespace LocalServers.Performers;

/// Those who have waited too long come onto the stage. Whether she gets through the floors is decided by the viewers' gifts.
sealed class ZombieHost(GamePlan plan) : GameHost(plan with { Cast = plan.Cast[..1] })
{
    const int Floors = 3,
        FloorBars = 13,
        FloorTime = FloorBars * ShowTable.TalkBar,
        PlaceInterval = 100;

    readonly Lock gate = new();
    ZombieRun? run;

    /// The live's ticks at which the fight begins, and up to which its gifts have helped.
    long start;
    int startTime;

    public override LiveGameType Type => LiveGameType.Zombie;
    public override string Title => "マチボウケの夜";

    protected override void Write(GameScript script)
    {
        void Tell(ZombieStatus status, int room) => script.Tell(begin => Info(status, room, begin));
        Tell(ZombieStatus.Logo, 0);
        script.Say("Invite");
        script.Say("Rule");
        startTime = script.Time;
        script.Record(PlayRun);
        for (var slot = 0; slot < ZombieRun.Slots; slot++)
        {
            var own = slot;
            script.Move("Waiter", Floors * FloorTime, (track, tick, time) => PlayEnemy(own, track, tick, time), slot);
        }
        for (var floor = 1; floor <= Floors; floor++)
        {
            Tell(ZombieStatus.Stage, floor);
            script.Wait(FloorBars - 1, "Fight");
            Tell(ZombieStatus.Result, floor);
            script.Play(1, "wide", 0, "ready");
        }
        script.Mood("GameWin GameLose");
        Tell(ZombieStatus.Stage, Floors + 1);
        script.Say("After", "wide");
        script.Say("Bye");
        Tell(ZombieStatus.End, Floors + 1);
        script.PlayAll(1, "wide", "bow");
    }

    /// Once she has fallen, that is all there is to tell.
    ZombieServiceInfo Info(ZombieStatus status, int room, int begin)
    {
        lock (gate)
        {
            var floorsDone = Math.Max(0, status == ZombieStatus.Result ? room : room - 1);
            var fight = At(begin, floorsDone * FloorTime);
            return new ZombieServiceInfo
            {
                Status =
                    fight.IsOver && status is (ZombieStatus.Stage or ZombieStatus.Result)
                        ? ZombieStatus.GameOver
                        : status,
                RoomCount = room,
                MaxRoomCount = Floors,
                MaxHitPoint = ZombieRun.MaxHitPoint,
                PellomaID = Cast[0],
                PlayerInfo = fight.Tell(),
            };
        }
    }

    void PlayRun(WrittenTrack track, long tick, int time)
    {
        if (tick % PlaceInterval != 0)
            return;
        lock (gate)
            track.Record(
                new ZombiePlayerMediaData { PlayerInfo = At((int)tick - time, time - startTime).Tell() },
                tick
            );
    }

    void PlayEnemy(int slot, WrittenTrack track, long tick, int time)
    {
        if (tick % PlaceInterval != 0)
            return;
        lock (gate)
        {
            var enemy = At((int)tick - time, time - startTime).Enemies.ElementAt(slot);
            var (angle, distance) = enemy ?? default;
            var (sin, cos) = MathF.SinCos(angle);
            track.Record(
                new TransformMediaData
                {
                    Position = new HalfVector3(sin * distance, enemy == null ? -5 : 0, cos * distance),
                    Rotation = new HalfQuaternion(Quaternion.CreateFromAxisAngle(Vector3.UnitY, angle + MathF.PI)),
                    Scale = new HalfVector3(Vector3.One),
                },
                tick
            );
        }
    }

    /// The fight at a moment, played again from its beginning when somebody looks back.
    ZombieRun At(int begin, int time)
    {
        if (run == null || run.Time > time || start != begin)
            (run, start) = (new ZombieRun(Plan.Lot(0), Floors, FloorTime), begin);
        var guests = Plan.Guests();
        while (run.Time + ZombieRun.Step <= time)
        {
            var tick = begin + startTime + run.Time;
            for (var gifts = guests.Between(tick, tick + ZombieRun.Step).Gifts.Count; gifts > 0; gifts--)
                run.Help();
            run.Advance();
        }
        return run;
    }
}
