using Brevant.UI;

namespace Brevant.DesktopPhone;

/// The device's page about this program: what it may use.
public sealed class DeviceSettings : DevicePage
{
    List<SwitchButton> m_Switches;

    internal static void Open() =>
        MainThread.Post(() => BuiltIn.Load<SceneObject>("Device/Settings")!.Copy().KeepAcrossScenes());

    protected override void OnCreated()
    {
        base.OnCreated();
        for (var i = 0; i < m_Switches.Count; i++)
        {
            var permission = RuntimePermissionManager.Asked[i];
            m_Switches[i].Setup(RuntimePermissionManager.HasPermission(this, permission));
            m_Switches[i].OnToggleStateChange += isOn => RuntimePermissionManager.Remember(permission, isOn);
        }
    }

    void OnClickClose() => Object.Destroy();

    protected override void OnBackKey() => OnClickClose();
}
