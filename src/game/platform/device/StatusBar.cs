/*
 * Shows, hides and colours the phone's status bar through one Java helper object and method caches
 * that are looked up once. The first use of the class runs the field initialisers and then the
 * static constructor, which prepares the window and registers the listener. Changes come back from
 * Java through StatusBarChangeListener, which queues them in PluginCallbackManager before
 * OnChangeVisible is raised.
 */
using Quorix.Plugins.CachedJava;

namespace Quorix.Plugins;

/// <summary>The phone's own bar above the game. Heights are in pixels.</summary>
public static class StatusBar
{
    /// <summary>
    /// Has to stay the first field: static initialisers run in textual order, and the caches below
    /// are made from it.
    /// </summary>
    static readonly CachedJavaObject mStatusbar = new("jp.quorix.statusbar.StatusBarUtility");
    static readonly IJavaMethod<bool> mIsLightColor = mStatusbar.CreateMethodCache<bool>("isLightColor");
    static readonly IJavaMethod<bool> mIsVisible = mStatusbar.CreateMethodCache<bool>("isVisible");
    static readonly IJavaMethod<int> mGetHeight = mStatusbar.CreateMethodCache<int>("getStatusBarHeight");
    static readonly IJavaMethod mSetDummyBG = mStatusbar.CreateMethodCache(
        "setDummyBackground",
        typeof(PhoneObject),
        typeof(bool)
    )!;
    static readonly IJavaMethod mInitWindowFlag = mStatusbar.CreateMethodCache("initWindowFlag", typeof(PhoneObject))!;
    static readonly IJavaMethod mSetVisible = mStatusbar.CreateMethodCache(
        "setVisible",
        typeof(PhoneObject),
        typeof(bool)
    )!;
    static readonly IJavaMethod mSetLightColor = mStatusbar.CreateMethodCache(
        "setLightColor",
        typeof(PhoneObject),
        typeof(bool)
    )!;

    static StatusBar()
    {
        mStatusbar.Call(mInitWindowFlag, AndroidUtility.Activity);
        // Called by name, without a cache, since it happens once.
        mStatusbar.JavaObject.Call("setOnStatusBarChangeListener", new StatusBarChangeListener());
        PluginCallbackManager.Initialize();
    }

    /// <summary>Raised on the main thread.</summary>
    public static event Action<bool>? OnChangeVisible;

    public enum AnimationType
    {
        None,
        Fade,
        Slide,
    }

    sealed class StatusBarChangeListener()
        : PhoneProxy("jp.quorix.statusbar.StatusBarUtility$OnStatusBarChangeListener")
    {
        /// <summary>
        /// The event is read when the queued callback runs, so whoever is subscribed by then is
        /// told.
        /// </summary>
        public void OnChanged(bool visible) =>
            PluginCallbackManager.AddCallback(() => OnChangeVisible?.Invoke(visible));
    }

    public static bool IsVisible => mStatusbar.Call(mIsVisible);

    /// <summary>
    /// A hidden bar counts as 0, which leaves GetTopHeight with the safe area alone: with a safe
    /// area at 90 and a bar of 60 it returns 90 either way, and with one at 0 it returns 60 or 0.
    /// </summary>
    public static int GetStatusBarHeight() => IsVisible ? mStatusbar.Call(mGetHeight) : 0;

    /// <summary>Returns the height that the bar or a notch covers.</summary>
    public static float GetTopHeight() => Math.Max(Screen.SafeArea.Y, GetStatusBarHeight());

    public static bool IsLightContentColor => mStatusbar.Call(mIsLightColor);

    public static void SetVisible(bool visible)
    {
        mStatusbar.Call(mSetDummyBG, AndroidUtility.Activity, visible);
        mStatusbar.Call(mSetVisible, AndroidUtility.Activity, visible);
    }

    public static void SetLightContentColor(bool flag) =>
        mStatusbar.Call(mSetLightColor, AndroidUtility.Activity, flag);

    // These do something on other systems only.
    public static void SetAnimationDuration(float duration) { }

    public static void SetAnimationType(AnimationType type) { }
}
