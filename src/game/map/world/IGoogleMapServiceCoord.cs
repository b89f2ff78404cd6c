namespace Brevant;

/// <summary>Turns places on the earth into places in a map's world and back. Both hold until the map's floating origin moves.</summary>
public interface IGoogleMapServiceCoord
{
    /// <summary>With `isMapScale` a position in the world, else in the map's own units.</summary>
    Vector3 FromLatLngToVector3(LatLng latLng, bool isMapScale);

    LatLng FromVector3ToLatLng(Vector3 pos, bool isMapScale);

    /// <summary>Whether the ground at a position of the world has been drawn.</summary>
    bool DidPaintPos(Vector3 pos);
}
