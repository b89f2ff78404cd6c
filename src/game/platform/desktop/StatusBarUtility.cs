namespace Brevant.DesktopPhone;

/// <summary>A window has no status bar: it is remembered whether the game wants one, and it takes no room.</summary>
public sealed class StatusBarUtility
{
    PhoneProxy? listener;
    bool isVisible = true,
        isLight;

    public bool IsVisible() => isVisible;

    public bool IsLightColor() => isLight;

    public int GetStatusBarHeight() => 0;

    public void InitWindowFlag(object activity) { }

    public void SetDummyBackground(object activity, bool visible) { }

    public void SetLightColor(object activity, bool light) => isLight = light;

    public void SetOnStatusBarChangeListener(PhoneProxy listener) => this.listener = listener;

    public void SetVisible(object activity, bool visible)
    {
        if (isVisible == visible)
            return;
        isVisible = visible;
        listener?.Report("OnChanged", visible);
    }
}
