/*
 * Asks the server for the map entities near a place, through a plain call or an enumerator that
 * waits. Both ways build the request with CreateApi and give it to NetworkManager directly, not
 * through MapRequest. The param therefore offers a success callback but none for a refusal or for
 * completion.
 */
using System.Collections;
using Brevant;
using Brevant.Net;

public class MapNetworkEntitiesParam
{
    public LatLng LatLng;
    public float Velocity,
        Azimuth;

    /// <summary>Called with the place that was asked for, and the answer.</summary>
    public Action<LatLng, MapEntitiesResponse>? OnSuccess;
    public bool IsBlockUI;
}

/// <summary>Enemies, things and spots around a place.</summary>
public static class MapNetworkEntities
{
    public static void Request(MapNetworkEntitiesParam param) =>
        NetworkManager.I.Request(CreateApi(param), param.IsBlockUI);

    public static IEnumerator RequestWait(MapNetworkEntitiesParam param) =>
        NetworkManager.I.RequestWait(CreateApi(param), param.IsBlockUI);

    /// <summary>
    /// The callback reads param.LatLng when the answer arrives, so leave the param unchanged until
    /// then, or OnSuccess gets a different place from the one asked for.
    /// </summary>
    public static MapEntitiesApi CreateApi(MapNetworkEntitiesParam param) =>
        new()
        {
            Param =
            {
                Latitude = param.LatLng.Lat,
                Longitude = param.LatLng.Lng,
                Velocity = param.Velocity,
                Azimuth = param.Azimuth,
            },
            OnSuccess = response => param.OnSuccess?.Invoke(param.LatLng, response),
        };
}
