using Brevant.Net;

namespace LocalServers.Game;

/// Dungeons from inside.
static class DungeonRules
{
    public static void AddTo(Rules rules)
    {
        rules.Add<NamedAreaEnterRequest, NamedAreaEnterResponse>(
            (call, request, answer) =>
            {
                Walk.Report(call, request);
                Dungeons.Enter(call, request, answer);
            }
        );
        rules.Add<NamedAreaSaveRequest, NamedAreaSaveResponse>(
            (call, request, _) =>
            {
                foreach (var thing in request.AcquiredMapItemUniqueIds ?? [])
                    Dungeons.TakeThing(call, thing);
            }
        );
        rules.Add<NamedAreaOpenTreasureRequest, NamedAreaOpenTreasureResponse>(
            (call, request, answer) =>
            {
                var opened = Boxes.Open(
                    call,
                    Dungeons.FindBox(call, request.UniqueId),
                    request.RemoveUserConsumableItemIds,
                    request.AbandonConsumableItemIds
                );
                (answer.DropItems, answer.UnacquiredDropItems) = (opened.Given, opened.Left);
                answer.ClearedQuests = opened.Cleared;
            }
        );
    }
}
