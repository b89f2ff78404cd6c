/*
 * Carries a box from placement to knock-out. Init has to come first, as it provides the body that
 * Setup and Startup use, and it keeps the box kinematic until Startup or a shot frees it; the
 * Stable event freezes it again between turns. Explosion pushes neighbours but takes nothing out.
 * Terminate does that by setting the scale to zero, and reports the points as events.
 */
using Brevant.Live.Service;
using Brevant.Realtime.OneOnOne;
using Quorix.Pelloma;
using Quorix.SimpleEvent;

namespace Brevant.Realtime.Bird;

/// <summary>A box on the table. Only the host simulates it and counts its points.</summary>
public class Target : StagePart<BirdSyncTargetInfo>, ITargetObject
{
    public enum Event
    {
        UpdateScore = 0,
        SyncScore = 1,
    }

    /// <summary>
    /// One list for all targets, so its content is valid only within a single Explosion call.
    /// </summary>
    static readonly List<Collider> s_Near = Scratch.List<Collider>();

    protected Transform? m_CameraTrans;
    protected Body? m_Rigid;
    float m_Score,
        m_Force;
    Stats.BoxType m_BoxType;
    protected bool m_isDeadTarget;
    bool m_IsAlreadyHit,
        m_IsGameStart;

    public bool IsDeadTarget => m_isDeadTarget;
    public bool IsAlreadyHit => m_IsAlreadyHit;
    public float Score => m_Score;
    /// <summary>
    /// Zero scale is itself the mark of a box that is out, with no separate flag. Code that
    /// rescales such a box would put it back into play.
    /// </summary>
    public bool IsOut => Transform.LocalScale == default;

    /// <summary>
    /// The limit applies to the squared speed, so 0.001 means about 0.032 units per second. A box
    /// that is out counts as stable whatever its body does, so it cannot hold up the turn.
    /// </summary>
    public virtual bool CheckStability() =>
        IsOut || m_Rigid is null || m_Rigid.Velocity.LengthSquared() < Stats.StabilityThreshold;

    public virtual void Dispose() => Remove();

    public virtual void Init(IDispatcher dispatcher, Transform? cameraTrans)
    {
        Listen(dispatcher);
        m_CameraTrans = cameraTrans;
        m_IsGameStart = false;
        m_Rigid = Object.GetOrAdd<Body>();
        m_Rigid.IsKinematic = true;
    }

    public virtual void Setup(float mass, float score, Stats.BoxType type)
    {
        m_Rigid!.Mass = mass;
        m_Score = score;
        m_BoxType = type;
        m_Force = Stats.OutForce;
    }

    public virtual void Terminate()
    {
        if (IsOut)
            return;
        var place = Transform.Position;
        RoomEffects.Play(Stats.HitCharacter, place, Quaternion.Identity);
        // Set before the events go out, so a further call, even one made during a dispatch, stops
        // at IsOut and the points count once.
        Transform.LocalScale = default;
        m_Rigid!.IsKinematic = false;
        // Until the first shot, a box that falls while settling disappears without points.
        if (!m_IsGameStart)
            return;
        // The fraction is cut off, not rounded: 99.9 gives 99.
        var points = (int)m_Score;
        m_Dispatcher!.Dispatch(Event.UpdateScore, points);
        if (SoundOf(m_BoxType) is { } sound)
            RoomEffects.PlaySe(sound);
        var info = new BirdScoreEffectInfo
        {
            Score = points,
            Pos = new HalfVector3(place),
            ObjType = (int)m_BoxType,
        };
        m_Dispatcher.Dispatch(ScoreManager.ReceiveEvent.AddScoreData, info);
        m_Dispatcher.Dispatch(Event.SyncScore, info);
    }

    /// <summary>Called when the ball is at the box: whatever stands near is pushed away.</summary>
    public virtual void Explosion()
    {
        if (IsOut)
            return;
        m_IsAlreadyHit = true;
        var place = Transform.Position;
        RoomEffects.Play(Stats.HitCharacter, place, Quaternion.Identity);
        Physics.InSphere(place, Stats.AddForceRadius, s_Near);
        // The push grows with the distance between the centres: 0.5 apart gives an impulse of 0.5
        // * 0.7 = 0.35. If the search finds this box too, its own offset is zero and so is its
        // push.
        foreach (var near in s_Near)
            if (near.Object.GetInParents<Target>() is { m_Rigid: { } rigid } other)
                rigid.Push((other.Transform.Position - place) * m_Force, PushKind.Impulse);
    }

    public virtual void Startup() => m_Rigid!.IsKinematic = false;

    [EventHandler(InGameStateShot.Event.Shot)]
    void OnShot()
    {
        m_Rigid!.IsKinematic = false;
        // Stays true for later shots until Init runs again, whereas the hit mark is cleared for
        // each shot.
        m_IsGameStart = true;
        m_IsAlreadyHit = false;
    }

    [EventHandler(InGameStateStability.Event.Stable)]
    void OnStability() => m_Rigid!.IsKinematic = true;

    static SoundId.SE? SoundOf(Stats.BoxType type) =>
        type switch
        {
            Stats.BoxType.Normal => SoundId.SE.HoneyBear100Point,
            Stats.BoxType.HighScore => SoundId.SE.HoneyBear200Point,
            Stats.BoxType.UltraHighScore => SoundId.SE.HoneyBear300Point,
            _ => null,
        };
}
