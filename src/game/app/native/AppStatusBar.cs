using Quorix;
using Quorix.Plugins;

namespace Brevant;

/// <summary>The phone's status bar, which several screens may hide at once: it shows again when the last of them lets go.</summary>
public static class AppStatusBar
{
    static SimpleLocker s_HideLock = new();
    static SimpleLocker s_LightContentColor = new();
    static float s_StatusBarHeight;

    public static void Init()
    {
        PluginCallbackManager.Initialize();
        s_HideLock.OnChange -= SetHide;
        s_LightContentColor.OnChange -= SetLightContentColor;
        s_HideLock = new SimpleLocker();
        s_LightContentColor = new SimpleLocker();
        s_HideLock.OnChange += SetHide;
        s_LightContentColor.OnChange += SetLightContentColor;
        StatusBar.SetLightContentColor(false);
        StatusBar.SetAnimationType(StatusBar.AnimationType.Slide);
        StatusBar.SetVisible(true);
        StatusBar.OnChangeVisible -= OnChangeVisible;
        StatusBar.OnChangeVisible += OnChangeVisible;
        OnChangeVisible(true);
    }

    public static LockHandle Hide() => s_HideLock.HandledLock();

    public static LockHandle LightContentColor() => s_LightContentColor.HandledLock();

    /// <summary>Returns the bar's height in pixels; 0 while it is hidden.</summary>
    public static float GetStatusBarHeight() => s_StatusBarHeight;

    /// <summary>Returns the part of the screen that neither a notch nor the bar covers.</summary>
    public static Rect GetSafeAreaWithStatusBar()
    {
        var area = Screen.SafeArea;
        var covered = s_StatusBarHeight - (Screen.Height - area.Top);
        return covered > 0 ? area with { Height = area.Height - covered } : area;
    }

    static void SetHide(bool hide) => StatusBar.SetVisible(!hide);

    static void SetLightContentColor(bool flag) => StatusBar.SetLightContentColor(flag);

    static void OnChangeVisible(bool visible) => s_StatusBarHeight = StatusBar.GetStatusBarHeight();
}
