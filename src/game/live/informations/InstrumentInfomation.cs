using Brevant.Live;
using Brevant.Realtime;

namespace Brevant.Share;

/// <summary>Describes how a stage object may be held and moved, and who owns it.</summary>
public class InstrumentInfomation : Component
{
    bool m_CanMove = true,
        m_IsGrabChild = true,
        m_IsAttract,
        m_IsSnap = true,
        m_IsToggle,
        m_useGravitiy = true,
        m_ignoreTransparency;
    string m_AppearEffectPath = "";
    InstrumentGripInfo[] m_GripInfos = [];
    Vector3 m_EulerAngleForRight;
    Transform[] m_LocatorList = [];
    List<ITrackFlagReceiver>? m_FlagReceiver;
    SyncInstrumentInfoHandler? m_Handler;

    public enum HandType
    {
        RIGHT = 0,
        LEFT = 1,
        NONE = 2,
    }

    [Serializable]
    public class InstrumentGripInfo
    {
        public Transform? transform;
        public Vector3 offset;
        public Vector3 relativePosition;
        public Quaternion relativeRotation = Quaternion.Identity;
        public HandType handType;
    }

    public bool CanMove => m_CanMove;
    public bool IsGrabChild => m_IsGrabChild;
    public bool IsAttract => m_IsAttract;
    public bool IsSnap => m_IsSnap;
    public bool IsToggle => m_IsToggle;
    public bool UseGravity => m_useGravitiy;

    /// <summary>True for objects that stay opaque when they stand close to the camera.</summary>
    public bool IgnoreTransparency => m_ignoreTransparency;
    public string AppearEffectPath => m_AppearEffectPath;
    public InstrumentGripInfo[] GripInfo => m_GripInfos;
    public Vector3 EulerAngleForRight => m_EulerAngleForRight;
    public Transform[] LocatorList => m_LocatorList;

    /// <summary>The track that owns the object.</summary>
    public int TrackId { get; private set; }

    /// <summary>Adds one to an object without it: the object can be moved and doesn't fall.</summary>
    public static InstrumentInfomation AddDefault(SceneObject thing)
    {
        var info = thing.Add<InstrumentInfomation>();
        info.m_useGravitiy = false;
        info.m_IsSnap = false;
        info.m_CanMove = true;
        return info;
    }

    protected override void OnCreated()
    {
        if (!GameSync.IsValid)
            return;
        Object.Add<SyncTransformHandler>();
        foreach (var body in Object.GetAllInChildren<Body>())
            body.Object.Add<SyncRigidbodyHandler>();
        m_Handler = Object.Add<SyncInstrumentInfoHandler>();
    }

    public void SetTrackId(int id) => TrackId = id;

    /// <summary>Tells the other players of a realtime game.</summary>
    public void SetInfo(InstrumentTrackInfo info) => m_Handler?.Set(info);

    public void SetGrabObjectSetting() => m_CanMove = m_IsSnap = m_useGravitiy = true;

    /// <summary>Tells the number to all parts that react to it.</summary>
    public void SetFlag(int flag)
    {
        m_FlagReceiver ??= Object.GetAllInChildren<ITrackFlagReceiver>(inactiveToo: true);
        foreach (var receiver in m_FlagReceiver)
            receiver.OnReceive(flag);
    }
}
