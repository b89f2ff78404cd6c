/*
 * Tells the server how a bite ended, through one request for a pull and one for a failure. Both
 * split the player's LatLng into latitude and longitude and go through MapRequest.Send, which runs
 * the callbacks of the param. Neither blocks the UI, so the player can act before the answer comes
 * and the callbacks must cope with a changed scene.
 */
using Brevant;
using Brevant.Net;

// A fish has bitten: caught or lost.

public class FishingNetworkPullParam : MapRequestParam<FishingPullResponse>
{
    public string UserConsumableItemId;
    public FishShadowSize FishShadowSize;
    public LatLng PlayerLatLng;
    public double Altitude;
}

public static class FishingNetworkPull
{
    public static void Request(FishingNetworkPullParam param) =>
        MapRequest.Send(
            new FishingPullApi
            {
                Param =
                {
                    UserConsumableItemId = param.UserConsumableItemId,
                    FishShadowSize = param.FishShadowSize,
                    CharacterLatitude = param.PlayerLatLng.Lat,
                    CharacterLongitude = param.PlayerLatLng.Lng,
                    Altitude = param.Altitude,
                },
            },
            param,
            isBlockUI: false
        );
}

public class FishingNetworkFailParam : MapRequestParam<FishingFailResponse>
{
    public string UserConsumableItemId;
    public LatLng PlayerLatLng;
}

public static class FishingNetworkFail
{
    /// <summary>
    /// Carries less than a pull, with no shadow size and no altitude, so the param has no fields
    /// for them.
    /// </summary>
    public static void Request(FishingNetworkFailParam param) =>
        MapRequest.Send(
            new FishingFailApi
            {
                Param =
                {
                    UserConsumableItemId = param.UserConsumableItemId,
                    CharacterLatitude = param.PlayerLatLng.Lat,
                    CharacterLongitude = param.PlayerLatLng.Lng,
                },
            },
            param,
            isBlockUI: false
        );
}
