using System.Globalization;
using Brevant.Net;

namespace LocalServers.Game;

/// <summary>How performers' duels with viewers have ended. The prize comes with the post, so that it arrives whatever the viewer's device does; his points wait until he is back in the live, at home or in the town.</summary>
static class DuelResults
{
    const int WinnerPoints = 300,
        LoserPoints = 100;

    /// <summary>How long his game has time to ask for the points by itself.</summary>
    static readonly TimeSpan Patience = TimeSpan.FromSeconds(30);

    /// <summary>A line of the performer's device: "result USER WINNER TYPE ID AMOUNT", with a dash for a neighbour.</summary>
    public static void Report(GameServer server, int liveId, string line)
    {
        if (line.Split(' ') is not ["result", not "-" and var user, var winner, var type, var id, var amount])
            return;
        server.Store.Together(() =>
        {
            var hasWon = winner == "Player";
            var points = hasWon ? WinnerPoints : LoserPoints;
            // Whoever left in the middle has lost, but may be called again.
            if (server.Store.Find<Played>(user, $"{liveId}")?.Points >= points)
                return false;
            server.Store.Save(
                user,
                new Played
                {
                    LiveId = liveId,
                    Points = points,
                    At = server.Clock.Now,
                },
                $"{liveId}"
            );
            if (hasWon)
                Presents.Send(
                    server.Store,
                    user,
                    server.Clock.Now,
                    CommonItem.Of((CommonItemType)Number(type), Number(id), Number(amount)),
                    "しょうぶに勝った、ごほうびです。",
                    days: null
                );
            return true;
        });
    }

    /// <summary>What the viewer has earned, once. Returns his points in the live.</summary>
    public static (int Point, int Total) Earn(Call call, LiveGameRequestBase request, ResponseBase answer)
    {
        var played = call.Find<Played>($"{request.LiveId}");
        var points = played?.Points ?? 0;
        if (played is { IsPaid: false })
        {
            played.IsPaid = true;
            call.Save(played, $"{request.LiveId}");
        }
        return (points, LiveGames.Earn(call, request, round: 1, points, answer));
    }

    /// <summary>Points that he has won in this live, and that his game hasn't asked for yet.</summary>
    public static int Owed(Call call, int live) =>
        call.Find<Played>($"{live}") is { IsPaid: false } played ? played.Points : 0;

    /// <summary>Whoever came back too late to hear that it was over gets his points all the same. Those of a live that a wrong clock began too early wait until it is announced.</summary>
    public static void Settle(Call call, ResponseBase answer)
    {
        foreach (var played in call.All<Played>())
            if (
                !played.IsPaid
                && call.Since(played.At) > Patience
                && call.Server.Programme.Find(played.LiveId, call.Now) is not null
            )
                Earn(call, new() { LiveId = played.LiveId, LiveGameSettingId = Performers.Duel.SettingId }, answer);
    }

    static int Number(string text) => int.Parse(text, CultureInfo.InvariantCulture);

    [Serializable]
    class Played
    {
        public int LiveId;
        public int Points;
        public bool IsPaid;
        public DateTime At;
    }
}
