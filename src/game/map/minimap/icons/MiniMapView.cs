namespace Brevant;

/// Finds where places of the folding map lie on the screen.
public class MiniMapView(IGoogleMapServiceCoord coord, Camera camera, Box root)
{
    public IGoogleMapServiceCoord Coord => coord;
    public Camera Camera => camera;

    /// In the world. It holds as long as the map is open.
    public Vector3 PositionOf(LatLng place) => coord.FromLatLngToVector3(place, true);

    /// In the box that holds icons and dialogs.
    public Vector2 Locate(Vector3 position) => root.Locate(position, camera, out var local) ? local : default;
}
