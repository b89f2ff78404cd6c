/*
 * Shows both scores, starts the motion for the winning side and hides the panel after a fixed
 * time. The caller has to run the coroutine.
 */
using System.Collections;

namespace Brevant.Realtime.OneOnOne;

/// <summary>Compares both scores. A tie is the player's.</summary>
public sealed class DecideWinnerUI : OneOnOnePanel
{
    const float WaitTime = 4.5f;

    Animator m_Animator;
    Image m_ActorIcon,
        m_PlayerIcon;
    Text m_ActorName,
        m_ActorScore,
        m_PlayerName,
        m_PlayerScore;

    public IEnumerator Play(
        Sprite? actorIcon,
        string actorName,
        int actorScore,
        Sprite? playerIcon,
        string playerName,
        int playerScore,
        Action? onComplete
    )
    {
        SetActive(false);
        Fill(m_ActorIcon, m_ActorName, actorIcon, actorName);
        Fill(m_PlayerIcon, m_PlayerName, playerIcon, playerName);
        m_ActorScore.Value = $"{actorScore}";
        m_PlayerScore.Value = $"{playerScore}";
        SetActive(true);
        // At 3 to 3 the actor's score isn't greater, so the trigger is "player".
        m_Animator.SetTrigger(actorScore > playerScore ? "actor" : "player");
        yield return WaitFor.Seconds(WaitTime);
        // The panel is already hidden when the callback runs.
        SetActive(false);
        onComplete?.Invoke();
    }
}
