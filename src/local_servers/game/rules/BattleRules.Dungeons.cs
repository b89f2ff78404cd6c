using Brevant.Net;

namespace LocalServers.Game;

// Battles in dungeons.
static partial class BattleRules
{
    static void AddDungeonsTo(Rules rules)
    {
        rules.Add<NamedAreaBattleStartRequest, NamedAreaBattleStartResponse>(
            (call, request, answer) =>
            {
                var location = Dungeons.FindEnemy(call, request.UniqueId)
                    ?? throw new Refusal(ErrorType.Notification, "もう、いなくなっていました。");
                (answer.Enemies, answer.Yboiveth) = (Bosses.Of(call, location), []);
                RunningBattle.Begin(call, request.UniqueId, PlayTime(call, answer.Enemies), answer.Enemies);
            }
        );
        rules.Add<NamedAreaBattleEndRequest, NamedAreaBattleEndResponse>(
            (call, request, answer) =>
            {
                var bonuses = request.Yboiveth ?? [];
                var battle = Win(call, request.UniqueId, new(bonuses, request.Log), answer);
                answer.ClearedQuests = Tell(call, battle, bonuses, request.Log);
                answer.BattleNum = Story.Progress(call).BattleNum;
                Dungeons.RemoveEnemy(call, request.UniqueId);
            }
        );
        rules.Add<NamedAreaBattleEscapeRequest, NamedAreaBattleEscapeResponse>(
            (call, request, _) => RunningBattle.Close(call, request.UniqueId)
        );
        rules.Add<NamedAreaBattleExpireRequest, NamedAreaBattleExpireResponse>(
            (call, request, _) =>
            {
                if (RunningBattle.Close(call, request.UniqueId) != null)
                    Dungeons.RemoveEnemy(call, request.UniqueId);
            }
        );
    }
}
