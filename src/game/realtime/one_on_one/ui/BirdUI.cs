/*
 * Shows the bird duel on the screen: the scores, the gain of each shot, the next turn and the
 * result. Events bring in new data; the handler stores it in m_Info and passes the common record
 * to the base, which loads the pictures and then runs Play for the step. A gain is the current
 * score minus a remembered one, so the remembered scores must be taken before a shot counts and
 * moved on after its gain was shown.
 */
using System.Collections;
using Brevant.Live.Service;
using Brevant.Net;
using Brevant.Realtime.OneOnOne;
using Quorix.SimpleEvent;

namespace Brevant.Realtime.Bird;

/// <summary>The bird game's screen, with the points of both sides.</summary>
public class BirdUI : OneOnOneScreen<BirdUI.Param>
{
    public const string AssetPath = "UI/Bird/UIBird";

    ScoreUI m_UpsidesScoreUI,
        m_DownSideScoreUI;
    BirdNextTurnUI m_NextTurnUI;
    ShowAcquisitionScoreUI m_ShowAcquisitionScoreUI;
    DecideWinnerUI m_DecideWinnerUI;
    /// <summary>
    /// Kept beside the common record because that has no scores and no IsFailure. It is set before
    /// each step is played, so Play and its helpers may rely on it.
    /// </summary>
    BirdServiceInfo? m_Info;

    /// <summary>Scores before the shot that is being played.</summary>
    int m_PrevActorScore,
        m_PrevPlayerScore;

    /// <summary>False for a viewer who hasn't seen the shot: he isn't told what it brought.</summary>
    bool m_IsShowAcquisitionScoreUI;

    public class Param : OneOnOneScreenParam
    {
        public BirdServiceInfo? Info;
    }

    public override LiveGameType GameType => LiveGameType.Bird;
    public override string LogoIcon => "Icon_Bird";
    public override MessageId.LiveData Description => MessageId.LiveData.BirdDescription;

    protected override void OnCreated() => Setup();

    /// <summary>
    /// Hides all panels, both at creation and whenever the live is in a status other than the game
    /// itself.
    /// </summary>
    void Setup()
    {
        OneOnOnePanel[] panels =
        [
            m_BattlePlayerInfoUI,
            m_DecideBattleUserUI,
            m_UpsidesScoreUI,
            m_DownSideScoreUI,
            m_FaildUI,
            m_ResultUI,
            m_NextTurnUI,
            m_ShowAcquisitionScoreUI,
            m_DecideWinnerUI,
        ];
        foreach (var panel in panels)
            panel.SetActive(false);
    }

    public override IEnumerator OnOpen(Param? param)
    {
        // Who opens the screen midway starts from the present scores; otherwise all points so far
        // would look like the gain of one shot. Without Info the remembered scores stay 0.
        if (param!.Info is { } info)
            Remember(info);
        m_BattlePlayerInfoUI.SetActivePlayerName(true);
        return base.OnOpen(param);
    }

    void Remember(BirdServiceInfo info)
    {
        m_PrevActorScore = info.ActorScore;
        m_PrevPlayerScore = info.PlayerScore;
    }

    [EventHandler(BirdService.Event.ChangeUIState)]
    void ChangeStatus(BirdMain.ChangeStatusParam param) => ChangeStatus((int)param.Info.Status);

    [EventHandler(BirdMain.Event.ChangeUIIngameState)]
    void ChangeInGameState(BirdMain.ChangeInGameStatusParam param)
    {
        // Must come before the call below, which may start Play, and that reads m_Info.
        m_Info = param.Info;
        ChangeInGameStatus((int)param.PrevStatus, OneOnOneInfo.Of(param.Info));
    }

    [EventHandler(BirdMain.Event.UpdateScoreUI)]
    void OnUpdateScore(BirdServiceInfo info)
    {
        m_UpsidesScoreUI.UpdateScore(info.ActorScore);
        m_DownSideScoreUI.UpdateScore(info.PlayerScore);
    }

    protected override void OnStatus(bool isInGame)
    {
        if (isInGame)
            return;
        Setup();
        Dispatcher?.Dispatch(GameMonitor.ReceiveEvent.DeactiveVsInfo);
    }

    protected override void ShowVersus(string actorName, string playerName) =>
        Dispatcher?.Dispatch(GameMonitor.ReceiveEvent.SetVsInfo, new GameMonitor.VsParam(actorName, playerName));

    /// <summary>
    /// The base runs this only when the data names a player, so info.Player isn't null here. Steps
    /// without a case change nothing beyond the base's panels.
    /// </summary>
    protected override IEnumerator Play(int before, OneOnOneInfo info)
    {
        switch ((BirdInGameStatus)info.InGameStatus)
        {
            case BirdInGameStatus.Prepare:
                m_PrevActorScore = 0;
                m_PrevPlayerScore = 0;
                ShowBattle(info.Player!);
                break;
            case BirdInGameStatus.Start:
                PlayStart();
                break;
            case BirdInGameStatus.Nexturn:
                yield return NextTurn((BirdInGameStatus)before, info);
                break;
            case BirdInGameStatus.Shot:
                ShowScores(info);
                break;
            case BirdInGameStatus.Stability:
                // Sets the starting point for the gain: with 30 points remembered here and 45 at
                // the next turn, the shot brought 15.
                Remember(m_Info!);
                Dispatcher?.Dispatch(GameMonitor.ReceiveEvent.ShotBall, info.TurnCount);
                break;
            case BirdInGameStatus.Result:
                yield return ShowResult((BirdInGameStatus)before, info);
                break;
        }
    }

    void ShowScores(OneOnOneInfo info)
    {
        // Stays true from the first shot seen until the screen is gone. Who joins after a shot
        // gets no gain announced before he has seen one.
        m_IsShowAcquisitionScoreUI = true;
        m_BattlePlayerInfoUI.SetActivePlayerName(false);
        m_UpsidesScoreUI.Play(PerformerName, m_Info!.ActorScore, OneOnOneTurn.Actor);
        m_DownSideScoreUI.Play(info.Player!.PlayerName, m_Info.PlayerScore, OneOnOneTurn.Player);
        m_UpsidesScoreUI.UpdateTurn(info.Turn == OneOnOneTurn.Actor);
        m_DownSideScoreUI.UpdateTurn(info.Turn == OneOnOneTurn.Player);
    }

    IEnumerator NextTurn(BirdInGameStatus before, OneOnOneInfo info)
    {
        // Turn already names the side that comes next, so the points belong to the other: if it is
        // the player's turn, the actor has just shot. Directly after Start nobody has shot yet.
        if (before != BirdInGameStatus.Start && m_IsShowAcquisitionScoreUI)
            yield return ShowGain(info, info.Turn == OneOnOneTurn.Actor ? OneOnOneTurn.Player : OneOnOneTurn.Actor);
        Dispatcher?.Dispatch(GameMonitor.ReceiveEvent.UpdateThrowCount, info.TurnCount);
        Dispatcher?.Dispatch(GameMonitor.ReceiveEvent.SwapCharacter, (int)info.Turn);
        SoundManager.I.PlaySe(SoundId.SE.LiveHit);
        m_NextTurnUI.SetActive(true);
        var (icon, name) = SideOf(info, info.Turn);
        yield return m_NextTurnUI.Play(info.Turn, icon, name, info.TurnCount, Stats.MaxTurnCount);
    }

    /// <summary>Shows what the last shot of that side has brought.</summary>
    IEnumerator ShowGain(OneOnOneInfo info, OneOnOneTurn side)
    {
        var gain =
            side == OneOnOneTurn.Actor
                ? m_Info!.ActorScore - m_PrevActorScore
                : m_Info!.PlayerScore - m_PrevPlayerScore;
        SoundManager.I.PlaySe(SoundId.SE.LiveRankUp);
        yield return m_ShowAcquisitionScoreUI.Play(SideOf(info, side).Icon, gain, side);
        // Moves the remembered score on, so that the same points aren't announced a second time.
        if (side == OneOnOneTurn.Actor)
            m_PrevActorScore = m_Info.ActorScore;
        else
            m_PrevPlayerScore = m_Info.PlayerScore;
    }

    IEnumerator ShowResult(BirdInGameStatus before, OneOnOneInfo info)
    {
        if (IsPlayer)
            LowerChat();
        m_BattlePlayerInfoUI.SetActivePlayerName(true);
        m_ShowAcquisitionScoreUI.SetActive(false);
        m_UpsidesScoreUI.SetActive(false);
        m_DownSideScoreUI.SetActive(false);
        // Without a winner both pictures are null and the name is empty.
        var (winner, loser, name) = Outcome(info);
        // A failed game shows the loser in place of the last gain and the comparison of scores.
        if (m_Info!.IsFailure)
        {
            SoundManager.I.PlaySe(SoundId.SE.LiveGameLose);
            yield return m_FaildUI.Play(loser);
        }
        else
        {
            // No next turn follows the last shot, so its gain has to be shown here. That applies
            // only if the player has had the final turn: with a maximum of 3, turn count 3 shows
            // it, while a duel that ends at 2 goes straight to the winner.
            if (
                before != BirdInGameStatus.Start
                && m_IsShowAcquisitionScoreUI
                && info.Turn != OneOnOneTurn.Actor
                && info.TurnCount >= Stats.MaxTurnCount
            )
                yield return ShowGain(info, OneOnOneTurn.Player);
            SoundManager.I.PlaySe(SoundId.SE.LiveGamePointResultAnnouncement);
            yield return m_DecideWinnerUI.Play(
                ActorIcon,
                PerformerName,
                m_Info.ActorScore,
                PlayerIcon,
                info.Player!.PlayerName,
                m_Info.PlayerScore,
                null
            );
        }
        // Opens the prize without waiting for the result panel, and only if the amount is above
        // zero.
        ShowReward(info.RewardItem, name);
        SoundManager.I.PlaySe(SoundId.SE.MapItemGet2);
        yield return m_ResultUI.Play(info.Winner, winner, name, IsMe(info));
    }
}
