/*
 * Plays a duel as a row of steps, chosen in Play by the status inside the info. Prepared
 * introduces both sides, each NextTurn moves the marker and announces a side, and a Result with a
 * winner ends the duel. The steps are coroutines that wait for their banners, so their order is
 * what the viewer sees. Games add to them through PraiseTurn, Mourn, Celebrate and PlayStep, and
 * must supply SwapCharacter.
 */
using System.Collections;
using Brevant.Live.Service;

namespace Brevant.Realtime.OneOnOne;

/// <summary>The screen of a duel without points, with a marker for the side whose turn it is.</summary>
public abstract class TurnScreen<TParam> : OneOnOneScreen<TParam>
    where TParam : OneOnOneScreenParam
{
    /// <summary>
    /// Compared with a status that a game casts from its own enum, so that enum must use the same
    /// numbers.
    /// </summary>
    const int Start = 2,
        NextTurn = 3;
    /// <summary>
    /// Both animators play ActorTurnIn when the actor's turn comes: his marker appears, and the
    /// player's plate goes to its idle look under the same name.
    /// </summary>
    const string ActorTurnIn = "ActorTurnIn",
        ActorTurnOut = "ActorTurnOut",
        PlayerTurnIn = "PlayerTurnIn",
        DisablePlayerTurn = ActorTurnIn;

    protected Animator m_ActorCurrentTurn,
        m_BattlePlayerInfo;
    protected SceneObject m_ActorTurnUI;
    Text m_ActorTurnText;
    NextTurnUI m_NextTurnUI;
    protected SuccessUI m_SuccessUI;

    protected virtual bool IsWinnerMe(OneOnOneInfo info) => IsMe(info);

    /// <summary>Lets the monitor show the side whose turn it is.</summary>
    protected abstract void SwapCharacter(int turn);

    /// <summary>Runs before the next turn is announced.</summary>
    protected virtual IEnumerator PraiseTurn(Sprite? icon)
    {
        yield break;
    }

    /// <summary>Runs before the winner is announced.</summary>
    protected virtual IEnumerator Mourn(Sprite? loser)
    {
        yield break;
    }

    /// <summary>Runs together with the winner.</summary>
    protected virtual void Celebrate() { }

    protected virtual void PlayStep(OneOnOneInfo info) { }

    public override IEnumerator OnOpen(TParam? param)
    {
        yield return base.OnOpen(param);
        m_ActorTurnText.Value = PerformerName;
    }

    protected override void OnStatus(bool isInGame)
    {
        if (isInGame)
            return;
        m_ActorTurnUI.ActiveSelf = false;
        m_BattlePlayerInfoUI.SetActive(false);
    }

    protected override IEnumerator Play(int before, OneOnOneInfo info)
    {
        switch (info.InGameStatus)
        {
            case Prepared:
                m_ActorTurnUI.ActiveSelf = true;
                m_BattlePlayerInfoUI.SetActive(false);
                ShowBattle(info.Player!);
                break;
            case Start:
                PlayStart();
                break;
            case NextTurn:
                yield return ShowNextTurn(before, info);
                break;
            // A Result whose winner is None fails this guard and goes to PlayStep, so no winner is
            // announced.
            case Result when info.Winner != OneOnOneWinner.None:
                yield return ShowResult(info);
                break;
            default:
                PlayStep(info);
                break;
        }
    }

    IEnumerator ShowNextTurn(int before, OneOnOneInfo info)
    {
        var isActor = info.Turn == OneOnOneTurn.Actor;
        // Who has come during the duel wasn't there when both were introduced.
        m_ActorTurnUI.ActiveSelf = true;
        m_ActorCurrentTurn.Play(isActor ? ActorTurnIn : ActorTurnOut);
        m_BattlePlayerInfo.Play(isActor ? DisablePlayerTurn : PlayerTurnIn);
        // Hidden here because the praise may come first; it is shown again just before its Play,
        // which doesn't show it itself.
        m_NextTurnUI.SetActive(false);
        m_SuccessUI.SetActive(false);
        // Right after Start nobody has played yet. Otherwise the praise is for the side that has
        // just finished, the opposite of the coming one: if the actor is next, the player's icon
        // is passed.
        if (before != Start)
            yield return PraiseTurn(isActor ? PlayerIcon : ActorIcon);
        SoundManager.I.PlaySe(SoundId.SE.LiveHit);
        SwapCharacter((int)info.Turn);
        m_NextTurnUI.SetActive(true);
        var (icon, name) = SideOf(info, info.Turn);
        yield return m_NextTurnUI.Play(info.Turn, icon, name);
    }

    IEnumerator ShowResult(OneOnOneInfo info)
    {
        var isMe = IsWinnerMe(info);
        if (isMe)
            LowerChat();
        m_ActorTurnUI.ActiveSelf = false;
        m_FaildUI.SetActive(false);
        m_ResultUI.SetActive(false);
        var (winner, loser, name) = Outcome(info);
        yield return Mourn(loser);
        m_BattlePlayerInfo.Play(DisablePlayerTurn);
        ShowReward(info.RewardItem, name);
        // Not awaited, unlike Mourn, so it must only start its effects and return; the winner's
        // banner follows at once.
        Celebrate();
        yield return m_ResultUI.Play(info.Winner, winner, name, isMe);
    }
}
