/*
 * Asks Android for runtime permissions through a Java permission manager, whose methods are looked
 * up once in the constructor and reused. A check first answers the cases that need no question,
 * then obtains a Java request object, lets the caller explain where the phone wants that, and
 * attaches a listener for the result. The listener passes the answer on through
 * `PluginCallbackManager`. Checks here don't look at `IsReady`: `UserAuthorizationManager` waits
 * for it before it calls them.
 */
using Quorix.Plugins.CachedJava;

namespace Quorix.Plugins;

public sealed class AndroidUserAuthorization : IUserAuthorization
{
    // By `UserAuthType`; the phone has no permission for the empty ones.
    static readonly string[] Permissions =
    [
        "",
        "android.permission.WRITE_EXTERNAL_STORAGE",
        "android.permission.READ_EXTERNAL_STORAGE",
        "",
        "",
        "android.permission.CAMERA",
        "android.permission.ACCESS_FINE_LOCATION",
        "android.permission.ACCESS_COARSE_LOCATION",
    ];

    /// <summary>
    /// Also receives the calls of the static `hasPermission`, so one wrapper serves both kinds of
    /// method.
    /// </summary>
    readonly CachedJavaObject mRuntimePermissionManager = new(
        "jp.quorix.common.RuntimePermissionManager",
        AndroidUtility.Activity
    );
    readonly IJavaMethod<bool> mIsReady,
        mHasPermission,
        mReqNeedExplanation,
        mReqIsGranted;
    readonly IJavaMethod<PhoneObject> mCheckPermission;
    readonly IJavaMethod mRequestPermission,
        mCancelRequest,
        mOpenSettings,
        mReqAddListener;

    public AndroidUserAuthorization()
    {
        var manager = mRuntimePermissionManager;
        mIsReady = manager.CreateMethodCache<bool>("isReady");
        mHasPermission = manager.CreateStaticMethodCache<bool>("hasPermission", typeof(PhoneObject), typeof(string));
        mCheckPermission = manager.CreateMethodCache<PhoneObject>(
            "checkPermission",
            typeof(PhoneObject),
            typeof(string),
            typeof(bool)
        );
        mRequestPermission = manager.CreateMethodCache("requestPermission", typeof(PhoneObject))!;
        mCancelRequest = manager.CreateMethodCache("cancelRequest", typeof(PhoneObject))!;
        mOpenSettings = manager.CreateMethodCache("openApplicationDetailsSettings", typeof(PhoneObject))!;
        // Needed just for looking up the request's methods. It is disposed when the constructor
        // ends, while the cached methods are used later on the request objects that
        // `CheckPermission` and the listener get.
        using var request = new CachedJavaClassObject("jp.quorix.common.RuntimePermissionRequest");
        mReqNeedExplanation = request.CreateMethodCache<bool>("needExplanation");
        mReqAddListener = request.CreateMethodCache("addOnFinishedListener", typeof(PhoneObject))!;
        mReqIsGranted = request.CreateMethodCache<bool>("isGranted");
    }

    sealed class RequestFinishedListener(IJavaMethod<bool> isGranted, Action<bool> mCompleteCallback)
        : PhoneProxy("jp.quorix.common.RuntimePermissionRequest$OnFinishedListener")
    {
        public void OnFinished(PhoneObject request)
        {
            using CachedJavaObject finished = request;
            // Read now and not inside the lambda: `finished` is disposed when this method returns,
            // which may be before the queued callback runs.
            var granted = finished.Call(isGranted);
            PluginCallbackManager.AddCallback(() => mCompleteCallback(granted));
        }
    }

    public bool IsReady => mRuntimePermissionManager.Call(mIsReady);

    public void OpenSettings() => mRuntimePermissionManager.Call(mOpenSettings, AndroidUtility.Activity);

    public void OnPause() { }

    public void OnResume() { }

    /// <summary>
    /// A type without an Android permission gives false, without a call to Java.
    /// </summary>
    public bool HasPermission(UserAuthType type) =>
        GetPermissionString(type) is { Length: > 0 } permission && HasPermission(permission);

    public bool HasPermission(string permission) =>
        mRuntimePermissionManager.Call(mHasPermission, AndroidUtility.Activity, permission);

    public void CheckPermission(UserAuthType type, Action<bool> complete, Action<UserAuthExplainResult>? explain) =>
        CheckPermission(GetPermissionString(type), complete, explain);

    public void CheckPermission(string permission, Action<bool> complete, Action<UserAuthExplainResult>? explain)
    {
        // Two cases end here, with `complete` called before the method returns: a permission
        // already held gives true, and an empty one gives false, since there is nothing to ask
        // for.
        if (permission.Length == 0 || HasPermission(permission))
        {
            complete(permission.Length > 0);
            return;
        }
        var manager = mRuntimePermissionManager;
        // Not disposed here, because the actions given to `explain` may use the request long after
        // this method has returned.
        CachedJavaObject request = manager.Call(mCheckPermission, AndroidUtility.Activity, permission, false);
        // When no explanation is needed, this branch is skipped and `requestPermission` isn't
        // called from here; the listener below is attached all the same.
        if (request.Call(mReqNeedExplanation))
        {
            // With `explain`, the request waits until the receiver calls `Request` or `Cancel` on
            // the result. If it calls neither, neither Java method is called.
            if (explain is not null)
                explain(
                    new UserAuthExplainResult(
                        () => manager.Call(mRequestPermission, request),
                        () => manager.Call(mCancelRequest, request)
                    )
                );
            else
                manager.Call(mRequestPermission, request);
        }
        // `complete` gets its answer through this listener in each case that reaches Java, with or
        // without an explanation.
        request.Call(mReqAddListener, new RequestFinishedListener(mReqIsGranted, complete));
    }

    /// <summary>
    /// `Camera` is 5 and gives the camera permission. `PhotoLibrary` is 3 and gives an empty text.
    /// `LocationAlways` is 8, past the end of the 8 entries, and also gives an empty text, as do
    /// `None` and negative values. A new enum member in the middle would shift the table's meaning.
    /// </summary>
    static string GetPermissionString(UserAuthType type) =>
        (int)type is > 0 and var index && index < Permissions.Length ? Permissions[index] : "";
}
