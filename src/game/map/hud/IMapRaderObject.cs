/// A thing that the radar shows while it exists.
public interface IMapRaderObject : IDestroyable
{
    MapObjectRaderController.IconType RaderType { get; }

    /// In the world.
    Vector3 RaderPosition { get; }
    Color RaderColor { get; }

    /// True while it can be seen and stands where the robot is: both outdoors, or both in the dungeon.
    bool IsOnRader { get; }
}
