using Brevant;
using Brevant.Net;
using LocalServers.Tables;

namespace LocalServers.Game;

/// <summary>A user's quests. A few are always open, and signboards near the way offer the next ones.</summary>
static partial class Quests
{
    const int AlwaysOpen = 3,
        MostSigns = 2;

    static readonly TimeSpan s_MapRests = TimeSpan.FromMinutes(3);

    /// <summary>Units from a station's doors.</summary>
    const double BeforeStation = 30;

    /// <summary>The quest as this user knows it.</summary>
    public static Quest For(Call call, QuestRule rule)
    {
        var quest = rule.Quest.Copy();
        var (own, place) = (Own(call, rule), PlaceOf(call, rule));
        quest.Status = own?.Status ?? QuestStatus.NotOpen;
        quest.ProgressAmount = own?.ProgressAmount ?? 0;
        if (own is null)
            quest.OpenConditionDescription = "町のけいじ板で、はり紙を読もう。";
        quest.OpenText = rule.Hint;
        if (quest.IsCleared)
            quest.Description = rule.Thanks;
        if (place is not null)
        {
            quest.Latitude = place.Latitude;
            quest.Longitude = place.Longitude;
            quest.OpenedAt = place.OpenedAt;
            quest.IsNew = place.IsNew;
            quest.QuestLocationId = quest.QuestId;
        }
        if (quest.IsMysteryQuest)
            quest.QuestAssetList =
            [
                new QuestAsset
                {
                    QuestId = quest.QuestId,
                    AssetPath = $"{quest.QuestId}",
                    Status = quest.IsCleared ? QuestAssetStatus.Cleared : QuestAssetStatus.NotClear,
                },
            ];
        quest.IsDestination = Chosen(call) == quest.QuestId;
        return quest;
    }

    static UserQuest? Own(Call call, QuestRule rule) => call.Find<UserQuest>(rule.Quest.QuestId.ToString());

    public static QuestRule Rule(Call call, int id) =>
        FindRule(call, id) ?? throw new Refusal(ErrorType.Notification, "そのクエストは、もうありません。");

    /// <summary>The user's own records of quests. Those that the table no longer has stay hidden until it has them again.</summary>
    public static IEnumerable<UserQuest> Records(Call call) =>
        call.All<UserQuest>().Where(own => FindRule(call, own.QuestId) is not null);

    static QuestRule? FindRule(Call call, int id) => Array.Find(call.Master.Quests, rule => rule.Quest.QuestId == id);

    /// <summary>The quests that the user knows of: open, done, or offered by a signboard.</summary>
    public static IEnumerable<QuestRule> Known(Call call) =>
        call.Master.Quests.Where(rule => Own(call, rule) is not null || PlaceOf(call, rule) is not null);

    public static IEnumerable<QuestRule> Open(Call call) =>
        call.Master.Quests.Where(rule => Own(call, rule)?.Status == QuestStatus.NotClear);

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

    /// <summary>Keeps some open once the first one is done, and puts up the signs of the next ones. Whoever reads their list needn't be shown the new ones on the map.</summary>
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

    public static bool IsHere(Call call, QuestRule rule) =>
        rule.Only.Length == 0 || rule.Only.Contains(Prefecture(call));

    /// <summary>Some can only be done at their hours.</summary>
    static bool IsNow(Call call, QuestRule rule) =>
        TimeUtility.IsInTimeOfDay(rule.Quest.AppearStartAt, rule.Quest.AppearEndAt, call.Now);

    public static AreaType Prefecture(Call call) =>
        PrefectureCalled(call, call.Find<UserLocation>()!.PrefectureNameJapanese);

    public static AreaType PrefectureCalled(Call call, string name) =>
        Array.Find(call.Master.Tables.PrefectureInfoList, info => info.AreaName == name)?.AreaType ?? default;

    /// <summary>Whether the prefecture's own quest is open.</summary>
    public static bool HasOpenHere(Call call, string prefecture) =>
        Open(call)
            .Any(rule =>
                rule.Quest.IsLocal
                && Array.Exists(call.Master.Tables.PrefectureInfoList, info =>
                    info.AreaName == prefecture && rule.Only.Contains(info.AreaType)
                )
            );

    /// <summary>The quest with which the story shows what quests are.</summary>
    public static QuestRule First(Call call) => Rule(call, call.Master.Numbers.QuestIdForTutorial);

    /// <summary>The user did something. Returns the quests that are done now and those that went on.</summary>
    public static (Quest[] Cleared, Quest[] Progressed) Hear(Call call, Deed deed, string[] with, int times)
    {
        List<Quest> cleared = [],
            progressed = [];
        foreach (var rule in Open(call).ToArray())
        {
            // The box of a quest may lie beyond the border.
            if (
                rule.Deed != deed
                || !IsMeant(rule, with)
                || !IsNow(call, rule)
                || deed != Deed.Reach && !IsHere(call, rule)
            )
                continue;
            if (deed is Deed.VisitTown or Deed.VisitPost && !IsNew(call, rule, with[0]))
                continue;
            var quest = Count(call, rule, times);
            (quest.IsCleared ? cleared : progressed).Add(quest);
        }
        // The altar's talk comes first, so a quest that it completes is reported by the altar's own answer.
        foreach (var quest in deed == Deed.DeliverStone ? progressed : [.. progressed, .. cleared])
            Tell(call, quest);
        return ([.. cleared], [.. progressed]);
    }

    static Quest Count(Call call, QuestRule rule, int times)
    {
        var own = Own(call, rule)!;
        own.ProgressAmount = Math.Min(own.ProgressAmount + times, rule.Quest.RequiredAmount);
        if (own.ProgressAmount == rule.Quest.RequiredAmount)
            own.Status = QuestStatus.NotReceive;
        call.Change(own);
        if (own.Status == QuestStatus.NotClear && rule.Deed == Deed.Reach)
            Move(call, rule, rule.Place, own.ProgressAmount);
        // From now on the user chooses for himself where he goes.
        if (own.Status != QuestStatus.NotClear && rule == First(call))
            call.Raise(DividedTutorialFlag.IsClearedQuest);
        return For(call, rule);
    }

    static void Tell(Call call, Quest quest) =>
        call.Tell(new InAppNotification { Type = InAppNotificationType.ProgressQuest, Quest = quest });

    /// <summary>A quest counts each town and each post box once.</summary>
    static bool IsNew(Call call, QuestRule rule, string where)
    {
        var place = PlaceOf(call, rule) ?? new QuestPlace();
        if (place.Visited.Contains(where))
            return false;
        place.Visited.Add(where);
        call.Save(place, $"{rule.Quest.QuestId}");
        return true;
    }

    /// <summary>Whoever stands before a station has come there. He may open it, or go in, much later.</summary>
    public static void HearOfStation(Call call)
    {
        if (!Open(call).Any(rule => rule.Deed == Deed.VisitStation))
            return;
        var at = WalkedPlace.Of(call);
        var here = at.ToSpot();
        if ((Towns.StationNear(call, here) - here).Length < BeforeStation)
            Hear(call, Deed.VisitStation, [], 1);
    }

    static bool IsMeant(QuestRule rule, string[] with) =>
        rule.Deed is Deed.Reach or Deed.DefeatBoss
            ? with.Contains(rule.Quest.QuestId.ToString())
            : rule.Of == "" || with.Any(rule.Means);

    /// <summary>The user takes what a quest brings; the next one opens, and the nearest is proposed.</summary>
    public static Quest Receive(Call call, int id)
    {
        var rule = Rule(call, id);
        if (Own(call, rule) is not { Status: QuestStatus.NotReceive } own)
            return For(call, rule);
        own.Status = QuestStatus.Received;
        call.Change(own);
        foreach (var item in rule.Quest.Rewards)
            call.Hand(item, rule.Quest.Title);
        if (rule.Tale > 0)
            Talks.Play(call, rule.Tale);
        Deeds.Report(call, Deed.FinishQuest, $"{id}");
        var leadsOn = LeadOn(call, rule);
        OpenMore(call);
        if (!leadsOn)
            ProposeNearest(call);
        return For(call, rule);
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

    /// <summary>True when a reward waits, or a quest has opened since the user last looked through the list.</summary>
    public static bool HasNews(Call call)
    {
        var looked = call.Find<QuestRules.Opened>()?.At ?? default;
        return Records(call)
            .Any(own =>
                own.Status == QuestStatus.NotReceive
                || own.Status == QuestStatus.NotClear
                    && call.Find<QuestPlace>(own.QuestId.ToString())?.OpenedAt > looked
            );
    }

    /// <summary>The user has read all of it.</summary>
    public static Quest Read(Call call, int id)
    {
        var rule = Rule(call, id);
        if (PlaceOf(call, rule) is { IsNew: true } place)
        {
            place.IsNew = false;
            call.Save(place, id.ToString());
        }
        return For(call, rule);
    }
}
