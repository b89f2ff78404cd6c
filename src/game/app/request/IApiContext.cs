using Quorix.Net;

namespace Brevant;

/// <summary>One request whose caller wants a say when it fails. Fill `Param`, add handlers, `Send`.</summary>
public interface IApiContext<TReq, TRes>
    where TReq : class, new()
    where TRes : class
{
    event Action<TRes>? OnSuccess;

    /// <summary>Raised instead of any dialog, when `IgnoreTimeout` is set.</summary>
    event Action<ApiResponse>? OnIgnoreTimeout;

    /// <summary>Raised when the player doesn't want to try again. Without a handler the game returns to the title.</summary>
    event Action? OnTimeoutNotRetry;

    /// <summary>Raised after the dialog of a notification, or of an emergency.</summary>
    event Action? OnNotification;
    event Action? OnEmergencyNotification;

    /// <summary>Raised after the dialog of an error that lets the game go on.</summary>
    event Action<ApiError>? OnContinuableError;

    /// <summary>Shows the turning key and blocks input meanwhile; true unless it is set.</summary>
    bool IsBlockUI { get; set; }
    bool IgnoreTimeout { get; set; }
    TReq Param { get; }

    /// <summary>Returns true to handle the error itself: no dialog opens, and the caller releases the request.</summary>
    Func<ApiErrorEventArgs, bool>? HandleError { get; set; }
    void Send();
}

public static class ApiContextExtension
{
    public static IApiContext<TReq, TRes> ToApiContext<TReq, TRes>(this Api<TReq, TRes> api)
        where TReq : class, new()
        where TRes : class => NetworkManager.I.ToApiContext(api);
}
