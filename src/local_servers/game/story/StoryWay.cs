using Brevant;
using Brevant.Net;
using Country;
using LocalServers.Tables;

namespace LocalServers.Game;

/// <summary>Where the running part of the story leads. Its goal stays where it is as long as the player can come there.</summary>
static class StoryWay
{
    /// <summary>Metres. Whoever waits beside the player comes along when he travels.</summary>
    const double StaysBeside = 1000;

    /// <summary>Metres from the story's board, which stands near by, after which somebody calls.</summary>
    const double TooFar = 600;

    /// <summary>How near the goal of a part only the story speaks and fights, in units.</summary>
    public const double Nearby = 700;

    /// <summary>The place where the story goes on; null while it leads nowhere.</summary>
    public static LatLng? Goal(Call call) =>
        !Story.Part(call).Episode.IsAfterStory
        && Story.Progress(call) is { Cleared: false, DestinationLatitude: > 0 } way
            ? way.Destination
            : null;

    /// <summary>How the robot comes there; null if it can walk. Parcels lie everywhere.</summary>
    public static FarWay? ToGoal(Call call) =>
        Goal(call) is { } goal && Story.Part(call).Episode is { IsParcelTarget: false, EpisodeNum: var chapter }
            ? FarWay.Find(
                chapter < call.Master.Numbers.StationStartEpisodeNum ? [] : call.Master.Tables.Cities,
                WalkedPlace.Of(call),
                goal
            )
            : null;

    /// <summary>Whether the place lies near where the story's part ends, or near a train that goes there.</summary>
    public static bool LeadsNear(Call call, Spot place) =>
        Story.IsStarted(call)
        && Goal(call) is { } goal
        && (
            (goal.ToSpot() - place).Length < Nearby
            || IsJourney(Story.Part(call)) && Towns.IsAtStation(call, place, Nearby)
        );

    /// <summary>The part wants the player to arrive somewhere, not to fight.</summary>
    public static bool LeadsSomewhere(Call call) =>
        Story.Part(call).Episode.ClearConditionType
            is ClearConditionType.ArriveAtDestination
                or ClearConditionType.ShowSignboard;

    /// <summary>The part is about the way itself: its goal never comes nearer.</summary>
    static bool IsJourney(StoryPart part) => part.Place is PlaceKind.FarStation or PlaceKind.HomeStation;

    /// <summary>Called when the player is back in the town: he may have travelled since he was sent on the way.</summary>
    public static void BringNear(Call call)
    {
        var progress = Story.Progress(call);
        // Some were sent on the way when the part still ended under the sky.
        var lacksDoor = Story.Part(call).Dungeon is not null && progress.DestinationNamedArea is null;
        if (progress.Cleared || !Story.IsStarted(call) || !lacksDoor && CanCome(call, progress.Destination))
            return;
        Lead(call, progress, call.Find<Story.Begun>()!.SetOut);
        call.Change(progress);
    }

    /// <summary>Whether the part can still end at this goal. Brooks have no fish, and who waits beside the player is never far.</summary>
    static bool CanCome(Call call, LatLng goal)
    {
        var (part, here) = (Story.Part(call), WalkedPlace.Of(call));
        if (IsJourney(part))
            return true;
        if (part.Place == PlaceKind.Waterside && !PlaceFinder.HasFish(goal.ToSpot()))
            return false;
        var staysBeside = part.Place is PlaceKind.Beside or PlaceKind.Here || part.Episode.IsAfterStory;
        return FarWay.IsWalk(here, goal)
            && (!staysBeside || MapMathUtil.CalculateDistanceSqr(here, goal) <= StaysBeside * StaysBeside);
    }

    /// <summary>Finds the place where the part ends, from where the player is now.</summary>
    public static void Lead(Call call, UserMainEpisode progress, UserLocation[] setOut)
    {
        var (part, here) = (Story.Part(call), WalkedPlace.Of(call));
        var goal = part.Place switch
        {
            _ when Story.BeginsHere(call, part) => here,
            PlaceKind.FarStation => BeforeStation(Towns.Terminal(call, call.Find<UserLocation>()!)),
            PlaceKind.HomeStation => BeforeStation(Towns.WithStation(call, Home(call, setOut))),
            var kind => Find(here, kind),
        };
        // In the days after the story nobody travels for it.
        if (part.Episode.IsAfterStory && !FarWay.IsWalk(here, goal))
            goal = Find(here, PlaceKind.Street);
        if (part.Dungeon is not null)
            goal = PlaceFinder.Beside(goal);
        (progress.DestinationLatitude, progress.DestinationLongitude) = (goal.Lat, goal.Lng);
        progress.DestinationNamedArea = StoryDungeon.Describe(part, goal.Lat, goal.Lng)!;
        if (part.Episode.ClearConditionType == ClearConditionType.ShowSignboard)
            progress.DestinationSignboard = Quests.FirstSign(call, goal);

        LatLng BeforeStation(City city) => Find(city.LatLng, PlaceKind.Near);

        LatLng Find(LatLng from, PlaceKind kind) =>
            PlaceFinder.Find(
                call,
                from,
                kind,
                part.Episode.MainEpisodeId,
                known: Array.ConvertAll(setOut, at => at.LatLng)
            );
    }

    /// <summary>Where the player was when the story sent him to the far station; where he is now if he hasn't played that part.</summary>
    static Spot Home(Call call, UserLocation[] setOut)
    {
        var away = Array.FindLastIndex(call.Master.Story, part => part.Place == PlaceKind.FarStation);
        var partsSince = Array.IndexOf(call.Master.Story, Story.Part(call)) - away;
        var home = setOut[^(partsSince < setOut.Length ? partsSince + 1 : 1)];
        return home.LatLng.ToSpot();
    }

    /// <summary>Reminds a player who walks away from the story's board, but doesn't hold him back.</summary>
    public static void CallBack(Call call)
    {
        if (
            Story.Part(call).Episode.ClearConditionType == ClearConditionType.ShowSignboard
            && Story.Progress(call) is { Cleared: false } progress
            && Story.IsStarted(call)
            && MapMathUtil.CalculateDistanceSqr(WalkedPlace.Of(call), progress.Destination) > TooFar * TooFar
        )
            Talks.Tell(call, MapGeneralTalkType.RemindDestination, "Board");
    }

    /// <summary>Tells on the walk, once for each part, which station has opened. When the part begins, the town doesn't show news yet.</summary>
    public static void TellStation(Call call)
    {
        if (
            !Story.IsStarted(call)
            || !OpensStations(call)
            || call.Find<Story.Begun>() is not { IsStationTold: false } begun
        )
            return;
        begun.IsStationTold = true;
        call.Save(begun);
        var goal = Story.Progress(call).Destination.ToSpot();
        call.Tell(
            new InAppNotification
            {
                Type = InAppNotificationType.UnlockStation,
                Title = $"{Towns.WithStation(call, goal).Name}駅",
                Message = "行けるようになりました",
            }
        );
    }

    /// <summary>True in the part that opens the stations, and in one that has a ticket for the farthest.</summary>
    static bool OpensStations(Call call) =>
        Story.Part(call) is var part
        && (
            part.Place == PlaceKind.FarStation
            || part.Episode is { Order: 1, EpisodeNum: var chapter }
                && chapter == call.Master.Numbers.StationStartEpisodeNum
        );
}
