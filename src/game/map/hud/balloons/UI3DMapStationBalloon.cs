/*
 * Shows a station's name and marks it as open or locked. Setup must run first, because Position
 * reads the stored info; afterwards MapPlaceBalloons calls OnAvailable for the stations of a town
 * that is released.
 */
using Brevant;

/// <summary>The name of a station, and whether trains go from it for this player.</summary>
public class UI3DMapStationBalloon : UI3DMapBalloon
{
    public const string AssetPath = "UI3D/UI3DMapStationBalloon";

    public class Info
    {
        public string Name = "";
        public Transform Transform;
        public Vector3 Offset;
        public int CityID;
        /// <summary>
        /// Read once, in Setup; OnAvailable changes the look but not this value.
        /// </summary>
        public bool Available;
    }

    Text m_NameText;
    Image m_Icon;
    SceneObject m_LockIcon;
    Color m_OpenColor,
        m_LockedColor;

    [NonSerialized]
    Info m_Info;

    public override Vector3 Position => m_Info.Transform.Position + m_Info.Offset;

    public void Setup(Info info)
    {
        m_Info = info;
        // The ID is the station's Transform, while the town's id lets MapPlaceBalloons find it.
        Setup(info.Transform, info.CityID);
        m_NameText.Value = info.Name;
        Show(info.Available);
    }

    public void OnAvailable() => Show(true);

    void Show(bool isAvailable)
    {
        m_Icon.Color = isAvailable ? m_OpenColor : m_LockedColor;
        m_LockIcon.ActiveSelf = !isAvailable;
    }
}
