using Brevant.Net;

namespace LocalServers.Game;

/// <summary>What is said beside the walk. Rules name the occasion, and the game plays the talk that comes with the answer.</summary>
static class Talks
{
    const string WelcomeScene = "Sequence/Story/FirstPrefecture/FirstPrefecture";

    const string Scripts = "Tutorial/Scripts/";

    /// <summary>Seconds after which it is too late for a talk.</summary>
    const int Patience = 60;

    /// <summary>ポトン is never heard twice within this time, but for `Prompt`.</summary>
    static readonly TimeSpan Silence = TimeSpan.FromMinutes(2);

    /// <summary>What begins a lesson, answers a touch, warns, or says why a battle is over can't wait, nor does a town that is new, of which he may just have said that it is near.</summary>
    static readonly MapGeneralTalkType[] Prompt =
    [
        MapGeneralTalkType.VisitCity,
        MapGeneralTalkType.VisitMegaCity,
        MapGeneralTalkType.BattleExpire,
        MapGeneralTalkType.BossBattleExpire,
        MapGeneralTalkType.FirstTimeNearFish,
        MapGeneralTalkType.FirstNearHeliport,
        MapGeneralTalkType.FirstEnterAltarGimmickDungeon,
        MapGeneralTalkType.OrbQuestTouchAltarNoOrb,
        MapGeneralTalkType.DeliveryStoneBoard,
        MapGeneralTalkType.WaterWastage,
        MapGeneralTalkType.HighlandWastage,
    ];

    /// <summary>What is done in the town and has lines of its own.</summary>
    static readonly Dictionary<Deed, MapGeneralTalkType> OfDeeds = new()
    {
        [Deed.CompleteGift] = MapGeneralTalkType.YellComplete,
        [Deed.OpenTreasure] = MapGeneralTalkType.GetTreasure,
        [Deed.Reach] = MapGeneralTalkType.GetTreasure,
        [Deed.CatchFish] = MapGeneralTalkType.FirstCatchFish,
        [Deed.PickUp] = MapGeneralTalkType.FirstGetMaterial,
        [Deed.SendLetter] = MapGeneralTalkType.SendLetter,
        [Deed.ChangeLeg] = MapGeneralTalkType.NewLeg,
    };

    public static void Hear(Call call, Deed deed)
    {
        if (deed == Deed.VisitStation)
            Tell(call, MapGeneralTalkType.ReadFirstStationUI, MapGeneralTalkType.ReadSecondStationUI);
        if (OfDeeds.TryGetValue(deed, out var type))
            Tell(call, type);
    }

    /// <summary>Greets the robot in a region where it has never been. The map chooses the moment for the scene.</summary>
    public static void Greet(Call call, AreaType area, bool isFirst)
    {
        var info = Array.Find(call.Master.Tables.PrefectureInfoList, info => info.AreaType == area)!;
        call.Tell(
            new MapGeneralTalk
            {
                AssetPath = WelcomeScene,
                Type = isFirst
                    ? MapGeneralTalkType.WalkAfterFirstQuestClearAndFirstEnterPrefecture
                    : MapGeneralTalkType.FirstEnterPrefecture,
                Params = $"{GiftOf(call, info.AreaName, area)}",
                Ttl = -1,
            }
        );
        Tell(call, MapGeneralTalkType.FirstEnterPrefecture, $"{info.RegionType}");
    }

    /// <summary>A small story, as soon as the map has time for it.</summary>
    public static void Play(Call call, int tale) =>
        call.Tell(
            new MapGeneralTalk
            {
                AssetPath = $"{Scripts}Other/{tale:D8}",
                Type = MapGeneralTalkType.EnterMapCommonTalk,
                Ttl = -1,
            }
        );

    /// <summary>The gift that shows itself in the prefecture: its own, or another one.</summary>
    static int GiftOf(Call call, string prefecture, AreaType area)
    {
        var gifts = call.Master.Tables.GiftItemList;
        return (Array.Find(gifts, gift => gift.AreaNameJapanese == prefecture) ?? gifts[(int)area % gifts.Length]).Id;
    }

    /// <summary>Plays the talk for `first` the first time, and that for `later` from then on.</summary>
    public static void Tell(Call call, MapGeneralTalkType first, MapGeneralTalkType later) =>
        Tell(call, HasTold(call, first) ? later : first);

    public static bool HasTold(Call call, MapGeneralTalkType type) => call.Find<Heard>($"{type}") is not null;

    public static void Tell(Call call, MapGeneralTalkType type, string with = "")
    {
        if (
            !new MapGeneralTalk { Type = type }.IsPlayTimingControl
            && !Prompt.Contains(type)
            && call.Find<Heard>() is { } last
            && call.Since(last.At) < Silence
        )
            return;
        var chapter = Story.Part(call).Episode.EpisodeNum;
        var fitting = call
            .Master.Talks[type]
            .Where(talk => talk.Params == with && (talk.Chapter is null || talk.Chapter == chapter))
            .ToArray();
        // Talks of the current chapter come first, then the others in turn.
        var heard = call.Find<Heard>($"{type}{with}") ?? new Heard();
        var next = fitting
            .Where(talk => talk.Pause is { } pause ? call.Since(heard.At) >= pause : heard.Count == 0)
            .OrderByDescending(talk => talk.Chapter is not null && Array.IndexOf(heard.Ids, talk.Id) < 0)
            .ThenBy(talk => Array.IndexOf(heard.Ids, talk.Id))
            .FirstOrDefault();
        if (next is null)
            return;
        call.Save(
            new Heard
            {
                At = call.Now,
                Count = heard.Count + 1,
                Ids = [.. heard.Ids.Where(id => id != next.Id), next.Id],
            },
            $"{type}{with}"
        );
        call.Save(new Heard { At = call.Now });
        call.Tell(
            new MapGeneralTalk
            {
                MapGeneralTalkId = next.Id,
                // Of the first talk in a prefecture the map makes a scene of its own.
                Type = type == MapGeneralTalkType.FirstEnterPrefecture ? MapGeneralTalkType.AcrossPrefecture : type,
                Params = with,
                AssetPath = Scripts + next.Name,
                Ttl = Patience,
            }
        );
    }

    /// <summary>When one occasion was talked of, and which talks were heard, the last one at the end.</summary>
    [Serializable]
    class Heard
    {
        public DateTime At;
        public int Count;
        public int[] Ids = [];
    }
}
