using System.Collections;
using System.Security.Cryptography;
using System.Text;
using Brevant.Net;
using Quorix;
using Quorix.Net;

namespace Brevant;

/// <summary>The one way to the game server. What an answer changes of the user's state is applied before the caller sees it; what fails ends in a dialog, unless the caller handles it.</summary>
public partial class NetworkManager : Singleton<NetworkManager>
{
    const int DefaultTimeout = 20;

    ApiHandler handler;
    ApiOptions handlerOptions;
    string? fixedDataVersion;
    ShowConnectingOption m_CurrentConnectingOption;
    RequestDelaySetting[]? m_RequestDelaySettings;

    /// <summary>Requests that have begun and not ended yet.</summary>
    readonly List<ShowConnectingOption> m_Begun = [];

    /// <summary>Raised when a request is queued. One `OnEndRequest` with the same option follows each.</summary>
    public event Action<ShowConnectingOption>? OnBeginRequest;
    public event Action<ShowConnectingOption>? OnEndRequest;

    /// <summary>Raised with the code of a server error that the game handles by itself.</summary>
    public event Action<int>? OnClientError;
    public event Action? OnDestroyEvent;

    /// <summary>True until all requests are answered.</summary>
    internal bool IsAsking => m_Begun.Count > 0;

    public UserAuth UserAuth { get; private set; }
    public bool IsAuthenticated => handler.IsAuthenticated;
    public ApiOptions ApiOptions => handlerOptions;
    public bool HasManifestHash => !string.IsNullOrEmpty(handler.AssetBundleManifest);

    public static string GetAbsoluteURL(string relativeUrl) => IsValid() ? ServerSetting.ApiBaseUrl + relativeUrl : "";

    public static string GetAssetAbsoluteURL() => IsValid() ? ServerSetting.AssetBaseUrl : "";

    public static string GetImageAbsoluteURL() => IsValid() ? ServerSetting.ImageBaseUrl : "";

    public string TosTermsUrl => GetAbsoluteURL("/web/tos/terms");
    public string TosFoundUrl => GetAbsoluteURL("/web/tos/found");
    public string TosCommercialUrl => GetAbsoluteURL("/web/tos/commercial");
    public string TosCurrencyUrl => GetAbsoluteURL("/web/tos/currency");
    public string HelpUrl => GetAbsoluteURL("/web/help");

    protected override void Init()
    {
        if (IsProxyHidden)
            InitProxy(isHttps: true);
        UserAuth = new UserAuth();
        handler = Object.Add<ApiHandler>();
        handler.OnBeforeSendGlobal += args => APIDiagnostics.AddTotalSendBytes(args.Request.RawData?.Length ?? 0);
        handler.OnResponseGlobal += ResponseGlobal;
        handler.OnErrorGlobal += ErrorGlobal;
        handler.OnExceptionGlobal += ExceptionGlobal;
        handler.OnTimeoutGlobal += TimeoutGlobal;
        handlerOptions = new ApiOptions
        {
            CertificateVerifyer = AppSslVerifyer.I,
            Timeout = TimeSpan.FromSeconds(DefaultTimeout),
        };
        handler.Setup(new Uri(ServerSetting.ApiBaseUrl), UserAuth.AuthToken, handlerOptions);
    }

    protected override void OnRelease()
    {
        OnDestroyEvent?.Invoke();
        if (IsProxyHidden)
            ForgetProxy();
    }

    protected override void OnFrame() => APIDiagnostics.Update();

    /// <summary>Sets the hash that every request sends to name the game's version of the assets and the master data.</summary>
    public void SetManifestHash(string hash) => handler.AssetBundleManifest = hash;

    public void SetFixedDataVersion(string version) => fixedDataVersion = version;

    /// <summary>Starts the game again as the user of an account that was taken over.</summary>
    public void SetUserAuthToken(string token)
    {
        UserAuth.AuthToken = token;
        BackToTitle();
    }

    public void BackToTitle()
    {
        Reset();
        AppGameScene.ReturnTitle();
    }

    /// <summary>Drops all requests without calling their handlers.</summary>
    public void Reset()
    {
        StopTasks();
        handler.ResetQueue();
        while (m_Begun.Count > 0)
            EndRequest(m_Begun[0]);
    }

    public void Request<TReq, TRes>(Api<TReq, TRes> api, bool isBlockUI)
        where TReq : class, new()
        where TRes : class => Request(api, isBlockUI ? ShowConnectingOption.BlockAndShow : ShowConnectingOption.None);

    /// <summary>Requests go out one at a time, in their order. With an `OnError` of its own the caller alone handles server errors, and must release the request.</summary>
    public void Request<TReq, TRes>(
        Api<TReq, TRes> api,
        ShowConnectingOption option = ShowConnectingOption.BlockAndShow
    )
        where TReq : class, new()
        where TRes : class
    {
        var namesVersion = api.CheckAssetBundleManifest = HasManifestHash;
        if (api.OnError is not null)
            api.OnError += args => args.PreventGlobal();

        var isWaiting = true;
        BeginRequest(option);
        api.OnBeforeSend += args =>
        {
            if (namesVersion && !string.IsNullOrEmpty(fixedDataVersion))
                args.Request.SetHeader("FixedData-version", fixedDataVersion);
            if (api is IApiRateLimitable)
                args.Request.SetHeader("X-REQUEST-LIMIT", "true");
            if (api is IApiHashCheckable)
                args.Request.SetHeader("X-Exigns", Digest(api.Param));
            m_CurrentConnectingOption = option;
            BeginRequest(option);
            if (isWaiting)
                EndRequest(option);
            isWaiting = false;
        };
        api.OnResponse += _ => EndRequest(option);

        var onSuccess = api.OnSuccess;
        api.OnSuccess = response => ApplyResponse(response, onSuccess);

        var delay = (api as IApiDelayable)?.GetRequestDelayType();
        if (m_RequestDelaySettings?.FirstOrDefault(setting => setting.Type == delay) is { } wait)
            Run(RequestWithDelay(api, wait.RequestDelayMilliSeconds));
        else
            handler.Request(api);
    }

    /// <summary>For callers that must go on after a refusal: `onRefused` runs after the dialog with the server's reason. Any other failure is tried again, or leads to the title.</summary>
    public void Request<TReq, TRes>(
        Api<TReq, TRes> api,
        Action<TRes> onSuccess,
        Action? onRefused = null,
        bool isBlockUI = true
    )
        where TReq : class, new()
        where TRes : class => Request(api, onSuccess, _ => onRefused?.Invoke(), isBlockUI);

    /// <summary>The same for callers to whom it matters why the server has refused.</summary>
    public void Request<TReq, TRes>(
        Api<TReq, TRes> api,
        Action<TRes> onSuccess,
        Action<ApiError> onRefused,
        bool isBlockUI = true
    )
        where TReq : class, new()
        where TRes : class
    {
        var context = new ApiContext<TReq, TRes>(api, this) { IsBlockUI = isBlockUI, OnRefused = onRefused };
        context.OnSuccess += onSuccess;
        context.Send();
    }

    /// <summary>Sends a request that a task can wait for. A failure ends the wait too: at once if the caller has an `OnError`, else when the player has read the error dialog.</summary>
    public IEnumerator RequestWait<TReq, TRes>(Api<TReq, TRes> api, bool isBlockUI)
        where TReq : class, new()
        where TRes : class
    {
        var hasDialog = api.OnError is null;
        ApiResponseEventArgs? end = null;
        api.OnComplete += args => end = args;
        Request(api, isBlockUI);
        while (end is null || hasDialog && end is IApiDequeueableEventArgs { IsDequeued: false })
            yield return null;
    }

    // Real time: input may be blocked meanwhile, and the game's time may stand still.
    IEnumerator RequestWithDelay<TReq, TRes>(Api<TReq, TRes> api, int milliseconds)
        where TReq : class, new()
        where TRes : class
    {
        yield return WaitFor.RealSeconds(milliseconds / 1000f);
        handler.Request(api);
    }

    void BeginRequest(ShowConnectingOption option)
    {
        m_Begun.Add(option);
        OnBeginRequest?.Invoke(option);
    }

    void EndRequest(ShowConnectingOption option)
    {
        if (m_Begun.Remove(option))
            OnEndRequest?.Invoke(option);
    }

    void ApplyResponse<TRes>(TRes? response, Action<TRes>? onSuccess)
        where TRes : class
    {
        TakeSettings(response);
        try
        {
            if (response is ResponseBase answer && UserManager.IsValid())
            {
                var isQuiet = response is IStopGoldCountSEResponse;
                if (isQuiet)
                    UserManager.I.SetEnableGoldSE(false);
                UserManager.I.ApplyUserDataSet(answer.UserDataSet);
                UserManager.I.ApplyBadgeDataSet(answer.BadgeDataSet);
                if (isQuiet)
                    UserManager.I.SetEnableGoldSE(true);
            }
            onSuccess?.Invoke(response!);
        }
        catch
        {
            AppGameScene.Alert(ErrorCode.API_CLIENT_SUCCESS_EXCEPTION, ErrorCode.UNKNOWN);
            throw;
        }
    }

    void TakeSettings(object? response)
    {
        switch (response)
        {
            case LiveJoinResponse live:
                m_RequestDelaySettings = live.RequestDelaySettings;
                break;
            case LiveArchiveShowResponse archive:
                m_RequestDelaySettings = archive.RequestDelaySettings;
                break;
            case LiveHeartbeatHeartbeatResponse beat:
                m_RequestDelaySettings = beat.RequestDelaySettings;
                break;
            case GameUpdateGameInfoResponse notice:
                m_RequestDelaySettings = notice.RequestDelaySettings;
                break;
        }
        if (response is IMaxRetryAfterResponse limit)
            maxRetryAfter = limit.GetMaxRetryAfter();
    }

    // The first token that the server gives is the user's.
    void ResponseGlobal(ApiResponseEventArgs args)
    {
        APIDiagnostics.AddTotalRecvBytes(args.Response.RawData.Length);
        if (string.IsNullOrEmpty(UserAuth.AuthToken) && handler.IsAuthenticated)
            UserAuth.AuthToken = handler.AccessToken;
    }

    /// <summary>Hashes a request's record with the user and the login, so that the server notices a changed one.</summary>
    string Digest<TReq>(TReq param)
    {
        var user = UserManager.I.UserData;
        var login =
            user.LastLoginAt == default
                ? ""
                : ((uint)new DateTimeOffset(user.LastLoginAt).ToUnixTimeSeconds()).ToString();
        var text = $"{Convert.ToBase64String(handlerOptions.Serializer.Serialize(param))}_{user.Id}_{login}";
        return Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(text)));
    }
}
