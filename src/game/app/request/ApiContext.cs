/*
 * Wraps one API call so that its sender can subscribe to the outcomes it cares about, while the
 * manager's global handling covers the rest. The constructor hooks the context to the API's
 * events, and Send hands the API to the manager's queue. A success goes straight to OnSuccess, an
 * error passes through HandleError and the global handling before its events, and a time-out is
 * either taken over here or left to the global handler. Once the manager no longer exists, nothing
 * is sent or reported.
 */
using Brevant.Net;
using Quorix.FutureEx;
using Quorix.Net;

namespace Brevant;

public partial class NetworkManager
{
    /// <summary>
    /// Each call hooks a new context to `api`, so two contexts for the same one would both report
    /// its outcome.
    /// </summary>
    public IApiContext<TReq, TRes> ToApiContext<TReq, TRes>(Api<TReq, TRes> api)
        where TReq : class, new()
        where TRes : class => new ApiContext<TReq, TRes>(api, this);

    class ApiContext<TReq, TRes> : IApiContext<TReq, TRes>
        where TReq : class, new()
        where TRes : class
    {
        readonly Api<TReq, TRes> m_API;
        readonly NetworkManager m_Owner;

        public event Action<TRes>? OnSuccess;
        public event Action<ApiResponse>? OnIgnoreTimeout;
        public event Action? OnTimeoutNotRetry;
        public event Action? OnNotification;
        public event Action? OnEmergencyNotification;
        public event Action<ApiError>? OnContinuableError;

        public bool IsBlockUI { get; set; } = true;
        public bool IgnoreTimeout { get; set; }
        public TReq Param => m_API.Param;
        public Func<ApiErrorEventArgs, bool>? HandleError { get; set; }

        /// <summary>Called after any refusal that doesn't lead to the title.</summary>
        public Action<ApiError>? OnRefused { get; init; }

        public ApiContext(Api<TReq, TRes> api, NetworkManager owner)
        {
            m_API = api;
            m_Owner = owner;
            api.IgnoreError = false;
            api.OnResponse += OnApiResponse;
            // The lambda reads OnSuccess when the response arrives, so handlers added after
            // construction are called too.
            api.OnSuccess += response =>
            {
                if (m_Owner.Exists())
                    OnSuccess?.Invoke(response);
            };
            api.OnError += OnApiError;
        }

        public void Send()
        {
            if (m_Owner.Exists())
                m_Owner.Request(m_API, IsBlockUI);
        }

        void OnApiResponse(ApiResponseEventArgs args)
        {
            if (m_Owner.Exists() && args is ApiTimeoutEventArgs timeout)
                OnApiTimeout(timeout);
        }

        void OnApiError(ApiErrorEventArgs args)
        {
            // When HandleError returns true it has taken the error over: the global handling and
            // the events below are all skipped.
            if (!m_Owner.Exists() || HandleError?.Invoke(args) == true)
                return;
            m_Owner
                .ErrorGlobalImpl(args)
                .ObserveComplete(() =>
                {
                    // These run only when the global handling is complete. The checks are
                    // independent, so a Notification error whose request has left the queue raises
                    // both OnNotification and OnRefused.
                    if (args.Error.Type == (int)ErrorType.Notification)
                        OnNotification?.Invoke();
                    if (args.Error.Type == (int)ErrorType.EmergencyNotification)
                        OnEmergencyNotification?.Invoke();
                    if (IsContinuableError(args.Error.Type))
                        OnContinuableError?.Invoke(args.Error);
                    if (args.IsDequeued)
                        OnRefused?.Invoke(args.Error);
                });
        }

        // The global handler gets the time-out right after this one, and mustn't ask again when this one handles it.
        void OnApiTimeout(ApiTimeoutEventArgs args)
        {
            // IgnoreTimeout wins over OnTimeoutNotRetry. With neither, nothing is interrupted and
            // the global handler deals with the time-out alone.
            if (IgnoreTimeout)
            {
                m_Owner.InterruptTimeoutGlobal(args);
                args.DequeueRequest();
                OnIgnoreTimeout?.Invoke(args.Response);
            }
            else if (OnTimeoutNotRetry is not null)
            {
                // Merely subscribing to OnTimeoutNotRetry leads here. The global handler is
                // stopped first, then its implementation is run with a callback of our own, and
                // the request stays queued until that callback runs.
                m_Owner.InterruptTimeoutGlobal(args);
                m_Owner.TimeoutGlobalImpl(args, () =>
                {
                    args.DequeueRequest();
                    OnTimeoutNotRetry?.Invoke();
                });
            }
        }
    }
}
