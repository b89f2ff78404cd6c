using Brevant;
using Brevant.Net;
using LocalServers.Tables;

namespace LocalServers.Game;

/// <summary>A user's way through the main story: the part that plays, what ends it, and what its end brings. `StoryWay` says where it leads.</summary>
static class Story
{
    const int FullBond = 100;

    /// <summary>What each full bond brings.</summary>
    static readonly CommonItem s_BondGift = CommonItem.Of(CommonItemType.Gold, 0, 50);

    /// <summary>The gift with which the story begins.</summary>
    public const int Bouquet = 3000001;

    /// <summary>With it the first chapter ends.</summary>
    const int LastPartOfNewcomers = 2;

    /// <summary>How near a battle can begin.</summary>
    const double InReach = 30;

    /// <summary>Whoever has come farther than `episodes.csv` goes now is in its last part.</summary>
    public static UserMainEpisode Progress(Call call)
    {
        var (progress, last) = (call.Find<UserMainEpisode>()!, call.Master.Story.Length);
        return progress.MainEpisodeId <= last ? progress : new UserMainEpisode { MainEpisodeId = last };
    }

    public static StoryPart Part(Call call) => Find(call, Progress(call).MainEpisodeId)!;

    static StoryPart? Find(Call call, int id) =>
        Array.Find(call.Master.Story, part => part.Episode.MainEpisodeId == id);

    public static bool IsOver(Call call, int part) =>
        Progress(call) is var progress
        && (progress.MainEpisodeId > part || progress.MainEpisodeId == part && progress.Cleared);

    /// <summary>True during the first chapter: the town still greets him, and who gave the bouquet has yet to be found.</summary>
    public static bool IsNewcomer(Call call) => !IsOver(call, LastPartOfNewcomers);

    /// <summary>On the journey to the far town, and until he sets out for home: the performers have stayed there.</summary>
    public static bool IsFarAway(Call call) =>
        call.Master.Story.LastOrDefault(part =>
            part.Episode.MainEpisodeId <= Progress(call).MainEpisodeId
            && part.Place is PlaceKind.FarStation or PlaceKind.HomeStation
        )?.Place == PlaceKind.FarStation;

    /// <summary>Counts whole episodes. Whoever walks the map has lived through the first.</summary>
    public static int EpisodesOver(Call call) => Part(call).Episode.EpisodeNum - (Progress(call).Cleared ? 0 : 1);

    /// <summary>Kinds of enemies that only a later part brings into the town.</summary>
    public static IEnumerable<string> StillUnknown(Call call)
    {
        var now = Progress(call).MainEpisodeId;
        var (known, coming) = (
            call.Master.Story.Where(part => part.Episode.MainEpisodeId <= now),
            call.Master.Story.Where(part => part.Episode.MainEpisodeId > now)
        );
        return coming.Select(part => part.Enemy).Except(known.Select(part => part.Enemy));
    }

    /// <summary>Called when the player is back in the town. Begins a part that has waited for that: one after the story's end, or one that didn't exist yet when the part before it ended.</summary>
    public static void ComeBack(Call call)
    {
        if (Part(call) is var part && Progress(call).Cleared && (part.Errand == "" || IsLast(call, part)))
            GoOn(call, part);
        else
            StoryWay.BringNear(call);
    }

    /// <summary>Only the days after it are left of the story.</summary>
    static bool IsLast(Call call, StoryPart part) =>
        Find(call, part.Episode.MainEpisodeId + 1)?.Episode.IsAfterStory == true;

    /// <summary>The episode as this user knows it.</summary>
    public static MainEpisode Episode(Call call, StoryPart part)
    {
        var (episode, progress) = (part.Episode.Copy(), Progress(call));
        episode.Status =
            IsOver(call, episode.MainEpisodeId) ? MainEpisodeStatus.Cleared
            : episode.MainEpisodeId > progress.MainEpisodeId ? MainEpisodeStatus.Lock
            : IsStarted(call) ? MainEpisodeStatus.Playing
            : MainEpisodeStatus.New;
        episode.FollowsErrand =
            Find(call, episode.MainEpisodeId - 1)
                is { Errand: not "", Episode.ClearConditionType: not ClearConditionType.ShowSignboard };
        if (HasErrand(call, part))
        {
            episode.Status = MainEpisodeStatus.Playing;
            episode.ClearConditionText = part.Errand;
        }
        // No arrow leads there any more, so the words name the town.
        if (episode is { IsAfterStory: true, IsPlayingStatus: true })
            episode.ClearConditionText = DayAfter.Waiting(call, Taken.Of(call)) is null
                ? ""
                : TownOf(call, progress.Destination) + episode.ClearConditionText;
        if (episode.IsBossEpisode)
            episode.Enemies = [Opponents.Boss(call, part)];
        episode.HasMovePart = !BeginsHere(call, part);
        return episode;
    }

    /// <summary>The beginning of a sentence about somebody who is there. Small islands have no town.</summary>
    static string TownOf(Call call, LatLng at) =>
        WalkedPlace.NamesAt(at) is not { City: not "" and var town } ? ""
        : Towns.IsAtStation(call, at.ToSpot(), StoryWay.Nearby) ? $"{town}の駅前の、"
        : $"{town}の、";

    /// <summary>The part begins with its battle, since the player stands by the water to which the one before has led him.</summary>
    public static bool BeginsHere(Call call, StoryPart part) =>
        !part.Episode.HasMovePart && part == Part(call) && PlaceFinder.HasFish(WalkedPlace.Of(call).ToSpot());

    public static MainEpisode[] Episodes(Call call) => Array.ConvertAll(call.Master.Story, part => Episode(call, part));

    /// <summary>Lets a user begin at this part, as if all before it had been played just now.</summary>
    public static void BeginAt(UserStore store, string user, int part)
    {
        store.Save(user, new UserMainEpisode { MainEpisodeId = part });
        store.Remove<Begun>(user);
    }

    /// <summary>Puts a user into the middle of a part, whose beginning he knows. Its place comes to him when he enters the town.</summary>
    public static void PutInto(UserStore store, string user, int part)
    {
        BeginAt(store, user, part);
        store.Save(user, new Begun { MainEpisodeId = part });
    }

    /// <summary>Whether the player has been sent on the way of the running part.</summary>
    public static bool IsStarted(Call call) => call.Find<Begun>()?.MainEpisodeId == Progress(call).MainEpisodeId;

    /// <summary>Sends the player on the way of his part: this one, or the one that has followed it. A part that is begun again leads to the same place. Returns true for who was brought there, since the part begins with its battle.</summary>
    public static bool Start(Call call, int id)
    {
        var progress = Progress(call);
        if (id > progress.MainEpisodeId || progress.Cleared)
            throw new Refusal(ErrorType.Notification, "いまのお話の、つづきからどうぞ。");
        if (!IsStarted(call))
        {
            var here = call.Find<UserLocation>()!;
            UserLocation[] setOut = [.. call.Find<Begun>()?.SetOut ?? [], here];
            StoryWay.Lead(call, progress, setOut);
            (progress.SavedLatitude, progress.SavedLongitude) = (here.Latitude, here.Longitude);
            call.Save(new Begun { MainEpisodeId = progress.MainEpisodeId, SetOut = setOut });
            // Who waits there from now on may be near enough to be seen at once, behind a post box that makes room.
            call.News.UpdatePoi = true;
        }
        call.Change(progress);
        var isBrought =
            !Part(call).Episode.HasMovePart
            && MapMathUtil.CalculateDistanceSqr(WalkedPlace.Of(call), progress.Destination) > InReach * InReach;
        if (isBrought)
            WalkedPlace.Arrive(call, progress.Destination);
        Towns.HandTicket(call);
        return isBrought;
    }

    /// <summary>The part is over, but an errand comes before the next one.</summary>
    static bool HasErrand(Call call, StoryPart part) =>
        part.Errand != ""
        && Progress(call) is { Cleared: true } progress
        && progress.MainEpisodeId == part.Episode.MainEpisodeId;

    /// <summary>The player is to hand somebody a gift in a live.</summary>
    public static bool LeadsToLive(Call call) =>
        Part(call) is { Episode.ClearConditionType: not ClearConditionType.ShowSignboard } part
        && HasErrand(call, part);

    /// <summary>Something that the part may wait for has happened.</summary>
    public static void Hear(Call call, Deed deed, string[] with, int times)
    {
        if (Part(call) is var part && HasErrand(call, part))
        {
            var (wanted, id) =
                part.Episode.ClearConditionType == ClearConditionType.ShowSignboard
                    ? (Deed.FinishQuest, Quests.First(call).Quest.QuestId)
                    : (Deed.GiveGift, part.Episode.TargetId);
            if (deed == wanted && with.Contains($"{id}"))
                GoOn(call, part);
            return;
        }
        if (!IsStarted(call))
            return;
        var (episode, progress, begun) = (Part(call).Episode, Progress(call), call.Find<Begun>()!);
        if (deed == Deed.Defeat)
        {
            progress.BattleNum += times;
            call.Change(progress);
        }
        begun.IsDone |= episode.ClearConditionType switch
        {
            ClearConditionType.BattleSpecifiedTimes => progress.BattleNum >= episode.BattleNum,
            ClearConditionType.DefeatBoss => deed == Deed.DefeatBoss,
            _ => episode.IsClearCompleteGiftItem && deed == Deed.CompleteGift && with.Contains($"{episode.TargetId}"),
        };
        call.Save(begun);
    }

    /// <summary>Ends the part and pays for it. A part that is over already is told again and paid no more. Returns the next one, if any.</summary>
    public static StoryEnd End(Call call, int id)
    {
        var (part, progress) = (Find(call, id), Progress(call));
        if (part is null || id > progress.MainEpisodeId || !IsOver(call, id) && !CanEnd(call, part.Episode))
            throw new Refusal(ErrorType.Notification, "このお話は、まだ終わっていません。");
        if (IsOver(call, id))
            return new StoryEnd([], new KizunaPointUp(), [], Next(call));

        progress.Cleared = true;
        call.Change(progress);
        foreach (var item in part.Reward)
            call.Hand(item, part.Episode.Name);
        foreach (var flag in part.Flags)
            call.Raise(flag);
        var (bond, bondReward) = Bond(call, part.Episode.KizunaPoint);
        if (part.Errand == "" && !IsLast(call, part))
            GoOn(call, part);
        Quests.OpenMore(call, Quests.MapOpens.Never);
        return new StoryEnd(part.Reward, bond, bondReward, Next(call));
    }

    static void GoOn(Call call, StoryPart from)
    {
        var next = from.Episode.MainEpisodeId + 1;
        if (Find(call, next) is not null)
            call.Save(new UserMainEpisode { MainEpisodeId = next });
    }

    /// <summary>A place that is reached ends its part by itself; all else must have happened.</summary>
    static bool CanEnd(Call call, MainEpisode episode) =>
        IsStarted(call)
        && (
            episode.ClearConditionType is ClearConditionType.ArriveAtDestination or ClearConditionType.ShowSignboard
            || call.Find<Begun>()!.IsDone
            // It may have been whole before the story asked for it.
            || episode.IsClearCompleteGiftItem && YellBook.PageOf(call, episode.TargetId) is { IsRegistered: true }
        );

    static MainEpisode? Next(Call call) => Progress(call).Cleared ? null : Episode(call, Part(call));

    /// <summary>Adds points to the bond. Once it is full it brings a present, and begins anew.</summary>
    public static (KizunaPointUp Bond, CommonItem[] Reward) Bond(Call call, int points)
    {
        var bond = call.Find<UserKizunaPoint>() ?? new UserKizunaPoint();
        var before = bond.Point >= FullBond ? 0 : bond.Point;
        var isFull = before + points >= FullBond;
        bond.Point = (before + points) % FullBond;
        call.Change(bond);
        if (isFull)
            call.Send(s_BondGift, "きずなが、いっぱいになったお祝いです。");
        return (
            new KizunaPointUp
            {
                Before = before,
                After = bond.Point,
                AddedPoint = points,
            },
            isFull ? [s_BondGift] : []
        );
    }

    /// <summary>What only the server knows of the running part.</summary>
    [Serializable]
    internal class Begun
    {
        public int MainEpisodeId;

        /// <summary>What it asked for has happened.</summary>
        public bool IsDone;

        public bool IsStationTold;

        /// <summary>Where all parts until now began: towns that the story names later are others.</summary>
        public UserLocation[] SetOut = [];
    }
}
