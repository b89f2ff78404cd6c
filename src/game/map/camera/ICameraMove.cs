using Brevant;
using Map.Command;
using Quorix.SimpleEvent;

/// <summary>A way of moving the main camera: behind the robot, or over the folding map.</summary>
public interface ICameraMove
{
    /// <summary>Called in each frame. Adds the commands that move the camera to `list`.</summary>
    void Update(List<MapCommand> list, Camera camera, Transform target, IDispatcher dispatcher);

    /// <summary>Called once when this camera move takes over.</summary>
    void Change(Camera camera);

    /// <summary>Looks at that place, if this camera move can.</summary>
    void Reset(List<MapCommand> list, Camera camera, LatLng latLng, IGoogleMapServiceCoord coord);
}
