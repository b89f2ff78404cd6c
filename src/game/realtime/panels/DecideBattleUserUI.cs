/*
 * Fills both sides while the panel is hidden, shows it for the length of its motion, then hides it
 * and reports back through the callback.
 */
namespace Brevant.Realtime.OneOnOne;

/// <summary>Announces who plays against whom.</summary>
public sealed class DecideBattleUserUI : OneOnOnePanel
{
    const float DefaultWaitTime = 6;

    Animator? m_Animator;
    Image m_ActorIcon,
        m_PlayerIcon;
    Text m_ActorName,
        m_PlayerName;

    /// <summary>Shows both sides for as long as the panel's motion lasts.</summary>
    public void Play(Sprite? actorIcon, string actorName, Sprite? playerIcon, string playerName, Action? onComplete)
    {
        SetActive(false);
        Fill(m_ActorIcon, m_ActorName, actorIcon, actorName);
        Fill(m_PlayerIcon, m_PlayerName, playerIcon, playerName);
        SetActive(true);
        // Without an animator, or with a length of 0, the panel stays for 6 seconds.
        var length = m_Animator?.Current().Length is > 0 and var seconds ? seconds : DefaultWaitTime;
        Tween.Call(
            length,
            () =>
            {
                SetActive(false);
                onComplete?.Invoke();
            },
            this
        );
    }
}
