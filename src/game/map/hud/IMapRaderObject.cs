/// <summary>A thing that the radar shows while it exists.</summary>
public interface IMapRaderObject : IDestroyable
{
    MapObjectRaderController.IconType RaderType { get; }

    /// <summary>World coordinates.</summary>
    Vector3 RaderPosition { get; }
    Color RaderColor { get; }

    /// <summary>True while it can be seen and stands where the robot is: both outdoors, or both in the dungeon.</summary>
    bool IsOnRader { get; }
}
