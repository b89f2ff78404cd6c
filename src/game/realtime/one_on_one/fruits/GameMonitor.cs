/*
 * Puts the camera's picture on a screen and animates two gorillas, one for each side, from events
 * that reach it once Bind has been called. SwapCharacter must come before ThrowFruit, because a
 * throw looks at which gorilla is active to tell who is throwing.
 */
using Brevant.Live.Service;
using Brevant.Realtime.OneOnOne;
using Quorix.SimpleEvent;

namespace Brevant.Realtime.Fruits;

/// <summary>Shows what the game's camera sees, with the two gorillas.</summary>
public class GameMonitor : StagePart<FruitsSyncMonitorInfo>
{
    public enum ReceiveEvent
    {
        SetTexture = 0,
        SetVsInfo = 1,
        DeactiveVsInfo = 2,
        SwapCharacter = 3,
        ThrowFruit = 4,
    }

    public record VsParam(string ActorName, string PlayerName);

    Picture m_ScreenImage;
    GorillaUI m_ActorGorillaUI,
        m_PlayerGorillaUI;

    public void Bind(IDispatcher dispatcher) => Listen(dispatcher);

    [EventHandler(ReceiveEvent.SetTexture)]
    void OnInput(RenderTexture? renderTexture)
    {
        m_ScreenImage.Texture = renderTexture;
        m_ScreenImage.Enabled = renderTexture is not null;
    }

    [EventHandler(ReceiveEvent.SetVsInfo)]
    void SetVsInfo()
    {
        m_ActorGorillaUI.UpdateTurnCount(0, isReflect: true);
        m_PlayerGorillaUI.UpdateTurnCount(0, isReflect: true);
    }

    [EventHandler(ReceiveEvent.SwapCharacter)]
    void UpdateTurn(int turn)
    {
        m_ActorGorillaUI.Object.ActiveSelf = turn == (int)OneOnOneTurn.Actor;
        m_PlayerGorillaUI.Object.ActiveSelf = turn != (int)OneOnOneTurn.Actor;
    }

    [EventHandler(ReceiveEvent.ThrowFruit)]
    void Throw(int turnCount)
    {
        // Both pairings are tried, and the one whose thrower is hidden returns at once, so only
        // the side on turn throws.
        Throw(m_ActorGorillaUI, m_PlayerGorillaUI, turnCount);
        Throw(m_PlayerGorillaUI, m_ActorGorillaUI, turnCount);
    }

    static void Throw(GorillaUI thrower, GorillaUI other, int turnCount)
    {
        if (!thrower.Object.ActiveSelf)
            return;
        // The waiting gorilla shows the new count at once, while the thrower only stores it and
        // shows it when its animation ends.
        other.UpdateTurnCount(turnCount, isReflect: true);
        thrower.UpdateTurnCount(turnCount, isReflect: false);
        thrower.PlayThrowAnim();
    }
}
