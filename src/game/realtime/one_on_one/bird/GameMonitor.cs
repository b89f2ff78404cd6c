/*
 * Turns the game's events into what the screen in the scene shows: the camera's picture, the bear
 * of the side at turn, the throw counter and the rising points. Init connects it to the
 * dispatcher, and from then on the handlers react on their own.
 */
using Brevant.Live.Service;
using Brevant.Realtime.OneOnOne;
using Quorix.SimpleEvent;

namespace Brevant.Realtime.Bird;

/// <summary>Shows what the game's camera sees, with the two bears.</summary>
public class GameMonitor : StagePart<BirdSyncMonitorInfo>
{
    public enum ReceiveEvent
    {
        SetTexture = 0,
        SetVsInfo = 1,
        DeactiveVsInfo = 2,
        SwapCharacter = 3,
        ShotBall = 4,
        UpdateThrowCount = 5,
    }

    public record VsParam(string ActorName, string PlayerName);

    Picture m_ScreenImage;
    ThrowCountUI m_ThrowCountUI;
    BearUI m_ActorBearUI,
        m_PlayerBearUI;
    DisplayScoreUI m_DisplayScoreUI;

    public void Init(IDispatcher dispatcher)
    {
        Listen(dispatcher);
        // The score display binds itself to the same dispatcher, so its events don't pass through
        // this class.
        m_DisplayScoreUI.Init(dispatcher);
    }

    [EventHandler(ReceiveEvent.SetTexture)]
    void SetRenderTexture(RenderTexture? texture)
    {
        m_ScreenImage.Texture = texture;
        m_ScreenImage.Enabled = texture is not null;
    }

    [EventHandler(ReceiveEvent.SetVsInfo)]
    void SetVsInfo()
    {
        // Calls the handlers directly to show the opening position, the performer's bear and the
        // first throw.
        UpdateTurn((int)OneOnOneTurn.Actor);
        UpdateThrowCount(1);
    }

    [EventHandler(ReceiveEvent.DeactiveVsInfo)]
    void DeactiveVsInfo() => m_ThrowCountUI.Object.ActiveSelf = false;

    [EventHandler(ReceiveEvent.SwapCharacter)]
    void UpdateTurn(int turn)
    {
        // Exactly one bear is shown. Any value other than Player, None included, shows the
        // performer's.
        m_ActorBearUI.Object.ActiveSelf = turn != (int)OneOnOneTurn.Player;
        m_PlayerBearUI.Object.ActiveSelf = turn == (int)OneOnOneTurn.Player;
    }

    [EventHandler(ReceiveEvent.ShotBall)]
    void Throw()
    {
        // Only the bear that UpdateTurn left visible plays the shot.
        foreach (var bear in new[] { m_ActorBearUI, m_PlayerBearUI })
            if (bear.Object.Active)
                bear.PlayShotAnim();
    }

    [EventHandler(ReceiveEvent.UpdateThrowCount)]
    void UpdateThrowCount(int count) => m_ThrowCountUI.Play(Stats.MaxTurnCount, count);
}
