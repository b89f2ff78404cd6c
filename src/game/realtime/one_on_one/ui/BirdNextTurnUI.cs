/*
 * Fills in the turn panel and keeps it up for a short time; the caller activates it first and
 * waits for Play to end.
 */
using System.Collections;
using Brevant.Live.Service;
using Brevant.Realtime.OneOnOne;

namespace Brevant.Realtime.Bird;

/// <summary>Announces whose turn comes, and which it is.</summary>
public class BirdNextTurnUI : OneOnOnePanel
{
    NextTurnUI m_NextTurn;
    Text m_ActorCount,
        m_ActorMaxCount,
        m_PlayerCount,
        m_PlayerMaxCount;

    public IEnumerator Play(OneOnOneTurn turn, Sprite? icon, string nextTurnName, int turnCount, int maxTurn)
    {
        // Both sides get the same text: turn 2 of 3 reads "2" and "/3" on each.
        m_ActorCount.Value = m_PlayerCount.Value = $"{turnCount}";
        m_ActorMaxCount.Value = m_PlayerMaxCount.Value = $"/{maxTurn}";
        m_NextTurn.Set(turn, icon, nextTurnName);
        yield return ShowFor(ShortTime);
    }
}
