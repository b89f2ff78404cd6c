/// <summary>Knows the entrances of dungeons, and the dungeon in which the robot is.</summary>
public interface IMapDungeonListener
{
    MapDungeonInside? InsideDungeon { get; }

    /// <summary>True until all has been said of what the robot has found or brought in the dungeon.</summary>
    bool IsTalking { get; }

    /// <summary>The id of the dungeon at whose entrance the position lies.</summary>
    string? HitDungeonId(Vector3 position);
    bool IsDungeonHit(Vector3 position);
    bool IsDungeonHit(string uniqueId, Vector3 position);

    /// <summary>Whether an entrance stands within so many world units of the position.</summary>
    bool IsNearDungeon(Vector3 position, float distance);
}
