/// Where one can go into a dungeon, and the one that the robot is in.
public interface IMapDungeonListener
{
    MapDungeonInside? InsideDungeon { get; }

    /// At an entrance: the dungeon's id.
    string? HitDungeonId(Vector3 position);
    bool IsDungeonHit(Vector3 position);
    bool IsDungeonHit(string uniqueId, Vector3 position);
}
