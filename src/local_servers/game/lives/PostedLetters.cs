using Brevant.Net;
using LocalServers.Performers;

namespace LocalServers.Game;

/// <summary>Letters that users write in the town. Each is read in a live of its own: the next one in which its performer reads such letters.</summary>
static class PostedLetters
{
    /// <summary>The item that each letter takes.</summary>
    public const int Postcard = 7000001;
    const int QuartersAhead = 7 * 24 * 4,
        QuartersAwake = 2 * 4,
        Morning = 6,
        MostOfText = 128,
        MostOfLine = 40;

    /// <summary>Gives the letters to the lives for which they wait, after a start of the server. Those that nobody came to hear stay where they are: each live that is looked up takes time.</summary>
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
                .Master.Postcards.DistinctBy(row => (row["PellomaId"], row["ThemeType"]))
                .Select(
                    (row, i) =>
                    {
                        var (reader, theme) = (row.Number("PellomaId"), row.Name<LetterSettingThemeType>("ThemeType"));
                        if (LiveFor(call, reader, theme) is not { } live)
                            return null;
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
                            LiveId = live,
                            StartAt = call.Now.Date,
                            EndAt = Programme.StartOf(live),
                        };
                    }
                )
                .OfType<LetterSetting>(),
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
            LiveId = theme.LiveId,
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
        answer.Live = new LiveForUser
        {
            Id = posted.LiveId,
            Title = call.Server.Programme.RowOf(posted.LiveId).Title,
            OnAirScheduleStartAt = Programme.StartOf(posted.LiveId),
        };
        answer.LetterSetting = Array.Find(Themes(call), next => next.LetterSettingId == theme.LetterSettingId);
    }

    /// <summary>The next one that hasn't begun and has no letter yet. Nobody has to stay up for his letter: at night only what begins soon is meant.</summary>
    static int? LiveFor(Call call, int reader, LetterSettingThemeType theme)
    {
        var current = call.Server.Programme.Current(call.Now);
        var next = current.State is LiveStatusState.Live or LiveStatusState.LivePrivate ? current.Id + 1 : current.Id;
        var taken = call.Server.Store.All<Posted>("").Select(posted => posted.LiveId).ToHashSet();
        return Enumerable
            .Range(next, QuartersAhead)
            .Where(live =>
                !taken.Contains(live)
                && (live < next + QuartersAwake || Programme.StartOf(live).Hour >= Morning)
                && call.Server.Lives.OutlineOf(live, call.Server.Programme.RowOf(live))
                    .Postcards.Contains((reader, theme))
            )
            .Cast<int?>()
            .FirstOrDefault();
    }

    /// <summary>The writer's own device says that he has heard it.</summary>
    static void GiveGift(Call call, AppLiveGameLetterReadRequest request, AppLiveGameLetterReadResponse answer)
    {
        if (Waiting(call).Find(posted => posted.LiveId == request.LiveId) is { } posted)
            Thank(call, posted, answer);
    }

    /// <summary>Gives what is due to whoever wasn't there when his letter was read.</summary>
    public static void Settle(Call call)
    {
        var programme = call.Server.Programme;
        foreach (var posted in Waiting(call))
            if (programme.Find(posted.LiveId, call.Now) is { State: LiveStatusState.After or LiveStatusState.Finish })
                Thank(call, posted);
            // It was written while the clock was ahead.
            else if (posted.LiveId > programme.Current(call.Now).Id + QuartersAhead)
                Delay(call, posted);
    }

    /// <summary>The user's letters that nobody has thanked for.</summary>
    static List<Posted> Waiting(Call call) =>
        call.Server.Store.All<Posted>("").FindAll(posted => posted.Letter.UserId == call.UserId && !posted.IsRead);

    static void Thank(Call call, Posted posted, ResponseBase? answer = null)
    {
        if (call.Server.Lives.GamesOf(posted.LiveId).OfType<LetterHost>().FirstOrDefault() is not { } host)
        {
            Delay(call, posted);
            return;
        }
        posted.IsRead = true;
        call.Server.Store.Save("", posted, posted.Letter.LetterId);
        Medals.Count(call, host.Reader, Medals.Deed.Letter, 1, answer);
        call.Send(CommonItem.Of(CommonItemType.MyRoomObject, host.Gift), "ハガキのおれいです。");
    }

    /// <summary>Moves an unread letter to the next live that reads such letters, because the programme or the clock has changed since it was written.</summary>
    static void Delay(Call call, Posted posted)
    {
        if (Array.Find(Themes(call), theme => theme.LetterSettingId == posted.Letter.LetterSettingId) is not { } theme)
            return;
        posted.LiveId = theme.LiveId;
        call.Server.Store.Save("", posted, posted.Letter.LetterId);
        call.Server.Lives.Post(posted.LiveId, posted.Letter);
    }

    [Serializable]
    internal class Posted
    {
        public int LiveId;
        public Letter Letter = null!;

        /// <summary>The writer has been thanked. The letter stays for the recording.</summary>
        public bool IsRead;
    }
}
