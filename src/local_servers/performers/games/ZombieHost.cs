using Brevant.Live.Service;
using Brevant.Net;

namespace LocalServers.Performers;

/// <summary>Those who have waited too long come onto the stage. Whether she gets through the floors is decided by the viewers' gifts.</summary>
sealed class ZombieHost(GamePlan plan) : GameHost(plan with { Cast = plan.Cast[..1] })
{
    const int Floors = 3,
        FloorBars = 13,
        FloorTime = FloorBars * ShowTable.TalkBar;

    /// <summary>After this time the floor's result is told, while the last enemies still come.</summary>
    const int FightTime = FloorTime - ShowTable.TalkBar;

    /// <summary>So long she needs from the last floor to the door.</summary>
    const int WayOut = 500;

    readonly ZombieFight fight = new(plan, Floors, FloorTime, hasGacha: true);

    public override LiveGameType Type => LiveGameType.Zombie;
    public override string Title => "マチボウケの夜";

    protected override string Fall => "Fallen";

    public override int? FellAt(int begin, long until) => fight.FellAt(begin, until);

    protected override void Write(GameScript script)
    {
        void Tell(ZombieStatus status, int room, int after = 0) =>
            script.Tell(begin => Info(status, room, begin, after));
        script.ShowComic("NightOfWaiters", 7, begin => Info(ZombieStatus.Prepared, 0, begin));
        Tell(ZombieStatus.Logo, 0);
        script.Invite();
        script.Say("Rule");
        fight.Begin(script, run => new ZombiePlayerMediaData { PlayerInfo = run.Tell() });
        for (var floor = 1; floor <= Floors; floor++)
        {
            Tell(ZombieStatus.Stage, floor);
            TellFall(script, floor);
            script.Hold(0, $"Toy{(int)ZombieRun.WeaponOn(floor - 1)}", 0, FloorTime);
            fight.HoldSecondToy(script, Cast[0], FloorTime);
            script.Wait(FloorBars - 1, "Fight", meanwhile: "aim");
            Tell(ZombieStatus.Result, floor, FightTime);
            script.Play(1, "wide", 0, "ready");
        }
        script.Mood("GameWin GameLose");
        Tell(ZombieStatus.Move, Floors, FloorTime);
        script.Tell(begin => Info(ZombieStatus.Stage, Floors + 1, begin), WayOut);
        script.Say("After", "wide");
        script.Say("Bye");
        Tell(ZombieStatus.End, Floors + 1);
        script.PlayAll(1, "wide", "bow");
    }

    /// <summary>Checks all through the floor whether she has fallen, since that can't be known in advance.</summary>
    void TellFall(GameScript script, int floor)
    {
        for (var after = ZombieFight.LookEvery; after < FloorTime; after += ZombieFight.LookEvery)
        {
            var time = after;
            var status = time < FightTime ? ZombieStatus.Stage : ZombieStatus.Result;
            script.Tell(begin => Info(status, floor, begin, time), after);
        }
    }

    /// <summary>Once she has fallen, that is all there is to tell. The fight rests while a second toy comes out.</summary>
    ZombieServiceInfo Info(ZombieStatus status, int room, int begin, int after = 0)
    {
        var floorsDone = Math.Max(0, room - 1);
        var (isOver, isResting, player) = fight.After(begin, floorsDone * FloorTime + after, run =>
            (run.IsOver, run.IsResting, run.Tell())
        );
        return new ZombieServiceInfo
        {
            Status =
                isOver && status is (ZombieStatus.Stage or ZombieStatus.Result or ZombieStatus.Move)
                    ? ZombieStatus.GameOver
                : isResting && status == ZombieStatus.Stage ? ZombieStatus.Pause
                : status,
            RoomCount = room,
            MaxRoomCount = Floors,
            MaxHitPoint = ZombieRun.MaxHitPoint,
            PellomaID = Cast[0],
            PlayerInfo = player,
        };
    }
}
