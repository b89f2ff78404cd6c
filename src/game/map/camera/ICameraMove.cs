using Brevant;
using Map.Command;
using Quorix.SimpleEvent;

/// A way of moving the main camera: with the robot, or over the folding map.
public interface ICameraMove
{
    /// Adds what changes in this frame.
    void Update(List<MapCommand> list, Camera camera, Transform target, IDispatcher dispatcher);

    /// Called once when this way of moving takes over the camera.
    void Change(Camera camera);

    /// Looks at that place, if this way of moving can.
    void Reset(List<MapCommand> list, Camera camera, LatLng latLng, IGoogleMapServiceCoord coord);
}
