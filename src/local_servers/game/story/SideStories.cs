using Brevant;
using Brevant.Net;
using LocalServers.Tables;

namespace LocalServers.Game;

/// <summary>What performers have to tell when one meets them in the town: one story a day. They wait in sight of where the player sets out.</summary>
static class SideStories
{
    const int BondPoints = 2;

    /// <summary>Metres. A performer who waits farther away than this moves near the player.</summary>
    const double MostWay = 1000;

    /// <summary>Who waits now, and where. The player hears of it.</summary>
    public static (SideEpisode Episode, UserSideEpisode Place)? Greet(Call call)
    {
        if (Next(call) is not { } next)
            return null;
        var teller = Array.Find(call.Master.Performers, one => one.PellomaId == next.Episode.PellomaId)!;
        call.Tell(
            new InAppNotification
            {
                Type = InAppNotificationType.UnlockSideEpisode,
                Title = next.Episode.Name,
                Message = $"{teller.ShortName}が、近くの町かどにいます",
                Params = [next.Episode.PellomaId, next.Episode.EpisodeNum],
            }
        );
        return (next.Episode, PlaceOf(call, next));
    }

    static SideStory? Next(Call call)
    {
        if (Story.IsFarAway(call) || call.All<Told>().Exists(told => told.At.Date == call.Now.Date))
            return null;
        // Who waits in the town for the main story isn't there twice.
        var waiting = Story.Progress(call).Cleared ? [] : Story.Part(call).Episode.PellomaIds;
        return call.Master.SideStories.FirstOrDefault(story =>
            Story.IsOver(call, story.Part) && !IsTold(call, story) && !waiting.Contains(story.Episode.PellomaId)
        );
    }

    /// <summary>Called when the player has travelled: who waits for him does so where he is now.</summary>
    public static void ComeAlong(Call call)
    {
        if (Next(call) is { } story && call.Find<UserSideEpisode>(IdOf(story)) is not null)
            PlaceOf(call, story);
    }

    public static bool IsTold(Call call, SideStory story) => call.Find<Told>(IdOf(story)) is not null;

    static string IdOf(SideStory story) => story.Episode.SideEpisodeId.ToString();

    static UserSideEpisode PlaceOf(Call call, SideStory story)
    {
        var at = call.Find<UserLocation>()!;
        var here = new LatLng(at.Latitude, at.Longitude);
        if (
            call.Find<UserSideEpisode>(IdOf(story)) is { } known
            && MapMathUtil.CalculateDistanceSqr(here, known.Destination) < MostWay * MostWay
        )
            return known;
        var corner = PlaceFinder.Find(call, here, PlaceKind.Near, story.Episode.SideEpisodeId);
        var place = new UserSideEpisode
        {
            SideEpisodeId = story.Episode.SideEpisodeId,
            DestinationLatitude = corner.Lat,
            DestinationLongitude = corner.Lng,
        };
        call.Change(place);
        return place;
    }

    /// <summary>The player has listened. Whoever asks again gets nothing more.</summary>
    public static (CommonItem[] Reward, KizunaPointUp Bond, CommonItem[] BondReward) End(Call call, int id)
    {
        var story = Array.Find(call.Master.SideStories, story => story.Episode.SideEpisodeId == id)
            ?? throw new Refusal(ErrorType.Notification, "このお話は、もう終わりました。");
        if (IsTold(call, story) || !Story.IsOver(call, story.Part))
            return ([], new KizunaPointUp(), []);
        call.Save(new Told { At = call.Now }, IdOf(story));
        foreach (var item in story.Reward)
            call.Hand(item, story.Episode.Name);
        var (bond, bondReward) = Story.Bond(call, BondPoints);
        return (story.Reward, bond, bondReward);
    }

    [Serializable]
    class Told
    {
        public DateTime At;
    }
}
