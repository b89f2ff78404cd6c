using Brevant.Net;

/// A sign that tells of some news, for as long as they are new.
public class MapInformationSpot : Component
{
    [NonSerialized]
    public InformationSpot Data;
}
