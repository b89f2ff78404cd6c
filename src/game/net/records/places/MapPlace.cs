namespace Brevant.Net;

/// <summary>What stands somewhere on the map.</summary>
[Serializable]
public abstract class MapPlace
{
    public double Latitude;
    public double Longitude;

    /// <summary>Where it stands in the world, since the last `CreatePos`. Ask again when the map's origin has moved.</summary>
    public Vector3 Pos { get; private set; }

    public LatLng LatLng => new(Latitude, Longitude);

    public Vector3 CreatePos(IGoogleMapServiceCoord coord) => Pos = coord.FromLatLngToVector3(LatLng, true);
}
