/*
 * Keeps one stage object and swaps it when a sync brings another ObjID. The transform and grab
 * players last as long as the track and are set up again by Create for each object. The first
 * object may come at initialisation or with a later sync, and it is a sync that makes it visible.
 */
using Quorix.Pelloma;
using Quorix.Pelloma.Media;
using Quorix.SimpleEvent;

namespace Brevant.Live;

/// <summary>A plain object on the stage.</summary>
public class ObjectTrack : TrackBase<ObjectTrackInfo>, IRequireDispatcher
{
    TransformTrackPlayer m_Player;
    GrabTrackPlayer m_GrabPlayer;
    IDispatcher? m_Dispatcher;
    ITrackObject? m_Object;

    public void SetDispatcher(IDispatcher? dispatcher) => m_Dispatcher = dispatcher;

    protected override void OnInitialize(ObjectTrackInfo info)
    {
        m_Player = Manage(AddPlayer<TransformTrackPlayer>(info));
        m_GrabPlayer = Manage(AddPlayer<GrabTrackPlayer>(info));
        m_GrabPlayer.SetUp(m_Dispatcher);
        if (string.IsNullOrEmpty(info.ObjID))
            return;
        Create(info);
        var place = m_Object!.Transform;
        // Without initial values the object starts at the origin, unrotated.
        place.Position = info.InitialPosition?.ToVector3() ?? default;
        place.Rotation = info.InitialRotation?.ToQuaternion() ?? Quaternion.Identity;
        place.Apply();
    }

    protected override void OnSync(ObjectTrackInfo info)
    {
        if (m_Object?.Id != info.ObjID)
        {
            Unmanage(m_Object);
            m_Object = null;
            if (!string.IsNullOrEmpty(info.ObjID))
                Create(info);
        }
        m_Object?.SetFlag(info.Flag);
        m_Object?.SetVisible(true);
    }

    /// <summary>
    /// Needs an ObjID that isn't empty. Manage ties the object to the track, so OnSync calls
    /// Unmanage before it drops one.
    /// </summary>
    void Create(ObjectTrackInfo info)
    {
        m_Object = Manage(Comm!.Objects!.Get(info.ObjID, Transform));
        m_Object.SetTrackId(info.TrackID);
        m_Object.SetFlag(info.Flag);
        m_Player.Setup(m_Object.Transform);
        m_GrabPlayer.SetUp(m_Object);
    }
}
