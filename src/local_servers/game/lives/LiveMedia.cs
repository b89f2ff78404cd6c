using Brevant.Net;
using LocalServers.Performers;

namespace LocalServers.Game;

/// <summary>Where the pictures and sounds of a live come from, for the rules that let viewers in.</summary>
static class LiveMedia
{
    /// <summary>Opens the live sync service.</summary>
    public static DorneAuthInfo Admit(Call call, LiveForUser live) =>
        call.Server.Lives.Sync.Admit(live.Id, call.UserId, HearsSecrets(call, live.Id));

    /// <summary>A recording has the secrets for everybody: its gate opens when the viewer has earned them in it.</summary>
    public static CdnResource Resource(Call call, LiveForUser live) =>
        live.State == LiveStatusState.Finish
            ? call.Server.Lives.Archive(live.Id, call.Server.Address, isAdmitted: true)
            : call.Server.Lives.OnAir(
                live.Id,
                live.OnAirScheduleStartAt!.Value,
                call.Server.Address,
                HearsSecrets(call, live.Id)
            );

    /// <summary>Whoever has taken part enough stays for the performers' secrets. A duel counts from its end: its points are only paid when the player is back in the live.</summary>
    public static bool HearsSecrets(Call call, int live) =>
        Fans.PointsInLive(call, live) + DuelResults.Owed(call, live) >= Intermezzo.PointsForSecret;

    /// <summary>What the client loads before it begins.</summary>
    public static LiveInitialize Initialize(Call call, LiveForUser live)
    {
        var evening = call.Server.Lives.PlaybillOf(live.Id);
        // Recordings begin with the first act.
        var tick =
            live.State == LiveStatusState.Finish
                ? 0
                : Playbill.FirstTick + (long)(call.Now - live.OnAirScheduleStartAt!.Value).TotalMilliseconds;
        var stages = evening.VenuesFrom(tick).Select(venue => venue.Stage).ToArray();
        var film = LiveFilm.Find(evening.Acts().First().Act.Name);
        return new LiveInitialize
        {
            LiveId = live.Id,
            StageId = stages[0].LiveStageId,
            LiveStages = stages,
            CostItem = live.CostItem,
            RankingId = live.Id.ToString(),
            LiveGameSettingList = LiveGames.Settings(call, live),
            OpeningMovie = film is null ? null! : Screening.Movie(film),
        };
    }
}
