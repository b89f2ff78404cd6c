using Brevant.Net;
using Country;

namespace LocalServers.Game;

/// <summary>Dungeons that stand for three days, each with bosses that all players beat together. When none is left of them, they stay away for everybody.</summary>
static class Festivals
{
    public const string Name = "三日かぎりのBOSS";

    /// <summary>Units from the robot's last reported position within which it can enter: it may have gone a thousand since.</summary>
    const double DoorReach = 2000;

    public static readonly TimeSpan Lasts = TimeSpan.FromDays(3);

    /// <summary>Who earns a rare boss so late that the festival may end before he is in the town meets it in the next one too.</summary>
    static readonly TimeSpan LastEvening = TimeSpan.FromHours(6);

    /// <summary>The number of a festival, to which all dungeons that stand at the same time belong.</summary>
    static int Number(DateTime end) => (int)(end.Ticks / Lasts.Ticks);

    public static DateTime BeganAt(DateTime now) => End(now) - Lasts;

    static DateTime End(DateTime now) => new((now.Ticks / Lasts.Ticks + 1) * Lasts.Ticks, now.Kind);

    /// <summary>Those that stand there, the nearest first; none as long as the player would find them shut.</summary>
    public static NamedAreaCommon[] Around(Call call, Spot at, double reach = Scattering.Reach) =>
        !AreKnown(call)
            ? []
            :
            [
                .. Surroundings
                    .Festivals.Around(at, call.Now, reach)
                    .OrderBy(dungeon => (dungeon.At - at).Length)
                    .Select(dungeon => Describe(call, dungeon)),
            ];

    static NamedAreaCommon Describe(Call call, Lying dungeon)
    {
        var (common, rare) = FestivalBoss.In(dungeon);
        var area = Dungeons.Describe(dungeon, Dungeons.TypeAt(dungeon));
        // the map gives up a way there when another festival has begun
        area.NamedAreaCommonId = $"{dungeon.Id}:{Number(dungeon.Until)}_{Dungeons.IdOf(dungeon)}";
        area.NamedArea = null!;
        area.LocationSourceType = LocationSourceType.TimeLimitedNamedArea;
        area.DungeonGimmickType = DungeonGimmickType.None;
        area.TimeLimitedNamedArea = new TimeLimitedNamedArea
        {
            TimeLimitedNamedAreaLocationId = Dungeons.IdOf(dungeon),
            LiveId = Number(dungeon.Until),
            ExpiredAt = dungeon.Until,
            MoveTalkAssetNames = ["Open", "Escape"],
            LimitedEnemyLocationForNormalBoss = common.Location(call),
            LimitedEnemyLocationForSpecialBoss = rare.Location(call),
            GiftItemIdForNormalBoss = common.Gift(call).Id,
            GiftItemIdForSpecialBoss = rare.Gift(call).Id,
            DefeatedFlagForNormalBoss = common.IsBeaten(call),
            DefeatedFlagForSpecialBoss = rare.IsBeaten(call),
            RankingUsersForNormalBoss = common.Ranking(call),
            RankingUsersForSpecialBoss = rare.Ranking(call),
        };
        return area;
    }

    /// <summary>Players know of festivals once the story has told of dungeons.</summary>
    public static bool AreKnown(Call call) =>
        Story.Part(call).Episode.EpisodeNum >= call.Master.Numbers.TimeLimitedDungeonStartEpisodeNum;

    public static TimeLimitedNamedAreaEventInfo? Info(Call call, NamedAreaCommon[] dungeons) =>
        !AreKnown(call)
            ? null
            : new TimeLimitedNamedAreaEventInfo
            {
                LiveId = Number(End(call.Now)),
                TotalAmountForNormalBoss = FestivalBoss.Common,
                TotalAmountForSpecialBoss = FestivalBoss.Rare,
                TimeLimitedNamedAreaForMiniMap = dungeons.FirstOrDefault()!,
                UserSpecialBossFlag = MeetsRare(call),
                EndAt = End(call.Now),
            };

    /// <summary>The rare boss only appears for players who have earned it in a live during this festival.</summary>
    static bool MeetsRare(Call call) => CameFrom(call) is not null;

    /// <summary>The live in which the player earned this festival's rare boss; null when he hasn't.</summary>
    public static int? CameFrom(Call call) =>
        call.Find<RareGuest>() is { } guest && guest.Festival - Number(End(call.Now)) is 0 or 1 ? guest.Live : null;

    public static void BringRare(Call call, int live) =>
        call.Save(new RareGuest { Festival = Number(End(call.Now + LastEvening)), Live = live });

    public static void Enter(Call call, int id, TimeLimitedNamedAreaEnterResponse answer)
    {
        var place = call.Find<UserLocation>()!;
        var dungeon = Surroundings
            .Festivals.Around(place.LatLng.ToSpot(), call.Now, DoorReach)
            .FirstOrDefault(lying => Dungeons.IdOf(lying) == id)
            ?? throw new Refusal(ErrorType.Notification, "入口は、もうありませんでした。");
        var visit = DungeonVisit.Begin(call, dungeon);
        answer.SpawnLocations = visit.Enemies(call);
        answer.MapItems = visit.Things(call);
        answer.Treasure = visit.Treasures(call).FirstOrDefault()!;
        var (common, rare) = FestivalBoss.In(dungeon);
        if (!common.IsBeaten(call))
            answer.LimitedEnemyLocationForNormalBoss = common.Location(call);
        if (MeetsRare(call) && !rare.IsBeaten(call))
            answer.LimitedEnemyLocationForSpecialBoss = rare.Location(call);
    }

    /// <summary>The dungeon as it is now for the user who has left it; null when he had been refused at its door.</summary>
    public static NamedAreaCommon? Leave(Call call) =>
        call.Find<DungeonVisit>()?.Festival is { } dungeon ? Describe(call, dungeon) : null;

    /// <summary>The code of a refusal after which the client takes the boss off the map.</summary>
    const int BeatenByOthers = 3001;

    /// <summary>The battle's own id, and whom it is fought with. Refused when this user has beaten him already.</summary>
    public static (string Id, Enemy Boss) Challenge(Call call, int index)
    {
        var boss = new FestivalBoss(Entered(call), IsRare: index > 0);
        if (boss.IsBeaten(call) || boss.IsRare && !MeetsRare(call))
            throw new Refusal(ErrorType.TransferErrorCode, "このBOSSは、もうほぐしました。", BeatenByOthers);
        return (boss.Id, Opponents.Boss(call, boss.Gift(call)));
    }

    /// <summary>Keeps the time of this user, and gives the ranking as it was before.</summary>
    public static RankingUser[] Beat(Call call, string id, float seconds)
    {
        var (common, rare) = FestivalBoss.In(Entered(call));
        var boss = id == rare.Id ? rare : common;
        var before = boss.Ranking(call);
        boss.Beat(call, (int)seconds);
        return before;
    }

    /// <summary>The one that the user is in.</summary>
    static Lying Entered(Call call) =>
        call.Find<DungeonVisit>()?.Festival
        ?? throw new Refusal(ErrorType.Notification, "入口は、もうありませんでした。");

    [Serializable]
    class RareGuest
    {
        /// <summary>The number of the last festival at which he meets it.</summary>
        public int Festival;
        public int Live;
    }
}
