/*
 * Handles the three ways a request can fail, through handlers that Init attaches to the
 * ApiHandler: a server error, a time-out and an exception. A server error shows a dialog, and its
 * type then decides between releasing the request and returning to the title. A time-out asks the
 * player whether to retry, unless a request context has claimed it first. An exception is retried
 * after a random pause if the server answered 429, else it leads to the title. Retries run as
 * tasks, which show the waiting state through BeginRequest and EndRequest.
 */
using System.Collections;
using System.Text.Json;
using Brevant.Net;
using Quorix;
using Quorix.FutureEx;
using Quorix.Net;

namespace Brevant;

/// <summary>Handles failed requests: what the player sees, and what follows. The queue waits until the request is released, sent again, or dropped.</summary>
public partial class NetworkManager
{
    const int StatusCodeTooManyRequests = 429;
    const int MaxTooManyRequestsRetryCount = 4;
    const int OfflineRetrySeconds = 3;

    /// <summary>Milliseconds.</summary>
    int maxRetryAfter = 5000;
    int minRetryAfter = 1000;

    /// <summary>A time-out that a request context handles.</summary>
    ApiTimeoutEventArgs? m_InterruptTimeoutTarget;

    /// <summary>A server error's message, as it is written on the wire.</summary>
    class ApiErrorMessage
    {
        /// <summary>
        /// The serializer matches these names to the JSON keys, by default even in their case. A
        /// renamed property would stay at its default value.
        /// </summary>
        public string? titie { get; set; }
        public string? message { get; set; }
        public int code { get; set; }
    }

    public static bool IsContinuableError(int type) =>
        (ErrorType)type
            is ErrorType.Notification
                or ErrorType.TransferErrorCode
                or ErrorType.UnmatchBalance
                or ErrorType.OutdatedVersion;

    /// <summary>Keeps the global handler from this time-out, which a request context handles.</summary>
    public void InterruptTimeoutGlobal(ApiTimeoutEventArgs args) => m_InterruptTimeoutTarget = args;

    void ErrorGlobal(ApiErrorEventArgs args) => ErrorGlobalImpl(args);

    /// <summary>Completes when the player has closed the dialog and what follows from it has been done.</summary>
    IFuture ErrorGlobalImpl(ApiErrorEventArgs args)
    {
        AppLog.Net.Error("NetworkError:" + args.Error.Message);
        var type = (ErrorType)args.Error.Type;
        // These two codes skip the dialog and leave the reaction to the listeners of
        // OnClientError. Other codes of this type raise the same event, but only after the dialog.
        if (type == ErrorType.TransferErrorCode && args.Error.Code is 1 or 2)
        {
            OnClientError?.Invoke(args.Error.Code);
            args.DequeueRequest();
            return FutureHelper.Successed;
        }

        var (title, text, subText) = ReadErrorTexts(args.Error);
        if (type == ErrorType.OutdatedVersion)
            return UIManager
                .I.OpenForceUpdateDialog(text)
                .ObserveSuccess(_ =>
                {
                    // The player is sent to the store and the request is dropped, without a return
                    // to the title.
                    UrlUtil.DoAction("openStore:");
                    args.DequeueRequest();
                });
        return UIManager.I.OpenNetworkErrorDialog(title, text, subText).ObserveSuccess(_ => GoOnAfterError(args, type));
    }

    static (string Title, string Text, string SubText) ReadErrorTexts(ApiError error)
    {
        try
        {
            // Plain text, a null message or the JSON word null ends in an exception here, and the
            // catch below then shows the raw text.
            var json = JsonSerializer.Deserialize<ApiErrorMessage>(error.Message)!;
            if (string.IsNullOrEmpty(json.message))
                return ("通信エラー", "エラーが発生しました", "");
            var message = new ErrorMessage
            {
                RawTitle = json.titie ?? "",
                RawMessage = json.message,
                Code = json.code,
            };
            return (message.GetTitle(), BreakLines(message.RawMessage), message.GetCodeMessage());
        }
        catch (Exception)
        {
            // A proxy may answer in another format than the game server.
            return (GetErrorTitle(error), BreakLines(error.Message ?? ""), "");
        }
    }

    static string GetErrorTitle(ApiError error) =>
        (ErrorType)error.Type == ErrorType.OutdatedVersion ? "確認" : "エラー";

    /// <summary>
    /// Turns a backslash followed by the letter n, two characters in the text, into one real line
    /// break.
    /// </summary>
    static string BreakLines(string text) => text.Replace("\\n", "\n");

    void GoOnAfterError(ApiErrorEventArgs args, ErrorType type)
    {
        switch (type)
        {
            case ErrorType.Notification:
                args.DequeueRequest();
                break;
            case ErrorType.UnmatchBalance:
                // Released first, because the queue holds back the sync request until this one is
                // gone.
                args.DequeueRequest();
                // without the server's amounts the next try fails too
                if (DeviceSyncManager.IsValid())
                    DeviceSyncManager.I.Run(DeviceSyncManager.I.RequestSync());
                break;
            case ErrorType.TransferErrorCode:
            case ErrorType.EmergencyNotification:
                OnClientError?.Invoke(args.Error.Code);
                args.DequeueRequest();
                break;
            case ErrorType.BackToLiveList:
                AppGameSceneManager.Dispatch(ApiErrorEvent.BackToLiveList, null);
                args.DequeueRequest();
                break;
            // Nothing is released here: BackToTitle calls Reset, which empties the whole queue.
            default:
                BackToTitle();
                break;
        }
    }

    void TimeoutGlobal(ApiTimeoutEventArgs args)
    {
        // The claim holds for one time-out only. It is cleared before the comparison, so a later
        // time-out gets the dialog again. InterruptTimeoutGlobal must therefore run before this
        // handler.
        var handled = m_InterruptTimeoutTarget;
        m_InterruptTimeoutTarget = null;
        if (args != handled)
            TimeoutGlobalImpl(args, AskBackToTitle);
    }

    /// <summary>
    /// With a null onNotRetry nothing more happens when the player declines, and the request is
    /// neither sent again nor released here.
    /// </summary>
    void TimeoutGlobalImpl(ApiTimeoutEventArgs args, Action? onNotRetry)
    {
        var code = Device.IsOnline ? ErrorCode.API_TIMEOUT : ErrorCode.NETWORK_NOT_REACHABLE;
        UIManager
            .I.OpenErrorConfirm(code)
            .ObserveSuccess(retries =>
            {
                if (retries)
                    Run(RetryRequest(args));
                else
                    onNotRetry?.Invoke();
            });
    }

    void AskBackToTitle() =>
        UIManager.I.OpenSystemDialog("", MessageId.CommonData.ReturnToTitleDialogMessage).ObserveComplete(BackToTitle);

    IEnumerator RetryRequest(ApiTimeoutEventArgs args)
    {
        // Asked anew after the player's answer, as the connection may have come back while the
        // dialog was open.
        if (!Device.IsOnline)
            yield return ShowWaiting(OfflineRetrySeconds);
        args.RetryRequest();
    }

    void ExceptionGlobal(ApiExceptionEventArgs args)
    {
        AppLog.Net.Error("Network exception: " + args.Exception.Message);
        // Past the retry limit, a 429 is treated like any other exception.
        if (args.Response.StatusCode == StatusCodeTooManyRequests && args.RetryCount <= MaxTooManyRequestsRetryCount)
            Run(RetryRequest(args));
        else
            UIManager.I.OpenErrorDialog(ErrorCode.API_EXCEPTION).ObserveSuccess(_ => BackToTitle());
    }

    IEnumerator RetryRequest(ApiExceptionEventArgs args)
    {
        // The pause is random, so that many clients don't return at the same moment. With 1000 and
        // 5000 it lasts from 1 second to just under 5. The server may lower maxRetryAfter: at 500
        // the upper bound becomes 1001, which keeps it above the lower one.
        yield return ShowWaiting(Dice.Random.Next(minRetryAfter, Math.Max(maxRetryAfter, minRetryAfter + 1)) / 1000f);
        args.RetryRequest();
    }

    // Real time: input is blocked meanwhile, and the game's time may stand still.
    IEnumerator ShowWaiting(float seconds)
    {
        // Kept in a local, because another request may change the field during the pause, and
        // EndRequest only removes an entry with the option that was begun.
        var option = m_CurrentConnectingOption;
        BeginRequest(option);
        yield return WaitFor.RealSeconds(seconds);
        EndRequest(option);
    }
}

/// <summary>Scene events that follow from a server error.</summary>
public enum ApiErrorEvent
{
    BackToLiveList = 0,
}
