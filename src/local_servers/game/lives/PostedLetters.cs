using Brevant.Net;
using LocalServers.Performers;

namespace LocalServers.Game;

/// Letters that users write in the town. Each is read in the next live in which its performer reads letters.
static class PostedLetters
{
    /// The last performer who can be written to.
    const int LastPelloma = 3;

    /// The item that each letter takes.
    const int Postcard = 7000001;
    const int QuartersAhead = 200,
        MostOfText = 128,
        MostOfLine = 40;

    /// Gives the letters to the lives for which they wait, after a start of the server. Those that nobody came to hear stay where they are: each live that is looked up takes time.
    public static void Restore(GameServer server)
    {
        var oldest = server.Programme.Oldest(server.Clock.Now);
        foreach (var posted in server.Store.All<Posted>("").Where(posted => posted.LiveId >= oldest))
            server.Lives.Post(posted.LiveId, posted.Letter);
    }

    public static void AddTo(Rules rules)
    {
        rules.Add<LetterLetterSettingListRequest, LetterLetterSettingListResponse>(
            (call, _, answer) => answer.LetterSettings = Themes(call)
        );
        rules.Add<LetterSettingListRequest, LetterSettingListResponse>(
            (call, request, answer) =>
            {
                answer.PellomaId = request.PellomaId;
                answer.LetterSettings = Array.FindAll(Themes(call), theme => theme.PellomaId == request.PellomaId);
                answer.LiveLetterSettingSets = [];
            }
        );
        rules.Add<LetterSendRequest, LetterSendResponse>(Send);
        rules.Add<AppLiveGameLetterReadRequest, AppLiveGameLetterReadResponse>(GiveGift);
    }

    static LetterSetting[] Themes(Call call) =>
        [
            .. call
                .Master.Postcards.Where(row => row.Number("PellomaId") <= LastPelloma)
                .DistinctBy(row => (row["PellomaId"], row["ThemeType"]))
                .Select(
                    (row, i) =>
                    {
                        var (reader, theme) = (row.Number("PellomaId"), row.Name<LetterSettingThemeType>("ThemeType"));
                        var live = LiveFor(call, reader, theme);
                        return new LetterSetting
                        {
                            LetterSettingId = i + 1,
                            PellomaId = reader,
                            ThemeType = theme,
                            Title = row["Theme"],
                            Description =
                                $"{Programme.StartOf(live):M月d日 H:mm}の「{call.Server.Programme.RowOf(live).Title}」で、読みます。",
                            ThemeImageUrl = row["ImageURL"],
                            ThumbnailImageUrl = row["ImageURL"],
                            ThumbnailLabelText = "",
                            CostItem = CommonItem.Of(CommonItemType.Item, Postcard),
                            StartAt = call.Now.Date,
                            EndAt = call.Now.Date.AddDays(7),
                        };
                    }
                ),
        ];

    static void Send(Call call, LetterSendRequest request, LetterSendResponse answer)
    {
        var theme = Array.Find(Themes(call), theme => theme.LetterSettingId == request.LetterSettingId)
            ?? throw new Refusal(ErrorType.Notification, "このハガキは、もう募集していません。");
        var most = theme.ThemeType == LetterSettingThemeType.Image ? MostOfLine : MostOfText;
        var message = Texts.Tidy(request.Message);
        if (message == "" || Texts.IsTooLong(message, most))
            throw new Refusal(ErrorType.Notification, $"ハガキには、1字から{most}字まで書けます。");
        call.PayItem(theme.CostItem.Id, theme.CostItem.Amount, "ハガキがありません。郵便局の窓口で、買えます。");
        var user = call.User;
        var posted = new Posted
        {
            LiveId = LiveFor(call, theme.PellomaId, theme.ThemeType),
            Letter = new Letter
            {
                LetterId = $"{call.Now.Ticks}-{call.UserId}",
                LetterSettingId = theme.LetterSettingId,
                UserId = call.UserId,
                UserName = user.Name,
                ProfileImageUrl = user.ProfileImageUrl,
                Message = message,
                CreatedAt = call.Now,
            },
        };
        call.Server.Store.Save("", posted, posted.Letter.LetterId);
        call.Server.Lives.Post(posted.LiveId, posted.Letter);
        Deeds.Report(call, Deed.SendLetter);
        answer.User = user;
    }

    /// The next one that hasn't begun.
    static int LiveFor(Call call, int reader, LetterSettingThemeType theme)
    {
        var current = call.Server.Programme.Current(call.Now);
        var next = current.State is LiveStatusState.Live or LiveStatusState.LivePrivate ? current.Id + 1 : current.Id;
        return Enumerable
            .Range(next, QuartersAhead)
            .FirstOrDefault(
                live =>
                    call.Server.Lives.OutlineOf(live, call.Server.Programme.RowOf(live))
                        .Postcards.Contains((reader, theme)),
                next
            );
    }

    /// The writer's own device says that he has heard it.
    static void GiveGift(Call call, AppLiveGameLetterReadRequest request, AppLiveGameLetterReadResponse answer)
    {
        if (
            LiveGames.Find(call, request) is not LetterHost host
            || call
                .Server.Store.All<Posted>("")
                .Find(posted => posted.LiveId == request.LiveId && posted.Letter.UserId == call.UserId)
                is not { } posted
        )
            return;
        call.Server.Store.Remove<Posted>("", posted.Letter.LetterId);
        Medals.Count(call, host.Reader, Medals.Deed.Letter, 1, answer);
        var gift = CommonItem.Of(CommonItemType.MyRoomObject, host.Gift);
        Presents.Send(call.Server.Store, call.UserId, call.Now, gift, "ハガキのおれいです。", null);
    }

    [Serializable]
    internal class Posted
    {
        public int LiveId;
        public Letter Letter = null!;
    }
}
