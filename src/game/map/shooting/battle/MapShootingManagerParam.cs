using Brevant;
using Quorix.SimpleEvent;

/// <summary>What battles need of the map.</summary>
public class MapShootingManagerParam
{
    public required IDispatcher Dispatcher { get; init; }
    public required IMapUIStacker Stacker { get; init; }
    public required IMapUICreator UICreator { get; init; }
    public required MapResourceShooting Resources { get; init; }
    public required Camera MainCamera { get; init; }
    public IMapEpisodeListener? Episodes { get; init; }

    /// <summary>Gets the material of the robot's shell, which its arm is painted with.</summary>
    public Func<Material?>? RobotShell { get; init; }
}
