namespace Brevant;

/// <summary>Converts places on the folding map to positions on the screen.</summary>
public class MiniMapView(IGoogleMapServiceCoord coord, Camera camera, Box root)
{
    public IGoogleMapServiceCoord Coord => coord;
    public Camera Camera => camera;

    /// <summary>The place in world coordinates, which stay valid as long as the map is open.</summary>
    public Vector3 PositionOf(LatLng place) => coord.FromLatLngToVector3(place, true);

    /// <summary>Converts world coordinates to those of the box that holds icons and dialogs.</summary>
    public Vector2 Locate(Vector3 position) => root.Locate(position, camera, out var local) ? local : default;
}
