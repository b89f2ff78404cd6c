using Brevant.Net;
using Country;

namespace LocalServers.Game;

/// <summary>Small dungeons, each with nobody in it but the BOSS of a quest. They stand as long as their quests are open.</summary>
static class QuestDungeons
{
    const char Sign = 'q';

    public static IEnumerable<Lying> Open(Call call) => Bosses.OfQuests(call).Select(DoorOf);

    static Lying DoorOf(SpawnLocation boss) => At(Sign, boss.QuestId!.Value, boss.Latitude, boss.Longitude);

    public static Lying At(char sign, int number, double latitude, double longitude)
    {
        var at = Globe.ToSpot(latitude, longitude);
        return Find($"{sign}{number}_{(int)at.X}_{(int)at.Y}")!;
    }

    /// <summary>Reads a dungeon from its id, which contains its position. The story's dungeons have such ids too.</summary>
    public static Lying? Find(string id)
    {
        if (id[0] is not (Sign or StoryDungeon.Sign))
            return null;
        var parts = Array.ConvertAll(id[1..].Split('_'), int.Parse);
        return new Lying(
            id,
            new Spot(parts[1], parts[2]),
            DateTime.MaxValue,
            Chance.Bits(parts[0], parts[1], parts[2])
        );
    }

    public static NamedAreaCommon Describe(Call call, Lying dungeon)
    {
        var isUnderStation = Quests.Rule(call, BossIn(call, dungeon)!.QuestId!.Value).Place == PlaceKind.Station;
        var area = Dungeons.Describe(dungeon, isUnderStation ? DungeonType.Subway : DungeonType.SmallPark);
        area.LocationSourceType = LocationSourceType.QuestNamedArea;
        area.DungeonGimmickType = DungeonGimmickType.None;
        return area;
    }

    /// <summary>The dungeons to which this quest leads.</summary>
    public static NamedAreaCommon[] Of(Call call, int quest) =>
        [.. from door in Open(call) where BossIn(call, door)?.QuestId == quest select Describe(call, door)];

    /// <summary>The BOSS of the dungeon's quest; null in other dungeons, and when the quest is done.</summary>
    public static SpawnLocation? BossIn(Call call, Lying dungeon) =>
        Bosses.OfQuests(call).FirstOrDefault(boss => DoorOf(boss).Id == dungeon.Id);

    /// <summary>True when the BOSS of the dungeon in which the user is has gone: the user leaves it for good.</summary>
    public static bool IsOver(Call call) =>
        call.Find<DungeonVisit>()?.Dungeon is { } dungeon && dungeon.Id[0] == Sign && BossIn(call, dungeon) is null;
}
