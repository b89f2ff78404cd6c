namespace Map.Command;

/// <summary>A change to the robot or the camera. The map's manager carries out those of a frame together, in the order in which they were made.</summary>
public abstract class MapCommand
{
    public abstract void Execute();
}
