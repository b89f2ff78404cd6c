using Brevant;
using Brevant.Net;

/// <summary>Shows the names of places that the server sends.</summary>
public class MapPoiNameManager : Component
{
    public enum Event
    {
        /// <summary>With a `DestroyStructureLabelParam`.</summary>
        DestroyPoiLabelBuild = 0,
        DestroyPoiLabelBuildAll = 1,
    }

    [NonSerialized]
    MapManager m_Map;

    public void Init(MapManager map) => m_Map = map;

    /// <summary>Replaces the old names by these. Without any new ones the old ones stay.</summary>
    public void OnResponse(POIData[]? places)
    {
        if (places is not { Length: > 0 })
            return;
        m_Map.Dispatcher.Dispatch(
            Event.DestroyPoiLabelBuild,
            new MapIconManager.DestroyStructureLabelParam { POIList = places }
        );
        foreach (var place in places)
        {
            var latLng = new LatLng(place.Latitude, place.Longitude);
            m_Map.IconManager.CreateLabel(
                new()
                {
                    PlaceId = place.PlaceId,
                    Text = place.Name,
                    LatLng = latLng,
                    Pos = m_Map.GoogleMapManager.FromLatLngToVector3(latLng, true),
                    IsFirstPriority = place.IsFirstPriority,
                }
            );
        }
    }

    public void DestroyAll() => m_Map.Dispatcher.Dispatch(Event.DestroyPoiLabelBuildAll);
}
