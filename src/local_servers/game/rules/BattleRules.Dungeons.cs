/*
 * Registers start, end, escape and expiry for battles in dungeons and with festival bosses, on top
 * of the shared Begin and Win. A dungeon enemy is looked up in DungeonVisit by the request's id,
 * and is removed there after a victory or when HasGone says so. A festival boss comes from
 * Festivals.Challenge together with a new id, which the client must send back, since the running
 * battle is closed by it.
 */
using Brevant.Net;

namespace LocalServers.Game;

// Battles in dungeons, and with the bosses of those that stand for a few days.
static partial class BattleRules
{
    static void AddFestivalsTo(Rules rules)
    {
        rules.Add<TimeLimitedNamedAreaBossBattleStartRequest, TimeLimitedNamedAreaBossBattleStartResponse>(
            (call, request, answer) =>
            {
                (answer.UniqueId, var boss) = Festivals.Challenge(call, request.Index);
                answer.Enemies = [boss];
                answer.Yboiveth = Begin(call, answer.UniqueId, answer.Enemies);
            }
        );
        rules.Add<TimeLimitedNamedAreaBossBattleEndRequest, TimeLimitedNamedAreaBossBattleEndResponse>(
            (call, request, answer) =>
            {
                // Throws when the battle isn't running or its log isn't possible, so
                // Festivals.Beat hears only of accepted victories.
                var battle = Win(call, request.UniqueId, new(request.Yboiveth ?? [], request.Log), answer);
                answer.EventName = Festivals.Name;
                // Passes on the same difference that Tell compares with QuickSeconds: a PlayTime
                // of 60 and Ancefuls of 45 give 15.
                answer.RankingUsers = Festivals.Beat(call, request.UniqueId, battle.PlayTime - request.Log.Ancefuls);
            }
        );
        // Leaving only closes the running battle; Festivals isn't told.
        rules.Add<TimeLimitedNamedAreaBossBattleEscapeRequest, TimeLimitedNamedAreaBossBattleEscapeResponse>(
            (call, request, _) => RunningBattle.Close(call, request.UniqueId)
        );
        rules.Add<TimeLimitedNamedAreaBossBattleExpireRequest, TimeLimitedNamedAreaBossBattleExpireResponse>(
            (call, request, _) => RunningBattle.Close(call, request.UniqueId)
        );
    }

    static void AddDungeonsTo(Rules rules)
    {
        rules.Add<NamedAreaBattleStartRequest, NamedAreaBattleStartResponse>(
            (call, request, answer) =>
            {
                var location = DungeonVisit.FindEnemy(call, request.UniqueId)
                    ?? throw new Refusal(ErrorType.Notification, "もう、いなくなっていました。");
                answer.Enemies = Bosses.Of(call, location);
                answer.Yboiveth = Begin(call, request.UniqueId, answer.Enemies);
            }
        );
        rules.Add<NamedAreaBattleEndRequest, NamedAreaBattleEndResponse>(
            (call, request, answer) =>
            {
                // The first quest of all leads out of its dungeon at once.
                var canStay = call.HasDone(DividedTutorialFlag.IsClearedQuest);
                // Win reports to the quests, so canStay has to be read before it: otherwise the
                // battle that completes the first quest could already count as done.
                Win(call, request.UniqueId, new(request.Yboiveth ?? [], request.Log), answer);
                answer.BattleNum = Story.Progress(call).BattleNum;
                // Comes after Win, so a refused result leaves the enemy in place.
                DungeonVisit.RemoveEnemy(call, request.UniqueId);
                // Asked after the victory has been reported and the enemy removed, so that IsOver
                // judges the dungeon as this battle leaves it.
                if (canStay && QuestDungeons.IsOver(call))
                    answer.Treasures = DungeonVisit.LeftByBoss(call);
            }
        );
        rules.Add<NamedAreaBattleEscapeRequest, NamedAreaBattleEscapeResponse>(
            (call, request, _) => RunningBattle.Close(call, request.UniqueId)
        );
        rules.Add<NamedAreaBattleExpireRequest, NamedAreaBattleExpireResponse>(
            (call, request, _) =>
            {
                // Without a running battle nothing is removed. A boss or a group of several stays,
                // for HasGone is true only for a single enemy that is no boss.
                if (RunningBattle.Close(call, request.UniqueId) is { } battle && HasGone(battle))
                    DungeonVisit.RemoveEnemy(call, request.UniqueId);
            }
        );
    }
}
