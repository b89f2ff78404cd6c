/*
 * Copies the player's own position, the timestamped locations and steps and the area flag into a
 * MapInitApi and sends it through MapRequest.Send, with input blocked until the answer.
 */
using Brevant.Net;

public class MapNetworkInitParam : MapRequestParam<MapInitResponse>
{
    /// <summary>Where the player himself is.</summary>
    public double Latitude,
        Longitude;
    /// <summary>
    /// Starts as an empty array, so a caller with nothing to report sends an empty list, not null.
    /// </summary>
    public TimestampedLocation[] Locations = [];
    public TimestampedSteps Steps;
    public bool IsInUnrecommendedArea;
}

public static class MapNetworkInit
{
    public static void Request(MapNetworkInitParam param) =>
        MapRequest.Send(
            new MapInitApi
            {
                Param =
                {
                    UserLatitude = param.Latitude,
                    UserLongitude = param.Longitude,
                    Locations = param.Locations,
                    Steps = param.Steps,
                    IsInUnrecommendedArea = param.IsInUnrecommendedArea,
                },
            },
            param
        );
}
