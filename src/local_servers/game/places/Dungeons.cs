/*
 * Describes the dungeon entrances near a spot for the map and lets a user in by number. Type,
 * name, number and night hours are worked out from the dungeon's position and luck, so `Around`
 * and `Enter` reach the same number without storing it. `Enter` searches again around the position
 * in the request, begins a `DungeonVisit`, and fills the answer from it according to whether the
 * dungeon belongs to a quest, to the story or to neither.
 */
using Brevant.Net;
using Country;

namespace LocalServers.Game;

/// <summary>Dungeons: their entrances stand in parks and at the ends of lanes, each for a month. `DungeonVisit` knows what is inside.</summary>
static class Dungeons
{
    /// <summary>One of so many dungeons only opens at night.</summary>
    const int NightlyOneIn = 6;
    const double Shore = 80,
        PondSide = 250,
        Highland = 300,
        CityPeople = .7;

    /// <summary>
    /// Each name starts with "の、" because `Describe` puts the municipality before it and
    /// `WithHours` looks for that mark. A type that `TypeAt` can return needs an entry here, or
    /// `Describe` throws.
    /// </summary>
    static readonly Dictionary<DungeonType, (string Name, string EnName)> Names = new()
    {
        [DungeonType.Sea] = ("の、なぎさ", "The Quiet Shore"),
        [DungeonType.Park] = ("の、緑の迷路", "The Hedge Maze"),
        [DungeonType.Forest] = ("の、ふかい森", "The Deep Woods"),
        [DungeonType.Mountain] = ("の、岩山", "The Rocky Heights"),
        [DungeonType.Dam] = ("の、ふるいダム", "The Old Dam"),
        [DungeonType.Subway] = ("の、地下通路", "The Underpass"),
        [DungeonType.Cave] = ("の、ほら穴", "The Hollow"),
        [DungeonType.SmallPark] = ("の、ちいさな公園", "The Playground"),
        [DungeonType.PondPark] = ("の、池のほとり", "The Pond Side"),
    };

    /// <summary>
    /// Quest dungeons skip `WithHours`, so their numbers never make them nightly.
    /// </summary>
    public static NamedAreaCommon[] Around(Call call, Spot at) =>
        [
            .. Surroundings
                .Dungeons.Around(at, call.Now)
                .Select(dungeon => WithHours(Describe(dungeon, TypeAt(dungeon)), call.Now)),
            .. from dungeon in QuestDungeons.Open(call)
            where (dungeon.At - at).Length < Scattering.Reach
            select QuestDungeons.Describe(call, dungeon),
        ];

    /// <summary>
    /// Changes the area it is given: number 12 divides by six and gets night hours, 13 comes back
    /// as it was.
    /// </summary>
    static NamedAreaCommon WithHours(NamedAreaCommon area, DateTime now)
    {
        if (area.NamedArea.Id % NightlyOneIn != 0)
            return area;
        area.Name = area.Name.Replace("の、", "の、夜だけひらく");
        // Both times carry today's date, so the end at 5:00 lies before the start at 18:00.
        area.AppearStartAt = now.Date + Enemies.Nightfall;
        area.AppearEndAt = now.Date + Enemies.Dawn;
        return area;
    }

    /// <summary>
    /// `Festivals` builds its areas on this one too and then replaces the ids, so a change here
    /// also reaches them.
    /// </summary>
    public static NamedAreaCommon Describe(Lying dungeon, DungeonType type)
    {
        var names = Land.Atlas.NamesAt(dungeon.At);
        return Surroundings.Put(
            new NamedAreaCommon
            {
                NamedAreaCommonId = $"{dungeon.Id}:{IdOf(dungeon)}",
                NamedArea = new NamedArea { Id = IdOf(dungeon) },
                LocationSourceType = LocationSourceType.NamedArea,
                Name = names.Municipality + Names[type].Name,
                EnName = Names[type].EnName,
                PrefectureName = names.Prefecture,
                DungeonType = type,
                DungeonViewId = 1,
                EventId = 1,
                DungeonGimmickType = Altars.StandsIn(dungeon.Dice) ? DungeonGimmickType.Altar : DungeonGimmickType.None,
            },
            dungeon
        );
    }

    /// <summary>
    /// Halving keeps a 32-bit luck within a positive int. Lucks 8 and 9 both give 4.
    /// </summary>
    public static int IdOf(Lying dungeon) => (int)(dungeon.Luck >> 1);

    /// <summary>
    /// The first matching ground decides: at height 350 and 50 from water it is a dam, even beside
    /// a pond.
    /// </summary>
    public static DungeonType TypeAt(Lying dungeon)
    {
        var (at, ground, dice) = (dungeon.At, Land.Atlas.Ground, dungeon.Dice);
        bool isHigh = ground.Height(at) > Highland,
            isWet = ground.DryFromAfar(at) < Shore,
            isAtPond = Land.Atlas.Facts.Ponds.Exists(pond => (pond.At - at).Length < PondSide);
        DungeonType[] types =
            isHigh ? [isWet ? DungeonType.Dam : DungeonType.Mountain]
            : isAtPond ? [DungeonType.PondPark]
            : isWet ? [DungeonType.Sea]
            : ground.People(at) > CityPeople ? [DungeonType.Subway, DungeonType.SmallPark, DungeonType.Park]
            : [DungeonType.Forest, DungeonType.Cave, DungeonType.Park];
        return types[dice.Next(types.Length)];
    }

    public static void Enter(Call call, NamedAreaEnterRequest request, NamedAreaEnterResponse answer)
    {
        // The first match wins, so an ordinary dungeon goes before a quest's or the story's with
        // the same number.
        var dungeon = Surroundings
            .Dungeons.Around(Globe.ToSpot(request.Latitude, request.Longitude), call.Now)
            .Concat(QuestDungeons.Open(call))
            .Concat(StoryDungeon.Open(call))
            .FirstOrDefault(lying => IdOf(lying) == request.NamedAreaId)
            ?? throw new Refusal(ErrorType.Notification, "入口は、もうありませんでした。");
        // Saves the visit that later calls about enemies and boxes look up, and first sends any
        // guarded treasure left in the previous one.
        var visit = DungeonVisit.Begin(call, dungeon);
        answer.MapItems = visit.Things(call);
        // A quest's answer has no treasures: `DungeonVisit.LeftByBoss` hands them out.
        if (QuestDungeons.BossIn(call, dungeon) is { } boss)
        {
            answer.SpawnLocations = [boss];
            answer.Quest = Quests.For(call, Quests.Rule(call, boss.QuestId!.Value));
            return;
        }
        // The story's own enemy stands alone in his dungeon.
        answer.SpawnLocations = StoryDungeon.IsIn(dungeon) ? [] : visit.Enemies(call);
        answer.Treasures = visit.Treasures(call);
        if (StoryDungeon.IsIn(dungeon))
            return;
        answer.DeliveryItem = Altars.Describe(call);
        if (Altars.StandsIn(dungeon.Dice))
            Talks.Tell(call, MapGeneralTalkType.FirstEnterAltarGimmickDungeon);
    }
}
