/*
 * Lets the player quit a running game: the call controls or Escape raise one question, and a yes
 * ends the scene. It shares `m_IsStarted` and `m_IsOver` with the main flow, which then ignores
 * the service's own end.
 */
using Brevant.Live.Service;
using Brevant.Realtime;
using Quorix.FutureEx;

namespace Brevant;

// The player can leave while the game goes on.
public abstract partial class RealtimeGameScene<T>
{
    const string LeaveQuestion = "電話を切って、ライブにもどりますか？";

    ISystemDialogContext? m_LeaveQuestion;
    SceneObject? m_CallControls;

    void ShowCallControls() =>
        CallControls
            .Create(Object.Transform, Dispatcher, CanTalk ? $"{GameSync.SelfPeer?.Identifier}" : null, AskToLeave)
            .ObserveSuccess(controls => m_CallControls = controls.Object);

    protected override bool Escape()
    {
        AskToLeave();
        // The base handling gets its turn only while no game runs.
        return m_IsStarted || base.Escape();
    }

    void AskToLeave()
    {
        if (!m_IsStarted || m_LeaveQuestion is not null)
            return;
        m_LeaveQuestion = UIManager.I.OpenSystemConform("", LeaveQuestion);
        m_LeaveQuestion.Observe(
            (isYes, _) =>
            {
                m_LeaveQuestion = null;
                // The game may have ended while the question was open.
                if (isYes && m_IsStarted)
                    Leave();
            }
        );
    }

    /// <summary>Leaves the game. The performer's device sees it as a lost connection.</summary>
    void Leave()
    {
        m_IsStarted = false;
        m_IsOver = true;
        OnLookOn();
        Complete(null, null);
    }
}
