using Brevant.Net;
using Country;

namespace LocalServers.Game;

/// <summary>The dungeon that the user went into last, and what is in it: new twice a day, and each thing there for him once.</summary>
[Serializable]
class DungeonVisit
{
    /// <summary>What is in a dungeon: the sign of its ids, and how many it has places for.</summary>
    static readonly (char Sign, int Count) Foe = ('e', 4),
        Thing = ('t', 4),
        Box = ('b', 1);
    const double BossShare = .4,
        GiantShare = .3;

    static readonly TimeSpan Refill = TimeSpan.FromHours(12);

    public string DungeonId = "";
    public DateTime At;

    /// <summary>True when the BOSS of a quest has left his treasure here. Nobody can come back to it.</summary>
    public bool HasGuardedTreasure;

    public Lying? Dungeon => Surroundings.Dungeons.Find(DungeonId, At) ?? Festival ?? QuestDungeons.Find(DungeonId);

    public bool HasAltar => Surroundings.Dungeons.Find(DungeonId, At) is { } dungeon && Altars.StandsIn(dungeon.Dice);

    public static DungeonVisit Begin(Call call, Lying dungeon)
    {
        SendTreasure(call);
        var visit = new DungeonVisit { DungeonId = dungeon.Id, At = call.Now };
        call.Save(visit);
        return visit;
    }

    public SpawnLocation[] Enemies(Call call) => [.. Left(call, Foe).Select(enemy => Stand(call, enemy))];

    public Brevant.Net.MapItem[] Things(Call call) =>
        [
            .. Left(call, Thing)
                .Select(lying => Finds.Put(call, lying, FindPlace.Dungeon, MapItemAppearanceType.Default)),
        ];

    public Treasure[] Treasures(Call call)
    {
        Treasure[] boxes = [.. Left(call, Box).Select(lying => Boxes.Put(call, lying))];
        if (Altars.HasBoard(call))
            foreach (var box in boxes.Where(box => !Boxes.IsOpened(call, box.UniqueId)))
                box.TreasureAppearanceType = TreasureAppearanceType.StoneBoard;
        return boxes;
    }

    /// <summary>The treasure that the BOSS of a quest has guarded: it stands where he stood.</summary>
    public static Treasure[] LeftByBoss(Call call)
    {
        var visit = call.Find<DungeonVisit>()!;
        var boxes = visit.Treasures(call);
        foreach (var box in boxes)
            box.TreasureBossFlag = true;
        visit.HasGuardedTreasure = true;
        call.Save(visit);
        return boxes;
    }

    /// <summary>Sends the user the treasure of a quest that he has left behind, because he closed the game or went on into another dungeon.</summary>
    public static void SendTreasure(Call call)
    {
        if (call.Find<DungeonVisit>() is not { HasGuardedTreasure: true } visit)
            return;
        foreach (var box in visit.Left(call, Box).ToArray())
            Boxes.Send(call, box, "ダンジョンにのこっていた、宝箱の中身です。");
        visit.HasGuardedTreasure = false;
        call.Save(visit);
    }

    /// <summary>The dungeon, if it is a festival's: a boss that all players share waits at its end.</summary>
    public Lying? Festival => Surroundings.Festivals.Find(DungeonId, At);

    /// <summary>Places an enemy. The first one may be a BOSS or a giant, who waits at the end.</summary>
    SpawnLocation Stand(Call call, Lying enemy)
    {
        var dice = enemy.Dice;
        var isLarge = enemy.Id.EndsWith("_0") && dice.Next() < BossShare && Festival is null && Bosses.AreAbout(call);
        int? giant = isLarge && dice.Next() < GiantShare ? Opponents.GiantIndoors(call, ref dice) : null;
        return Surroundings.Put(
            new SpawnLocation
            {
                UniqueId = enemy.Id,
                ExpireAt = enemy.Until,
                GiftItemIdForAppearance = giant,
                AppearanceType =
                    giant is not null ? SpawnLocationAppearanceType.Enemy
                    : isLarge ? SpawnLocationAppearanceType.Boss
                    : SpawnLocationAppearanceType.Default,
                SpawnRarity = dice.Next() < .5 ? SpawnRarity.Green : SpawnRarity.None,
            },
            enemy
        );
    }

    /// <summary>Null when the enemy was beaten, or the player has left the dungeon.</summary>
    public static SpawnLocation? FindEnemy(Call call, string id) =>
        Find(call, id, Foe) is { } lying ? call.Find<DungeonVisit>()!.Stand(call, lying) : Bosses.OfQuest(call, id);

    public static void RemoveEnemy(Call call, string id)
    {
        if (Find(call, id, Foe) is { } lying)
            Taken.Add(call, lying);
    }

    public static Lying? FindBox(Call call, string id) => Find(call, id, Box);

    /// <summary>What the story has put into this box.</summary>
    public static IEnumerable<CommonItem> FromStory(Call call, Lying box) =>
        call.Find<DungeonVisit>()?.Dungeon is { } dungeon && box.Id.StartsWith($"{dungeon.Id}_{Box.Sign}")
            ? StoryDungeon
                .Treasures(call, dungeon)
                .Where((_, i) => box.Id.EndsWith($"_{i}"))
                .Select(item => CommonItem.Of(item.Type, item.Id, item.Amount))
            : [];

    public static void TakeThing(Call call, string id)
    {
        if (Find(call, id, Thing) is not { } lying || !Taken.Add(call, lying))
            return;
        call.Give(Finds.Choose(call, FindPlace.Dungeon, lying.Dice));
        Deeds.Report(call, Deed.PickUp, nameof(MapItemAppearanceType.Default));
    }

    static Lying? Find(Call call, string id, (char Sign, int Count) kind) =>
        call.Find<DungeonVisit>()?.Left(call, kind).FirstOrDefault(lying => lying.Id == id);

    /// <summary>Things of one kind that this user hasn't taken, by their numbers.</summary>
    IEnumerable<Lying> Left(Call call, (char Sign, int Count) kind)
    {
        if (Dungeon is not { } dungeon)
            yield break;
        var span = At.Ticks / Refill.Ticks;
        var dice = new Dice(Chance.Bits((int)(dungeon.Luck >> 1), (int)span, kind.Sign));
        var taken = Taken.Of(call);
        var count = kind == Box ? Math.Max(kind.Count, StoryDungeon.Treasures(call, dungeon).Length) : kind.Count;
        for (var i = 0; i < count; i++)
        {
            var lying = new Lying(
                $"{dungeon.Id}_{kind.Sign}{span}_{i}",
                dungeon.At + new Spot(i, i),
                new DateTime((span + 2) * Refill.Ticks, DateTimeKind.Local),
                dice.Bits()
            );
            if (!taken.Has(lying))
                yield return lying;
        }
    }
}
