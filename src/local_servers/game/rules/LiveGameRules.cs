using Brevant.Net;

namespace LocalServers.Game;

/// The games that performers play with their viewers: the host of each knows who has won.
static class LiveGameRules
{
    public static void AddTo(Rules rules)
    {
        Score<AppLiveGameHalCompleteRequest, AppLiveGameHalCompleteResponse>(rules);
        Score<AppLiveGameMinorityCompleteRequest, AppLiveGameMinorityCompleteResponse>(rules);
        rules.Add<AppLiveGameMinorityUpdateParamRequest, AppLiveGameMinorityUpdateParamResponse>(
            (call, request, _) =>
                call.Server.Lives.Vote(
                    request.LiveId,
                    call.UserId,
                    LiveGames.Find(call, request).SettingId,
                    request.RoundSettingId,
                    request.Index
                )
        );
        Score<AppLiveGameQuizCompleteRequest, AppLiveGameQuizCompleteResponse>(rules);
        Score<AppLiveGameRpsCompleteRequest, AppLiveGameRpsCompleteResponse>(rules);
    }

    static void Score<TReq, TRes>(Rules rules)
        where TReq : LiveGameScoredRequest
        where TRes : LiveGameScoredResponse =>
        rules.Add<TReq, TRes>(
            (call, request, answer) =>
            {
                var verdict = LiveGames.Find(call, request).Judge(request.RoundSettingId, request.Result);
                (answer.Status, answer.Point) = (verdict.Status, verdict.Points);
                answer.TotalPoint = LiveGames.Earn(call, request, request.RoundSettingId, verdict.Points, answer);
            }
        );
}
