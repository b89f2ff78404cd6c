using Brevant.DesktopPhone;
using Brevant.Net;
using LocalServers.Tables;

namespace LocalServers.Game;

/// <summary>What the performers have written to a user, each letter once in a life: for his first live with her, his first gift, a place among her first ten, for days on which he comes back, when he was away for long, for a birthday, and what one of them writes to everybody.</summary>
static class Letters
{
    public const string FirstLive = "Live",
        FirstGift = "Gift",
        FirstTen = "Ten",
        NextDay = "Next",
        Away = "Away",
        OnBirthday = "Birthday",
        ToAll = "All";

    public static readonly string[] Occasions = [FirstLive, FirstGift, FirstTen, NextDay, Away, OnBirthday, ToAll];

    /// <summary>Days: so long she waits before she greets him on another day, so long he was away when she missed him, and so long it takes until the next one writes to everybody.</summary>
    const int BetweenGreetings = 7,
        LongAway = 30,
        BetweenWriters = 7;

    /// <summary>Seconds: a letter that is dated ahead waits for the end of a live. What is dated later comes from a clock that was wrong, and what is dated now may have been rounded.</summary>
    const int LongestWait = 60 * Programme.MinutesApart,
        Rounded = 1;

    /// <summary>Seconds until his game has asked for a letter that was pushed.</summary>
    const int OnItsWay = 30;

    /// <summary>Writes the first that she hasn't written yet; false when there is none.</summary>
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
            letter["PellomaId"] == performer.ToString()
            && letter["On"] == occasion
            && store.Find<UserGiftMessage>(user, letter["Act"]) is null
        );
        if (row is null)
            return false;
        store.Save(
            user,
            new UserGiftMessage
            {
                UserGiftMessageId = row["Act"],
                PellomaId = performer,
                Title = row["Title"],
                Category = occasion == ToAll ? GiftMessageCategory.Public : GiftMessageCategory.Private,
                PresentItems = ItemNames.Called(master, row["present"]) is { } present ? [present] : [],
                PresentStatus = UserGiftMessagePresentStatus.Unreceived,
                PresentExpiredAt = new DateTime(2100, 1, 1),
                ReceivedAt = now,
                // The letter after a long absence greets him before anything else, and leads on to the lives that he has missed.
                IsFirstPriority = occasion == Away,
            },
            row["Act"]
        );
        return true;
    }

    /// <summary>The same for who plays just now: his game hears of the letter as soon as it arrives.</summary>
    public static bool Write(Call call, int performer, string occasion, DateTime? arrival = null)
    {
        var at = arrival ?? call.Now;
        if (!Write(call.Server.Store, call.Master, call.UserId, performer, occasion, at))
            return false;
        var name = Array.Find(call.Master.Performers, one => one.PellomaId == performer)!.Name;
        _ = call.Server.Push.Tell(
            call.UserId,
            new PushMessage("おたより", $"{name}から、手紙がとどきました。", []),
            at - call.Now
        );
        return true;
    }

    /// <summary>The same for who watches a live: a card tells him.</summary>
    public static void WriteToViewer(Call call, int performer, string occasion, ResponseBase answer)
    {
        if (!Write(call, performer, occasion))
            return;
        var name = Array.Find(call.Master.Performers, one => one.PellomaId == performer)!.ShortName;
        LiveRewards.Tell(
            answer,
            new InLiveNotification
            {
                IconType = InLiveNotificationIconType.LiveGaugeReward,
                Title = $"{name}から、おたよりです",
                Description = "帰ったら、読んでみよう",
                LiveGaugeReward = new LiveGaugeReward
                {
                    Type = LiveGaugeRewardType.Item,
                    RewardItem = new CommonItem { Type = CommonItemType.Item, Id = PostedLetters.Postcard },
                },
            }
        );
    }

    /// <summary>Writes what this day brings him, whether he comes home or back to the window.</summary>
    public static void WriteToday(Call call)
    {
        if (!Congratulate(call) && call.Find<AtHome>() is { } last && last.At.Date != call.Now.Date)
            WelcomeBack(call, last.At);
        WriteToAll(call);
        call.Save(new AtHome { At = call.Now });
    }

    /// <summary>Whoever has performed for him writes once the live is over, also if he leaves before.</summary>
    public static void ThankForLive(Call call, LiveForUser live)
    {
        foreach (var performer in live.PellomaIds)
            Write(call, performer, FirstLive, live.OnAirScheduleEndAt);
    }

    /// <summary>Lets a performer greet him on a new day: the one whom he likes best or has seen most often, on later days the others, and each again after a week. Letters that he hasn't seen come first, unless he was away for long.</summary>
    static void WelcomeBack(Call call, DateTime lastVisit)
    {
        var greetings = All(call)
            .Where(letter => letter.ReceivedAt <= call.Now && OccasionOf(call, letter) is NextDay or Away)
            .ToLookup(letter => letter.PellomaId);
        if (greetings.Any(hers => hers.Any(letter => letter.ReceivedAt.Date == call.Now.Date)))
            return;
        var known = Known(call)
            .OrderByDescending(one => one.PellomaId == call.User.BelongPellomaId)
            .ThenByDescending(one => TimesSeen(call, one));
        var isMissed = (call.Now - lastVisit).TotalDays >= LongAway;
        if (!isMissed && Waiting(call).Any())
            return;
        var since = call.Now.Date.AddDays(-BetweenGreetings);
        var writers = isMissed
            ? known
            : known
                .Where(one => greetings[one.PellomaId].All(letter => letter.ReceivedAt.Date <= since))
                .OrderBy(one => greetings[one.PellomaId].Count());
        foreach (var performer in writers)
            if (Write(call, performer.PellomaId, isMissed ? Away : NextDay))
                return;
    }

    /// <summary>Each year another one congratulates, whom he has seen most often first. False on all other days.</summary>
    static bool Congratulate(Call call)
    {
        if (call.User.Birthday is not { BirthMonth: > 0 } born || !IsToday(born, call.Now))
            return false;
        if (All(call).Any(letter => letter.ReceivedAt.Date == call.Now.Date && OccasionOf(call, letter) == OnBirthday))
            return false;
        return call
            .Master.Performers.OrderByDescending(one => TimesSeen(call, one))
            .Any(one => Write(call, one.PellomaId, OnBirthday));
    }

    /// <summary>Whoever was born on 29 February has his day in every year.</summary>
    static bool IsToday(Birthday born, DateTime now) =>
        now.Month == born.BirthMonth && now.Day == Math.Min(born.BirthDay, DateTime.DaysInMonth(now.Year, now.Month));

    static string? OccasionOf(Call call, UserGiftMessage letter) =>
        Array.Find(call.Master.Letters, row => row["Act"] == letter.UserGiftMessageId)?["On"];

    /// <summary>Writes this week's letter to everybody, for users who have seen a live, on a day without another letter.</summary>
    static void WriteToAll(Call call)
    {
        // One that is still on its way counts too, and so does one of an earlier day that he was told of today.
        var hasOther = call.All<UserGiftMessage>()
            .Exists(letter => IsNews(call, letter) || letter.ReceivedAt.Date == call.Now.Date);
        if (hasOther || HasBeenToldToday(call) || !Known(call).Any())
            return;
        var week = (call.Now - default(DateTime)).Days / BetweenWriters;
        var writer = call.Master.Performers[week % call.Master.Performers.Length];
        Write(call, writer.PellomaId, ToAll);
    }

    /// <summary>Whom he has seen, and whom he likes best once he has seen anybody.</summary>
    static IEnumerable<Pelloma> Known(Call call)
    {
        var seen = call.Master.Performers.Where(one => TimesSeen(call, one) > 0).ToArray();
        return seen.Length == 0
            ? seen
            : seen.Union(call.Master.Performers.Where(one => one.PellomaId == call.User.BelongPellomaId));
    }

    static int TimesSeen(Call call, Pelloma performer) => Medals.TimesOf(call, performer.PellomaId, Medals.Deed.Watch);

    /// <summary>Those that have arrived, the newest first.</summary>
    public static UserGiftMessage[] All(Call call) =>
        [
            .. call.All<UserGiftMessage>()
                .Where(letter => (letter.ReceivedAt - call.Now).TotalSeconds is <= Rounded or > LongestWait)
                .OrderByDescending(letter => letter.ReceivedAt),
        ];

    /// <summary>What the user is told of until he has seen it: one letter a day, and that for his birthday. Others wait in the list, and for the days after: those of whom he likes best first, then the oldest.</summary>
    public static UserGiftMessage? News(Call call, DateTime since = default)
    {
        var hasSeenOne = HasBeenToldToday(call);
        return Waiting(call)
            .Where(letter => letter.ReceivedAt > since && (!hasSeenOne || OccasionOf(call, letter) == OnBirthday))
            .OrderByDescending(letter => IsUrgent(call, letter))
            .ThenByDescending(letter => letter.PellomaId == call.User.BelongPellomaId)
            .ThenBy(letter => letter.ReceivedAt)
            .FirstOrDefault();
    }

    static bool HasBeenToldToday(Call call) => call.All<LetterTold>().Exists(told => told.At.Date == call.Now.Date);

    /// <summary>What arrives while he is there is told at once, however many letters the day has brought.</summary>
    public static UserGiftMessage? JustArrived(Call call) =>
        Waiting(call)
            .FirstOrDefault(letter => (call.Now - letter.ReceivedAt).TotalSeconds is <= OnItsWay and >= -Rounded);

    /// <summary>He has opened the notice's letter, or put it aside.</summary>
    public static void See(Call call, UserGiftMessage letter) =>
        call.Save(new LetterTold { Id = letter.UserGiftMessageId, At = call.Now }, letter.UserGiftMessageId);

    /// <summary>In the town he is told of what has come since he left home: a letter that home keeps back waits there.</summary>
    public static UserGiftMessage? NewsOnTheWay(Call call) => News(call, call.Find<AtHome>()?.At ?? default);

    /// <summary>It comes whatever else greets him: he was missed, or it says that today is his birthday.</summary>
    public static bool IsUrgent(Call call, UserGiftMessage letter) =>
        letter.IsFirstPriority || letter.ReceivedAt.Date == call.Now.Date && OccasionOf(call, letter) == OnBirthday;

    static IEnumerable<UserGiftMessage> Waiting(Call call) => All(call).Where(letter => IsNews(call, letter));

    static bool IsNews(Call call, UserGiftMessage letter) =>
        !letter.IsRead && call.Find<LetterTold>(letter.UserGiftMessageId) is null;

    public static UserGiftMessage Find(Call call, string id) =>
        call.Find<UserGiftMessage>(id ?? "")
        ?? throw new Refusal(ErrorType.Notification, "このおたよりは、もうありません。");

    /// <summary>Puts another present into a letter, as long as none has been taken. After any other comes the letter's own again, about which she speaks.</summary>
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
            .Select(row => ItemNames.Called(call.Master, row["present"]))
            .OfType<CommonItem>()
            .Where(other => other.Type == present.Type && other.Id != present.Id)
            .ToArray();
        if (others.Length == 0)
            return letter;
        var own = Array.Find(call.Master.Letters, row => row["Act"] == letter.UserGiftMessageId)?["present"];
        letter.PresentItems = [Array.Find(others, other => other.Name == own) ?? Random.Shared.GetItems(others, 1)[0]];
        call.Save(letter, letter.UserGiftMessageId);
        return letter;
    }

    public static int Unread(Call call) => All(call).Count(letter => letter.HasNews);

    [Serializable]
    class AtHome
    {
        public DateTime At;
    }

    [Serializable]
    public class LetterTold
    {
        public string Id = null!;
        public DateTime At;
    }
}
