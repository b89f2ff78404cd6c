using Brevant.Net;

namespace LocalServers.Game;

/// <summary>
/// What greets a player who comes home or into the town, each time again until his game says that he has seen it.
/// At home few things come at once: a month's result goes before a letter, and that before the news. The town's piece of the day only has a red dot.
/// </summary>
static class Welcome
{
    const int MorningFrom = 5,
        MorningTo = 10;

    public static void Home(Call call, MyRoomTopResponse answer)
    {
        var unseen = call.Find<Unseen>(UserReadCommonDialogRequest.Places) ?? new();
        answer.PellomaRankingResults = unseen.Places = [.. unseen.Places, .. MonthRewards.Settle(call)];
        call.Save(unseen, UserReadCommonDialogRequest.Places);
        answer.LiveRewards = LiveRewards.News(call);
        // Who comes home from a live sees what he has won there; a letter would be one window too many.
        var isBusy = unseen.Places.Length > 0 || answer.LiveRewards.Length > 0;
        NewsRules.Begin(call);
        if (Letters.News(call) is { } letter && (!isBusy || Letters.IsUrgent(call, letter)))
            answer.UserGiftMessage = letter;
        else if (!isBusy)
            answer.UnreadNewsList = Array.FindAll(NewsRules.New(call), news => !NewsRules.IsOfTown(news));
        answer.HasUnreadGiftMessage = Letters.Unread(call) > 0;
        answer.DialogList = MessageRules.Waiting(call);
    }

    public static void Town(Call call, MapInitResponse answer)
    {
        answer.UserGiftMessage = Letters.NewsOnTheWay(call)!;
        answer.HasUnreadGiftMessage = Letters.Unread(call) > 0;
        answer.LiveRewards = LiveRewards.News(call);
        Talks.Tell(call, WordsInTown(call));
    }

    /// <summary>ポトン speaks of what was done at home, and else of the day.</summary>
    static MapGeneralTalkType WordsInTown(Call call)
    {
        if (!call.HasDone(DividedTutorialFlag.IsClearedQuest))
            return MapGeneralTalkType.GameStart;
        if (call.Find<HomeNews>() is { HasNewFurniture: true } news)
        {
            news.HasNewFurniture = false;
            call.Save(news);
            return MapGeneralTalkType.DeployObject;
        }
        return (call.Now.Month, call.Now.Day, call.Now.Hour) switch
        {
            (12, 24 or 25, _) => MapGeneralTalkType.EnterMapChristmasTalk,
            (1, <= 3, _) => MapGeneralTalkType.EnterMapNewYearTalk,
            (_, _, >= MorningFrom and < MorningTo) => MapGeneralTalkType.EnterMapMorningTalk,
            _ => MapGeneralTalkType.EnterMapCommonTalk,
        };
    }

    /// <summary>His game has shown him what has this id.</summary>
    public static void See(Call call, string id)
    {
        call.Server.Store.Remove<Unseen>(call.UserId, id);
        if (id == UserReadCommonDialogRequest.Rewards)
            LiveRewards.Forget(call, _ => true);
    }

    /// <summary>The places of months.</summary>
    [Serializable]
    class Unseen
    {
        public PellomaRankingResult[] Places = [];
    }

    /// <summary>What was done at home and is talked about on the next walk.</summary>
    [Serializable]
    internal class HomeNews
    {
        public bool HasNewFurniture;
    }
}
