using Brevant.Net;

namespace LocalServers.Game;

/// Where the pictures and sounds of a live come from, for the rules that let viewers in.
static class LiveMedia
{
    /// Opens the live sync service; none when the live comes by the content network alone.
    public static DorneAuthInfo? Admit(Call call, LiveForUser live) => null;

    public static CdnResource Resource(Call call, LiveForUser live) => new() { BaseUrl = call.Server.Address };

    /// What the client loads before it begins.
    public static LiveInitialize Initialize(Call call, LiveForUser live) =>
        new()
        {
            LiveId = live.Id,
            CostItem = live.CostItem,
            RankingId = live.Id.ToString(),
        };
}
