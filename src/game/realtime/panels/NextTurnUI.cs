/*
 * Fills the side whose turn comes and hides the panel after ShortTime, 2 seconds.
 */
using System.Collections;
using Brevant.Live.Service;

namespace Brevant.Realtime.OneOnOne;

/// <summary>Announces whose turn comes. Its caller shows it.</summary>
public sealed class NextTurnUI : OneOnOnePanel
{
    SceneObject m_ActorObj,
        m_PlayerObj;
    Image m_ActorIcon,
        m_PlayerIcon;
    Text m_ActorName,
        m_PlayerName;

    /// <summary>
    /// With None both sides go off, and the old icons and names stay in them unseen.
    /// </summary>
    public void Set(OneOnOneTurn turn, Sprite? icon, string nextTurnName)
    {
        m_ActorObj.ActiveSelf = turn == OneOnOneTurn.Actor;
        m_PlayerObj.ActiveSelf = turn == OneOnOneTurn.Player;
        if (turn == OneOnOneTurn.Actor)
            Fill(m_ActorIcon, m_ActorName, icon, nextTurnName);
        else if (turn == OneOnOneTurn.Player)
            Fill(m_PlayerIcon, m_PlayerName, icon, nextTurnName);
    }

    /// <summary>
    /// Never turns the panel on, so the caller must call SetActive(true) first, as TurnScreen does.
    /// </summary>
    public IEnumerator Play(OneOnOneTurn turn, Sprite? icon, string nextTurnName)
    {
        Set(turn, icon, nextTurnName);
        yield return WaitFor.Seconds(ShortTime);
        SetActive(false);
    }
}
