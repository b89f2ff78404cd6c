/*
 * Pairs each request of the walk with a param class for its inputs and a static class whose
 * Request builds the api, copies the inputs into it and hands both to MapRequest. Params that
 * derive from MapReportParam go through SendReport, those that derive from MapRequestParam through
 * Send, so keep the base class and the call in step. Nothing is stored between calls, and the
 * inputs are passed on without a check.
 */
using Brevant;
using Brevant.Net;

// The requests that the robot sends during the walk.

public class MapNetworkExitParam : MapReportParam<MapExitResponse>;

public static class MapNetworkExit
{
    public static void Request(MapNetworkExitParam param) => MapRequest.SendReport(new MapExitApi(), param);

    /// <summary>Sends the request while the player leaves the game: no error is shown to him. `onEnd` is called in any case.</summary>
    public static void RequestQuietly(MapNetworkExitParam param, Action onEnd)
    {
        // Report is used here instead of SendReport because it hands the api back, so that the
        // flag and the callback can be set before NetworkManager takes it.
        var api = MapRequest.Report(new MapExitApi(), param);
        api.IgnoreError = true;
        api.WhenOver(onEnd);
        NetworkManager.I.Request(api, isBlockUI: false);
    }
}

public class MapNetworkRunOutOfStaminaParam : MapReportParam<MapRunOutOfStaminaResponse>;

public static class MapNetworkRunOutOfStamina
{
    public static void Request(MapNetworkRunOutOfStaminaParam param) =>
        MapRequest.SendReport(new MapRunOutOfStaminaApi(), param);
}

public class MapNetworkStopAutoRecoveryParam : MapRequestParam<MapStopAutoRecoveryResponse>;

public static class MapNetworkStopAutoRecovery
{
    public static void Request(MapNetworkStopAutoRecoveryParam param) =>
        MapRequest.Send(new MapStopAutoRecoveryApi(), param);
}

public class MapNetworkRecoverParam : MapReportParam<MapRecoverResponse>
{
    public string RecoverySpotId;
}

public static class MapNetworkRecover
{
    /// <summary>
    /// The inner braces create no new Param: they set a field on the object that the api already
    /// holds, so the api must have made it beforehand. Like MapNetworkAcquireItem this passes
    /// isBlockUI false, while the other SendReport calls here leave the default.
    /// </summary>
    public static void Request(MapNetworkRecoverParam param) =>
        MapRequest.SendReport(
            new MapRecoverApi { Param = { RecoverySpotId = param.RecoverySpotId } },
            param,
            isBlockUI: false
        );
}

public class MapNetworkBreakLegParam : MapReportParam<MapBreakLegResponse>;

public static class MapNetworkBreakLeg
{
    public static void Request(MapNetworkBreakLegParam param) => MapRequest.SendReport(new MapBreakLegApi(), param);
}

public class MapNetworkMapMoveToNearestCityParam : MapRequestParam<MapMoveToNearestCityResponse>
{
    /// <summary>
    /// If the caller doesn't set this, the default of the type is sent as the reason.
    /// </summary>
    public InoperableReasonType InoperableReasonType;
}

public static class MapNetworkMapMoveToNearestCity
{
    public static void Request(MapNetworkMapMoveToNearestCityParam param) =>
        MapRequest.Send(
            new MapMoveToNearestCityApi { Param = { InoperableReasonType = param.InoperableReasonType } },
            param
        );
}

public class MapNetworkListRescueFeeParam : MapRequestParam<MapListRescueFeeResponse>;

public static class MapNetworkListRescueFee
{
    public static void Request(MapNetworkListRescueFeeParam param) => MapRequest.Send(new MapListRescueFeeApi(), param);
}

public class MapNetworkRequestRescueParam : MapRequestParam<MapRequestRescueResponse>
{
    /// <summary>
    /// Sent as it is: left unset, it goes out as 0.
    /// </summary>
    public int Number;
}

public static class MapNetworkRequestRescue
{
    public static void Request(MapNetworkRequestRescueParam param) =>
        MapRequest.Send(new MapRequestRescueApi { Param = { Number = param.Number } }, param);
}

public class MapNetworkAcquireItemParam : MapReportParam<MapAcquireItemResponse>
{
    public string UniqueId;
}

public static class MapNetworkAcquireItem
{
    public static void Request(MapNetworkAcquireItemParam param) =>
        MapRequest.SendReport(new MapAcquireItemApi { Param = { UniqueId = param.UniqueId } }, param, isBlockUI: false);
}

public class MapNetworkGetMapGeneralTalkParam : MapRequestParam<MapGetMapGeneralTalkResponse>
{
    public MapGeneralTalkType GeneralTalkType;
    public int PostId;
}

public static class MapNetworkGetMapGeneralTalk
{
    /// <summary>
    /// GeneralTalkType is called MapGeneralTalkType in the api. PostId is sent in any case, and is
    /// 0 unless the caller sets it.
    /// </summary>
    public static void Request(MapNetworkGetMapGeneralTalkParam param) =>
        MapRequest.Send(
            new MapGetMapGeneralTalkApi
            {
                Param = { MapGeneralTalkType = param.GeneralTalkType, PostId = param.PostId },
            },
            param
        );
}

/// <summary>
/// The api and the response are those of the Battle family, but the call goes through MapRequest
/// like the others.
/// </summary>
public class MapNetworkUpdateParameterParam : MapRequestParam<BattleUpdateParameterResponse>
{
    public UserParameter UserParameter;
}

public static class MapNetworkUpdateParameter
{
    public static void Request(MapNetworkUpdateParameterParam param) =>
        MapRequest.Send(new BattleUpdateParameterApi { Param = { UserParameter = param.UserParameter } }, param);
}
