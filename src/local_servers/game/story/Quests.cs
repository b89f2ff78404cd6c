using Brevant;
using Brevant.Net;
using LocalServers.Tables;

namespace LocalServers.Game;

/// <summary>A user's quests. A few are always open, and signboards near the way offer the next ones.</summary>
static partial class Quests
{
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
        // What has been found is named; its riddle stands on the card, to be read again.
        quest.OpenText = quest.IsMysteryQuest ? quest.Title : rule.Hint;
        if (quest.IsMysteryQuest)
            quest.Description += $"\n{rule.Hint}";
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
