using Brevant.Net;
using Country;

namespace LocalServers.Game;

/// Dungeons: their entrances stand in parks and at the ends of lanes, each for a month. What is inside is new twice a day.
static class Dungeons
{
    static readonly TimeSpan Refill = TimeSpan.FromHours(12);

    /// Of the places that every dungeon has.
    const int EnemyCount = 4,
        ThingCount = 4;
    const double BossShare = .4,
        Shore = 80,
        Highland = 300,
        CityPeople = .7;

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

    public static NamedAreaCommon[] Around(Call call, Spot at) =>
        [.. Surroundings.Dungeons.Around(at, call.Now).Select(Describe)];

    static NamedAreaCommon Describe(Lying dungeon)
    {
        var (type, names) = (TypeAt(dungeon), Land.Atlas.NamesAt(dungeon.At));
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
            },
            dungeon
        );
    }

    static int IdOf(Lying dungeon) => (int)(dungeon.Luck >> 1);

    static DungeonType TypeAt(Lying dungeon)
    {
        var (at, ground, dice) = (dungeon.At, Land.Atlas.Ground, dungeon.Dice);
        bool isHigh = ground.Height(at) > Highland,
            isWet = ground.DryFromAfar(at) < Shore;
        DungeonType[] types =
            isHigh ? [isWet ? DungeonType.Dam : DungeonType.Mountain]
            : isWet
                ?
                [
                    Land.Atlas.Facts.Ponds.Exists(pond => (pond.At - at).Length < new Tile(0, 0).Side)
                        ? DungeonType.PondPark
                        : DungeonType.Sea,
                ]
            : ground.People(at) > CityPeople ? [DungeonType.Subway, DungeonType.SmallPark, DungeonType.Park]
            : [DungeonType.Forest, DungeonType.Cave, DungeonType.Park];
        return types[dice.Next(types.Length)];
    }

    public static void Enter(Call call, NamedAreaEnterRequest request, NamedAreaEnterResponse answer)
    {
        var dungeon = Surroundings
            .Dungeons.Around(Globe.ToSpot(request.Latitude, request.Longitude), call.Now)
            .FirstOrDefault(lying => IdOf(lying) == request.NamedAreaId)
            ?? throw new Refusal(ErrorType.Notification, "入口は、もうありませんでした。");
        var visit = new Visit { DungeonId = dungeon.Id, At = call.Now };
        call.Save(visit);
        var taken = Taken.Of(call);
        answer.SpawnLocations = [.. visit.Inside('e', EnemyCount).Where(lying => !taken.Has(lying)).Select(Stand)];
        answer.MapItems =
        [
            .. visit
                .Inside('t', ThingCount)
                .Where(lying => !taken.Has(lying))
                .Select(lying => Finds.Put(call, lying, "Dungeon", MapItemAppearanceType.Default)),
        ];
        answer.Treasures =
        [
            .. visit.Inside('b', 1).Where(lying => !taken.Has(lying)).Select(lying => Boxes.Put(call, lying)),
        ];
    }

    /// The first of them may be a large one, who waits at the end.
    static SpawnLocation Stand(Lying enemy, int index) =>
        Surroundings.Put(
            new SpawnLocation
            {
                UniqueId = enemy.Id,
                ExpireAt = enemy.Until,
                AppearanceType =
                    enemy.Id.EndsWith('0') && enemy.Dice.Next() < BossShare
                        ? SpawnLocationAppearanceType.Boss
                        : SpawnLocationAppearanceType.Default,
                SpawnRarity = enemy.Dice.Next() < .5 ? SpawnRarity.Green : SpawnRarity.None,
            },
            enemy
        );

    /// None when he was beaten, or the player has left the dungeon.
    public static SpawnLocation? FindEnemy(Call call, string id) =>
        Find(call, id, 'e', EnemyCount) is { } lying ? Stand(lying, 0) : null;

    public static void RemoveEnemy(Call call, string id)
    {
        if (Find(call, id, 'e', EnemyCount) is { } lying)
            Taken.Add(call, lying);
    }

    public static Lying? FindBox(Call call, string id) => Find(call, id, 'b', 1);

    public static void TakeThing(Call call, string id)
    {
        if (Find(call, id, 't', ThingCount) is not { } lying || !Taken.Add(call, lying))
            return;
        call.Give(Finds.Choose(call, "Dungeon", lying.Dice));
        Deeds.Report(call, Deed.PickUp, nameof(MapItemAppearanceType.Default));
    }

    static Lying? Find(Call call, string id, char kind, int count) =>
        call.Find<Visit>()?.Inside(kind, count).FirstOrDefault(lying => lying.Id == id && !Taken.Of(call).Has(lying));

    /// The dungeon that the user went into last.
    [Serializable]
    class Visit
    {
        public string DungeonId;
        public DateTime At;

        /// Things of one kind, by their numbers.
        public IEnumerable<Lying> Inside(char kind, int count)
        {
            if (Surroundings.Dungeons.Find(DungeonId, At) is not { } dungeon)
                yield break;
            long span = At.Ticks / Refill.Ticks;
            var dice = new Dice(Chance.Bits((int)(dungeon.Luck >> 1), (int)span, kind));
            for (int i = 0; i < count; i++)
                yield return new(
                    $"{dungeon.Id}_{kind}{span}_{i}",
                    dungeon.At + new Spot(i, i),
                    new DateTime((span + 2) * Refill.Ticks, DateTimeKind.Local),
                    dice.Bits()
                );
        }
    }
}
