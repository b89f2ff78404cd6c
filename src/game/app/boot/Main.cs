using System.Globalization;

namespace Brevant;

/// <summary>The entry point: the component of the first engine scene. A reboot loads that scene again, and everything starts anew.</summary>
public class Main : Component
{
    static Camera? s_ClearCamera;

    /// <summary>Clears the screen while no scene draws.</summary>
    Camera m_ClearCamera;

    protected override void OnCreated()
    {
        s_ClearCamera = m_ClearCamera;
        AppStatusBar.Init();
        BootSceneManager();
    }

    protected override void OnDestroyed() => s_ClearCamera = null;

    public static void SetEnableClearCamera(bool enabled)
    {
        if (s_ClearCamera.Exists())
            s_ClearCamera.Enabled = enabled;
    }

    void BootSceneManager()
    {
        Screen.KeepsAwake = false;
        Clock.TargetFrameRate = 30;
        CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
        CultureInfo.DefaultThreadCurrentCulture = CultureInfo.InvariantCulture;
        Object.Add<AppGameSceneManager>();
    }
}
