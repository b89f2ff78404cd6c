using Brevant.Net;

namespace LocalServers.Game;

/// <summary>The one battle that a user fights. A new one takes its place, and its end is paid once.</summary>
[Serializable]
class RunningBattle
{
    /// <summary>Seconds that a battle may take beyond its time: it has to be opened, and the answer has to travel.</summary>
    const double Grace = 5;

    /// <summary>Seconds between two shots that no robot is quicker than.</summary>
    const float QuickestShot = .2f;

    public string Id = "";
    public DateTime BeganAt;

    /// <summary>Seconds.</summary>
    public float PlayTime;
    public Enemy[] Enemies = [];

    /// <summary>The enemies become what the robot's skills make of them.</summary>
    public static void Begin(Call call, string id, float playTime, Enemy[] enemies)
    {
        RobotSkills.Ease(call, enemies);
        call.Save(
            new RunningBattle
            {
                Id = id,
                BeganAt = call.Now,
                PlayTime = playTime,
                Enemies = enemies,
            }
        );
    }

    /// <summary>Ends the battle and gives it; null when there was no such one.</summary>
    public static RunningBattle? Close(Call call, string? id)
    {
        if (call.Find<RunningBattle>() is not { } battle || battle.Id != id || id == "")
            return null;
        call.Save(new RunningBattle());
        return battle;
    }

    /// <summary>Whether so many points can have been hit with these shots in the time since it began. The last ones may not have left the arm when it ended.</summary>
    public bool IsPossible(BattleEndLog? log, TimeSpan since)
    {
        if (log?.Comphoman is not { } shots || log.Doallup < shots.Length)
            return false;
        var used = PlayTime - log.Ancefuls;
        var quick = shots.Zip(shots.Skip(1)).Count(pair => pair.First.Vanchr - pair.Second.Vanchr < QuickestShot);
        // the clock stands still between two enemies of a run
        return quick < Math.Max(Enemies.Length, 1)
            && log.Ancefuls >= 0
            && used >= 0
            && since.TotalSeconds + Grace >= used
            && shots.Sum(shot => shot.Specons?.Length ?? 0) >= Enemies.Sum(enemy => enemy.SparkIds.Length);
    }
}
