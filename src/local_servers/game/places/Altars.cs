using Brevant.Net;

namespace LocalServers.Game;

/// In some dungeons stands an altar for four stone boards. The fourth lies in a treasure box of any dungeon, once a quest asks for it.
static class Altars
{
    /// One of so many dungeons has an altar.
    const int OneIn = 3;

    static readonly int[] s_There = [15000001, 15000002, 15000003];

    /// The missing one.
    const int Board = 15000004;

    public static bool StandsIn(Country.Dice luck) => luck.Next(OneIn) == 0;

    static Quest? QuestOf(Call call) =>
        call
            .Master.Quests.Where(rule => rule.Deed == Deed.DeliverStone)
            .Select(rule => Quests.For(call, rule))
            .FirstOrDefault(quest => quest.Status != QuestStatus.NotOpen);

    static UserItem? Held(Call call) => call.Find<UserItem>(Board.ToString()) is { Amount: > 0 } held ? held : null;

    /// What the altar waits for.
    public static QuestDeliveryItem Describe(Call call)
    {
        var quest = QuestOf(call);
        bool isDone = quest is { Status: not QuestStatus.NotClear };
        return new QuestDeliveryItem
        {
            QuestId = quest?.QuestId ?? 0,
            NeedItemIds = [.. s_There, Board],
            DeliveredItemIds = isDone ? [.. s_There, Board] : s_There,
            UserItems = !isDone && Held(call) is { } held ? [held] : [],
        };
    }

    /// The board that lies beside the treasure.
    public static CommonItem[] Find(Call call)
    {
        if (QuestOf(call) is not { Status: QuestStatus.NotClear } || Held(call) != null)
            return [];
        var board = CommonItem.Of(CommonItemType.Item, Board);
        call.Give(board);
        Talks.Tell(call, MapGeneralTalkType.FirstGetStoneBoard);
        return [board];
    }

    public static void Deliver(Call call, QuestDeliveryRequest request, QuestDeliveryResponse answer)
    {
        if (QuestOf(call)?.QuestId != request.QuestId || Held(call) == null)
            throw new Refusal(ErrorType.Notification, "石の台に合う石板が、ありません。");
        call.PayItem(Board, 1);
        (answer.ClearQuests, answer.ProgressQuests) = Deeds.Report(call, Deed.DeliverStone);
        Talks.Tell(call, MapGeneralTalkType.DeliveryAllStoneBoard);
    }
}
