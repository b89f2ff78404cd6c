/*
 * Runs the bag: using items, throwing them away and clearing their marks as new. A use goes from
 * `Held`, which finds the item or refuses, through `Work`, which applies the effect, to `Spend`,
 * which takes one use. `FishingRules` shares `Held` and `Spend` for its rods, since a rod isn't
 * used through `Work`. Effects that last for a time are kept as end times in `UserMapAttribute`.
 */
using Brevant;
using Brevant.Net;

namespace LocalServers.Game;

/// <summary>What is in the robot's bag: used, thrown away, looked at.</summary>
static class ItemRules
{
    public static void AddTo(Rules rules)
    {
        rules.Add<ItemUseConsumableRequest, ItemUseConsumableResponse>(
            (call, request, _) =>
            {
                Walk.Report(call, request);
                var item = Held(call, request.UserConsumableItemId);
                // The effect comes before the cost: when `Work` refuses, as it does for a rod, the
                // item keeps its use.
                Work(call, Kind(call, item), request);
                Spend(call, item);
            }
        );
        rules.Add<ItemRemoveConsumableRequest, ItemRemoveConsumableResponse>(
            (call, request, _) =>
            {
                Walk.Report(call, request);
                foreach (var id in request.UserConsumableItemIds ?? [])
                {
                    var item = Held(call, id);
                    // On request a snack is eaten as it leaves the bag. The whole item goes, yet
                    // it charges the robot just once, however many uses it had left.
                    if (request.UseRecoveryItem)
                        Recover(call, item.ConsumableItemId);
                    call.Discard(item);
                }
            }
        );
        rules.Add<ItemDisableNewBadgeRequest, ItemDisableNewBadgeResponse>(
            (call, request, _) =>
            {
                // A request may name a consumable, another item or both; each is looked up by
                // itself, and one that isn't found is skipped.
                if (call.Find<UserConsumableItem>(request.UserConsumableItemId ?? "") is { } consumable)
                    Look(call, consumable);
                if (call.Find<UserItem>(request.ItemId.ToString()) is { } item)
                {
                    item.IsNew = false;
                    call.Change(item);
                }
            }
        );
        rules.Add<ItemDisableAllNewBadgeForConsumableRequest, ItemDisableAllNewBadgeForConsumableResponse>(
            (call, _, _) =>
            {
                // Goes through `Bag`, so what is out of sight there keeps its mark until it can be
                // seen again.
                foreach (var item in Bag(call).Where(item => item.IsNew))
                    Look(call, item);
            }
        );
    }

    static void Look(Call call, UserConsumableItem item)
    {
        item.IsNew = false;
        call.Change(item);
    }

    /// <summary>All that is in the bag. What `consumables.csv` no longer has waits out of sight until it has it again.</summary>
    public static IEnumerable<UserConsumableItem> Bag(Call call) =>
        call.All<UserConsumableItem>().Where(item => call.Master.FindConsumable(item.ConsumableItemId) is not null);

    /// <summary>
    /// Gives an item or throws, so callers need no check for null. A missing id is looked up as an
    /// empty one.
    /// </summary>
    public static UserConsumableItem Held(Call call, string? id) =>
        call.Find<UserConsumableItem>(id ?? "")
        ?? throw new Refusal(ErrorType.Notification, "それは、もうかばんにありません。");

    static ConsumableItem Kind(Call call, UserConsumableItem item) =>
        call.Master.FindConsumable(item.ConsumableItemId)!;

    /// <summary>Charges the robot with an item that leaves the bag or finds no room there, if it is a snack.</summary>
    public static void Recover(Call call, int kind)
    {
        // The empty request is enough here, because only teleporting reads it.
        if (call.Master.FindConsumable(kind) is { ItemEffectType: (int)ItemEffectType.StaminaRecovery } snack)
            Work(call, snack, new());
    }

    /// <summary>One use of several. What lasts for ever stays as it is.</summary>
    public static void Spend(Call call, UserConsumableItem item)
    {
        // A negative count stands for an item without end.
        if (item.UsageNum < 0)
            return;
        // From 3 the count goes to 2 and the item stays; from 1 it goes to 0 and the item is
        // discarded. A count of 0 would fall to -1 and is discarded as well, so it can't turn into
        // an item without end.
        if (--item.UsageNum <= 0)
            call.Discard(item);
        else
            call.Change(item);
    }

    /// <summary>Ends what works for a while, when a clock that was ahead has made it last for days.</summary>
    public static void EndWrongEffects(Call call)
    {
        var effects = call.Find<UserMapAttribute>()!;
        // An end up to one day ahead is left alone. One that lies two days ahead is set to now,
        // which ends the effect at once.
        var latest = call.Now.AddDays(1);
        // Nothing is written when both ends are within the limit.
        if (effects.EnemyBoostEndAt <= latest && effects.SearchBoostEndAt <= latest)
            return;
        if (effects.EnemyBoostEndAt > latest)
            effects.EnemyBoostEndAt = call.Now;
        if (effects.SearchBoostEndAt > latest)
            effects.SearchBoostEndAt = call.Now;
        call.Change(effects);
    }

    static void Work(Call call, ConsumableItem kind, ItemUseConsumableRequest request)
    {
        // A type of effect without a case here does nothing.
        switch ((ItemEffectType)kind.ItemEffectType)
        {
            case ItemEffectType.StaminaRecovery:
                var stamina = Walk.Recover(call);
                Walk.Wake(call, stamina);
                stamina.AddStaminaAmount(kind.Value);
                call.Change(stamina);
                // The remark depends on the share of the robot's limit that the item gives, not on
                // how full it is now. With a limit of 100, a value of 30 is small, 40 medium and
                // 90 large.
                Talks.Tell(
                    call,
                    ((float)kind.Value / stamina.Limit) switch
                    {
                        < .4f => MapGeneralTalkType.UseRecoveryItemSmall,
                        < .9f => MapGeneralTalkType.UseRecoveryItemMedium,
                        _ => MapGeneralTalkType.UseRecoveryItemLarge,
                    }
                );
                break;
            case ItemEffectType.Teleport:
                // The player lands in the town nearest to a point: the goal for a ticket to the
                // goal, his own place for any other ticket.
                WalkedPlace.Arrive(
                    call,
                    Towns.Nearest(
                        call,
                        kind.Value == ConsumableItem.TicketToGoal ? Goal(call, request) : WalkedPlace.Of(call)
                    )
                );
                break;
            case ItemEffectType.EnemyBoost:
                var enemies = call.Find<UserMapAttribute>()!;
                enemies.EnemyBoostItemId = kind.ConsumableItemId;
                // `Lengthen` adds to an effect that still runs and otherwise starts from now: with
                // a value of 600, an end 10 minutes ahead moves to 20, and one already past
                // becomes 10 minutes from now. The item id is that of the latest item used.
                enemies.EnemyBoostEndAt = Lengthen(enemies.EnemyBoostEndAt);
                call.Change(enemies);
                break;
            case ItemEffectType.Search:
                var search = call.Find<UserMapAttribute>()!;
                search.SearchBoostItemId = kind.ConsumableItemId;
                search.SearchBoostEndAt = Lengthen(search.SearchBoostEndAt);
                call.Change(search);
                break;
            case ItemEffectType.Fishing:
                throw new Refusal(ErrorType.Notification, "つりざおは、水べで使います。");
        }

        // A second item prolongs the effect of the first.
        DateTime Lengthen(DateTime end) => (end > call.Now ? end : call.Now).AddSeconds(kind.Value);
    }

    /// <summary>Where the player has chosen to go, else where the story goes on; without either the ticket is good for the next town.</summary>
    static LatLng Goal(Call call, ItemUseConsumableRequest request)
    {
        // A chosen quest comes first, but only if it has a location with a latitude above 0.
        // Otherwise the search goes on below.
        if (
            request.DestinationQuestId is > 0 and var quest
            && Quests.Location(call, Quests.Rule(call, quest)) is { Latitude: > 0 } goal
        )
            return goal.LatLng;
        // A latitude of 0 means that no point was chosen.
        if (request.DestinationLatitude != 0)
            return new LatLng(request.DestinationLatitude, request.DestinationLongitude);
        // The pattern also fails when there is no story progress. Then the player's own place is
        // returned, which leads to the town nearest to him.
        var story = Story.Progress(call);
        return story is { DestinationLatitude: not 0 } ? story.Destination : WalkedPlace.Of(call);
    }
}
