/// What the server has put on the map.
public interface IEntityListener
{
    /// Finds a place for something new: this one, or one beside it when treasures or enemies stand there. `range` is squared.
    Vector3 GetAvoidEntityPosition(Vector3 position, float range);
}

/// Fills the dungeon that the robot enters.
public interface IEntityDungeonListener
{
    /// `onComplete` is called in any case.
    void StartGoDungeon(MapDungeonInside dungeon, Action? onComplete);
}
