using Brevant;
using Brevant.Net;

namespace LocalServers.Game;

/// <summary>What a walk leads through. The first step into a prefecture opens its own quest, and the country shows itself.</summary>
static class Prefectures
{
    /// <summary>Metres between two reports of a robot that walks. It comes farther by train or by air.</summary>
    const double MostWalk = 2000;

    /// <summary>Takes note of the prefecture and the town in which the robot stands now.</summary>
    public static void Enter(Call call)
    {
        var (entered, place) = (call.Find<Entered>() ?? new Entered(), call.Find<UserLocation>()!);
        var (prefecture, city) = (entered.Prefecture, entered.City);
        var last = new LatLng(entered.Latitude, entered.Longitude);
        var hasWalked = MapMathUtil.CalculateDistanceSqr(last, place.LatLng) < MostWalk * MostWalk;
        (entered.Latitude, entered.Longitude) = place.LatLng;
        entered.Prefecture = place.PrefectureNameJapanese;
        entered.City = place.CityName;
        // Quests of prefectures come after the very first quest.
        if (call.HasDone(DividedTutorialFlag.IsFirstNearestQuest))
            Explore(call, entered);
        call.Save(entered);
        // The arrow would still lead to where it was.
        call.News.ResetDestinationQuest = Quests.BringNear(call, hasTravelled: !hasWalked);
        if (!hasWalked)
        {
            SideStories.ComeAlong(call);
            return;
        }
        if (prefecture != entered.Prefecture)
            Talks.Tell(call, MapGeneralTalkType.AcrossPrefecture);
        else if (city != entered.City)
            Talks.Tell(call, MapGeneralTalkType.AcrossMunicipality);
    }

    /// <summary>Welcomes the player to a new prefecture and opens its quest. The first one is his home and needs no welcome; the second brings the lesson about such quests. Back at home he gets the radio as soon as there is time for a lesson.</summary>
    static void Explore(Call call, Entered entered)
    {
        var here = Quests.Prefecture(call);
        if (here == default)
            return;
        if (entered.Areas.Contains(here))
        {
            // Its table may have lacked it when he came.
            OpenQuest(call, here, isHome: true);
            if (call.HasDone(DividedTutorialFlag.CanUseRadio) || !Lessons.Begin(call))
                return;
            call.Raise(DividedTutorialFlag.IsOpenedLocalQuestTips);
            call.Raise(DividedTutorialFlag.CanUseRadio);
            return;
        }
        if (entered.Areas.Count == 0)
            entered.NeedsNoLesson = call.HasDone(DividedTutorialFlag.IsOpenedLocalQuestTips);
        else
        {
            Deeds.Report(call, Deed.EnterPrefecture);
            var isDue = entered.Areas.Count == 1 && !entered.NeedsNoLesson || entered.OwesLesson;
            var isTaught = isDue && Lessons.Begin(call);
            entered.OwesLesson = isDue && !isTaught;
            Talks.Greet(call, here, isTaught);
            Lessons.PutOff(call);
        }
        entered.Areas.Add(here);
        OpenQuest(call, here, isHome: entered.Areas.Count == 1);
    }

    /// <summary>Opens the prefecture's own quest, unless he has it. At home he sees the town, not the map.</summary>
    static void OpenQuest(Call call, AreaType here, bool isHome)
    {
        if (Array.Find(call.Master.Quests, rule => rule.Quest.IsLocal && rule.Only.Contains(here)) is { } own)
            Quests.Open(call, own, isHome ? Quests.MapOpens.Never : Quests.MapOpens.Always);
    }

    [Serializable]
    class Entered
    {
        public List<AreaType> Areas = [];

        /// <summary>He knew quests of prefectures before he began to walk.</summary>
        public bool NeedsNoLesson;

        /// <summary>The lesson about quests of prefectures had to wait for the next one.</summary>
        public bool OwesLesson;

        /// <summary>Where the robot was the last time.</summary>
        public string Prefecture = "",
            City = "";
        public double Latitude,
            Longitude;
    }
}
