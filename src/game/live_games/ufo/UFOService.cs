/*
 * Leads the waves of the UFO game through the statuses of the live. UserPlay builds a UFOQuest and
 * lets UFOUI present it; when the screen calls back, GameSequence dispatches the swaps and then
 * opens the selection. Clicks come back from UFOButtonController as places and are collected until
 * ResultOnePlay sends them to the server, whose answer goes to the screen as a Result. The quest
 * outlives its wave, because the next one may take animals from it.
 */
using System.Collections;
using Brevant.Net;
using Quorix;
using Quorix.SimpleEvent;

namespace Brevant.Live.Service;

/// <summary>Five UFOs hide animals and change places. The player has to keep track of the animals that are asked for. The server judges his choice.</summary>
public class UFOService : LiveGameService<UFOService, UfoServiceInfo, UfoStatus>
{
    public const int UFO_COUNT = 5;

    /// <summary>
    /// Picked places, counted from 0, in the order of the clicks. Play empties the list for each
    /// wave.
    /// </summary>
    readonly List<SecureInt> m_SelectUFOIndex = [];
    /// <summary>
    /// An empty quest has None in all five places, so the first wave also has one to fall back on.
    /// </summary>
    UFOQuest m_Quest = new("", "", "");

    /// <summary>True for a viewer who joined in the middle of a wave and waits for the next.</summary>
    bool m_IsWaitingNextGame;

    public enum Event
    {
        WaitOnePlay = 1,
        GameStartAnim = 2,
        RankUp = 4,
        Replace = 5,
        StartUserSelect = 6,
        AddSelect = 7,
        RemoveSelect = 8,
        Result = 9,
    }

    /// <summary>
    /// OnForceSync and OnSyncImpl use this too, as the test for whether a wave is under way.
    /// </summary>
    public override bool IsArchiveSeekable => Info is { Status: UfoStatus.Prepared or UfoStatus.WaitOnePlay };
    protected override string LogoAssetPath => "Logo/ui_ufo_title";
    protected override UfoStatus Status => Info.Status;

    protected override SoundId.SE[] GetSE() =>
        [
            SoundId.SE.UFOGrow,
            SoundId.SE.UFOOpen,
            SoundId.SE.UFOClose,
            SoundId.SE.UFOMoveIn,
            SoundId.SE.UFOMoveOut,
            SoundId.SE.UFOStartJingle,
        ];

    protected override IFuture OpenScreen(UfoServiceInfo info) =>
        UIStacker.Push<UFOUI>(UFOUI.AssetPath, new LiveGameStackableUI.DefaultParam { Dispatcher = Dispatcher });

    protected override void RequestPrepare() => Prepare(new AppLiveGameUFOPrepareApi());

    protected override void AddSteps(GameServiceSteps<UFOService, UfoStatus> steps)
    {
        steps.Add(
            UfoStatus.Prepared,
            new GameStep<UFOService>(game => game.ShowLogo(SoundId.SE.UFOStartJingle), game => game.HideLogo())
        );
        steps.Add(
            UfoStatus.WaitOnePlay,
            new GameStep<UFOService>(game => game.Dispatcher.Dispatch(Event.WaitOnePlay, game.Info.Param.IsTutorial))
        );
        steps.Add(UfoStatus.UserPlay, new GameStep<UFOService>(game => game.Play()));
        steps.Add(UfoStatus.ResultOnePlay, new GameStep<UFOService>(game => game.RequestResult(), _ => HidePractice()));
        steps.Add(
            UfoStatus.RankUp,
            new GameStep<UFOService>(game =>
            {
                game.Dispatcher.Dispatch(Event.RankUp);
                game.End(new AppLiveGameUFOEndApi());
            })
        );
        steps.EndsWith(UfoStatus.End);
    }

    protected override void OnForceSync(long tick, UfoServiceInfo info)
    {
        base.OnForceSync(tick, info);
        // Any status but Prepared and WaitOnePlay counts as the middle of a wave. The screen is
        // then hidden, and the viewer sees the waiting sign.
        m_IsWaitingNextGame = !IsArchiveSeekable;
        if (!m_IsWaitingNextGame)
            return;
        Dispatcher.Dispatch(UFOUI.ReceiveEvent.Hide);
        ShowWait();
    }

    protected override void OnSyncImpl(UfoServiceInfo info)
    {
        base.OnSyncImpl(info);
        // Can only clear the flag, never set it: the wait ends with the first sync in Prepared or
        // WaitOnePlay, and a sync before that shows the sign again.
        m_IsWaitingNextGame &= !IsArchiveSeekable;
        if (m_IsWaitingNextGame)
            ShowWait();
    }

    void ShowWait() => Dispatcher.Dispatch(UILiveWait.ReceiveEvent.SetActiveWait, true);

    void Play()
    {
        var wave = Info.Param;
        m_SelectUFOIndex.Clear();
        IsPlayedGame = false;
        // The previous quest goes in before it is replaced, since a place left empty takes its
        // animal from that quest's StartUFOArray.
        m_Quest = new UFOQuest(wave.Target, wave.InitialPlacement, wave.Shuffle, m_Quest);
        Dispatcher.Dispatch(
            Event.GameStartAnim,
            new UFOUI.GameStartAnimParam(Info.Round, wave.IsTutorial, wave.AnswerLimitSec, wave.ShowSec, m_Quest, () =>
                Run(GameSequence(wave))
            )
        );
    }

    /// <summary>Each change is faster than the one before, and sounds higher.</summary>
    IEnumerator GameSequence(UfoGameParam wave)
    {
        // With BaseMoveSec 1 and Acceleration 1.25, the first three swaps take 1, .8 and .64 s, at
        // a pitch of 1, 1.25 and 1.5625.
        var speed = 1f;
        foreach (var swap in m_Quest.Shuffle)
        {
            var seconds = wave.BaseMoveSec / speed;
            Dispatcher.Dispatch(
                Event.Replace,
                new UFOButtonController.ReplaceAnimationParam(swap.Target1, swap.Target2, seconds, speed)
            );
            yield return WaitFor.Seconds(seconds);
            // A factor of zero or less leaves the speed alone, which also keeps the division above
            // from meeting a zero.
            if (wave.Acceleration > 0)
                speed *= wave.Acceleration;
        }
        Dispatcher.Dispatch(Event.StartUserSelect, wave.AnswerLimitSec);
    }

    [EventHandler(UFOButtonController.Event.ClickUfo)]
    void OnSelectUfo(int position)
    {
        IsPlayedGame = true;
        // A second click on a place takes the pick back. Once there are as many picks as targets,
        // clicks on other places change nothing until one is taken back.
        if (m_SelectUFOIndex.RemoveAll(picked => picked.Value == position) > 0)
            Dispatcher.Dispatch(Event.RemoveSelect, position);
        else if (m_SelectUFOIndex.Count < m_Quest.Targets.Length)
        {
            m_SelectUFOIndex.Add(new SecureInt(position));
            Dispatcher.Dispatch(Event.AddSelect, position);
        }
    }

    void RequestResult()
    {
        PauseNotifications();
        // Copied now, because the answer arrives later and Play clears the list for the next wave.
        var (picked, wave) = (m_SelectUFOIndex.ConvertAll(position => position.Value), Info.Param);
        // Places are sent counted from 1 and joined by hyphens: picks 0 and 3 become "1-4", no
        // picks an empty string.
        Complete(
            new AppLiveGameUFOCompleteApi(),
            wave.RoundSettingID,
            string.Join('-', picked.Select(position => position + 1)),
            (AppLiveGameUFOCompleteResponse response) =>
            {
                var points = CreateAndRegistLivePtUpEvent(response.Point, response.TotalPoint);
                var isRight = response.Status == LiveGameResultStatus.Win;
                // The missed places are those where the targets stand after all swaps, less the
                // picked ones. After a win the list is empty, so the screen skips showing them.
                // Points and notifications wait for the callback at the end of the animation.
                Dispatcher.Dispatch(
                    Event.Result,
                    new UFOUI.ResultParam(
                        isRight,
                        picked,
                        isRight ? [] : [.. m_Quest.TargetsAtEnd.Except(picked)],
                        () =>
                        {
                            if (!wave.IsTutorial)
                                points.PlayGameCommon(Dispatcher);
                            ResumeNotifications();
                        }
                    )
                );
            }
        );
    }
}
