using Brevant.Net;
using LocalServers.Tables;

namespace LocalServers.Game;

/// <summary>
/// What the robot gets better at with its player's rank. Each rank trains it for battles, and leaves points that the
/// player spends as he likes, until nothing is left to learn. The game itself knows how quick shots and legs are; all
/// else that a skill does is done here.
/// </summary>
static class RobotSkills
{
    const int TrainedByRank = 1,
        FreeByRank = 2;

    static readonly UserParameterType[] Trained = [UserParameterType.BulletSpeed, UserParameterType.CoolTime],
        All = Enum.GetValues<UserParameterType>();

    static int Sum(UserParameter skills) => skills.UnusedSkillPoint + All.Sum(type => skills.PointsOf(type));

    static UserParameterInfo Info(MasterData master, UserParameterType type) =>
        master.Parameters.First(known => known.UserParameterType == type);

    /// <summary>What a skill is worth, between its least and its greatest value.</summary>
    static float ValueOf(Call call, UserParameter skills, UserParameterType type)
    {
        var info = Info(call.Master, type);
        var share = (float)skills.PointsOf(type) / Math.Max(1, info.SkillPointMax);
        return float.Lerp(info.ParameterMin, info.ParameterMax, Math.Min(1, share));
    }

    /// <summary>Makes a battle easier for whoever has trained for it. For all others the enemies stay as they are.</summary>
    public static void Ease(Call call, Enemy[] enemies)
    {
        if (call.Find<UserParameter>() is not { } skills)
            return;
        float power = ValueOf(call, skills, UserParameterType.Power),
            accuracy = ValueOf(call, skills, UserParameterType.Accuracy),
            armor = ValueOf(call, skills, UserParameterType.Armor);
        foreach (var enemy in enemies)
        {
            enemy.AnimSpeed *= power;
            enemy.AnimRotateSpeed *= accuracy;
            enemy.EnemyRotAnimSpeed *= accuracy;
            enemy.BossEnemyRotAnimSpeed *= accuracy;
            enemy.FirstAttackSeconds *= armor;
            enemy.AttackInterval *= armor;
        }
    }

    /// <summary>All that a player has on this rank who has spent no point yet.</summary>
    public static UserParameter At(MasterData master, int rank)
    {
        var skills = new UserParameter();
        Train(master, skills, rank - 1);
        return skills;
    }

    /// <summary>Raises the skills with a new rank, and returns what has changed.</summary>
    public static UserRankUpParameter[] Rise(Call call, int ranks)
    {
        var skills = call.Find<UserParameter>() ?? new UserParameter();
        var before = Array.ConvertAll(Trained, type => skills.PointsOf(type));
        Train(call.Master, skills, ranks);
        call.Change(skills);
        return
        [
            .. Trained
                .Zip(before, (type, points) => new UserRankUpParameter
                    {
                        UserParameterType = type,
                        Before = points,
                        After = skills.PointsOf(type),
                    })
                .Where(change => change.After > change.Before),
        ];
    }

    /// <summary>What a full skill can't take becomes free, and no point is given that could never be spent.</summary>
    static void Train(MasterData master, UserParameter skills, int ranks)
    {
        skills.UnusedSkillPoint += FreeByRank * ranks;
        foreach (var type in Trained)
        {
            ref var points = ref skills.PointsOf(type);
            var taken = Math.Min(TrainedByRank * ranks, Math.Max(0, Info(master, type).SkillPointMax - points));
            points += taken;
            skills.UnusedSkillPoint += TrainedByRank * ranks - taken;
        }
        var room = All.Sum(type => Math.Max(0, Info(master, type).SkillPointMax - skills.PointsOf(type)));
        skills.UnusedSkillPoint = Math.Min(skills.UnusedSkillPoint, room);
    }

    /// <summary>
    /// Ranks brought more points once, of which each did less. Whoever has such skills keeps what he chose for the walk,
    /// and gives his other free points anew. For all others, what they have learned does what the table says today; who
    /// had nothing left to learn gets the points that he has missed.
    /// </summary>
    public static void Renew(Call call)
    {
        if (call.Find<UserParameter>() is not { } skills)
            return;
        var due = At(call.Master, call.User.RankGauge.Level);
        if (Sum(skills) <= Sum(due))
            skills.UnusedSkillPoint += Sum(due) - Sum(skills);
        else
        {
            var thrift = skills.FuelEfficiency;
            skills = due;
            skills.FuelEfficiency = Math.Min(thrift, skills.UnusedSkillPoint);
            skills.UnusedSkillPoint -= skills.FuelEfficiency;
        }
        Keep(call, skills);
    }

    /// <summary>The user gives his free points to what he wants to be better at. None is taken back, and none comes from nowhere.</summary>
    public static void Spend(Call call, UserParameter wished)
    {
        var now = call.Find<UserParameter>() ?? new UserParameter();
        if (
            Enum.GetValues<UserParameterType>().Any(type => wished.PointsOf(type) < now.PointsOf(type))
            || wished.UnusedSkillPoint < 0
            || Sum(wished) != Sum(now)
        )
            throw new Refusal(ErrorType.Notification, "ポイントの数が、合いませんでした。");
        Keep(call, wished);
    }

    static void Keep(Call call, UserParameter skills)
    {
        call.Change(skills);
        var stamina = call.Find<Stamina>()!;
        stamina.ConsumptionCoef = ValueOf(call, skills, UserParameterType.FuelEfficiency);
        call.Change(stamina);
    }
}
