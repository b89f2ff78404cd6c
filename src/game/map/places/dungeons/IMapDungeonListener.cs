/// <summary>Where one can go into a dungeon, and the one that the robot is in.</summary>
public interface IMapDungeonListener
{
    MapDungeonInside? InsideDungeon { get; }

    /// <summary>The id of the dungeon at whose entrance the position lies.</summary>
    string? HitDungeonId(Vector3 position);
    bool IsDungeonHit(Vector3 position);
    bool IsDungeonHit(string uniqueId, Vector3 position);
}
