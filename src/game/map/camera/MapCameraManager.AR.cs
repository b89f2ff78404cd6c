using Quorix.SimpleEvent;

// A battle in the player's own room: the device's camera shows the picture, the map's keeps aiming.
public partial class MapCameraManager
{
    [NonSerialized]
    MapARController m_AR;
    bool m_IsAROn;

    void SetAR(bool isOn)
    {
        m_IsAROn = isOn;
        if (isOn)
            m_ClearCamera.Enabled = false;
        if (!m_ClearCamera.Enabled)
            m_MainCamera.Enabled = m_DistantViewCamera.Enabled = !isOn;
    }

    [EventHandler(MapARController.Event.AROn)]
    void AROn() => SetAR(true);

    [EventHandler(UIMapARCaribration.Event.Back)]
    [EventHandler(MapARController.Event.OnCreateFailed)]
    [EventHandler(MapStateShootingResultBase.StoryEvent.StoryEnemyEnd)]
    void AROff()
    {
        if (m_IsAROn)
            SetAR(false);
    }

    /// The battle is aimed from where the device is. One that can't tell how it is held looks where the finger turns it.
    void PlaceForAR(MapEnemy enemy)
    {
        if (m_AR.Camera is not { } device)
            return;
        m_ShootingCameraTarget.Position = device.Transform.Position;
        m_ShootingCameraTarget.LookAt(enemy.ModelRootEndLocator?.Position ?? enemy.Transform.Position);
    }

    void UpdateAR()
    {
        if (m_IsAROn && m_ShootingCamera.Enabled && m_AR.Camera is { } device)
            device.Transform.Rotation = m_MainCamera.Transform.Rotation;
    }
}
