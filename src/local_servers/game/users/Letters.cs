using Brevant.Net;
using LocalServers.Tables;

namespace LocalServers.Game;

/// What the performers have written to a user. Each has four occasions to write, once in a life: his first live with her, his first gift, a place among her first ten, a morning on which he comes back.
static class Letters
{
    public const string FirstLive = "Live",
        FirstGift = "Gift",
        FirstTen = "Ten",
        NextDay = "Next";

    /// Writes it, unless that has been done: then it is false.
    public static bool Write(
        UserStore store,
        MasterData master,
        string user,
        int performer,
        string occasion,
        DateTime now
    )
    {
        var row = Array.Find(master.Letters, letter =>
            letter["PellomaId"] == performer.ToString() && letter["On"] == occasion
        );
        if (row == null || store.Find<UserGiftMessage>(user, row["Act"]) != null)
            return false;
        store.Save(
            user,
            new UserGiftMessage
            {
                UserGiftMessageId = row["Act"],
                PellomaId = performer,
                Title = row["Title"],
                Category = GiftMessageCategory.Private,
                PresentItems = PresentOf(master, row["present"]),
                PresentStatus = UserGiftMessagePresentStatus.Unreceived,
                PresentExpiredAt = new DateTime(2100, 1, 1),
                ReceivedAt = now,
                // It greets him before anything else, and leads on to the lives.
                IsFirstPriority = occasion == NextDay,
            },
            row["Act"]
        );
        return true;
    }

    public static bool Write(Call call, int performer, string occasion) =>
        Write(call.Server.Store, call.Master, call.UserId, performer, occasion, call.Now);

    /// The one whose lives he has seen most often writes first, on another day the next one.
    public static void WelcomeBack(Call call)
    {
        if (All(call).Any(letter => letter.IsFirstPriority && letter.ReceivedAt.Date == call.Now.Date))
            return;
        int TimesSeen(Pelloma performer) => Medals.TimesOf(call, performer.PellomaId, Medals.Deed.Watch);
        foreach (var performer in call.Master.Performers.Where(one => TimesSeen(one) > 0).OrderByDescending(TimesSeen))
            if (Write(call, performer.PellomaId, NextDay))
                return;
    }

    /// Furniture or something to wear, by its name.
    static CommonItem[] PresentOf(MasterData master, string name)
    {
        if (name == "")
            return [];
        var tables = master.Tables;
        var (type, id) =
            Array.Find(tables.MyRoomObjectList, piece => piece.Name == name) is { } piece
                ? (CommonItemType.MyRoomObject, (int)piece.MyRoomObjectId)
            : Array.Find(tables.OrnamentItemList, ornament => ornament.Name == name) is { } ornament
                ? (CommonItemType.OrnamentItem, ornament.OrnamentItemId)
            : throw new FormatException($"letters.csv: there is neither furniture nor an ornament named {name}");
        return
        [
            new CommonItem
            {
                Type = type,
                Id = id,
                Amount = 1,
                Name = name,
            },
        ];
    }

    public static UserGiftMessage[] All(Call call) =>
        [.. call.All<UserGiftMessage>().OrderByDescending(letter => letter.ReceivedAt)];

    /// The latest that the user hasn't been told of.
    public static UserGiftMessage? News(Call call)
    {
        var letter = Array.Find(All(call), letter =>
            !letter.IsRead && call.Find<LetterTold>(letter.UserGiftMessageId) == null
        );
        if (letter != null)
            call.Save(new LetterTold { Id = letter.UserGiftMessageId }, letter.UserGiftMessageId);
        return letter;
    }

    public static UserGiftMessage Find(Call call, string id) =>
        call.Find<UserGiftMessage>(id ?? "")
        ?? throw new Refusal(ErrorType.Notification, "このおたよりは、もうありません。");

    /// Another present lies in it, as long as none has been taken.
    public static UserGiftMessage DrawAgain(Call call, string id)
    {
        var letter = Find(call, id);
        if (letter.PresentStatus == UserGiftMessagePresentStatus.Received || letter.PresentItems.Length == 0)
            return letter;
        var present = letter.PresentItems[0];
        var others = call
            .Master.Letters.Where(row =>
                present.Type != CommonItemType.OrnamentItem || row["PellomaId"] == $"{letter.PellomaId}"
            )
            .SelectMany(row => PresentOf(call.Master, row["present"]))
            .Where(other => other.Type == present.Type && other.Id != present.Id)
            .ToArray();
        if (others.Length == 0)
            return letter;
        letter.PresentItems = Random.Shared.GetItems(others, 1);
        call.Save(letter, letter.UserGiftMessageId);
        return letter;
    }

    public static int Unread(Call call) => All(call).Count(letter => !letter.IsRead);

    [Serializable]
    public class LetterTold
    {
        public string Id = null!;
    }
}
