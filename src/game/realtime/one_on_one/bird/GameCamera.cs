/*
 * Places the camera on a circle round the table and swings the slingshot, on whichever device
 * holds the authority. There the input events change m_Radian and the sling angle, OnFrame
 * computes the position, and OnBeforeSync hands the angle over for sending. A replica goes the
 * other way: it takes the angle from OnReceive and works out m_Radian from its position. On both,
 * a move is announced with UpdatePos, which the ball follows.
 */
using Brevant.Live.Service;
using Brevant.Realtime.OneOnOne;
using Quorix.SimpleEvent;
using Quorix.Sync;

namespace Brevant.Realtime.Bird;

/// <summary>Moves round the table with the slingshot in front of it. The side that shoots controls it.</summary>
public class GameCamera : StagePart<BirdSyncCameraInfo>
{
    public enum Event
    {
        UpdateRadian = 0,
        UpdateSlingshotAngle = 1,
        UpdatePos = 2,
    }

    const float m_Speed = 0.01f,
        m_Radius = 8.7f,
        m_CameraHeight = 9,
        m_SlingRotX = -10,
        SwingAngle = 10;
    const string ShotTrigger = "Shot";

    Vector3 m_CenterPosition = default,
        m_LookPosition = new(0, 3, 0);
    Camera m_Camera;

    /// <summary>The position of the ball in the slingshot.</summary>
    Transform m_BallPos;
    Transform m_SlingShot;
    Animator m_SlingShotActorAnimator,
        m_SlingShotPlayerAnimator;
    SceneObject m_SlingShotPlayer,
        m_SlingShotActor;
    BirdSyncCameraInfo? m_Info;

    /// <summary>Hundredths of a radian.</summary>
    float m_Radian;
    Vector3 m_prevPos;
    bool m_IsInit;

    public Transform BallPos => m_BallPos;
    public Camera Camera => m_Camera;

    public void Init(IDispatcher dispatcher)
    {
        Listen(dispatcher);
        // OnFrame does nothing before this is set, because it needs the dispatcher.
        m_IsInit = true;
        m_prevPos = Transform.Position;
        m_Info = new BirdSyncCameraInfo();
    }

    protected override void OnInitialize()
    {
        base.OnInitialize();
        m_Info = new BirdSyncCameraInfo();
    }

    protected override void OnInitializeValue(BirdSyncCameraInfo current) => m_Info = current ?? m_Info;

    protected override void OnBeforeSync()
    {
        if (m_Info is not null)
            UpdateValue(m_Info);
    }

    protected override void OnReceive(BirdSyncCameraInfo current)
    {
        // The master's own lever is the source of the angle, so only a replica takes it from the
        // synced value.
        if (Authority == Authority.Replica && Curr is not null)
            UpdateSlingshotRotate(new Vector2(Curr.SlingAngle, 0));
    }

    protected override void OnFrame()
    {
        if (!m_IsInit || !Root.Exists())
            return;
        if (Authority == Authority.Master)
        {
            // With m_Radian at 157 the angle is 1.57, about a quarter turn, so the camera stands
            // near X 8.7 and Z 0 at height 9.
            var angle = m_Radian * m_Speed;
            Transform.Position = new Vector3(
                m_CenterPosition.X + MathF.Sin(angle) * m_Radius,
                m_CameraHeight,
                m_CenterPosition.Z + MathF.Cos(angle) * m_Radius
            );
            Transform.LookAt(m_LookPosition);
        }
        else
        {
            // The reverse of the formula above: X 8.7 and Z 0 give 157 again. Keeping m_Radian up
            // to date lets this device go on from the same place when it receives the authority,
            // instead of jumping.
            var away = Transform.Position - m_CenterPosition;
            m_Radian = MathF.Atan2(away.X, away.Z) / m_Speed;
        }
        if (Transform.Position != m_prevPos)
            m_Dispatcher!.Dispatch(Event.UpdatePos, m_BallPos.Position);
        m_prevPos = Transform.Position;
    }

    [EventHandler(GameMonitor.ReceiveEvent.SetTexture)]
    void SetRenderTexture(RenderTexture? texture)
    {
        m_Camera.Target = texture;
        m_Camera.Enabled = texture is not null;
    }

    [EventHandler(InGameStateShot.Event.SetAuthority)]
    void SetAuthority(Authority authority) => Root?.SetAuthority(authority);

    /// <summary>Turns the slingshot as far as the lever is pushed.</summary>
    [EventHandler(InGameStateShot.Event.Rotate)]
    public void UpdateSlingshotRotate(Vector2 input)
    {
        m_SlingShot.LocalAngles = new Vector3(m_SlingRotX, input.X * SwingAngle, 0);
        // The raw lever value is stored, not the angle, since a replica runs it through this same
        // method. An input of 0.5 gives an angle of 5 on both.
        m_Info?.SlingAngle = input.X;
        m_Dispatcher?.Dispatch(Event.UpdateSlingshotAngle, input.X);
    }

    /// <summary>
    /// The value is a step added to the present one, not a new position.
    /// </summary>
    [EventHandler(Event.UpdateRadian)]
    void UpdateRadian(float rad) => m_Radian += rad;

    [EventHandler(GameMonitor.ReceiveEvent.ShotBall)]
    void PlayShotAnimation()
    {
        m_SlingShotActorAnimator.SetTrigger(ShotTrigger);
        m_SlingShotPlayerAnimator.SetTrigger(ShotTrigger);
    }

    [EventHandler(GameMonitor.ReceiveEvent.SwapCharacter)]
    void PlayPullAnimation(int turn)
    {
        m_SlingShotActor.ActiveSelf = turn != (int)OneOnOneTurn.Player;
        m_SlingShotPlayer.ActiveSelf = turn == (int)OneOnOneTurn.Player;
    }

    protected override void OnDestroyed()
    {
        // Null takes the texture away from camera and monitor. The type is spelled out because a
        // bare null gives none to infer.
        m_Dispatcher?.Dispatch<GameMonitor.ReceiveEvent, RenderTexture?>(GameMonitor.ReceiveEvent.SetTexture, null);
        m_IsInit = false;
        base.OnDestroyed();
    }
}
