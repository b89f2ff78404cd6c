/// <summary>Knows what the server has put on the map.</summary>
public interface IEntityListener
{
    /// <summary>Finds a free position for something new: this one, or one beside it when treasures or enemies are there. `range` is squared.</summary>
    Vector3 GetAvoidEntityPosition(Vector3 position, float range);
}

/// <summary>Fills the dungeon that the robot enters.</summary>
public interface IEntityDungeonListener
{
    /// <summary>`onComplete` is called in any case, with false when the server doesn't let the robot in.</summary>
    void StartGoDungeon(MapDungeonInside dungeon, Action<bool> onComplete);
}
