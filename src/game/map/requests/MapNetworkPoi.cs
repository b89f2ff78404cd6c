/*
 * Asks the server for places around a position, for the map and for the minimap. The map request
 * takes a velocity and an azimuth and passes its param straight to MapRequest.Send, while the
 * minimap request takes a zoom level and wraps its callbacks in a new MapRequestParam first. Both
 * hand over IsBlockUI, which is false unless set, so by default they leave input free.
 */
using Brevant;
using Brevant.Net;

public class MapNetworkPoiParam : MapRequestParam<MapPoiResponse>
{
    public LatLng LatLng;
    public float Velocity,
        Azimuth;
    public bool IsBlockUI;
}

/// <summary>Towns, stations and other places around one.</summary>
public static class MapNetworkPoi
{
    public static void Request(MapNetworkPoiParam param) =>
        MapRequest.Send(
            new MapPoiApi
            {
                Param =
                {
                    Latitude = param.LatLng.Lat,
                    Longitude = param.LatLng.Lng,
                    Velocity = param.Velocity,
                    Azimuth = param.Azimuth,
                },
            },
            param,
            param.IsBlockUI
        );
}

public class MapNetworkMiniMapPoiParam
{
    public LatLng LatLng;
    public int ZoomLevel;

    /// <summary>Passed on to `OnSuccess`.</summary>
    public IGoogleMapServiceCoord Coord;
    public Action<MapPoiForMiniMapResponse, IGoogleMapServiceCoord>? OnSuccess;

    /// <summary>Called last, with true after a success.</summary>
    public Action<bool>? OnComplete;
    public bool IsBlockUI;
}

public static class MapNetworkMiniMapPoi
{
    /// <summary>
    /// Send expects an OnSuccess with one argument, so the lambda adds Coord as the second. It
    /// reads OnSuccess and Coord when the answer comes, whereas OnComplete is copied now: a handler
    /// added to that one after this call isn't run.
    /// </summary>
    public static void Request(MapNetworkMiniMapPoiParam param) =>
        MapRequest.Send(
            new MapPoiForMiniMapApi
            {
                Param =
                {
                    Latitude = param.LatLng.Lat,
                    Longitude = param.LatLng.Lng,
                    ZoomLevel = param.ZoomLevel,
                },
            },
            new MapRequestParam<MapPoiForMiniMapResponse>
            {
                OnSuccess = response => param.OnSuccess?.Invoke(response, param.Coord),
                OnComplete = param.OnComplete,
            },
            param.IsBlockUI
        );
}
