/*
 * Shakes a building or fence when it is hit, and breaks it when the synced field reports
 * `Action1`. `Setup` ties the object to one index of the field, and `OnFrame` polls the status
 * there. Collisions and triggers both end in `React`, which starts the shaking and may show the
 * ruin early. `FieldActionObjectSterter` calls `PlayAction` directly, without waiting for the
 * field.
 */
using Brevant.Realtime.FieldBattle;

namespace Brevant.Live.Service.FieldBattle;

/// <summary>A house or a fence of the field: it shakes when it is hit, and breaks when the field says so.</summary>
public sealed class FieldActionObject : Component, ICollisionEnter, ITriggerEnter
{
    Field? m_SyncField;
    int m_SyncBuildingIdx;
    Vector3 m_rotFirst,
        m_rot;
    bool m_isBroke;
    public eBreakType m_BreakType;

    /// <summary>A hit shows the object broken at once, on this device alone.</summary>
    public bool m_isBreakLocalHit = true;

    public enum eBreakType
    {
        Default = 0,
        Animation = 1,
        Effect = 2,
        Max = 3,
    }

    /// <summary>
    /// Without a field the status is 0.
    /// </summary>
    int Status => m_SyncField.Exists() ? m_SyncField.GetActionObjectStatus(m_SyncBuildingIdx) : 0;

    public void Setup(Field? field, int index)
    {
        m_SyncField = field;
        m_SyncBuildingIdx = index;
        CheckHidden();
    }

    void CheckHidden()
    {
        if (Status == (int)Field.ActionStatus.Hidden)
            Object.ActiveSelf = false;
    }

    /// <summary>
    /// The body is kinematic and frozen, so physics doesn't push the object.
    /// `FieldBattlePlayerCamera` also finds this component through the collider's body when it
    /// hides what blocks the view.
    /// </summary>
    protected override void OnFirstFrame()
    {
        m_rotFirst = Transform.Angles;
        if (Object.Get<Body>() is not null)
            return;
        var body = Object.Add<Body>();
        body.IsKinematic = true;
        body.UsesGravity = false;
        body.FrozenPosition = Axes.All;
        body.FrozenRotation = Axes.All;
    }

    protected override void OnFrame()
    {
        if (m_isBroke)
            return;
        CheckHidden();
        if (Status == (int)Field.ActionStatus.Action1)
            PlayAction();
        if (m_rot == default)
            return;
        // The sine advances about 57.3 radians a second, which is roughly nine swings.
        var swing = MathF.Sin(Clock.Time * float.RadiansToDegrees(1));
        // Each part starts at 1 or less and loses 1 a second, so the shaking fades within a
        // second. At zero, the line below restores the first angles exactly.
        m_rot = Vector3.Max(m_rot - new Vector3(Clock.Delta), default);
        Transform.Angles = m_rotFirst + m_rot * swing;
    }

    /// <summary>Breaks the object, once.</summary>
    public void PlayAction()
    {
        // The status stays `Action1` over many frames, so this keeps the break from starting
        // again.
        if (m_isBroke)
            return;
        m_isBroke = true;
        if (m_BreakType == eBreakType.Animation)
            Object.Get<Animator>()?.Play("Break");
        else if (m_BreakType == eBreakType.Default)
        {
            (Object.Find("Root") ?? Object).ActiveSelf = false;
            ShowRuin();
        }
    }

    void ShowRuin() => Object.Find("Destroy")?.ActiveSelf = true;

    public void OnCollisionEnter(Collision collision) => React(collision.Other);

    public void OnTriggerEnter(Collider other) => React(other);

    void React(Collider other)
    {
        if (m_isBroke || other.Body is not { } body)
            return;
        // Two things count as a hit: a player's collider with "Attacker" in its name, and a
        // projectile element.
        var isAttack = body.Object.Get<Player>() is not null && other.Object.Name.Contains("Attacker");
        var isThrown =
            body.Object.Get<Element>()?.SyncData is { } data && data.ElementType == (int)Element.ElementType.Projectile;
        if (!isAttack && !isThrown)
            return;
        // The height is dropped and X and Z change places, so the object tips along the line of
        // the hit. A hit from local X gives (1, 0, 0) and swings it about Z.
        var way = (Transform.PointToLocal(other.ClosestPoint(Transform.Position)) * new Vector3(1, 0, 1)).Unit();
        (m_rot.X, m_rot.Z) = (MathF.Abs(way.Z), MathF.Abs(way.X));
        // `m_isBroke` stays false here, so the field's status can still run `PlayAction` later.
        if (m_isBreakLocalHit && m_BreakType == eBreakType.Default)
            ShowRuin();
    }
}

/// <summary>Breaks the field objects that it touches.</summary>
public sealed class FieldActionObjectSterter : Component, ITriggerEnter
{
    public void OnTriggerEnter(Collider other)
    {
        if (!other.IsTrigger)
            other.Body?.Object.Get<FieldActionObject>()?.PlayAction();
    }
}
