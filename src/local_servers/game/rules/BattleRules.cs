/*
 * Registers the battles on the map and holds the steps that the dungeon, festival and story
 * battles share. Begin opens a RunningBattle under an id and offers bonuses; Win closes it, checks
 * the result, pays rewards, picks a remark and reports the deeds to the quests. Escape and expiry
 * only close the battle, and an enemy is removed by the handler, after Win or when HasGone allows
 * it. The id is the one thread between these requests, so start and end must use the same.
 */
using Brevant.Net;

namespace LocalServers.Game;

/// <summary>Battles: whom the robot meets, and what a victory brings. Whoever only begins one, or leaves it, finds the enemy where it was.</summary>
static partial class BattleRules
{
    /// <summary>
    /// The limit is inclusive: a difference of exactly 20 still counts as quick.
    /// </summary>
    const int QuickSeconds = 20;

    public static void AddTo(Rules rules)
    {
        rules.Add<BattleStartRequest, BattleStartResponse>(
            (call, request, answer) =>
            {
                // The walk is reported first, so that the enemy is looked up with the player's
                // position up to date.
                Walk.Report(call, new(request.Latitude, request.Longitude), request.Depth, request.UserMovements);
                var location = Enemies.Find(call, request.UniqueId)
                    ?? throw new Refusal(ErrorType.Notification, "もう、いなくなっていました。");
                answer.Enemies = Bosses.Of(call, location);
                answer.Yboiveth = Begin(call, request.UniqueId, answer.Enemies);
            }
        );
        rules.Add<BattleEndRequest, BattleEndResponse>(
            (call, request, answer) =>
            {
                Win(call, request.UniqueId, new(request.Yboiveth ?? [], request.Log), answer);
                answer.BattleNum = Story.Progress(call).BattleNum;
                // Reached only when Win hasn't thrown, so a refused result leaves the enemy on the
                // map.
                Enemies.Remove(call, request.UniqueId);
            }
        );
        rules.Add<BattleEscapeRequest, BattleEscapeResponse>(
            (call, request, _) => RunningBattle.Close(call, request.UniqueId)
        );
        rules.Add<BattleExpireRequest, BattleExpireResponse>(
            (call, request, _) =>
            {
                // With no such battle running, nothing is said and nothing removed.
                if (RunningBattle.Close(call, request.UniqueId) is not { } battle)
                    return;
                // HasGone needs exactly one enemy that is no boss; an id that DayAfter claims
                // stays as well. Groups therefore stay too, and get the remark for bosses below.
                var hasGone = HasGone(battle) && !DayAfter.Is(request.UniqueId);
                Talks.Tell(call, hasGone ? MapGeneralTalkType.BattleExpire : MapGeneralTalkType.BossBattleExpire);
                if (hasGone)
                    Enemies.Remove(call, request.UniqueId);
            }
        );
        rules.Add<BattleUpdateParameterRequest, BattleUpdateParameterResponse>(
            (call, request, _) => RobotSkills.Spend(call, request.UserParameter ?? new())
        );
        AddDungeonsTo(rules);
        AddFestivalsTo(rules);
        AddStoryTo(rules);
    }

    /// <summary>True when the enemy leaves after a battle that the player has lost. Large parcels stay where they were; whoever waits after the story comes back.</summary>
    static bool HasGone(RunningBattle battle) => battle.Enemies is [{ BehaviorType: not EnemyBehaviorType.Boss }];

    /// <summary>
    /// The number of enemies is decided first: two bosses together get the continuous time, not the
    /// boss time. The list must not be empty, since the first enemy is read.
    /// </summary>
    static float PlayTime(Call call, Enemy[] enemies) =>
        enemies.Length > 1 ? call.Master.Numbers.ShootingTimeContinuous
        : enemies[0].BehaviorType == EnemyBehaviorType.Boss ? call.Master.Numbers.ShootingTimeBoss
        : call.Master.Numbers.ShootingTimeCommon;

    /// <summary>Begins the battle. Returns the bonuses that can be won in it.</summary>
    static BattleBonus[] Begin(Call call, string id, Enemy[] enemies)
    {
        RunningBattle.Begin(call, id, PlayTime(call, enemies), enemies);
        return BattleRewards.Offer(call, enemies);
    }

    static RunningBattle Win(Call call, string id, BattleEndRequestParts end, BattleResultResponse answer)
    {
        // Closes before checking, so a battle whose log is refused is over as well and can't be
        // ended a second time.
        var battle = RunningBattle.Close(call, id);
        // The null test must stand first, as the second test reads the battle. The log is judged
        // against the time that has passed since the start.
        if (battle is null || !battle.IsPossible(end.Log, call.Since(battle.BeganAt)))
            throw new Refusal(ErrorType.Notification, "このバトルは、もう終わっていました。");
        // Comes before Remark, which reads LevelUp from the same answer.
        BattleRewards.Pay(call, battle, end, answer);
        if (Remark(call, battle, answer) is { } remark)
            Talks.Tell(call, remark);
        Tell(call, battle, end, answer);
        return battle;
    }

    /// <summary>What is said after a battle; null when nothing special has happened.</summary>
    static MapGeneralTalkType? Remark(Call call, RunningBattle battle, BattleResultResponse answer) =>
        answer.LevelUp.After.Level > answer.LevelUp.Before.Level ? MapGeneralTalkType.UserRankUp
        : Array.Exists(battle.Enemies, enemy => enemy.EnemyCategory == EnemyCategory.Local)
            ? MapGeneralTalkType.DefeatLocalEnemy
        : Array.Exists(battle.Enemies, enemy => Opponents.IsRare(call, enemy)) ? MapGeneralTalkType.DefeatRareEnemy
        : Array.Exists(battle.Enemies, enemy => enemy.NewFlag) ? MapGeneralTalkType.NewYell
        : null;

    /// <summary>Tells quests and the story of the battle. Quests that are done go into the answer.</summary>
    static void Tell(Call call, RunningBattle battle, BattleEndRequestParts end, BattleResultResponse answer)
    {
        var log = end.Log!;
        // The sum over all enemies: with 3 and 2 spark ids it is 5, and the perfect deed below is
        // reported for a Doallup of up to 5.
        var points = battle.Enemies.Sum(enemy => enemy.SparkIds.Length);
        var names = Array.ConvertAll(battle.Enemies, enemy => enemy.EyeTypeLabel);
        // One Defeat for each enemy, so two with the same label count twice. The quick, perfect
        // and bounce deeds are reported once, with all the names together.
        foreach (var name in names)
            Report(Deed.Defeat, name);
        // Reported once for a battle, however many bosses it had, under the name that Bosses finds
        // for the battle's id.
        if (Array.Exists(battle.Enemies, enemy => enemy.BehaviorType == EnemyBehaviorType.Boss))
            Report(Deed.DefeatBoss, Bosses.QuestOf(battle.Id));
        if (Giants.IsGiant(battle.Id))
            Report(Deed.CompleteGift, $"{battle.Enemies[0].GiftItemId}");
        // With a PlayTime of 60, Ancefuls of 40 gives 20 and counts; 39 gives 21 and doesn't.
        if (battle.PlayTime - log.Ancefuls <= QuickSeconds)
            Report(Deed.QuickDefeat, names);
        if (log.Doallup <= points)
            Report(Deed.PerfectDefeat, names);
        // One bonus of either kind is enough, and several still give a single report.
        if (
            end.Bonuses.Any(bonus =>
                bonus.Sloutly is BattleBonusType.ReflectGround or BattleBonusType.ReflectGroundBody
            )
        )
            Report(Deed.BounceDefeat, names);

        // Appends to the list, so quests cleared by earlier reports of the same battle stay in the
        // answer.
        void Report(Deed deed, params string[] with) =>
            answer.ClearedQuests = [.. answer.ClearedQuests, .. Deeds.Report(call, deed, with).Cleared];
    }
}
