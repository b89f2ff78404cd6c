using System.Collections;

namespace Quorix.Plugins;

/// <summary>What the player allows the game to use.</summary>
public enum UserAuthType
{
    None,
    WriteExternalStrage,
    ReadExternalStrage,
    PhotoLibrary,
    PhotoLibraryAddOnly,
    Camera,
    Location,
    LocationCoarse,
    LocationAlways,
    AdTracking,
}

/// <summary>Asks for a permission, with an explanation before it where the phone wants one. The answer comes once, on the main thread.</summary>
public static class UserAuthorizationManager
{
    const float SecondsToBeReady = 10;

    static readonly LifecycleListener lifecycleListener = new();
    static IUserAuthorization? mPlatformUserAuth;

    sealed class LifecycleListener : PluginCallbackManager.ILifecycleListener
    {
        public void OnPause() => mPlatformUserAuth?.OnPause();

        public void OnResume() => mPlatformUserAuth?.OnResume();
    }

    public static void Initialize() => Platform();

    public static bool HasPermission(UserAuthType type) => Platform().HasPermission(type);

    /// <summary>Takes the phone's own name of the permission.</summary>
    public static bool HasPermission(string permission) => Platform().HasPermission(permission);

    /// <summary>`explain` is called when the player should hear a reason first; the request goes on when it says so. Without it the request goes on at once.</summary>
    public static void CheckPermission(
        UserAuthType type,
        Action<bool> complete,
        Action<UserAuthExplainResult>? explain = null
    ) => WhenReady(platform => platform.CheckPermission(type, complete, explain), complete);

    public static void CheckPermission(string permission, Action<bool> complete) =>
        WhenReady(platform => platform.CheckPermission(permission, complete, null), complete);

    /// <summary>Opens the system's page about this program, where its permissions can be changed.</summary>
    public static void OpenSettings() => Platform().OpenSettings();

    static IUserAuthorization Platform()
    {
        mPlatformUserAuth ??= new AndroidUserAuthorization();
        PluginCallbackManager.Initialize();
        PluginCallbackManager.I.AddLifecycleListener(lifecycleListener);
        return mPlatformUserAuth;
    }

    static void WhenReady(Action<IUserAuthorization> check, Action<bool> complete)
    {
        var platform = Platform();
        if (platform.IsReady)
            check(platform);
        else
            PluginCallbackManager.I.Run(CheckPermissionImpl(platform, check, complete));
    }

    static IEnumerator CheckPermissionImpl(
        IUserAuthorization platform,
        Action<IUserAuthorization> check,
        Action<bool> complete
    )
    {
        for (var left = SecondsToBeReady; left > 0 && !platform.IsReady; left -= Clock.RealDelta)
            yield return null;
        if (platform.IsReady)
            check(platform);
        else
            complete(false);
    }
}

public interface IUserAuthorization
{
    bool IsReady { get; }
    bool HasPermission(UserAuthType type);
    bool HasPermission(string permission);
    void CheckPermission(UserAuthType type, Action<bool> complete, Action<UserAuthExplainResult>? explain);
    void CheckPermission(string permission, Action<bool> complete, Action<UserAuthExplainResult>? explain);
    void OpenSettings();
    void OnPause();
    void OnResume();
}

/// <summary>How the player took the explanation. The first answer counts.</summary>
public sealed class UserAuthExplainResult(Action mRequestAction, Action mCancelAction)
{
    bool isEnd;

    public void Request() => End(mRequestAction);

    public void Cancel() => End(mCancelAction);

    void End(Action action)
    {
        if (isEnd)
            return;
        isEnd = true;
        action();
    }
}
