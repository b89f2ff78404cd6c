/*
 * Stages a one-floor fight whose course depends on gifts that arrive while it runs. Write fixes
 * only the timetable; the callbacks it leaves there ask the shared ZombieFight for the state at
 * their moment, and Info and Player turn that state into data for the screens. The fight has to
 * begin in the script before the timed looks and the wait, because its times count from there.
 */
using Brevant.Live.Service;
using Brevant.Net;

namespace LocalServers.Performers;

/// <summary>She practises for the night when they come: one long minute on a single floor. The viewers' gifts keep her on her feet.</summary>
sealed class SquadHost(GamePlan plan) : GameHost(plan with { Cast = plan.Cast[..1] })
{
    const int FightBars = 25,
        FightTime = FightBars * ShowTable.TalkBar;

    /// <summary>More enemies come than on the last floor of the real night.</summary>
    const int Level = 3;

    // Level 3 on the only floor spreads the enemies 22000 / (10 + 4 * 3) = 1000 ms apart on
    // average, and gives her the last weapon in the table.
    readonly ZombieFight fight = new(plan, 1, FightTime, Level);

    public override LiveGameType Type => LiveGameType.ZombieIntrasquad;
    public override string Title => "マチボウケの特訓";

    protected override string Fall => "Fallen";

    public override int? FellAt(int begin, long until) => fight.FellAt(begin, until);

    protected override void Write(GameScript script)
    {
        // `time` counts from the fight's beginning, not the script's. The state is read when the
        // callback runs, as gifts can't be known while the script is written.
        void Tell(ZombieIntrasquadStatus status, int time = 0) => script.Tell(begin => Info(status, begin, time));
        script.ShowComic("Training", 2, begin => Info(ZombieIntrasquadStatus.Prepared, begin, 0));
        Tell(ZombieIntrasquadStatus.Rule);
        script.Invite();
        script.Say("Rule");
        fight.Begin(script, run => new ZombieIntrasquadPlayerMediaData { PlayerInfo = Player(run) });
        Tell(ZombieIntrasquadStatus.Ingame);
        for (var after = ZombieFight.LookEvery; after < FightTime; after += ZombieFight.LookEvery)
        {
            // The callbacks run after the loop and would all share `after` with its final value,
            // so each needs a copy of its own.
            var time = after;
            script.Tell(begin => Info(ZombieIntrasquadStatus.Ingame, begin, time), after);
        }
        // WeaponOn gets the same level as the fight, so the toy in her hand matches the weapon in
        // the data.
        script.Hold(0, $"Toy{(int)ZombieRun.WeaponOn(Level)}", 0, FightTime);
        script.Wait(FightBars, "Fight", meanwhile: "aim");
        script.Mood("GameWin GameLose");
        Tell(ZombieIntrasquadStatus.Result, FightTime);
        script.Say("After", "wide", leastBars: 2);
        Tell(ZombieIntrasquadStatus.Rankup, FightTime);
        script.Say("Bye");
        Tell(ZombieIntrasquadStatus.End, FightTime);
        script.PlayAll(1, "wide", "bow");
    }

    // A fall turns Ingame into Result at the next look; other statuses pass unchanged. Until she
    // falls, ResultInfo says Win.
    ZombieIntrasquadServiceInfo Info(ZombieIntrasquadStatus status, int begin, int time) =>
        fight.After(begin, time, run => new ZombieIntrasquadServiceInfo
        {
            Status = run.IsOver && status == ZombieIntrasquadStatus.Ingame ? ZombieIntrasquadStatus.Result : status,
            PellomaID = Cast[0],
            MaxHitPoint = ZombieRun.MaxHitPoint,
            PlayerInfo = Player(run),
            ResultInfo = new ZombieIntrasquadResultInfo
            {
                Result = run.IsOver ? ZombieIntrasquadResult.Lose : ZombieIntrasquadResult.Win,
            },
        });

    static ZombieIntrasquadPlayerInfo Player(ZombieRun run)
    {
        // Whole seconds are left, rounded down: 1900 ms gives 1, and the last 900 ms give 0.
        var player = run.Tell();
        return new ZombieIntrasquadPlayerInfo
        {
            PlayerRevisionNumber = player.PlayerRevisionNumber,
            RightWeaponID = player.RightWeaponID,
            RightBulletCount = player.RightBulletCount,
            RightBulletMaxCount = player.RightBulletMaxCount,
            HitPoint = player.HitPoint,
            MagazineCount = player.MagazineCount,
            RemainTime = Math.Max(0, FightTime - run.Time) / 1000,
        };
    }
}
