using Brevant;
using Brevant.Net;
using Quorix.Net;
using Quorix.SimpleEvent;

/// <summary>What the map asks the server, and who hears the answer.</summary>
public class MapRequestParam<TResponse>
{
    public Action<TResponse>? OnSuccess;

    /// <summary>Called after the dialog in which the server said why not.</summary>
    public Action? OnNotification;

    /// <summary>Called last and once, whatever the server said: true after a success. When it said nothing the player tries again, or returns to the title.</summary>
    public Action<bool>? OnComplete;
}

/// <summary>A question that also tells where the robot went. Once the server knows it, the map forgets what it told.</summary>
public class MapReportParam<TResponse> : MapRequestParam<TResponse>
{
    public LatLng LatLng;
    public double Depth;
    public UserMovement[] UserMovements = [];
    public PositionData[] PassedPositions = [];
    public IDispatcher? Dispatcher;

    /// <summary>Fills in where the robot is and what it has walked.</summary>
    public void Tell(SendLocationData walk, IDispatcher dispatcher)
    {
        LatLng = walk.PlayerLatLng;
        Depth = walk.Depth;
        UserMovements = walk.UserMovements;
        PassedPositions = walk.PassedPositions;
        Dispatcher = dispatcher;
    }
}

/// <summary>Sends the map's questions to the server.</summary>
static class MapRequest
{
    /// <summary>Shows the turning key and blocks input meanwhile, unless `isBlockUI` is false.</summary>
    public static void Send<TRequest, TResponse>(
        Api<TRequest, TResponse> api,
        MapRequestParam<TResponse> param,
        bool isBlockUI = true
    )
        where TRequest : class, new()
        where TResponse : class
    {
        var isAccepted = false;
        var request = api.ToApiContext();
        request.IsBlockUI = isBlockUI;
        request.OnSuccess += response =>
        {
            isAccepted = true;
            param.OnSuccess?.Invoke(response);
        };
        api.OnComplete += args =>
        {
            if (args is not ApiTimeoutEventArgs)
                param.OnComplete?.Invoke(isAccepted);
        };
        request.OnNotification += param.OnNotification;
        request.Send();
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

    /// <summary>The request with where the robot is and what it has walked.</summary>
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

    /// <summary>Lets the robot forget the places that this request has told, after the caller has heard the answer.</summary>
    public static void ForgetPassed<TResponse>(MapReportParam<TResponse> param) =>
        param.OnSuccess += _ =>
        {
            if (param.Dispatcher is not null)
                MapNetworkRequestPassedPosition.RemovePositionData(param.Dispatcher, param.PassedPositions);
        };
}
