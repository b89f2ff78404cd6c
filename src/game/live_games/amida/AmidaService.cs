/*
 * Drives the viewer's side of a ladder lottery, with a step for each status from Prepared to
 * RankUp. A step calls one method of the service, which dispatches an event that AmidaUI draws;
 * clicks on the starts come back through the same dispatcher and end in SelectNum. ShowResult
 * sends that choice to the server and, on the answer, tells the screen to let the bean walk or to
 * show a miss. OpenScreen must run before AddSteps, since it creates the track player that
 * AddSteps connects to the dispatcher.
 */
using Brevant.Net;
using Quorix;
using Quorix.Pelloma.Media;
using Quorix.SimpleEvent;

namespace Brevant.Live.Service;

/// <summary>A ladder lottery: the viewer chooses a start, and a bean walks down to its points.</summary>
public class AmidaService : LiveGameService<AmidaService, AmidaServiceInfo, AmidaStatus>
{
    /// <summary>Stands for no choice: the number after the last of the four starts.</summary>
    const int m_NonSelectButtonNumber = 4;

    BranchIndexTrackPlayer m_BranchIndexTrackPlayer;

    public enum Event
    {
        Prepared = 0,
        UserChoice = 1,
        HostChoice = 2,
        Result = 3,
        RankUp = 4,
        Init = 5,
    }

    /// <summary>
    /// From 0 to 3 the chosen start, 4 while there is none; a later click replaces an earlier one,
    /// and BeginChoice sets it back for a new round.
    /// </summary>
    public SecureInt SelectNum { get; private set; } = new(m_NonSelectButtonNumber);
    public override bool IsArchiveSeekable => Info is { Status: AmidaStatus.Prepared };
    protected override string LogoAssetPath => "Logo/ui_amida_title";
    protected override AmidaStatus Status => Info.Status;

    protected override SoundId.SE[] GetSE() => [SoundId.SE.JackMove, SoundId.SE.JackStartJingle];

    protected override IFuture OpenScreen(AmidaServiceInfo info)
    {
        m_BranchIndexTrackPlayer = Manage(AddPlayer<BranchIndexTrackPlayer>(info));
        return UIStacker.Push<AmidaUI>(AmidaUI.AssetPath, new AmidaUI.Param { Dispatcher = Dispatcher });
    }

    protected override void AddSteps(GameServiceSteps<AmidaService, AmidaStatus> steps)
    {
        steps.Add(AmidaStatus.Prepared, new AmidaStatePrepared());
        steps.Add(AmidaStatus.UserChoice, new AmidaStateUserChoice());
        steps.Add(AmidaStatus.HostChoice, new AmidaStateHostChoice());
        steps.Add(AmidaStatus.Result, new AmidaStateResult());
        steps.Add(AmidaStatus.RankUp, new AmidaStateRankUp());
        steps.EndsWith(AmidaStatus.End);
        m_BranchIndexTrackPlayer.Setup(Dispatcher);
    }

    protected override void RequestPrepare() => Prepare(new AppLiveGameAmidaPrepareApi());

    [EventHandler(AmidaSelectButton.Event.OnClick)]
    void OnClickRockButton(AmidaSelectButton.SelectParam param)
    {
        SelectNum = new SecureInt(param.SelectIndex);
        IsPlayedGame = true;
    }

    public void Announce()
    {
        Dispatcher.Dispatch(Event.Prepared);
        ShowLogo(SoundId.SE.JackStartJingle);
    }

    public void BeginChoice()
    {
        // Reset before the dispatch, so that a viewer who doesn't click now isn't counted with the
        // last round's start.
        SelectNum = new SecureInt(m_NonSelectButtonNumber);
        IsPlayedGame = false;
        Dispatcher.Dispatch(Event.UserChoice, Info);
    }

    public void LetHostChoose() => Dispatcher.Dispatch(Event.HostChoice);

    public void ShowResult()
    {
        // The callback runs later, when SelectNum may belong to another round, so it works with
        // the values that were read here.
        var (info, start) = (Info, SelectNum.Value);
        PauseNotifications();
        Complete(
            new AppLiveGameAmidaCompleteApi(),
            info.RoundSettingID,
            $"{start}",
            (AppLiveGameAmidaCompleteResponse response) =>
            {
                // Without a choice there is no list in TracedListID to follow: null makes the
                // screen show a miss, and the notifications resume at once.
                if (start >= m_NonSelectButtonNumber)
                {
                    Dispatcher.Dispatch<Event, AmidaUI.ResultParam?>(Event.Result, null);
                    ResumeNotifications();
                    return;
                }
                var points = CreateAndRegistLivePtUpEvent(response.Point, response.TotalPoint);
                Dispatcher.Dispatch<Event, AmidaUI.ResultParam?>(
                    Event.Result,
                    new AmidaUI.ResultParam(
                        info.TracedListID[start],
                        () =>
                        {
                            // Runs at the end of the walk, so the points and the held
                            // notifications don't give the result away before the bean arrives.
                            points.PlayGameCommon(Dispatcher);
                            ResumeNotifications();
                        },
                        start,
                        info.IsTutorial,
                        response
                    )
                );
            }
        );
    }

    public void RankUp()
    {
        End(new AppLiveGameAmidaEndApi());
        Dispatcher.Dispatch(Event.RankUp);
    }
}

/// <summary>
/// The second action takes down the logo that Announce put up.
/// </summary>
public sealed class AmidaStatePrepared() : GameStep<AmidaService>(game => game.Announce(), game => game.HideLogo());

public sealed class AmidaStateUserChoice() : GameStep<AmidaService>(game => game.BeginChoice());

public sealed class AmidaStateHostChoice() : GameStep<AmidaService>(game => game.LetHostChoose());

public sealed class AmidaStateResult()
    : GameStep<AmidaService>(game => game.ShowResult(), _ => AmidaService.HidePractice());

public sealed class AmidaStateRankUp() : GameStep<AmidaService>(game => game.RankUp());
