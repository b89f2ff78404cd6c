using Brevant;
using Map.Command;
using Quorix.SimpleEvent;

/// <summary>A way of moving the main camera: with the robot, or over the folding map.</summary>
public interface ICameraMove
{
    /// <summary>Adds what changes in this frame.</summary>
    void Update(List<MapCommand> list, Camera camera, Transform target, IDispatcher dispatcher);

    /// <summary>Called once when this way of moving takes over the camera.</summary>
    void Change(Camera camera);

    /// <summary>Looks at that place, if this way of moving can.</summary>
    void Reset(List<MapCommand> list, Camera camera, LatLng latLng, IGoogleMapServiceCoord coord);
}
