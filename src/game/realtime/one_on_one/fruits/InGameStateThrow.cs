/*
 * Lets the side on turn place a landing mark with the lever and throw with the button. Input moves
 * m_EndPoint and the mark with it. On the button the host throws directly, while the guest
 * broadcasts its point to the host, which has listened for it since Start. Either way Throw runs
 * on the host alone, fires the catapult and moves the game to Stability. Finish removes the mark
 * and the handler again.
 */
using Brevant.Live.Service;
using Brevant.Realtime.OneOnOne;
using Quorix.SimpleEvent;

namespace Brevant.Realtime.Fruits;

/// <summary>The active side chooses where the fruit will land. Both sides see the mark.</summary>
public class InGameStateThrow : TurnState<FruitsMain>
{
    const string EndPointPath = "FruitsEndPoint";
    const int ThrowRemainTime = 15;

    /// <summary>The distance from the middle at which a fruit lands with the lever at its limit, still inside the bowl.</summary>
    public const float Reach = 1.5f;

    EndPoint? m_EndPointObject;
    Vector3 m_EndPoint,
        m_TouchedEndPoint;
    bool m_IsActive;

    protected override void Start()
    {
        base.Start();
        m_IsActive = true;
        m_EndPoint = m_TouchedEndPoint = Owner.Bawl!.Transform.Position;
        if (Owner.IsOwnTurn)
            CreateMark();
        else if (Owner.IsHost)
            GameSync.Handler!.Add<FruitsFruitThrowCommand>(OnFruitThrowCommand);
    }

    void CreateMark() =>
        GameSync
            .Loader!.Create(EndPointPath, null, m_EndPoint)
            .Observe(
                (made, error) =>
                {
                    // The mark may arrive after Finish. RemoveMark has already run by then, so the
                    // late object is destroyed here or it would stay in the scene.
                    if (!m_IsActive)
                    {
                        made?.Object.Destroy();
                        return;
                    }
                    // Without its mark a fruit can still be thrown.
                    m_EndPointObject = made?.Object.GetInChildren<EndPoint>();
                    m_EndPointObject?.Bind(Owner.Dispatcher);
                    if (!Owner.IsHost)
                        Owner.Dispatcher.Dispatch(FruitsMain.AppEvent.PushController, ThrowRemainTime);
                }
            );

    /// <summary>
    /// Each new pull starts from the point reached so far; otherwise the mark would jump back to
    /// where the turn began.
    /// </summary>
    [EventHandler(OneOnOneControllerEvent.StartInput)]
    void OnStartInput() => m_TouchedEndPoint = m_EndPoint;

    [EventHandler(OneOnOneControllerEvent.UpdateInput)]
    void OnUpdateInput(OneOnOneControllerInputParam input)
    {
        // The lever moves the mark relative to where the pull started, and the clamp keeps the sum
        // in reach: from X 1 with the lever at 0.5, 1 + 1.5 * 0.5 = 1.75 is cut to 1.5.
        m_EndPoint = new Vector3(
            Math.Clamp(m_TouchedEndPoint.X + Reach * input.InputX, -Reach, Reach),
            0,
            Math.Clamp(m_TouchedEndPoint.Z + Reach * input.InputY, -Reach, Reach)
        );
        if (m_EndPointObject.Exists())
            m_EndPointObject.Transform.Position = m_EndPoint;
    }

    [EventHandler(OneOnOneControllerEvent.ClickButton)]
    void OnButtonClickController()
    {
        if (!Owner.IsOwnTurn)
            return;
        if (Owner.IsHost)
            Throw(m_EndPoint);
        else
            GameSync.Broadcast(
                new FruitsFruitThrowCommand
                {
                    EndPointX = m_EndPoint.X,
                    EndPointY = m_EndPoint.Y,
                    EndPointZ = m_EndPoint.Z,
                }
            );
        RemoveMark();
    }

    void OnFruitThrowCommand(FruitsFruitThrowCommand command)
    {
        if (!Owner.IsOwn(command))
            Throw(new Vector3(command.EndPointX, command.EndPointY, command.EndPointZ));
    }

    void Throw(Vector3 endPoint)
    {
        // The catapult gets its order before the status changes, because Stability starts the wait
        // for the fruit to come to rest.
        Owner.Dispatcher.Dispatch(Catapult.ReceiveEvent.Throw, new Catapult.ThrowParam(endPoint));
        Owner.ChangeInGameState(FruitsInGameStatus.Stability, true);
    }

    void RemoveMark()
    {
        if (m_EndPointObject.Exists())
            m_EndPointObject.Remove();
        m_EndPointObject = null;
    }

    protected override void Finish()
    {
        base.Finish();
        m_IsActive = false;
        RemoveMark();
        GameSync.Handler?.Remove<FruitsFruitThrowCommand>(OnFruitThrowCommand);
    }
}
