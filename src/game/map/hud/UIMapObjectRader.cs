using static MapObjectRaderController;

/// <summary>The round screen of the radar. It turns with the camera; the icons on it stay upright.</summary>
public class UIMapObjectRader : Component
{
    Box m_RaderRoot;
    Box m_PlayerRoot;

    /// <summary>The circle of the robot's sight; at full size it fills the disc.</summary>
    Box m_Sight;
    SceneObject m_IconRoot;
    SceneObject m_OutIconRoot;
    UIMapObjectRaderOutIcon m_DestinationRaderOutIcon;

    /// <summary>The templates of the icons, one for each `IconType`.</summary>
    UIMapObjectRaderIcon[] m_IconOriginals = [];

    /// <summary>Pools of icons by type. The first ones of each pool are in use.</summary>
    List<UIMapObjectRaderIcon>[] m_Icons = [];
    int[] m_Shown = [];

    protected override void OnCreated()
    {
        m_Icons = [.. m_IconOriginals.Select(_ => new List<UIMapObjectRaderIcon>())];
        m_Shown = new int[m_IconOriginals.Length];
    }

    public void SetActiveIconRoot(bool isActive) => m_IconRoot.ActiveSelf = m_OutIconRoot.ActiveSelf = isActive;

    public void UpdateView(RaderInfo info)
    {
        m_RaderRoot.LocalAngles = new Vector3(0, 0, info.CameraAngle);
        // the robot's arrow is a child of the fixed frame, not of the turning disc
        m_PlayerRoot.LocalAngles = new Vector3(0, 0, info.CameraAngle - info.PlayerAngle);
        m_Sight.Object.ActiveSelf = !info.IsDungeon;
        m_Sight.LocalScale = Vector3.One * Math.Min(info.SightRadius / info.RaderAreaRadius, 1);
        Array.Clear(m_Shown);
        foreach (var icon in info.Icons)
            Show(icon, info);
        for (var type = 0; type < m_Icons.Length; type++)
        for (var i = m_Shown[type]; i < m_Icons[type].Count; i++)
            m_Icons[type][i].Object.ActiveSelf = false;
        ShowWay(info);
    }

    void Show(IconParam icon, RaderInfo info)
    {
        var way = WayTo(icon.Position, info);
        if (way.Length() > info.UseRaderAreaRadius)
            return;
        var type = (int)icon.Type;
        if (m_Shown[type] == m_Icons[type].Count)
            m_Icons[type].Add(m_IconOriginals[type].Copy(m_IconRoot));
        m_Icons[type]
            [m_Shown[type]++]
            .Setup(way / info.UseRaderAreaRadius * RadiusOf(m_IconRoot), icon.Color, -info.CameraAngle);
    }

    /// <summary>Shows an arrow on the rim when the destination lies outside of the disc.</summary>
    void ShowWay(RaderInfo info)
    {
        var way = info.DestinationOut is { } place ? WayTo(place, info) : default;
        m_DestinationRaderOutIcon.Object.ActiveSelf = m_Shown[(int)IconType.Destination] == 0 && way != default;
        if (m_DestinationRaderOutIcon.Object.ActiveSelf)
            m_DestinationRaderOutIcon.Setup(Vector2.Normalize(way), RadiusOf(m_OutIconRoot));
    }

    static Vector2 WayTo(Vector3 place, RaderInfo info) =>
        new(place.X - info.PlayerPosition.X, place.Z - info.PlayerPosition.Z);

    static float RadiusOf(SceneObject root) => root.Get<Box>()!.Size.X / 2;
}
