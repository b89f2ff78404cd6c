using Brevant.Net;
using Country;

namespace LocalServers.Game;

/// <summary>Dungeons that stand for three days, each with bosses that all players beat together. When none is left of them, they stay away for everybody.</summary>
static class Festivals
{
    /// <summary>How many bosses one dungeon has for all players together.</summary>
    const int Common = 24,
        Rare = 12;

    /// <summary>Seconds that a neighbour needs for one.</summary>
    const int Quickest = 18,
        Slowest = 44;
    public const string Name = "三日かぎりのBOSS";

    /// <summary>Units from the robot's last reported position within which it can enter: it may have gone a thousand since.</summary>
    const double DoorReach = 2000;

    static readonly TimeSpan Lasts = TimeSpan.FromDays(3);

    /// <summary>Who earns a rare boss so late that the festival may end before he is in the town meets it in the next one too.</summary>
    static readonly TimeSpan LastEvening = TimeSpan.FromHours(6);

    /// <summary>The number of a festival, to which all dungeons that stand at the same time belong.</summary>
    static int Number(DateTime end) => (int)(end.Ticks / Lasts.Ticks);

    public static DateTime BeganAt(DateTime now) => End(now) - Lasts;

    static DateTime End(DateTime now) => new((now.Ticks / Lasts.Ticks + 1) * Lasts.Ticks, now.Kind);

    /// <summary>Those that stand there, the nearest first.</summary>
    public static NamedAreaCommon[] Around(Call call, Spot at, double reach = Scattering.Reach) =>
        [
            .. Surroundings
                .Festivals.Around(at, call.Now, reach)
                .OrderBy(dungeon => (dungeon.At - at).Length)
                .Select(dungeon => Describe(call, dungeon)),
        ];

    static NamedAreaCommon Describe(Call call, Lying dungeon)
    {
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
            LimitedEnemyLocationForNormalBoss = Boss(call, dungeon, isRare: false),
            LimitedEnemyLocationForSpecialBoss = Boss(call, dungeon, isRare: true),
            GiftItemIdForNormalBoss = GiftOf(call, dungeon, isRare: false).Id,
            GiftItemIdForSpecialBoss = GiftOf(call, dungeon, isRare: true).Id,
            DefeatedFlagForNormalBoss = HasBeaten(call, dungeon, isRare: false),
            DefeatedFlagForSpecialBoss = HasBeaten(call, dungeon, isRare: true),
            RankingUsersForNormalBoss = Ranking(call, dungeon, isRare: false),
            RankingUsersForSpecialBoss = Ranking(call, dungeon, isRare: true),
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
                TotalAmountForNormalBoss = Common,
                TotalAmountForSpecialBoss = Rare,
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

    /// <summary>A boss, with how many are left of it: neighbours beat most of them while the festival lasts.</summary>
    static LimitedEnemyLocation Boss(Call call, Lying dungeon, bool isRare)
    {
        var total = isRare ? Rare : Common;
        var passed = 1 - Math.Clamp((dungeon.Until - call.Now) / Lasts, 0, 1);
        return new LimitedEnemyLocation
        {
            Index = isRare ? 1 : 0,
            RemainingNumber = new RemainingNumber { Total = total, Remaining = total - (int)(total * .8 * passed) },
        };
    }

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
        if (!HasBeaten(call, dungeon, isRare: false))
            answer.LimitedEnemyLocationForNormalBoss = Boss(call, dungeon, isRare: false);
        if (MeetsRare(call) && !HasBeaten(call, dungeon, isRare: true))
            answer.LimitedEnemyLocationForSpecialBoss = Boss(call, dungeon, isRare: true);
    }

    /// <summary>The dungeon as it is now for the user who has left it; null when he had been refused at its door.</summary>
    public static NamedAreaCommon? Leave(Call call) =>
        call.Find<DungeonVisit>()?.Festival is { } dungeon ? Describe(call, dungeon) : null;

    /// <summary>The code of a refusal after which the client takes the boss off the map.</summary>
    const int BeatenByOthers = 3001;

    /// <summary>The battle's own id, and whom it is fought with. Refused when this user has beaten him already.</summary>
    public static (string Id, Enemy Boss) Challenge(Call call, int index)
    {
        var dungeon = Entered(call);
        var isRare = index > 0;
        if (HasBeaten(call, dungeon, isRare) || isRare && !MeetsRare(call))
            throw new Refusal(ErrorType.TransferErrorCode, "このBOSSは、もうほぐしました。", BeatenByOthers);
        return (BossId(dungeon, isRare), Opponents.Boss(call, GiftOf(call, dungeon, isRare)));
    }

    /// <summary>The gift that the dungeon's boss holds, of a kind that the story has already introduced and doesn't keep for itself.</summary>
    static GiftItem GiftOf(Call call, Lying dungeon, bool isRare)
    {
        var dice = new Dice(dungeon.Luck + (isRare ? 1u : 0));
        var gifts = call
            .Master.Tables.GiftItemList.Where(gift => gift.AreaNameJapanese == "" && gift.Rarity > 2 == isRare)
            .ToArray();
        string[] unknown = [.. Story.StillUnknown(call)];
        return gifts
            .Skip(dice.Next(gifts.Length))
            .Concat(gifts)
            .First(gift => !unknown.Contains(call.Master.KindOf(gift.Id).Name) && !Opponents.IsOnlyBoss(call, gift));
    }

    /// <summary>Keeps the time of this user, and gives the ranking as it was before.</summary>
    public static RankingUser[] Beat(Call call, string boss, float seconds)
    {
        var dungeon = Entered(call);
        var before = Ranking(call, dungeon, isRare: boss == BossId(dungeon, true));
        Taken.Add(call, new Lying(boss, dungeon.At, dungeon.Until, 0));
        call.Save(new BossTime { Seconds = (int)seconds }, boss);
        return before;
    }

    /// <summary>Who has beaten the boss, the quickest on top.</summary>
    static RankingUser[] Ranking(Call call, Lying dungeon, bool isRare)
    {
        var number = Boss(call, dungeon, isRare).RemainingNumber;
        var rows = call
            .Master.Neighbours.Take(number.Total - number.Remaining)
            .Select((user, i) => Fans.Row(user, NeighboursTime(dungeon, isRare, i)));
        if (call.Find<BossTime>(BossId(dungeon, isRare)) is { } mine)
            rows = rows.Append(Fans.Row(call.User, mine.Seconds));
        var ranking = rows.OrderBy(row => row.Score).ToArray();
        for (var i = 0; i < ranking.Length; i++)
            ranking[i].Rank = i + 1;
        return ranking;
    }

    static int NeighboursTime(Lying dungeon, bool isRare, int neighbour) =>
        Quickest + new Dice(dungeon.Luck + (uint)(neighbour * 2 + (isRare ? 1 : 0))).Next(Slowest - Quickest);

    static string BossId(Lying dungeon, bool isRare) => $"{dungeon.Id}_{(isRare ? "rare" : "boss")}";

    static bool HasBeaten(Call call, Lying dungeon, bool isRare) =>
        Taken.Of(call).Has(new Lying(BossId(dungeon, isRare), dungeon.At, dungeon.Until, 0));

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

    /// <summary>How long the user needed for one boss.</summary>
    [Serializable]
    class BossTime
    {
        public int Seconds;
    }
}
