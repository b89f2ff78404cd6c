using Brevant.Net;

namespace LocalServers.Game;

/// <summary>Answers the game when it asks for a talk about something that it has noticed by itself.</summary>
static class TalkRules
{
    public static void AddTo(Rules rules) =>
        rules.Add<MapGetMapGeneralTalkRequest, MapGetMapGeneralTalkResponse>(
            (call, request, _) =>
            {
                Talks.Tell(call, request.MapGeneralTalkType);
                if (request.MapGeneralTalkType == MapGeneralTalkType.TouchPost)
                    Deeds.Report(call, Deed.VisitPost, $"{request.PostId}");
            }
        );
}
