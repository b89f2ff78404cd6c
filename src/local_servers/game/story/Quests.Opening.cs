using Brevant;
using Brevant.Net;
using LocalServers.Tables;

namespace LocalServers.Game;

// How quests open, one after the other, and when the map shows them.
static partial class Quests
{
    const int AlwaysOpen = 3,
        MostSigns = 2;

    static readonly TimeSpan s_MapRests = TimeSpan.FromMinutes(3);

    /// <summary>Whether the client opens the map for a new quest. Where it opens for others, it shows this one too.</summary>
    public enum MapOpens
    {
        /// <summary>The user has read its sign or comes to its prefecture, or the story begins it.</summary>
        Always,
        WhenRested,
        Never,
    }

    public static Quest Open(Call call, QuestRule rule, MapOpens map = MapOpens.Always)
    {
        if (Own(call, rule) is null)
        {
            // What he has seen before doesn't count for it.
            if (rule.Deed == Deed.Explore)
                Explored.Count(call);
            Find(call, rule, rule.Place);
            call.Change(new UserQuest { QuestId = rule.Quest.QuestId });
            var place = Location(call, rule);
            // The client opens the map for places of which it hears. Whoever walks to the quest's sign has to know in any case.
            if (
                map == MapOpens.Always
                || place.Quest.IsDestination
                || place.IsFound
                    && (call.News.OpenQuestLocations is not null || map == MapOpens.WhenRested && IsRested(call, "New"))
            )
                call.Tell(place);
            CountWholeGift(call, rule);
        }
        return For(call, rule);
    }

    /// <summary>Counts a quest for a gift that was complete before, since that can't be completed again, and one for any gift when all are complete. A giant still has to be beaten.</summary>
    static void CountWholeGift(Call call, QuestRule rule)
    {
        if (
            rule is { Deed: Deed.CompleteGift, GiantGift: null }
            && IsHere(call, rule)
            && (
                rule.Of == ""
                    ? Opponents.AreAllWhole(call)
                    : YellBook.PageOf(call, int.Parse(rule.Of)) is { IsRegistered: true }
            )
        )
            Tell(call, Count(call, rule, 1));
    }

    /// <summary>Keeps some open once the first one is done, and puts up the signs of the next ones. Whoever reads their list, or goes on with the story, needn't be shown the new ones on the map.</summary>
    public static void OpenMore(Call call, MapOpens map = MapOpens.WhenRested)
    {
        if (!call.HasDone(DividedTutorialFlag.IsClearedQuest))
            return;
        foreach (var rule in Open(call).ToArray())
            CountWholeGift(call, rule);
        while (Open(call).Count(rule => !rule.Quest.IsLocal && IsPossible(call, rule)) < AlwaysOpen)
        {
            if (Coming(call).FirstOrDefault() is not { } next)
                break;
            Open(call, next, map);
        }
        foreach (var rule in Coming(call).Take(MostSigns).Where(rule => PlaceOf(call, rule) is null).ToArray())
            Find(call, rule, PlaceKind.Street);
    }

    static IEnumerable<QuestRule> Coming(Call call) =>
        call.Master.Quests.Where(rule =>
            !rule.Quest.IsLocal
            && rule != First(call)
            && Own(call, rule) is null
            && Story.IsOver(call, rule.Part)
            && IsWithinReach(call, rule)
        );

    /// <summary>Whether it can be done now, where the user is.</summary>
    static bool IsPossible(Call call, QuestRule rule) => IsWithinReach(call, rule) && IsNow(call, rule);

    /// <summary>Whether it can be done where the user is. Those with hours open at any time: his list says when he can do them.</summary>
    static bool IsWithinReach(Call call, QuestRule rule) => IsHere(call, rule) && IsWithinWalk(call, rule);

    static bool IsWithinWalk(Call call, QuestRule rule)
    {
        if (rule.IsWithinWalk)
            return true;
        var here = WalkedPlace.Of(call);
        return FarWay.IsWalk(here, PlaceFinder.Find(call, here, rule.Place!.Value, rule.Quest.QuestId));
    }

    /// <summary>Shows the quest that follows a finished one on the map, if it can be done now.</summary>
    static bool LeadOn(Call call, QuestRule rule)
    {
        if (
            FindRule(call, rule.Next) is not { } next
            || !Story.IsOver(call, next.Part)
            || !IsPossible(call, next)
            || Own(call, next) is { Status: not QuestStatus.NotClear }
            || Open(call, next, MapOpens.WhenRested).IsCleared
        )
            return false;
        if (IsRested(call, "Next"))
            call.News.OpenChildQuestLocation = Location(call, next);
        call.Tell(new InAppNotification { Type = InAppNotificationType.ProgressQuest, Quest = For(call, next) });
        return true;
    }

    /// <summary>False for some minutes after the map has opened on this occasion: for new quests, or for those that follow a finished one.</summary>
    static bool IsRested(Call call, string occasion)
    {
        if (call.Since(call.Find<MapOpened>(occasion)?.At ?? default) <= s_MapRests)
            return false;
        call.Save(new MapOpened { At = call.Now }, occasion);
        return true;
    }

    /// <summary>When the map last opened by itself on this occasion.</summary>
    [Serializable]
    class MapOpened
    {
        public DateTime At;
    }

    /// <summary>The first time it is how the story goes on.</summary>
    static void ProposeNearest(Call call)
    {
        var isFirst = !call.HasDone(DividedTutorialFlag.IsFirstNearestQuest);
        if (!Lessons.Begin(call) && !isFirst)
            return;
        if (isFirst)
        {
            call.Raise(DividedTutorialFlag.IsFirstNearestQuest);
            // His prefecture's quest opens now: it may be the nearest, and the map needn't open again for it on the next steps.
            Prefectures.Enter(call);
        }
        var here = WalkedPlace.Of(call);
        call.News.NearestQuestLocation = Open(call)
            .Where(rule => PlaceOf(call, rule) is { Latitude: > 0 } && IsNow(call, rule))
            .Select(rule => Location(call, rule))
            .MinBy(place => MapMathUtil.CalculateDistanceSqr(here, place.LatLng));
    }
}
