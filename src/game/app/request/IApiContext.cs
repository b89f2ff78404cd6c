using Quorix.Net;

namespace Brevant;

/// One request whose caller wants a say when it fails. Fill `Param`, add handlers, `Send`.
public interface IApiContext<TReq, TRes>
    where TReq : class, new()
    where TRes : class
{
    event Action<TRes>? OnSuccess;

    /// Raised instead of any dialog, when `IgnoreTimeout` is set.
    event Action<ApiResponse>? OnIgnoreTimeout;

    /// Raised when the player doesn't want to try again. Without a handler the game returns to the title.
    event Action? OnTimeoutNotRetry;

    /// Raised after the dialog of a notification, or of an emergency.
    event Action? OnNotification;
    event Action? OnEmergencyNotification;

    /// Raised after the dialog of an error that lets the game go on.
    event Action<ApiError>? OnContinuableError;

    /// Shows the turning key and blocks input meanwhile; true unless it is set.
    bool IsBlockUI { get; set; }
    bool IgnoreTimeout { get; set; }
    TReq Param { get; }

    /// Returns true to handle the error itself: no dialog opens, and the caller releases the request.
    Func<ApiErrorEventArgs, bool>? HandleError { get; set; }
    void Send();
}

public static class ApiContextExtension
{
    public static IApiContext<TReq, TRes> ToApiContext<TReq, TRes>(this Api<TReq, TRes> api)
        where TReq : class, new()
        where TRes : class => NetworkManager.I.ToApiContext(api);
}
