using Brevant;
using Brevant.Net;

namespace LocalServers.Game;

/// <summary>The walk's beginning and end, and where it leads.</summary>
static class MapRules
{
    static readonly TimeSpan DataSetHolds = TimeSpan.FromHours(6);

    public static void AddTo(Rules rules)
    {
        rules.Add<MapInitRequest, MapInitResponse>(Begin);
        rules.Add<MapExitRequest, MapExitResponse>((call, request, _) => Walk.Report(call, request));
        rules.Add<MapUpdateMapDataSetRequest, MapUpdateMapDataSetResponse>(
            (call, _, answer) => answer.MapDataSet = DataSet(call)
        );
        rules.Add<MapSetDestinationRequest, MapSetDestinationResponse>(
            (call, request, answer) =>
            {
                var last = Quests.Chosen(call);
                call.Save(new ChosenDestination { QuestId = request.DestinationQuestId ?? 0 });
                // A giant may wait there for him alone.
                call.News.UpdatePoi |= Quests.Chosen(call) != last;
                answer.LocationSourceType =
                    request.DestinationQuestId > 0 ? LocationSourceType.Quest : LocationSourceType.None;
                if (request.DestinationQuestId is { } quest and > 0)
                    Talks.Tell(call, WayRemarks.On(call, new LatLng(request.Latitude, request.Longitude), quest));
            }
        );
    }

    static void Begin(Call call, MapInitRequest request, MapInitResponse answer)
    {
        TownNews.LookAround(call);
        Story.ComeBack(call);
        Quests.BringNear(call, hasTravelled: true);
        DungeonVisit.SendTreasure(call);
        var progress = Story.Progress(call);
        answer.MapDataSet = DataSet(call);
        answer.IsPrevFirstWatchedLive = call.HasDone(DividedTutorialFlag.FirstWatchedLive);
        answer.Episode = answer.LatestMainEpisode = Story.Episode(call, Story.Part(call));
        answer.UserMainEpisode = answer.LatestUserMainEpisode = progress;
        answer.MainEpisodes = [answer.Episode];
        answer.UserMainEpisodes = [progress];
        // The story may have gone on in a live: what the client remembers would put the old part back.
        call.Change(progress);
        if (SideStories.Greet(call) is var (episode, where))
        {
            answer.SideEpisodes = [episode];
            answer.UserSideEpisodes = [where];
        }
        var goal = Quests.Chosen(call);
        if (Array.Find(call.Master.Quests, rule => rule.Quest.QuestId == goal) is { } quest)
        {
            answer.DestinationQuestLocation = Quests.Location(call, quest);
            // A quest's place has no id, but without one in the answer the client would keep its old destination.
            answer.DestinationId = 0;
        }
        var place = call.Find<UserLocation>()!;
        if (request.UserLatitude != 0 || request.UserLongitude != 0)
            (place.UserLatitude, place.UserLongitude) = (request.UserLatitude, request.UserLongitude);
        call.Change(place);
        Walk.ForgetLesson(call);
        ItemRules.EndWrongEffects(call);
        call.Change(Walk.Recover(call));
        answer.NearestCityIdOfWarp = WalkedPlace.CarriedTo(call);
        Welcome.Town(call, answer);
        Lessons.SpeakOfFirstLive(call);
    }

    static MapDataSet DataSet(Call call) =>
        new()
        {
            ClientMapSetting = call.Master.MapSetting,
            BoostCampaignList = Campaigns.Today(call),
            NextUpdateAt = new[] { call.Now + DataSetHolds, Tomorrow(call) }.Min(),
        };

    /// <summary>When other campaigns may begin.</summary>
    static DateTime Tomorrow(Call call) => call.Now.Date.AddDays(1);

    /// <summary>The quest to which the player walks; 0 for any other place.</summary>
    [Serializable]
    internal class ChosenDestination
    {
        public int QuestId;
    }
}
