using Brevant.Net;
using LocalServers.Tables;

namespace LocalServers.Game;

/// ポトン, the post box, has something to say on many occasions. Lines of one kind take turns, and he is never heard twice within two minutes.
static class Talks
{
    const string ScriptPath = "Tutorial/Scripts/";
    const int AfterTheEnd = 13,
        SecondsThatItHolds = 60;
    static readonly TimeSpan Silence = TimeSpan.FromMinutes(2);

    /// What is done in the town and has lines of its own.
    static readonly Dictionary<Deed, MapGeneralTalkType> OfDeeds = new()
    {
        [Deed.CompleteGift] = MapGeneralTalkType.YellComplete,
        [Deed.OpenTreasure] = MapGeneralTalkType.GetTreasure,
        [Deed.Reach] = MapGeneralTalkType.GetTreasure,
        [Deed.CatchFish] = MapGeneralTalkType.FirstCatchFish,
        [Deed.PickUp] = MapGeneralTalkType.FirstGetMaterial,
        [Deed.VisitTown] = MapGeneralTalkType.VisitCity,
        [Deed.VisitStation] = MapGeneralTalkType.ReadFirstStationUI,
        [Deed.SendLetter] = MapGeneralTalkType.SendLetter,
        [Deed.ChangeLeg] = MapGeneralTalkType.NewLeg,
    };

    public static void Hear(Call call, Deed deed, string[] with)
    {
        if (OfDeeds.TryGetValue(deed, out var type))
            Say(call, type);
        else if (deed == Deed.EnterShop && Enum.TryParse<MapGeneralTalkType>($"FirstEnterFacility{with[0]}", out var shop))
            Say(call, shop);
    }

    /// At the beginning of a walk; a day of its own goes before the hour.
    public static void Welcome(Call call)
    {
        MapGeneralTalkType? day = (call.Now.Month, call.Now.Day) switch
        {
            (12, 24 or 25) => MapGeneralTalkType.EnterMapChristmasTalk,
            (1, <= 3) => MapGeneralTalkType.EnterMapNewYearTalk,
            _ => call.Now.Hour is >= 5 and < 10 ? MapGeneralTalkType.EnterMapMorningTalk : null,
        };
        Say(call, MapGeneralTalkType.GameStart);
        if (day is { } today)
            Say(call, today);
        Say(call, MapGeneralTalkType.EnterMapCommonTalk);
    }

    public static void Say(Call call, MapGeneralTalkType type, string with = "")
    {
        if (call.Now - call.Find<Said>()?.At < Silence)
            return;
        var episode = Story.Progress(call).Cleared ? AfterTheEnd : Story.Part(call).Episode.EpisodeNum;
        var kinds = call
            .Master.Talks.Where(talk => talk.Type == type && talk.With == with && (talk.Episode is 0 || talk.Episode == episode))
            .GroupBy(talk => talk.Episode)
            .OrderByDescending(kind => kind.Key);
        foreach (var kind in kinds)
        {
            var id = $"{type}{with}{kind.Key}";
            var said = call.Find<Said>(id) ?? new Said();
            var next = kind.ElementAt(said.Times % kind.Count());
            if (said.Times > 0 && !(call.Now - said.At >= next.Rest))
                continue;
            Tell(call, next);
            (said.At, said.Times) = (call.Now, said.Times + 1);
            call.Save(said, id);
            call.Save(said);
            return;
        }
    }

    /// Where the robot has never been. The map chooses the moment for its first talk; ポトン knows the region.
    public static void Greet(Call call, AreaType area, bool isFirst)
    {
        var info = Array.Find(call.Master.Tables.PrefectureInfoList, info => info.AreaType == area)!;
        call.Tell(
            new MapGeneralTalk
            {
                AssetPath = $"{area}",
                Type = isFirst
                    ? MapGeneralTalkType.WalkAfterFirstQuestClearAndFirstEnterPrefecture
                    : MapGeneralTalkType.FirstEnterPrefecture,
                Params = $"{GiftOf(call, info.AreaName, area)}",
                Ttl = -1,
            }
        );
        Say(call, MapGeneralTalkType.FirstEnterPrefecture, $"{info.RegionType}");
    }

    /// Who shows himself there: a gift of the prefecture, or another one.
    static int GiftOf(Call call, string prefecture, AreaType area)
    {
        var gifts = call.Master.Tables.GiftItemList;
        return (
            Array.Find(gifts, gift => gift.AreaNameJapanese == prefecture) ?? gifts[(int)area % gifts.Length]
        ).Id;
    }

    static void Tell(Call call, TownTalk talk) =>
        call.Tell(
            new MapGeneralTalk
            {
                AssetPath = ScriptPath + talk.Story,
                // Of the first talk in a prefecture the map makes a scene of its own.
                Type =
                    talk.Type == MapGeneralTalkType.FirstEnterPrefecture
                        ? MapGeneralTalkType.AcrossPrefecture
                        : talk.Type,
                Params = "",
                Ttl = SecondsThatItHolds,
            }
        );

    /// The last time of a kind, and of all.
    [Serializable]
    class Said
    {
        public DateTime At;
        public int Times;
    }
}
