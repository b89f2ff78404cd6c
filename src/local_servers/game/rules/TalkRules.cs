using Brevant.Net;

namespace LocalServers.Game;

/// <summary>Answers the game when it asks for a talk about something that it has noticed by itself.</summary>
static class TalkRules
{
    const int MorningFrom = 5,
        MorningTo = 10;

    public static void AddTo(Rules rules) =>
        rules.Add<MapGetMapGeneralTalkRequest, MapGetMapGeneralTalkResponse>(
            (call, request, _) =>
            {
                Talks.Tell(call, request.MapGeneralTalkType);
                if (request.MapGeneralTalkType == MapGeneralTalkType.TouchPost)
                    Deeds.Report(call, Deed.VisitPost, $"{request.PostId}");
            }
        );

    /// <summary>Whoever knows the town is greeted when he comes.</summary>
    public static void Greet(Call call)
    {
        if (!Walk.HasDone(call, DividedTutorialFlag.IsClearedQuest))
        {
            Talks.Tell(call, MapGeneralTalkType.GameStart);
            return;
        }
        if (call.Find<HomeNews>() is { HasNewFurniture: true } news)
        {
            news.HasNewFurniture = false;
            call.Save(news);
            Talks.Tell(call, MapGeneralTalkType.DeployObject);
            return;
        }
        var type = (call.Now.Month, call.Now.Day, call.Now.Hour) switch
        {
            (12, 24 or 25, _) => MapGeneralTalkType.EnterMapChristmasTalk,
            (1, <= 3, _) => MapGeneralTalkType.EnterMapNewYearTalk,
            (_, _, >= MorningFrom and < MorningTo) => MapGeneralTalkType.EnterMapMorningTalk,
            _ => MapGeneralTalkType.EnterMapCommonTalk,
        };
        Talks.Tell(call, type);
    }

    /// <summary>What was done at home and is talked about on the next walk.</summary>
    [Serializable]
    internal class HomeNews
    {
        public bool HasNewFurniture;
    }
}
