using Brevant.Net;
using LocalServers.Tables;

namespace LocalServers.Game;

/// What the performers have written to a user. Each has three occasions to write, once in a life: his first live with her, his first gift, a place among her first ten.
static class Letters
{
    public const string FirstLive = "Live",
        FirstGift = "Gift",
        FirstTen = "Ten";

    /// Writes it, unless that has been done.
    public static void Write(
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
            return;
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
            },
            row["Act"]
        );
    }

    public static void Write(Call call, int performer, string occasion) =>
        Write(call.Server.Store, call.Master, call.UserId, performer, occasion, call.Now);

    /// Furniture, by its name.
    static CommonItem[] PresentOf(MasterData master, string name) =>
        Array.Find(master.Tables.MyRoomObjectList, piece => piece.Name == name) is { } piece
            ?
            [
                new CommonItem
                {
                    Type = CommonItemType.MyRoomObject,
                    Id = (int)piece.MyRoomObjectId,
                    Amount = 1,
                    Name = name,
                },
            ]
            : [];

    public static UserGiftMessage[] All(Call call) =>
        [.. call.All<UserGiftMessage>().OrderByDescending(letter => letter.ReceivedAt)];

    /// The latest that the user hasn't been told of.
    public static UserGiftMessage? News(Call call)
    {
        var letter = Array.Find(All(call), letter =>
            !letter.IsRead && call.Find<Told>(letter.UserGiftMessageId) == null
        );
        if (letter != null)
            call.Save(new Told { Id = letter.UserGiftMessageId }, letter.UserGiftMessageId);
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
        var others = call
            .Master.Letters.Select(row => row["present"])
            .Where(name => name != "" && name != letter.PresentItems[0].Name)
            .ToArray();
        letter.PresentItems = PresentOf(call.Master, Random.Shared.GetItems(others, 1)[0]);
        call.Save(letter, letter.UserGiftMessageId);
        return letter;
    }

    public static int Unread(Call call) => All(call).Count(letter => !letter.IsRead);

    [Serializable]
    public class Told
    {
        public string Id;
    }
}
