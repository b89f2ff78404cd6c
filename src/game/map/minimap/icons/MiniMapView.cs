namespace Brevant;

/// Finds where places of the folding map lie on the screen.
public class MiniMapView(IGoogleMapServiceCoord coord, Camera camera, Box root)
{
    public IGoogleMapServiceCoord Coord => coord;
    public Camera Camera => camera;

    /// The place in the world. It stays valid as long as the map is open.
    public Vector3 PositionOf(LatLng place) => coord.FromLatLngToVector3(place, true);

    /// The place in the box that holds icons and dialogs.
    public Vector2 Locate(Vector3 position) => root.Locate(position, camera, out var local) ? local : default;
}
