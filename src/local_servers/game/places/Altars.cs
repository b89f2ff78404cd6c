using Brevant.Net;

namespace LocalServers.Game;

/// <summary>In some dungeons stands an altar for four stone boards. One is there; the others lie in treasure boxes of other dungeons, once a quest asks for them: an altar only takes what the robot has with him when he comes.</summary>
static class Altars
{
    /// <summary>One of so many dungeons has an altar.</summary>
    const int OneIn = 3;

    /// <summary>The boards for which the altar has places. In the bag all boards are alike.</summary>
    static readonly int[] Places = [15000001, 15000002, 15000003, 15000004];
    const int AlwaysThere = 1;
    public const int Board = 15000004;

    /// <summary>The boards that a quest can ask for, once.</summary>
    public static int Missing => Places.Length - AlwaysThere;

    public static bool StandsIn(Country.Dice luck) => luck.Next(OneIn) == 0;

    /// <summary>The quest that asks for boards, or has asked for them. Of several, one that still waits.</summary>
    static Quest? QuestOf(Call call) =>
        call
            .Master.Quests.Where(rule => rule.Deed == Deed.DeliverStone)
            .Select(rule => Quests.For(call, rule))
            .Where(quest => quest.Status != QuestStatus.NotOpen)
            .MinBy(quest => quest.Status);

    static int Held(Call call) => call.Find<UserItem>(Board.ToString())?.Amount ?? 0;

    /// <summary>How many boards stand on the altar.</summary>
    static int Delivered(Quest? quest) =>
        quest is { Status: not QuestStatus.NotClear } ? Places.Length : AlwaysThere + (quest?.ProgressAmount ?? 0);

    /// <summary>What the altar waits for.</summary>
    public static QuestDeliveryItem Describe(Call call)
    {
        var quest = QuestOf(call);
        return new QuestDeliveryItem
        {
            QuestId = quest?.QuestId ?? 0,
            NeedItemIds = Places,
            DeliveredItemIds = [.. Places.Take(Delivered(quest))],
            UserItems =
            [
                .. Places
                    .Skip(Delivered(quest))
                    .Take(Held(call))
                    .Select(place => new UserItem { ItemId = place, Amount = 1 }),
            ],
        };
    }

    /// <summary>How many boards the player has found.</summary>
    static int Known(Call call) => Held(call) + Delivered(QuestOf(call));

    /// <summary>True when a board lies beside the treasure of the dungeon in which the player is.</summary>
    public static bool HasBoard(Call call) =>
        QuestOf(call) is { Status: QuestStatus.NotClear }
        && Known(call) < Places.Length
        && call.Find<DungeonVisit>() is not { HasAltar: true };

    /// <summary>The board that lies beside the treasure.</summary>
    public static CommonItem[] Find(Call call)
    {
        if (!HasBoard(call))
            return [];
        var known = Known(call);
        var board = CommonItem.Of(CommonItemType.Item, Board);
        call.Give(board);
        Talks.Tell(
            call,
            known == AlwaysThere ? MapGeneralTalkType.FirstGetStoneBoard
                : known == Places.Length - 1 && Talks.HasTold(call, MapGeneralTalkType.FirstEnterAltarGimmickDungeon)
                    ? MapGeneralTalkType.GetStoneBoardHasEnterAltarGimmickDungeon
                : MapGeneralTalkType.GetStoneBoard
        );
        return [board];
    }

    public static void Deliver(Call call, QuestDeliveryRequest request, QuestDeliveryResponse answer)
    {
        var held = Held(call);
        if (QuestOf(call) is not { } quest || quest.QuestId != request.QuestId || held == 0)
            throw new Refusal(ErrorType.Notification, "石の台に合う石板が、ありません。");
        call.PayItem(Board, held);
        (answer.ClearQuests, answer.ProgressQuests) = Deeds.Report(call, Deed.DeliverStone, held);
        var isWhole = answer.ClearQuests.Length > 0;
        if (Delivered(quest) == AlwaysThere)
            Talks.Tell(call, MapGeneralTalkType.FirstDeliveryStoneBoard);
        else if (!isWhole)
            Talks.Tell(call, MapGeneralTalkType.DeliveryStoneBoard);
        if (isWhole)
            Talks.Tell(call, MapGeneralTalkType.DeliveryAllStoneBoard);
    }
}
