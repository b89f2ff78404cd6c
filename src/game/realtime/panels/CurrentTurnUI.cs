/*
 * Shows the side whose turn it is with its name, and blanks the other side's name.
 */
using Brevant.Live.Service;

namespace Brevant.Realtime.OneOnOne;

/// <summary>Shows whose turn it is.</summary>
public sealed class CurrentTurnUI : OneOnOnePanel
{
    SceneObject m_ActorObject,
        m_PlayerObject;
    Text m_ActorName,
        m_PlayerName;

    public void Set(OneOnOneTurn turn, Sprite? icon, string name)
    {
        m_ActorObject.ActiveSelf = turn == OneOnOneTurn.Actor;
        m_PlayerObject.ActiveSelf = turn == OneOnOneTurn.Player;
        m_ActorName.Value = turn == OneOnOneTurn.Actor ? name : "";
        m_PlayerName.Value = turn == OneOnOneTurn.Player ? name : "";
        // With None both sides are already off, and the whole panel goes too.
        SetActive(turn != OneOnOneTurn.None);
    }
}
