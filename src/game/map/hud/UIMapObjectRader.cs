using IconType = MapObjectRaderController.IconType;

/// The round screen of the radar. It turns with the camera; what stands on it stays upright.
public class UIMapObjectRader : Component
{
    Box m_RaderRoot;
    Box m_PlayerRoot;
    SceneObject m_IconRoot;
    SceneObject m_OutIconRoot;

    /// Points out of the disc.
    Box m_DestinationRaderOutIcon;

    /// A sleeping icon for each `IconType`.
    UIMapObjectRaderIcon[] m_IconOriginals = [];

    /// Those made so far, of each type; the first ones show.
    List<UIMapObjectRaderIcon>[] m_Icons = [];
    int[] m_Shown = [];

    [NonSerialized]
    Vector3 m_Middle;
    float m_Range,
        m_CameraAngle;

    protected override void OnCreated()
    {
        m_Icons = [.. m_IconOriginals.Select(_ => new List<UIMapObjectRaderIcon>())];
        m_Shown = new int[m_IconOriginals.Length];
    }

    public void SetActiveIconRoot(bool isActive) => m_IconRoot.ActiveSelf = m_OutIconRoot.ActiveSelf = isActive;

    public void SetCameraAngle(float angle)
    {
        m_CameraAngle = angle;
        m_RaderRoot.LocalAngles = new Vector3(0, 0, angle);
    }

    /// `Show` everything between this and `End`.
    public void Begin(Vector3 player, float playerAngle, float range)
    {
        m_Middle = player;
        m_Range = range;
        // it hangs on the plate, not on the turning disc
        m_PlayerRoot.LocalAngles = new Vector3(0, 0, m_CameraAngle - playerAngle);
        Array.Clear(m_Shown);
        m_DestinationRaderOutIcon.Object.ActiveSelf = false;
    }

    /// False when it is too far away.
    public bool Show(IconType type, Vector3 position, Color color)
    {
        var way = new Vector2(position.X - m_Middle.X, position.Z - m_Middle.Z);
        if (way.Length() > m_Range)
            return false;
        var icons = m_Icons[(int)type];
        if (m_Shown[(int)type] == icons.Count)
            icons.Add(m_IconOriginals[(int)type].Copy(m_IconRoot));
        icons[m_Shown[(int)type]++].Setup(way / m_Range * Radius, color, -m_CameraAngle);
        return true;
    }

    public void PointTo(Vector3 position)
    {
        var way = new Vector2(position.X - m_Middle.X, position.Z - m_Middle.Z);
        if (way == default)
            return;
        m_DestinationRaderOutIcon.Object.ActiveSelf = true;
        m_DestinationRaderOutIcon.LocalPosition = new Vector3(Vector2.Normalize(way) * Radius, 0);
        m_DestinationRaderOutIcon.LocalAngles = new Vector3(
            0,
            0,
            float.RadiansToDegrees(MathF.Atan2(way.Y, way.X)) - 90
        );
    }

    public void End()
    {
        for (var type = 0; type < m_Icons.Length; type++)
        for (var i = m_Shown[type]; i < m_Icons[type].Count; i++)
            m_Icons[type][i].Object.ActiveSelf = false;
    }

    float Radius => m_IconRoot.Get<Box>()!.Size.X / 2;
}
