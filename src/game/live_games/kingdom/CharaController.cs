/*
 * Controls one thief on the field, the player's own or a neighbour moved by `DummyAIComponent`.
 * `Setup` must come first, as it creates the parts for moving, digging and damage. After that
 * `OnUpdate` looks at light, treasure and home in this order, and `ChangeState` is the one place
 * where `State` is set and its effects begin. The object itself carries position and view, while
 * `m_Root` below it carries the model, so the model can hop, turn and shrink without moving the
 * thief.
 */
using Quorix.Pelloma.Media;
using Quorix.SimpleEvent;

namespace Brevant.Live.Service;

/// <summary>A small thief: he digs where the cheese lies, carries it home, and is gone when the lamp finds him once too often.</summary>
public class CharaController : Component
{
    const float DEATH_EFFECT_SEC = 3,
        AppearSeconds = .6f,
        StepsPerSecond = 12,
        StepHeight = .05f,
        FrightHeight = .7f,
        StepSoundVolume = .5f;

    /// <summary>The thief faces the middle of the field, since the camera looks over his shoulder.</summary>
    static readonly Vector3 Middle = default;

    Transform m_Root;
    SceneObject m_TreasureObj;

    /// <summary>The player's own thief, and the neighbours.</summary>
    Material[] m_Materials;

    [NonSerialized]
    KingdomCharaData m_Data;

    [NonSerialized]
    KingdomInGameManager m_Game;

    [NonSerialized]
    IDispatcher m_Dispatcher;

    [NonSerialized]
    DummyAIComponent? m_DummyAI;

    [NonSerialized]
    ISoundPlayContext? m_DiggingSound;

    [NonSerialized]
    int m_CurrentHP,
        m_Steps;

    /// <summary>
    /// Whether he stood at a treasure in the last update; digging starts only on the step from
    /// outside to inside.
    /// </summary>
    [NonSerialized]
    bool m_IsAtTreasure;

    public enum UserState
    {
        Ready = 0,
        Appear = 1,
        Default = 2,
        Digging = 3,
        Carry = 4,
        Death = 5,
    }

    /// <summary>Only the player's own character sends these.</summary>
    public enum Event
    {
        UserProcessDigging = 0,
        UserGetPoint = 1,
        UserEnterState = 3,
        DeathEnd = 6,
    }

    public int CharaId => m_Data.Id;
    public int Point => m_Data.Point;
    public bool IsMyUser { get; private set; }
    public UserState State { get; private set; }
    public MoveComponent Mover { get; private set; }
    DigComponent Digger { get; set; }
    DamageComponent Damager { get; set; }
    /// <summary>
    /// Only carrying has a speed of its own.
    /// </summary>
    public float MoveSpeed => State == UserState.Carry ? m_Data.CarrySpeed : m_Data.DefaultSpeed;
    public bool IsMoveEnable => State is UserState.Default or UserState.Carry;

    public void Setup(KingdomInGameManager game, IDispatcher dispatcher, KingdomCharaData data, bool isMyUser)
    {
        m_Data = data;
        m_Game = game;
        m_Dispatcher = dispatcher;
        IsMyUser = isMyUser;
        m_CurrentHP = data.HitPoint;
        Mover = new MoveComponent(this, game);
        Digger = new DigComponent(this);
        Damager = new DamageComponent(m_Root);
        // A neighbour has an AI and begins in `Default`, at once on the move; the player's thief
        // waits in `Ready`.
        m_DummyAI = isMyUser ? null : new DummyAIComponent(this, game);
        m_TreasureObj.ActiveSelf = false;
        m_Root.Object.GetInChildren<Renderer>()!.Material = m_Materials[isMyUser ? 0 : 1];
        if (isMyUser)
            FaceMiddle();
        ChangeState(isMyUser ? UserState.Ready : UserState.Default);
    }

    /// <summary>
    /// Stops the digging sound on every change, whatever the next state is, so no state has to do
    /// so when it is left. The event goes out before the new state's own effects start.
    /// </summary>
    public void ChangeState(UserState state)
    {
        State = state;
        m_TreasureObj.ActiveSelf = state == UserState.Carry;
        m_DiggingSound?.Stop();
        m_DiggingSound = null;
        if (IsMyUser)
            m_Dispatcher.Dispatch(Event.UserEnterState, state);
        switch (state)
        {
            case UserState.Appear:
                m_Root.LocalScale = new Vector3(.1f);
                m_Root.ScaleTo(Vector3.One, AppearSeconds).Ease(Easing.OutBack);
                // `OnUpdate` skips `Appear`, so light can't hurt him while he grows. Invincibility
                // starts just before `Default`, so that he isn't hit in the moment this ends.
                Tween.Call(
                    AppearSeconds,
                    () =>
                    {
                        Damager.StartInvincible();
                        ChangeState(UserState.Default);
                    },
                    this
                );
                break;
            case UserState.Digging:
                if (IsMyUser)
                    m_DiggingSound = SoundManager.I.PlaySe(SoundId.SE.KingdomGauge);
                Digger.Dig();
                break;
            case UserState.Carry when IsMyUser:
                m_Game.StartCarry();
                break;
            case UserState.Death:
                Die();
                break;
        }
    }

    /// <summary>
    /// Each check reads `State` anew, because the one before may have changed it: a thief who dies
    /// in the light neither starts to dig nor brings his cheese home in the same update.
    /// </summary>
    public void OnUpdate()
    {
        m_DummyAI?.DummyCharaUpdate();
        if (State is UserState.Ready or UserState.Appear or UserState.Death)
            return;
        var place = Transform.Position;
        if (Damager.OnUpdate(m_Game.IsSeen(place)))
            OnDamage();
        var isAtTreasure = m_Game.TreasureAreas.Any(area => area.Contains(place));
        // A thief who breaks off digging stays inside the area, so he doesn't start again until he
        // has left it and come back.
        if (isAtTreasure && !m_IsAtTreasure && State == UserState.Default)
            ChangeState(UserState.Digging);
        m_IsAtTreasure = isAtTreasure;
        Digger.OnUpdate();
        if (IsMyUser && State == UserState.Carry && m_Game.IsHome(place))
        {
            SoundManager.I.PlaySe(SoundId.SE.KingdomPointGet);
            // Leaving `Carry` before the effect plays keeps the next update from counting the same
            // cheese again. The point itself is reported only when the effect is over.
            ChangeState(UserState.Default);
            m_Game.StartGetEffect(Point, () => m_Dispatcher.Dispatch(Event.UserGetPoint, this));
        }
    }

    protected override void OnLateFrame()
    {
        if (IsMyUser)
            FaceMiddle();
    }

    /// <summary>
    /// The object turns toward the middle about the vertical axis only. The model's rotation is
    /// kept and put back, or it would turn along with its parent and lose the way it walks.
    /// </summary>
    void FaceMiddle()
    {
        var way = Middle - Transform.Position;
        var model = m_Root.Rotation;
        Transform.LocalAngles = new Vector3(0, Rotations.Yaw(way), 0);
        m_Root.Rotation = model;
    }

    /// <summary>The model turns to its way on the field, and trips along.</summary>
    public void OnMove(Vector2 way)
    {
        // X comes first, so the angle is counted from the Y direction of the field: (0, 1) gives 0
        // degrees and (1, 0) gives 90.
        m_Root.Angles = new Vector3(0, float.RadiansToDegrees(MathF.Atan2(way.X, way.Y)), 0);
        m_Root.LocalPosition = new Vector3(0, MathF.Abs(MathF.Sin(Clock.Time * StepsPerSecond)) * StepHeight, 0);
        // The old count is read before the new one is assigned, so this is true once per hop. A
        // hop ends whenever the sine is zero, every pi / 12, or about .26 seconds.
        if (IsMyUser && m_Steps != (m_Steps = (int)(Clock.Time * StepsPerSecond / MathF.PI)))
            SoundManager.I.PlaySe(
                CharaId == 1 ? SoundId.SE.KingdomWork01 : SoundId.SE.KingdomWork02,
                volume: StepSoundVolume
            );
    }

    /// <summary>Stops digging when the character begins to walk.</summary>
    public void OnFirstStep()
    {
        if (IsMyUser && State == UserState.Digging)
        {
            Digger.Stop();
            ChangeState(UserState.Default);
        }
    }

    /// <summary>
    /// Hops at twice the pace of walking, on the spot.
    /// </summary>
    public void OnDigging(float progress)
    {
        m_Root.LocalPosition = new Vector3(0, MathF.Abs(MathF.Sin(Clock.Time * 2 * StepsPerSecond)) * StepHeight, 0);
        if (IsMyUser)
            m_Dispatcher.Dispatch(Event.UserProcessDigging, progress);
    }

    /// <summary>
    /// With two hit points the first hit leaves 1 and a time of invincibility, and the second
    /// leaves 0 and ends in `Death`.
    /// </summary>
    void OnDamage()
    {
        if (--m_CurrentHP <= 0)
            ChangeState(UserState.Death);
        else
            Damager.StartInvincible();
    }

    /// <summary>
    /// He may be destroyed while digging, with no further `ChangeState` to stop the sound.
    /// </summary>
    protected override void OnDestroyed() => m_DiggingSound?.Stop();

    void Die()
    {
        Digger.Stop();
        if (IsMyUser)
            SoundManager.I.PlaySe(SoundId.SE.KingdomDelete);
        m_Root.Object.ActiveSelf = true;
        // He jumps for fright, spins, and is gone in the ground.
        m_Root.MoveTo(new Vector3(0, FrightHeight, 0), DEATH_EFFECT_SEC / 8).Ease(Easing.OutQuad);
        m_Root.TurnTo(new Vector3(0, 1080, 0), DEATH_EFFECT_SEC / 2);
        // With three seconds in all, he rises for .375, and from .75 on he falls for .5 and
        // shrinks for .75. Shrinking and the three full turns thus both end at 1.5.
        Tween.Call(
            DEATH_EFFECT_SEC / 4,
            () =>
            {
                m_Root.MoveTo(default, DEATH_EFFECT_SEC / 6).Ease(Easing.InQuad);
                m_Root.ScaleTo(new Vector3(.01f), DEATH_EFFECT_SEC / 4).Ease(Easing.InBack);
            },
            this
        );
        // The game hears of the death only after the whole three seconds, when nothing of the
        // motion is left.
        Tween.Call(DEATH_EFFECT_SEC, () => m_Game.Dead(this), this);
    }
}
