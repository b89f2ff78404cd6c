/// Where one can go into a dungeon, and the one that the robot is in.
public interface IMapDungeonListener
{
    MapDungeonInside? InsideDungeon { get; }

    /// The id of the dungeon at whose entrance the position lies.
    string? HitDungeonId(Vector3 position);
    bool IsDungeonHit(Vector3 position);
    bool IsDungeonHit(string uniqueId, Vector3 position);
}
