using Brevant.Net;

public class MapNetworkInitParam : MapRequestParam<MapInitResponse>
{
    /// Where the player himself is.
    public double Latitude,
        Longitude;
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
