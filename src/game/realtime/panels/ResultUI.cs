/*
 * Chooses the picture and the winner's plate while preparing, then plays the sound and shows the
 * panel for 5 seconds.
 */
using System.Collections;
using Brevant.Live.Service;

namespace Brevant.Realtime.OneOnOne;

/// <summary>Celebrates the winner, and with other words if it is the player himself.</summary>
public sealed class ResultUI : OneOnOnePanel
{
    const float WaitTime = 5;

    WinnerInfoUI m_ActorInfo,
        m_PlayerInfo;
    Image m_WinImg,
        m_YouWinImg;

    public void SetWinner(OneOnOneWinner winner, Sprite? icon, string winnerName, bool isPlaying)
    {
        // Both conditions are needed: if the player is playing but the actor wins, the ordinary
        // picture is shown.
        var isOwn = isPlaying && winner == OneOnOneWinner.Player;
        m_YouWinImg.Object.ActiveSelf = isOwn;
        m_WinImg.Object.ActiveSelf = !isOwn;
        // Without a winner both plates stay as they were; only the picture has been set.
        if (winner == OneOnOneWinner.None)
            return;
        var (shown, hidden) =
            winner == OneOnOneWinner.Actor ? (m_ActorInfo, m_PlayerInfo) : (m_PlayerInfo, m_ActorInfo);
        shown.Set(icon, winnerName);
        shown.SetActive(true);
        hidden.SetActive(false);
    }

    public IEnumerator Play(OneOnOneWinner winner, Sprite? icon, string winnerName, bool isPlaying)
    {
        SetWinner(winner, icon, winnerName, isPlaying);
        SoundManager.I.PlaySe(SoundId.SE.LiveGameVSWin);
        yield return ShowFor(WaitTime);
    }
}
