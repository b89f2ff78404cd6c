/*
 * Registers what a player does inside a dungeon apart from fighting: entering, leaving, picking up
 * things, delivering to altars and opening boxes. Most handlers pass the request straight on to
 * Dungeons, Festivals, DungeonVisit or Altars. Opening a treasure is the one that combines
 * several: it finds the box, opens it through Boxes, and adds what Altars has to give.
 */
using Brevant.Net;

namespace LocalServers.Game;

/// <summary>Dungeons from inside.</summary>
static class DungeonRules
{
    public static void AddTo(Rules rules)
    {
        rules.Add<NamedAreaEnterRequest, NamedAreaEnterResponse>(
            (call, request, answer) =>
            {
                // Reports the walk before the dungeon is entered.
                Walk.Report(call, request);
                Dungeons.Enter(call, request, answer);
            }
        );
        rules.Add<NamedAreaExitRequest, NamedAreaExitResponse>(
            (call, _, answer) => answer.NeedDisplayEnded = QuestDungeons.IsOver(call)
        );
        rules.Add<NamedAreaSaveRequest, NamedAreaSaveResponse>(
            (call, request, _) =>
            {
                // A request without a list of things takes nothing.
                foreach (var thing in request.AcquiredMapItemUniqueIds ?? [])
                    DungeonVisit.TakeThing(call, thing);
            }
        );
        rules.Add<TimeLimitedNamedAreaEnterRequest, TimeLimitedNamedAreaEnterResponse>(
            (call, request, answer) => Festivals.Enter(call, request.TimeLimitedNamedAreaLocationId, answer)
        );
        rules.Add<TimeLimitedNamedAreaExitRequest, TimeLimitedNamedAreaExitResponse>(
            (call, _, answer) => answer.TimeLimitedNamedArea = Festivals.Leave(call)!
        );
        rules.Add<QuestDeliveryRequest, QuestDeliveryResponse>(Altars.Deliver);
        rules.Add<NamedAreaOpenTreasureRequest, NamedAreaOpenTreasureResponse>(
            (call, request, answer) =>
            {
                var box = DungeonVisit.FindBox(call, request.UniqueId);
                // Must be asked before Boxes.Open, after which the box could count as opened. A
                // missing box is never a first opening.
                var isFirst = box is not null && !Boxes.IsOpened(call, box.Id);
                // A null box is passed on as well, so Boxes.Open decides what happens then.
                var opened = Boxes.Open(
                    call,
                    box,
                    request.RemoveUserConsumableItemIds,
                    request.AbandonConsumableItemIds,
                    isInDungeon: true
                );
                // The altar's finds join the contents only at the first opening, so opening the
                // same box again brings none of them.
                answer.DropItems = [.. opened.Given, .. isFirst ? Altars.Find(call) : []];
                answer.UnacquiredDropItems = opened.Left;
                answer.ClearedQuests = opened.Cleared;
            }
        );
    }
}
