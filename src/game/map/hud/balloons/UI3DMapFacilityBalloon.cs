/*
 * Hangs a shop's sign at its entrance and colours it by whether the player can use the shop. Setup
 * stores the info that Position and UpdateBalloonUnlock read, so it must come before both.
 * MapPlaceBalloons calls UpdateBalloonUnlock again when an episode starts, since the lock depends
 * on the episode listener.
 */
using Brevant;
using Brevant.Net;

/// <summary>Shows the kind of a shop, and whether it is open to the player.</summary>
public class UI3DMapFacilityBalloon : UI3DMapBalloon
{
    public const string AssetPath = "UI3D/UI3DMapFacilityBalloon";

    public class FacilityInfo
    {
        public MapFacilityBehavior Entrance;
        /// <summary>
        /// With 0, MapPlaceBalloons applies its distance for shops beside roads.
        /// </summary>
        public int CityID;
        public Vector3 Offset;
        public IMapEpisodeListener EpisodeListener;
    }

    Image m_Icon;
    SceneObject m_LockIcon;

    /// <summary>Indexed by the facility's type.</summary>
    Sprite[] m_Sprites = [];
    Color m_OpenColor,
        m_LockedColor;

    [NonSerialized]
    FacilityInfo m_FacilityInfo;

    public override Vector3 Position => m_FacilityInfo.Entrance.Transform.Position + m_FacilityInfo.Offset;

    public void Setup(FacilityInfo info)
    {
        m_FacilityInfo = info;
        // The entrance itself becomes the ID, so removing this balloon by ID takes an equal
        // object.
        Setup(info.Entrance, info.CityID);
        // m_Sprites needs an entry for the number of each facility type in use.
        m_Icon.Sprite = m_Sprites[(int)info.Entrance.FacilityParameter.Data.FacilityType];
        UpdateBalloonUnlock();
    }

    public void UpdateBalloonUnlock()
    {
        var entrance = m_FacilityInfo.Entrance;
        var isOpen = entrance.LockedBy(m_FacilityInfo.EpisodeListener) == UnlockType.None && !entrance.IsWithoutUse;
        m_Icon.Color = isOpen ? m_OpenColor : m_LockedColor;
        m_LockIcon.ActiveSelf = !isOpen;
    }
}
