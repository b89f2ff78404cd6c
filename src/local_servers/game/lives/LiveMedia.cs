using Brevant.Net;

namespace LocalServers.Game;

/// Where the pictures and sounds of a live come from, for the rules that let viewers in.
static class LiveMedia
{
    /// Opens the live sync service.
    public static DorneAuthInfo Admit(Call call, LiveForUser live) => call.Server.Lives.Sync.Admit(live.Id);

    public static CdnResource Resource(Call call, LiveForUser live) =>
        live.State == LiveStatusState.Finish
            ? call.Server.Lives.Archive(live.Id, call.Server.Address)
            : call.Server.Lives.OnAir(live.Id, live.OnAirScheduleStartAt!.Value, call.Server.Address);

    /// What the client loads before it begins.
    public static LiveInitialize Initialize(Call call, LiveForUser live) =>
        new()
        {
            LiveId = live.Id,
            CostItem = live.CostItem,
            RankingId = live.Id.ToString(),
            LiveGameSettingList = LiveGames.Settings(call, live),
        };
}
