using Brevant.UI;
using Country;

namespace Brevant.DesktopPhone;

/// <summary>The device's page about this program: what it may use, and where the device is, which no desktop knows by itself.</summary>
public sealed class DeviceSettings : DevicePage
{
    const string TownKey = "Device.Town";

    List<SwitchButton> m_Switches;
    TextInput m_Town;
    Text m_TownNote;

    internal static void Open() =>
        MainThread.Post(() => BuiltIn.Load<SceneObject>("Device/Settings")!.Copy().KeepAcrossScenes());

    protected override void OnCreated()
    {
        base.OnCreated();
        m_Town.Value = Preferences.Get(TownKey);
        for (var i = 0; i < m_Switches.Count; i++)
        {
            var permission = RuntimePermissionManager.Asked[i];
            m_Switches[i].Setup(RuntimePermissionManager.HasPermission(this, permission));
            m_Switches[i].OnToggleStateChange += isOn => RuntimePermissionManager.Remember(permission, isOn);
        }
    }

    /// <summary>Sets the place by a town's name: "大阪" means the largest town of this name, with or without a suffix such as 市. Says so when there is none.</summary>
    void OnEndTown(string text)
    {
        var (name, facts) = (text.Trim(), MapData.Atlas.Facts);
        var at = facts
            .Towns.Where(town => town.Name.StartsWith(name) && town.Name.Length <= name.Length + 1)
            .MaxBy(town => town.People)
            ?.At
            ?? facts.Stations.Find(station => station.Name == name)?.At;
        if (name != "" && at is { } place)
        {
            var (latitude, longitude) = Globe.ToDegrees(place);
            Location.Choose(latitude, longitude);
            Preferences.Set(TownKey, name);
            Preferences.Save();
            m_TownNote.Value = "";
        }
        else if (name != "")
            m_TownNote.Value = $"「{name}」は見つかりません。町や駅の名前を、漢字で入れます";
        m_Town.Value = Preferences.Get(TownKey);
    }

    void OnClickClose() => Object.Destroy();

    protected override void OnBackKey() => OnClickClose();
}
