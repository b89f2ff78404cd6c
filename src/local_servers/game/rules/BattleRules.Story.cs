/*
 * Runs the battle that closes a part of the story, and moves the story on after a victory. Start
 * also serves parts without a boss: it then keeps the place and answers with no enemies. End first
 * settles the battle through the shared Win, then lets Story.End advance the story, and adds the
 * story's rewards to the answer that Win has filled.
 */
using Brevant.Net;

namespace LocalServers.Game;

// The BOSS at the end of a part of the story.
static partial class BattleRules
{
    static void AddStoryTo(Rules rules)
    {
        rules.Add<EpisodeBossBattleStartRequest, EpisodeBossBattleStartResponse>(
            (call, request, answer) =>
            {
                var part = Story.Part(call);
                answer.Enemies = [];
                answer.Yboiveth = [];
                // A request for another episode than the current one gets the empty lists set
                // above, not a refusal.
                if (part.Episode.MainEpisodeId != request.EpisodeId)
                    return;
                // The next part begins here. What stands in a dungeon has a place of the dungeon's own.
                if (part.Dungeon is null)
                    WalkedPlace.Keep(call, new(request.Latitude, request.Longitude));
                // Stands after the place has been kept, because parts without a boss need that
                // place too.
                if (!part.Episode.IsBossEpisode)
                    return;
                answer.Enemies = [Opponents.Boss(call, part)];
                // Calls RunningBattle directly instead of the shared Begin, so no bonuses are
                // offered and Yboiveth stays empty.
                RunningBattle.Begin(call, StoryId(request.EpisodeId), PlayTime(call, answer.Enemies), answer.Enemies);
            }
        );
        rules.Add<EpisodeBossBattleEndRequest, EpisodeBossBattleEndResponse>(
            (call, request, answer) =>
            {
                Win(call, StoryId(request.EpisodeId), new(request.Yboiveth ?? [], request.Log), answer);
                // Must follow Win, which throws on a refused result and so keeps the story from
                // advancing.
                var end = Story.End(call, request.EpisodeId);
                // What only the story brings stands first on the card.
                answer.TotalDropItems = [.. end.Reward.AsEnumerable().Reverse(), .. answer.TotalDropItems];
                answer.KizunaPointUp = end.Bond;
                answer.RewardCommonItemsForKizunaPoint = end.BondReward;
                answer.NextEpisode = end.Next!;
                // Read after Story.End, so the answer shows the progress already moved on.
                answer.NextUserMainEpisode = Story.Progress(call);
            }
        );
        rules.Add<EpisodeBossBattleEscapeRequest, EpisodeBossBattleEscapeResponse>(
            (call, request, _) => RunningBattle.Close(call, StoryId(request.EpisodeId))
        );
        rules.Add<EpisodeBossBattleExpireRequest, EpisodeBossBattleExpireResponse>(
            (call, request, _) => RunningBattle.Close(call, StoryId(request.EpisodeId))
        );
    }

    /// <summary>
    /// Start, end, escape and expiry must all build the id here, or the battle isn't found again.
    /// Episode 12 gives "story-12".
    /// </summary>
    static string StoryId(int episode) => $"story-{episode}";
}
