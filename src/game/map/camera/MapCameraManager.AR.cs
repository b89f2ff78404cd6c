using Quorix.SimpleEvent;

// Battles in the player's own room: the device's camera shows the picture, and the map's camera still aims.
public partial class MapCameraManager
{
    [NonSerialized]
    MapARController m_AR;
    bool m_IsAROn;

    /// <summary>The camera's pose in the battle on the map, to return to after AR.</summary>
    (Vector3 Position, Quaternion Rotation)? m_PoseOnMap;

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
        if (!m_IsAROn)
            return;
        SetAR(false);
        if (m_PoseOnMap is not { } pose)
            return;
        m_PoseOnMap = null;
        m_ShootingCameraTarget.Place(pose.Position, pose.Rotation);
        m_MainCamera.Transform.Place(pose.Position, pose.Rotation);
        // The same event puts the enemy back on the map, so the camera looks at it one frame later.
        Tween.Call(0, LookAtFallen, m_MainCamera);
    }

    /// <summary>Aims from the device's position at the enemy. On a device without motion sensors, swipes turn the view from there.</summary>
    void PlaceForAR(MapEnemy enemy)
    {
        if (m_AR.Camera is not { } device)
            return;
        m_PoseOnMap = (m_ShootingCameraTarget.Position, m_ShootingCameraTarget.Rotation);
        m_ShootingCameraTarget.Position = device.Transform.Position;
        m_ShootingCameraTarget.LookAt(enemy.ModelRootEndLocator?.Position ?? enemy.Transform.Position);
    }

    void UpdateAR()
    {
        if (m_IsAROn && m_ShootingCamera.Enabled && m_AR.Camera is { } device)
            device.Transform.Rotation = m_MainCamera.Transform.Rotation;
    }
}
