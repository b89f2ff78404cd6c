using Brevant;
using Brevant.Net;
using Quorix.Net;
using Quorix.SimpleEvent;

/// <summary>The callbacks of a request to the server.</summary>
public class MapRequestParam<TResponse>
{
    public Action<TResponse>? OnSuccess;

    /// <summary>Called after the dialog that shows why the server refused.</summary>
    public Action? OnNotification;

    /// <summary>Called last and once, with true after a success. It isn't called after a timeout: then the player tries again, or returns to the title.</summary>
    public Action<bool>? OnComplete;
}

/// <summary>A request that also reports where the robot went. After a success the reported positions are forgotten.</summary>
public class MapReportParam<TResponse> : MapRequestParam<TResponse>
{
    public LatLng LatLng;
    public double Depth;
    public UserMovement[] UserMovements = [];
    public PositionData[] PassedPositions = [];
    public IDispatcher? Dispatcher;

    /// <summary>Fills in where the robot is and which way it has walked.</summary>
    public void Tell(SendLocationData walk, IDispatcher dispatcher)
    {
        LatLng = walk.PlayerLatLng;
        Depth = walk.Depth;
        UserMovements = walk.UserMovements;
        PassedPositions = walk.PassedPositions;
        Dispatcher = dispatcher;
    }
}

/// <summary>Sends the map's requests to the server.</summary>
static class MapRequest
{
    /// <summary>Sends a request. Until the answer the loading sign shows and input is blocked, unless `isBlockUI` is false.</summary>
    public static void Send<TRequest, TResponse>(
        Api<TRequest, TResponse> api,
        MapRequestParam<TResponse> param,
        bool isBlockUI = true
    )
        where TRequest : class, new()
        where TResponse : class
    {
        var isAccepted = false;
        api.WhenOver(() => param.OnComplete?.Invoke(isAccepted));
        NetworkManager.I.Request(
            api,
            response =>
            {
                isAccepted = true;
                param.OnSuccess?.Invoke(response);
            },
            param.OnNotification,
            isBlockUI
        );
    }

    public static void SendReport<TRequest, TResponse>(
        Api<TRequest, TResponse> api,
        MapReportParam<TResponse> param,
        bool isBlockUI = true
    )
        where TRequest : MovementReportRequest, new()
        where TResponse : class
    {
        ForgetPassed(param);
        Send(Report(api, param), param, isBlockUI);
    }

    /// <summary>Fills in where the robot is and which way it has walked.</summary>
    public static Api<TRequest, TResponse> Report<TRequest, TResponse>(
        Api<TRequest, TResponse> api,
        MapReportParam<TResponse> param
    )
        where TRequest : MovementReportRequest, new()
        where TResponse : class
    {
        (api.Param.Latitude, api.Param.Longitude) = (param.LatLng.Lat, param.LatLng.Lng);
        api.Param.Depth = param.Depth;
        api.Param.UserMovements = param.UserMovements;
        api.Param.PassedPositions = param.PassedPositions;
        return api;
    }

    /// <summary>Makes the robot forget the positions that this request reports, once the caller's own `OnSuccess` has run.</summary>
    public static void ForgetPassed<TResponse>(MapReportParam<TResponse> param) =>
        param.OnSuccess += _ =>
        {
            if (param.Dispatcher is not null)
                MapNetworkRequestPassedPosition.RemovePositionData(param.Dispatcher, param.PassedPositions);
        };
}
