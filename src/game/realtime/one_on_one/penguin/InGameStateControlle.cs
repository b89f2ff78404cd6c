/*
 * Lets the side on turn aim with the lever and push its penguin with the button. Start creates the
 * arrow for that side, or makes the host listen when the guest is on turn. The last lever position
 * is kept in m_MovementInput until the button is clicked; the host then pushes directly, while the
 * guest broadcasts it. Push therefore runs on the host alone and moves the game to Stability.
 */
using Brevant.Live.Service;
using Brevant.Realtime.OneOnOne;
using Quorix.SimpleEvent;

namespace Brevant.Realtime.Penguin;

/// <summary>The active side aims and pushes its penguin. Both sides see the arrow over it.</summary>
public class InGameStateControlle : TurnState<PenguinMain>
{
    const string PlayerArrowPath = "PenguinPlayerArrow",
        ActorArrowPath = "PenguinActorArrow";
    const int ControllRemainTime = 15;
    const float PenguinHeight = 1.5f;

    Vector3 m_MovementInput;
    Arrow? m_Arrow;
    bool m_IsActive;

    protected override void Start()
    {
        base.Start();
        m_MovementInput = default;
        m_IsActive = true;
        // The host plays the actor's penguin and the guest the player's, each with its own arrow.
        if (Owner.IsOwnTurn)
            CreateArrow(Owner.IsHost ? Owner.Actor! : Owner.Player!, Owner.IsHost ? ActorArrowPath : PlayerArrowPath);
        else if (Owner.IsHost)
            GameSync.Handler!.Add<PenguinControllCommand>(OnImpactCommand);
    }

    void CreateArrow(Character penguin, string path) =>
        GameSync
            .Loader!.Create(path, null, penguin.Transform.Position with { Y = PenguinHeight })
            .Observe(
                (made, error) =>
                {
                    // The arrow may arrive after Finish, when RemoveArrow has already run. It is
                    // destroyed here, or it would stay over the penguin.
                    if (!m_IsActive)
                    {
                        made?.Object.Destroy();
                        return;
                    }
                    // Without its arrow a penguin can still be pushed.
                    m_Arrow = made?.Object.GetInChildren<Arrow>();
                    m_Arrow?.Init(Owner.Dispatcher);
                    Owner.Dispatcher.Dispatch(PenguinMain.AppEvent.PushController, ControllRemainTime);
                }
            );

    [EventHandler(OneOnOneControllerEvent.UpdateInput)]
    void OnUpdateInput(OneOnOneControllerInputParam input)
    {
        if (!Owner.IsOwnTurn)
            return;
        // The lever's Y becomes Z, since the penguin moves on level ground.
        m_MovementInput = new Vector3(input.InputX, 0, input.InputY);
        Owner.Dispatcher.Dispatch(Arrow.ReceiveEvent.Rotate, new Arrow.Param(m_MovementInput));
    }

    [EventHandler(OneOnOneControllerEvent.ClickButton)]
    void OnButtonClickController()
    {
        RemoveArrow();
        if (!Owner.IsOwnTurn)
            return;
        if (Owner.IsHost)
            Push(Owner.Actor!, m_MovementInput);
        else
            GameSync.Broadcast(
                new PenguinControllCommand { LeverVecX = m_MovementInput.X, LeverVecZ = m_MovementInput.Z }
            );
    }

    void OnImpactCommand(PenguinControllCommand command)
    {
        // The host listens only in the guest's turn, so a command from the other side moves the
        // player's penguin.
        if (!Owner.IsOwn(command))
            Push(Owner.Player!, new Vector3(command.LeverVecX, 0, command.LeverVecZ));
    }

    void Push(Character penguin, Vector3 input)
    {
        // Impacted resets the penguin's rest timer, so it has to come before the change: a later
        // IsStop then cannot count the rest before the push.
        penguin.Impacted(new Character.Param(Owner.CurrentTurn, input));
        Owner.ChangeInGameState(PenguinInGameStatus.Stability, true);
    }

    void RemoveArrow()
    {
        if (m_Arrow.Exists())
            m_Arrow.Remove();
        m_Arrow = null;
    }

    protected override void Finish()
    {
        base.Finish();
        m_IsActive = false;
        RemoveArrow();
        GameSync.Handler?.Remove<PenguinControllCommand>(OnImpactCommand);
    }
}
