/*
 * Registers the handlers through which the client lists, starts and ends episodes of the main
 * story, and ends side episodes. Story holds the player's position, so the handlers that start or
 * end a main episode first let Story move it and only then read it back with Story.Part or
 * Story.Progress. Ending an episode from a signboard does the same work and also opens the first
 * quest, with its areas, chests and location. Before supplies the fixed entry that the list
 * carries beside the main episodes.
 */
using Brevant.Net;

namespace LocalServers.Game;

/// <summary>The main story's parts, from beginning to end.</summary>
static class StoryRules
{
    public static void AddTo(Rules rules)
    {
        rules.Add<EpisodeListRequest, EpisodeListResponse>(
            (call, _, answer) =>
            {
                answer.MainEpisodeSetList =
                [
                    new MainEpisodeSet { Episodes = Story.Episodes(call), OtherEpisodes = Before() },
                ];
                answer.SideEpisodeSetList = Tales.Album(call);
            }
        );
        rules.Add<EpisodeStartRequest, EpisodeStartResponse>(
            (call, request, answer) =>
            {
                // Story.Start has to run before the reads below, because the answer describes the
                // position after the start. Its result only becomes NeedJumped.
                var isBrought = Story.Start(call, request.MainEpisodeId);
                Lessons.PutOff(call);
                // Both properties get the same object, so setting NeedJumped on one shows in the
                // other and in the MainEpisodes list too.
                answer.MainEpisode = answer.LatestMainEpisode = Story.Episode(call, Story.Part(call));
                answer.MainEpisode.NeedJumped = isBrought;
                answer.LatestUserMainEpisode = Story.Progress(call);
                answer.MainEpisodes = [answer.MainEpisode];
                answer.UserMainEpisodes = [Story.Progress(call)];
            }
        );
        rules.Add<EpisodeEndRequest, EpisodeEndResponse>(
            (call, request, answer) =>
            {
                var end = Story.End(call, request.MainEpisodeId);
                Lessons.PutOff(call);
                answer.TotalDropItems = end.Reward;
                answer.KizunaPointUp = end.Bond;
                answer.RewardCommonItemsForKizunaPoint = end.BondReward;
                // Next may be null; the mark only quiets the compiler, and the null goes into the
                // answer as it is.
                answer.NextEpisode = end.Next!;
                answer.NextUserMainEpisode = Story.Progress(call);
            }
        );
        rules.Add<SideEpisodeEndRequest, SideEpisodeEndResponse>(
            (call, request, answer) =>
                (answer.TotalDropItems, answer.KizunaPointUp, answer.RewardCommonItemsForKizunaPoint) = SideStories.End(
                    call,
                    request.SideEpisodeId
                )
        );
        rules.Add<EpisodeEndForSignboardRequest, EpisodeEndForSignboardResponse>(
            (call, request, answer) =>
            {
                var end = Story.End(call, request.MainEpisodeId);
                answer.TotalDropItems = end.Reward;
                answer.KizunaPointUp = end.Bond;
                answer.RewardCommonItemsForKizunaPoint = end.BondReward;
                // Its quest comes before the next part.
                answer.NextEpisode = Story.Episode(call, Story.Part(call));
                answer.NextUserMainEpisode = Story.Progress(call);
                var first = Quests.First(call);
                // Open, Of, the chest filter and Location all work from this one quest, so the
                // parts of the answer agree on its id.
                answer.OpenedQuests = [Quests.Open(call, first)];
                answer.NamedAreas = QuestDungeons.Of(call, first.Quest.QuestId);
                // Chests gives the call's chests for quests in general, so those of other quests
                // are filtered out here; with none left the answer holds an empty array.
                answer.Treasures = Array.FindAll(Quests.Chests(call), chest => chest.QuestId == first.Quest.QuestId);
                answer.OpenQuestLocations = [Quests.Location(call, first)];
                answer.Type = SignboardType.Text;
                answer.Text = first.Quest.Description;
            }
        );
    }

    /// <summary>What comes before the first part.</summary>
    static OtherEpisode[] Before() =>
        [
            new OtherEpisode
            {
                OtherEpisodeId = 1,
                EpisodeNum = 1,
                Name = "せーの、の夜",
                Description = "ライブの最中に、贈ったギフトが空中で消える。駅前には、むらさきのコマ。",
                Status = MainEpisodeStatus.Cleared,
            },
        ];
}
