/*
 * Runs one shot, from aiming to the change to Stability. On the active side, lever input becomes
 * Rotate events and the button dispatches Shot. A side that is not the host also broadcasts its
 * lever values and leaves the change of state to others. Update handles a shot found in
 * Owner.ViewerShot: it replays the aim and the shot here and moves on.
 */
using Brevant.Live.Service;
using Quorix.SimpleEvent;
using Quorix.Sync;

namespace Brevant.Realtime.Bird;

/// <summary>The active side aims and shoots. Its device controls the camera; the host simulates the ball.</summary>
public class InGameStateShot : InGameState
{
    public enum Event
    {
        CreateTurnObject = 0,
        Shot = 1,
        ShowTrail = 2,
        Rotate = 3,
        SetAuthority = 4,
        PushController = 5,
    }

    /// <summary>Pushed farther than this, the lever turns the camera round the table.</summary>
    const float OrbitInput = 0.9f;

    readonly BirdControlCommand m_ControlCommand = new();
    Vector2 m_InputVec;

    protected override void Start()
    {
        Owner.Dispatcher.Bind(this);
        m_InputVec = default;
        if (IsHost)
            Owner.GameStage?.GameStart();
        if (IsOwnTurn)
            BeginTurn();
        if (IsHost)
            Owner.ChangeIngameState(BirdInGameStatus.Shot);
    }

    void BeginTurn()
    {
        Owner.Dispatcher.Dispatch(Event.SetAuthority, Authority.Master);
        // The command object is kept for as long as the state object, so it is zeroed here: a shot
        // without lever movement must not send an earlier aim.
        if (!IsHost)
        {
            (m_ControlCommand.VecX, m_ControlCommand.VecY) = (0, 0);
            Owner.Dispatcher.Dispatch(Event.PushController, Owner.GameStage!.BirdData.PlayTime);
        }
        Owner.Dispatcher.Dispatch(Event.CreateTurnObject);
    }

    [EventHandler(OneOnOneControllerEvent.UpdateInput)]
    void OnUpdateInput(OneOnOneControllerInputParam param)
    {
        if (!IsOwnTurn)
            return;
        m_InputVec = Vector2.Clamp(new Vector2(param.InputX, param.InputY), -Vector2.One, Vector2.One);
        // Orbiting does not replace aiming: at X = 0.95 the camera is told to move and Rotate
        // still goes out below.
        if (MathF.Abs(m_InputVec.X) > OrbitInput)
            Owner.Dispatcher.Dispatch(GameCamera.Event.UpdateRadian, m_InputVec.X);
        (m_ControlCommand.VecX, m_ControlCommand.VecY) = (param.InputX, param.InputY);
        Owner.Dispatcher.Dispatch(Event.Rotate, m_InputVec);
    }

    [EventHandler(OneOnOneControllerEvent.ClickButton)]
    void OnControllerButton()
    {
        Owner.Dispatcher.Dispatch(Event.ShowTrail);
        if (!IsOwnTurn)
            return;
        if (!IsHost)
        {
            // Authority is given up before the shot is sent, since the host simulates the flight.
            Owner.Dispatcher.Dispatch(Event.SetAuthority, Authority.Replica);
            GameSync.Broadcast(m_ControlCommand);
        }
        Owner.GameStage?.DeleteGuideLine();
        Owner.Dispatcher.Dispatch(Event.Shot);
        if (IsHost)
            Owner.Go(BirdInGameStatus.Stability);
    }

    protected override void Update()
    {
        // Only a definite false from CanShoot holds the shot back for a later frame. With no stage
        // the comparison is null == false, which does not block it.
        if (Owner.ViewerShot is not { } shot || Owner.GameStage?.CanShoot == false)
            return;
        Owner.Go(BirdInGameStatus.Stability);
        // The aim goes out first, so that listeners have turned before Shot reaches them.
        Owner.Dispatcher.Dispatch(Event.Rotate, new Vector2(shot.VecX, shot.VecY));
        Owner.Dispatcher.Dispatch(Event.Shot);
    }

    protected override void Finish()
    {
        // Whichever side aimed, the host takes authority back when the state ends.
        if (IsHost)
            Owner.Dispatcher.Dispatch(Event.SetAuthority, Authority.Master);
        Owner.GameStage?.DeleteGuideLine();
        Owner.Dispatcher.Unbind(this);
    }
}
