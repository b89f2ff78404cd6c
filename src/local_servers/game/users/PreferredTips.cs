/*
 * Remembers which tips a user has seen and marks them in the list of preferred tips sent to the
 * game.
 */
using Brevant.Net;

namespace LocalServers.Game;

/// <summary>Tips that a new player needs come before all others, each until he has seen it.</summary>
static class PreferredTips
{
    public static void AddTo(Rules rules) =>
        rules.Add<TipDisplayAsPreferredRequest, TipDisplayAsPreferredResponse>(
            (call, request, _) =>
            {
                // Must be saved before the list is rebuilt below, or the tip just shown would
                // still count as unseen.
                call.Save(new TipSeen { Id = request.TipId }, $"{request.TipId}");
                call.News.PreferredTips = For(call);
            }
        );

    /// <summary>
    /// Keeps the tables' order and builds new tips, so one user's flag doesn't reach the shared
    /// tables.
    /// </summary>
    public static Tip[] For(Call call) => Array.ConvertAll(call.Master.PreferredTips, tip => new Tip
        {
            Id = tip.Id,
            AssetId = tip.AssetId,
            TransitionCategories = tip.TransitionCategories,
            Priority = tip.Priority,
            HasDisplayedAsPreferred = call.Find<TipSeen>($"{tip.Id}") is not null,
        });

    [Serializable]
    public class TipSeen
    {
        public long Id;
    }
}
