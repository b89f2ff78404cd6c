/*
 * Draws the watch and turns button presses into events for `WatchService`, which keeps the time
 * and judges each stop; its verdicts come back as events that are shown here. `StartUserPlay`
 * begins a round: it writes the target, locks the start button and counts in, then `StartGame`
 * frees the button and runs the gauge. From there the presses go round from start to stop to
 * reset, until the gauge runs out or a perfect stop locks the reset button. `m_Buttons` must be in
 * the order of `ButtonStatus`, because buttons are found by that number.
 */
using System.Collections;
using Brevant.Net;
using Quorix.SimpleEvent;

namespace Brevant.Live.Service;

/// <summary>A watch with one button: start, stop, and back to zero.</summary>
public class WatchUI : SoloGameScreen
{
    public const string AssetPath = "UI/Watch/UIWatch";
    const string StopAnimationName = "Scale";
    const string EarlyFormat = "あと {0}秒！",
        OverFormat = "{0}秒、こえた！";

    /// <summary>Buttons by the status in which they show.</summary>
    Button[] m_Buttons;
    CountDownHorizonalGaugeUI m_Gauge;
    Animator m_DigitsAnimator;
    Text m_DigitsText,
        m_BestTimeText,
        m_TargetText;
    Text m_EarlyEffect,
        m_OverEffect;

    /// <summary>
    /// Both in hundredths of a second. `ShowMiss` needs the two together: the target from the start
    /// of the round, and the stop from the last `EndTime`.
    /// </summary>
    [NonSerialized]
    int m_Target,
        m_Stopped;

    /// <param name="Target">In hundredths of a second.</param>
    public record UserPlayParam(int Target, float RemainTime, bool IsTutorial);

    public enum Event
    {
        Start = 0,
        Stop = 1,
        Reset = 2,
        TimeUp = 3,
    }

    public enum ButtonStatus
    {
        Start = 0,
        Stop = 1,
        Reset = 2,
    }

    public override LiveGameType GameType => LiveGameType.Watch;
    public override string LogoIcon => "Icon_StopWatch";
    public override MessageId.LiveData Description => MessageId.LiveData.StopWatchDescription;
    protected override string ScoreAssetName => "Watch/ui_watch_score";

    protected override IEnumerator OnOpenImpl(LiveGameStackableUI.DefaultParam? param)
    {
        ButtonOf(ButtonStatus.Start).Clicked += OnClickStart;
        ButtonOf(ButtonStatus.Stop).Clicked += OnClickStop;
        ButtonOf(ButtonStatus.Reset).Clicked += OnClickReset;
        yield return base.OnOpenImpl(param);
    }

    protected override void PlayBoard(GetPointByRangeUI board, GetPointByRangeUI.AnimParam param, Action onSeen) =>
        board.PlayDigitalScore(param, onSeen);

    public void StartUserPlay(UserPlayParam param)
    {
        m_Target = param.Target;
        m_TargetText.Value = WatchService.Write(param.Target);
        m_EarlyEffect.Object.ActiveSelf = m_OverEffect.Object.ActiveSelf = false;
        // A perfect stop in the round before has locked this button, so a new round must free it.
        ButtonOf(ButtonStatus.Reset).Interactable = true;
        WaitForStart();
        m_Gauge.ResetGauge();
        CountIn(param.IsTutorial, SoundId.SE.LiveGameStartWhistle, () => StartGame(param.RemainTime));
    }

    void StartGame(float seconds)
    {
        ButtonOf(ButtonStatus.Start).Interactable = true;
        m_Gauge.PlayCountDown(seconds, () =>
        {
            // Brings back the locked start button, whichever one was showing, so that the player
            // can't press on after the time is up.
            WaitForStart();
            UIEffectPlayer.PlayTimeup(SoundId.SE.LiveGameEndWhistle);
            Dispatcher?.Dispatch(Event.TimeUp);
        });
    }

    void WaitForStart()
    {
        SetButton(ButtonStatus.Start);
        ButtonOf(ButtonStatus.Start).Interactable = false;
    }

    void OnClickStart() => Press(Event.Start, ButtonStatus.Stop, SoundId.SE.WatchButton);

    /// <summary>
    /// Silent here, because the sound of a stop depends on the verdict that follows.
    /// </summary>
    void OnClickStop() => Press(Event.Stop, ButtonStatus.Reset, SoundId.SE.None);

    void OnClickReset() => Press(Event.Reset, ButtonStatus.Start, SoundId.SE.WatchButton);

    void Press(Event clicked, ButtonStatus next, SoundId.SE sound)
    {
        SoundManager.I.PlaySe(sound);
        SetButton(next);
        Dispatcher?.Dispatch(clicked);
    }

    void SetButton(ButtonStatus status)
    {
        // Index and status are the same number, so one button shows at a time: for `Stop`, button
        // 1 is on, and 0 and 2 are off.
        for (var i = 0; i < m_Buttons.Length; i++)
            m_Buttons[i].Object.ActiveSelf = i == (int)status;
    }

    Button ButtonOf(ButtonStatus status) => m_Buttons[(int)status];

    [EventHandler(WatchService.Event.StartTime)]
    void UpdateStartPlayTime(int hundredths) => UpdatePlayTime(hundredths);

    [EventHandler(WatchService.Event.UpdateTime)]
    void UpdatePlayTime(int hundredths) => m_DigitsText.Value = WatchService.Write(hundredths);

    [EventHandler(WatchService.Event.EndTime)]
    void UpdateEndPlayTime(int hundredths)
    {
        // Must be stored before the verdict: the service sends `EndTime` first, then `EarlyTime`
        // or `OverTime`, whose text uses this value.
        m_Stopped = hundredths;
        m_DigitsAnimator.Play(StopAnimationName);
        UpdatePlayTime(hundredths);
    }

    [EventHandler(WatchService.Event.BestTime)]
    void SetBestTime(int hundredths) => m_BestTimeText.Value = WatchService.Write(hundredths);

    [EventHandler(WatchService.Event.EarlyTime)]
    void EarlyTime() => ShowMiss(m_EarlyEffect, EarlyFormat);

    [EventHandler(WatchService.Event.OverTime)]
    void OnOverTime() => ShowMiss(m_OverEffect, OverFormat);

    /// <summary>Shows by how much the time was missed.</summary>
    void ShowMiss(Text effect, string format)
    {
        SoundManager.I.PlaySe(SoundId.SE.WatchNotJust);
        // The sign is dropped because the format already says early or over: target 1000 and stop
        // 953 give 47, written as 0.47.
        effect.Value = string.Format(format, $"{Math.Abs(m_Target - m_Stopped) / 100f:0.00}");
        // Switched off first, so that the effect starts anew when the same miss happens twice in a
        // row.
        effect.Object.ActiveSelf = false;
        effect.Object.ActiveSelf = true;
    }

    /// <summary>After a perfect stop there is nothing left to try.</summary>
    [EventHandler(WatchService.Event.JustTime)]
    void JustTime()
    {
        UIEffectPlayer.PlaySuccess();
        ButtonOf(ButtonStatus.Reset).Interactable = false;
    }
}
