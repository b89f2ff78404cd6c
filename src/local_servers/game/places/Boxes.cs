/*
 * Lists the treasure boxes near a spot and hands out what they hold. A request to open one is
 * tried as a quest chest, then as a box lying on the map, then as one known only by its saved
 * contents. A box lying on the map is filled when first opened; Unpack moves what fits into the
 * bag, and Keep saves the rest under the box's id. That record and Taken carry the state between
 * calls: the record holds what is left, and Taken marks boxes that have nothing more to give.
 */
using Brevant.Net;
using Country;

namespace LocalServers.Game;

/// <summary>Treasure boxes at the ends of lanes and in parks. What finds no room in the bag stays in its box.</summary>
static class Boxes
{
    const double GoldShare = .12,
        LocalShare = .4;
    /// <summary>
    /// Fill adds Fewest to a draw of 0 to 2, so a box gets 2 to 4 ordinary finds; story items and a
    /// local gift come on top.
    /// </summary>
    const int Fewest = 2,
        Most = 4;

    /// <summary>
    /// Boxes ashore are not checked against `taken`, because Ashore leaves out the emptied ones
    /// itself by their saved record.
    /// </summary>
    public static Treasure[] Around(Call call, Spot at, Taken taken) =>
        [
            .. from lying in Surroundings.BesideDoors(call, Surroundings.Boxes, at)
            where !taken.Has(lying)
            select Put(call, lying),
            .. InTown(call, at, taken),
            .. Ashore.Around(call, at),
        ];

    /// <summary>Boxes in towns pass for opened ones, since the client hides all others there that belong to no quest.</summary>
    static IEnumerable<Treasure> InTown(Call call, Spot at, Taken taken)
    {
        foreach (var lying in Surroundings.TownBoxes.Around(at, call.Now).Where(lying => !taken.Has(lying)))
        {
            var box = Put(call, lying);
            box.OpenedFlag = true;
            yield return box;
        }
    }

    public static Treasure Put(Call call, Lying lying) =>
        Surroundings.Put(
            new Treasure
            {
                UniqueId = lying.Id,
                Name = IsGold(lying) ? "金の宝箱" : "宝箱",
                TreasureAppearanceType = IsGold(lying) ? TreasureAppearanceType.Gold : TreasureAppearanceType.Normal,
                AppearStartAt = call.Now.Date,
                AppearEndAt = call.Now.Date,
                ExpireAt = lying.Until,
            },
            lying
        );

    /// <summary>
    /// A first draw of .05 means gold, one of .5 doesn't. Fill compares its own first draw with the
    /// same share, so a change to only one of them would let the look of a box disagree with its
    /// contents.
    /// </summary>
    static bool IsGold(Lying box) => box.Dice.Next() < GoldShare;

    public static void Open(Call call, MapOpenTreasureRequest request, MapOpenTreasureResponse answer)
    {
        if (Array.Find(Quests.Chests(call), chest => chest.UniqueId == request.UniqueId) is { QuestId: { } quest })
        {
            answer.DropItems = [Quests.CoinsOfChest(call)];
            var reached = Deeds.Report(call, Deed.Reach, $"{quest}");
            // It counts like any other chest, but only its own quest leads on from here.
            answer.ClearedQuests = [.. reached.Cleared, .. Deeds.Report(call, Deed.OpenTreasure).Cleared];
            answer.ProgressedQuests = reached.Progressed;
            return;
        }
        var lying = Surroundings.Boxes.Find(request.UniqueId, call.Now)
            ?? Surroundings.TownBoxes.Find(request.UniqueId, call.Now);
        // Boxes from the shore get here: they have a saved record but no place among those lying
        // about. No deed is reported for them, and an emptied one falls through to the refusal
        // below.
        if (lying is null && call.Find<OpenedBox>(request.UniqueId ?? "") is { Items.Length: > 0 } kept)
        {
            (answer.DropItems, answer.UnacquiredDropItems) = Unpack(
                call,
                kept.Items,
                request.RemoveUserConsumableItemIds ?? [],
                request.AbandonConsumableItemIds ?? []
            );
            Keep(call, request.UniqueId!, answer.UnacquiredDropItems);
            return;
        }
        var opened = Open(call, lying, request.RemoveUserConsumableItemIds, request.AbandonConsumableItemIds);
        answer.DropItems = opened.Given;
        answer.UnacquiredDropItems = opened.Left;
        answer.ClearedQuests = opened.Cleared;
    }

    /// <summary>Saves what found no room in the bag, so that the player can take it later.</summary>
    public static void Keep(Call call, string id, CommonItem[] left) => call.Save(new OpenedBox { Items = left }, id);

    /// <summary>
    /// Stays true once the box is empty, since Keep saves an empty list too.
    /// </summary>
    public static bool IsOpened(Call call, string id) => call.Find<OpenedBox>(id) is not null;

    /// <summary>
    /// Also true for a box without any record, so a box on the shore shows only after its contents
    /// have been saved with Keep.
    /// </summary>
    public static bool IsEmpty(Call call, string id) => call.Find<OpenedBox>(id) is not { Items.Length: > 0 };

    /// <summary>Opens a box. `removed` items leave the bag to make room, and `abandoned` ones in the box are given up; snacks among them charge the robot.</summary>
    public static (CommonItem[] Given, CommonItem[] Left, Quest[] Cleared) Open(
        Call call,
        Lying? box,
        string[]? removed,
        long[]? abandoned,
        bool isInDungeon = false
    )
    {
        if (box is null || Taken.Of(call).Has(box))
            throw new Refusal(ErrorType.Notification, "宝箱は、もうからっぽでした。");
        // Must be asked before Keep writes the record below. Coming back for the rest of a box
        // then doesn't count as opening another.
        var cleared = IsOpened(call, box.Id)
            ? []
            : Deeds.Report(call, Deed.OpenTreasure, IsGold(box) ? "Gold" : "", isInDungeon ? "Dungeon" : "").Cleared;
        // An empty record counts as contents too, so only a box without a record is filled.
        var items = call.Find<OpenedBox>(box.Id)?.Items ?? Fill(call, box);
        var (given, left) = Unpack(call, items, removed ?? [], abandoned ?? []);
        if (left.Length == 0)
            Taken.Add(call, box);
        Keep(call, box.Id, left);
        return (given, left, cleared);
    }

    /// <summary>Puts what a box still holds among the user's presents.</summary>
    public static void Send(Call call, Lying box, string message)
    {
        // Presents need no room in the bag, so nothing is left over. The record stays as it was;
        // the mark in Taken is what makes Open refuse the box afterwards.
        foreach (var item in call.Find<OpenedBox>(box.Id)?.Items ?? Fill(call, box))
            call.Send(item, message);
        Taken.Add(call, box);
    }

    /// <summary>
    /// Changes the amounts in `items` and saves nothing about the box: the caller has to keep what
    /// is left. Removing and abandoning come before giving, so that the room they make is there in
    /// time.
    /// </summary>
    public static (CommonItem[] Given, CommonItem[] Left) Unpack(
        Call call,
        CommonItem[] items,
        string[] removed,
        long[] abandoned
    )
    {
        foreach (var id in removed)
            if (call.Find<UserConsumableItem>(id) is { } held)
            {
                ItemRules.Recover(call, held.ConsumableItemId);
                call.Discard(held);
            }
        // Each entry gives up one piece: naming an id twice takes a stack of 3 down to 1. Ids that
        // aren't in the box, or whose stack is used up, are passed over.
        foreach (var id in abandoned)
            if (
                Array.Find(items, item => item.Type == CommonItemType.ConsumableItem && item.Id == id) is
                { Amount: > 0 } gone
            )
            {
                ItemRules.Recover(call, gone.Id);
                gone.Amount--;
            }
        var given = new List<CommonItem>();
        var left = new List<CommonItem>();
        foreach (var item in items)
        {
            // Give tells how many the bag took. Of 5 with room for 3, 3 are listed as given and 2
            // as left; Add drops the zeros.
            var amount = call.Give(item);
            Add(given, item, amount);
            Add(left, item, item.Amount - amount);
        }
        return ([.. given], [.. left]);
    }

    static void Add(List<CommonItem> list, CommonItem item, int amount)
    {
        if (amount > 0)
            list.Add(CommonItem.Of(item.Type, item.Id, amount));
    }

    /// <summary>Fills a box; each prefecture has something of its own.</summary>
    static CommonItem[] Fill(Call call, Lying box)
    {
        var dice = box.Dice;
        var place = dice.Next() < GoldShare ? FindPlace.GoldBox : FindPlace.Box;
        List<CommonItem> items = [.. DungeonVisit.FromStory(call, box)];
        // Each find has dice of its own, so however many draws Choose makes, the later draws for
        // this box don't shift.
        for (var left = dice.Next(Most - Fewest + 1) + Fewest; left > 0; left--)
            items.Add(Finds.Choose(call, place, new Dice(dice.Bits())));
        var prefecture = Land.Atlas.NamesAt(box.At).Prefecture;
        var gifts = call.Master.Tables.GiftItemList.Where(gift => gift.AreaNameJapanese == prefecture).ToArray();
        // Where the prefecture has no gift, no die is thrown. Elsewhere about two boxes in five
        // get one piece.
        if (gifts.Length > 0 && dice.Next() < LocalShare)
            items.Add(CommonItem.Of(CommonItemType.GiftPiece, gifts[dice.Next(gifts.Length)].Id));
        // One entry for each kind matters to Unpack, which looks only at the first match when
        // something is abandoned.
        return Together(items);
    }

    /// <summary>Adds up things of the same kind.</summary>
    public static CommonItem[] Together(IEnumerable<CommonItem> items) =>
        [
            .. items
                .GroupBy(item => (item.Type, item.Id))
                .Select(same => CommonItem.Of(same.Key.Type, same.Key.Id, same.Sum(item => item.Amount))),
        ];

    /// <summary>What of a box has found no room yet.</summary>
    [Serializable]
    class OpenedBox
    {
        public CommonItem[] Items = null!;
    }
}
