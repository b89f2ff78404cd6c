/*
 * Moves one fish shadow, first at random and then to a float. Init must come first, as the other
 * steps use the manager. RandomUpdate is meant to be called every frame: it wanders around
 * m_InitPos and reports a float in sight to the manager. BiteCheck then claims the float by
 * setting m_HaveBiteAuthority, which stops the wandering, and a tween brings the fish there and
 * dispatches Touch. ResetBite ends the claim.
 */
using Brevant;
using Brevant.Net;

/// <summary>The shadow of a fish. It wanders about its place until it sees a float.</summary>
public class MapFish : Component
{
    public enum Event
    {
        /// <summary>Sent when the fish has reached the float. With the fish.</summary>
        Touch = 0,
    }

    /// <summary>Seconds that a fish needs to reach the float.</summary>
    const float BITE_TARGET_DURATION = 3;
    const int MOVE_CHECK_LOOP_COUNT = 100;
    const float OffsetY = 0.15f,
        MoveLimitDistane = 10;

    Transform m_ScaleRoot;
    Transform m_HeadLocator;
    Animator m_FishAnim;

    [NonSerialized]
    MapFishManager m_Mgr;
    Transform? m_TargetTrans;
    Tween? m_Swim;
    Vector3 m_NextPos,
        m_InitPos;
    float m_Timer,
        m_NextInterval,
        m_MoveSpeed;

    /// <summary>True while the fish is on its way to the float, or at it.</summary>
    bool m_HaveBiteAuthority;

    public FishShadowSize ShadowSize { get; private set; }

    static MapFishMoveParam Ways => MapFishManager.FishMoveParam;

    /// <summary>
    /// Call it once for each fish: the name and the scale build on their current values, so a
    /// second call would add another suffix and scale again.
    /// </summary>
    public void Init(MapFishManager manager, Vector3 position, FishShadowSize size, float scale)
    {
        m_Mgr = manager;
        ShadowSize = size;
        Object.Name += $"_{(int)size}";
        m_ScaleRoot.LocalScale *= scale;
        Transform.Angles = new Vector3(0, Dice.Range(0, 360f), 0);
        ReplacePosition(position);
    }

    /// <summary>Moves the fish to a new home.</summary>
    public void ReplacePosition(Vector3 position)
    {
        Transform.Position = m_InitPos = m_NextPos = position;
        Object.ActiveSelf = true;
        // With an interval of zero the next RandomUpdate picks a new way as soon as any time has
        // passed.
        m_NextInterval = 0;
    }

    /// <summary>Moves the fish along when the ground's origin has moved.</summary>
    public void Shift(Vector3 way)
    {
        // All three places move by the same amount, so the fish keeps its course and its distance
        // from home.
        Transform.Position += way;
        m_InitPos += way;
        m_NextPos += way;
    }

    public void SetTarget(Transform? target)
    {
        m_TargetTrans = target;
        if (target is null)
            ResetBite();
    }

    public void ResetBite()
    {
        m_HaveBiteAuthority = false;
        m_Swim?.Kill();
        m_Swim = null;
    }

    public void RandomUpdate()
    {
        if (m_HaveBiteAuthority)
            return;
        m_Timer += Clock.Delta;
        if (m_Timer > m_NextInterval)
            ChooseWay();
        var way = m_NextPos - Transform.Position;
        // Both sides are squared distances, which spares a square root.
        if (way.LengthSquared() < Ways.ArriveThresholdSqr)
            m_FishAnim.SetBool("Swims", false);
        else
        {
            Transform.Position += way.Unit() * (Clock.Delta * m_MoveSpeed);
            // A zero direction can't be turned into a rotation, so it is skipped. The share of the
            // turn grows with the time since the way was chosen: 20% of the rest at 0.2 seconds,
            // and all of it from one second on.
            if ((way with { Y = 0 }) is var ahead && ahead != default)
                Transform.Rotation = Quaternion.Slerp(
                    Transform.Rotation,
                    Rotations.Look(ahead, Vector3.UnitY),
                    MathF.Min(1, m_Timer)
                );
        }
        if (SeesFloat)
            m_Mgr.CheckTarget(m_TargetTrans!.Position);
    }

    void ChooseWay()
    {
        m_NextInterval = Dice.Range(Ways.IntervalMin, Ways.IntervalMax);
        m_MoveSpeed = Dice.Range(Ways.SpeedMin, Ways.SpeedMax);
        m_NextPos = GetNextPos();
        m_Timer = 0;
        m_FishAnim.SetBool("Swims", true);
    }

    /// <summary>Chooses the next place to swim to. A fish that finds no water is hidden until it is moved.</summary>
    Vector3 GetNextPos()
    {
        var place = Transform.Position;
        for (var left = MOVE_CHECK_LOOP_COUNT; left > 0; left--)
        {
            // The square root favours far places: a draw of 0.25 gives half of the chosen
            // distance, not a quarter.
            var far = Dice.Range(Ways.MoveDistanceMin, Ways.MoveDistanceMax) * MathF.Sqrt(Dice.Range(0, 1f));
            var (sine, cosine) = MathF.SinCos(Dice.Range(0, MathF.Tau));
            // The step starts from where the fish is, but the limit below is measured from its
            // home, so it can't drift away over many steps.
            place = Transform.Position + new Vector3(cosine, 0, sine) * far;
            if (
                ((place - m_InitPos) with { Y = 0 }).Length() < MoveLimitDistane
                && GoogleMapManager.IsTopTargetField(FieldType.Water, place)
                && m_Mgr.Water.GetWaterDistance(place) > Ways.IgnoreWaterDistance
            )
                return GoogleMapManager.GetObjectPosFromTerrain(place, OffsetY);
        }
        Object.ActiveSelf = false;
        return GoogleMapManager.GetObjectPosFromTerrain(place, OffsetY);
    }

    /// <summary>
    /// False for every fish once the manager has a target. The distance counts from the head, not
    /// from the middle of the body.
    /// </summary>
    public bool SeesFloat =>
        !m_Mgr.IsExistTarget
        && m_TargetTrans.Exists()
        && Vector3.Distance(m_TargetTrans.Position, m_HeadLocator.Position) <= m_Mgr.FishDetectDistance;

    /// <summary>Decides whether the fish swims to the float now.</summary>
    public bool BiteCheck()
    {
        if (!SeesFloat)
            return false;
        m_HaveBiteAuthority = true;
        m_Timer = 0;
        var target = m_TargetTrans!.Position;
        var ahead = (target - Transform.Position) with { Y = 0 };
        if (ahead != default)
            Transform.Rotation = Rotations.Look(ahead, Vector3.UnitY);
        // Aims the body so that the head ends at the float: with the head 0.5 ahead and the float
        // at 4, the body stops at 3.5. The fish must be turned first, because the head's offset
        // turns with it.
        var goal = target - (m_HeadLocator.Position - Transform.Position);
        m_FishAnim.SetBool("Swims", true);
        // The height is kept, so the fish doesn't rise to the float. m_HaveBiteAuthority stays set
        // after the arrival, and the fish waits there until ResetBite.
        m_Swim = Transform
            .MoveTo(goal with { Y = Transform.Position.Y }, BITE_TARGET_DURATION, inWorld: true)
            .Ease(Easing.OutQuad)
            .OnComplete(() =>
            {
                m_FishAnim.SetBool("Swims", false);
                m_Mgr.Dispatcher.Dispatch(Event.Touch, this);
            });
        return true;
    }

    protected override void OnDestroyed()
    {
        // The manager is still null if the fish is destroyed before Init.
        m_Swim?.Kill();
        m_Mgr?.Forget(this);
    }
}
