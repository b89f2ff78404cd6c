namespace Brevant.Net;

/// What stands somewhere on the map.
[Serializable]
public abstract class MapPlace
{
    public double Latitude;
    public double Longitude;

    /// Where it stands in the world, since the last `CreatePos`. Ask again when the map's origin has moved.
    public Vector3 Pos { get; private set; }

    public LatLng LatLng => new(Latitude, Longitude);

    public Vector3 CreatePos(IGoogleMapServiceCoord coord) => Pos = coord.FromLatLngToVector3(LatLng, true);
}
