/*
 * Runs a ninja round and measures the tap. SetupOnePlay stores the round and shows the time limit;
 * StartCountDown later counts in, plays the feint and lets ExecNinja start the clock. A tap or the
 * passing of the limit leads to PlayResultOnePlay, and EndOnePlay reports the time after a short
 * display. The flags m_IsMeasure, m_IsPlayResult and m_IsTooFast tell these paths apart, so their
 * order of change matters.
 */
using System.Collections;
using System.Globalization;
using Brevant.Net;
using Quorix.FutureEx;
using Quorix.SimpleEvent;

namespace Brevant.Live.Service;

/// <summary>A room with three doors. The whole room is the button.</summary>
public class ShinobiUI : LiveGameScreen<LiveGameStackableUI.DefaultParam>
{
    public const string AssetPath = "UI/Shinobi/UIShinobi";
    const string Feint = "Feint",
        DoorSounds = "fusuma",
        RoundFormat = "第{0}回戦";

    /// <summary>Seconds added to the reported time of a player who tapped too early.</summary>
    const float TooFastPenalty = 1,
        LeastLate = .01f;

    /// <summary>Triggers by the place where the ninja shows.</summary>
    static readonly NameId[] Appear = ["RightAppear", "CenterAppear", "LeftAppear"];

    public float m_RoundDisplaySec = 1,
        m_ResultDisplaySec = 1.5f;

    Animator m_NinjaRoomAnimator;
    AnimEventReceiver m_FeintAnimReceiver;
    Button m_ProcessButton;

    /// <summary>The ninjas by their places; the last one is the caught one.</summary>
    SceneObject[] m_Ninjas;

    /// <summary>The ninja after a tap that came too early, and after one that came too late.</summary>
    SceneObject[] m_ResultNinjas;
    SceneObject m_RoundObject,
        m_DescObject,
        m_RecordObject;
    Text m_RoundText,
        m_DescText,
        m_RecordText;

    [NonSerialized]
    ShinobiServiceInfo m_Round;

    /// <summary>
    /// Seconds since the ninja came out; it stays 0 until then.
    /// </summary>
    [NonSerialized]
    SecureFloat m_Timer;

    [NonSerialized]
    bool m_IsMeasure,
        m_IsPlayResult,
        m_IsTooFast;

    public enum Event
    {
        OnResult = 0,
        OnClick = 1,
    }

    public override LiveGameType GameType => LiveGameType.Shinobi;
    public override string LogoIcon => "Icon_Shinobi";
    public override MessageId.LiveData Description => MessageId.LiveData.ShinobiDescription;
    /// <summary>
    /// The limit itself is still in time. Before the ninja shows, this is true as well, so callers
    /// that mean a win must also test m_IsMeasure.
    /// </summary>
    bool IsInTime => m_Timer.Value <= m_Round.Second;

    protected override IEnumerator OnOpenImpl(LiveGameStackableUI.DefaultParam? param)
    {
        m_ProcessButton.Clicked += OnClickProcess;
        m_FeintAnimReceiver.SetTrigger(name =>
        {
            if (name == DoorSounds)
                SoundManager.I.PlaySe(SoundId.SE.ShinobiFusuma);
        });
        yield return base.OnOpenImpl(param);
    }

    [EventHandler(ShinobiService.Event.OnStartWait)]
    void SetupOnePlay(ShinobiServiceInfo round)
    {
        ShowPractice(round.IsTutorial);
        Unfold();
        ShowStatus((int)ShinobiStatus.WaitHostInput);
        m_Round = round;
        InitOnePlay();
        // Practice skips the round title and shows the time limit at once.
        if (round.IsTutorial)
        {
            ShowTarget();
            return;
        }
        m_RoundText.Value = string.Format(RoundFormat, round.Round);
        m_RoundObject.ActiveSelf = true;
        SoundManager.I.PlaySe(SoundId.SE.ShinobiShowRound);
        Tween.Call(m_RoundDisplaySec, ShowTarget, this);
    }

    void InitOnePlay()
    {
        m_IsMeasure = false;
        m_IsPlayResult = false;
        m_IsTooFast = false;
        m_Timer = new SecureFloat(0);
        // Taps are refused until the feint begins.
        m_ProcessButton.Interactable = false;
        HideAll([.. m_Ninjas, .. m_ResultNinjas, m_RoundObject, m_DescObject, m_RecordObject]);
        foreach (var place in Appear)
            m_NinjaRoomAnimator.SetBool(place, false);
    }

    void ShowTarget()
    {
        m_RoundObject.ActiveSelf = false;
        m_DescObject.ActiveSelf = true;
        m_DescText.Value = Write(m_Round.Second);
        SoundManager.I.PlaySe(SoundId.SE.ShinobiShowSec);
    }

    [EventHandler(ShinobiService.Event.OnStartOnePlay)]
    void StartCountDown(bool isTutorial)
    {
        Unfold();
        UIEffectPlayer
            .PlayCount(isTutorial, SoundId.SE.ShinobiGameStart, SoundId.SE.ShinobiCountDown)
            .ObserveSuccess(_ =>
            {
                // The screen may have been destroyed while the count was playing.
                if (this.Exists())
                    StartFake();
            });
    }

    void StartFake()
    {
        // Opened before the ninja shows, so that a viewer fooled by the feint can tap too early.
        m_ProcessButton.Interactable = true;
        m_NinjaRoomAnimator.SetTrigger(Feint);
        Tween.Call(m_Round.AppearInterval, ExecNinja, this);
    }

    void ExecNinja()
    {
        // After an early tap the round is already decided, so neither the ninja nor the clock may
        // start.
        if (m_IsPlayResult)
            return;
        // The clock starts even if the place turns out to be invalid, so the round still ends when
        // the limit passes.
        m_IsMeasure = true;
        if (m_Round.AppearPlace < 0 || m_Round.AppearPlace >= m_Ninjas.Length)
        {
            AppLog.Live.Error("ExecNinja() error");
            return;
        }
        m_Ninjas[m_Round.AppearPlace].ActiveSelf = true;
        m_NinjaRoomAnimator.SetBool(Appear[m_Round.AppearPlace], true);
    }

    protected override void OnFrame()
    {
        if (!m_IsMeasure)
            return;
        m_Timer = new SecureFloat(m_Timer.Value + Clock.Delta);
        // Passing the limit shows the failure but leaves the clock running, so a late tap can
        // still get its own time.
        if (!IsInTime)
            PlayResultOnePlay();
    }

    void OnClickProcess()
    {
        m_ProcessButton.Interactable = false;
        // Must run while m_IsMeasure still has its value, since that is how an early tap is
        // recognised. After the limit has passed it returns at once, and only the time below is
        // still settled. With a limit of .5, a tap at .503 would read 0.50, so it becomes .513 and
        // reads 0.51.
        PlayResultOnePlay();
        // A late time that would read the same as the limit is raised by the smallest step that can be seen.
        if (!IsInTime && Write(m_Timer.Value) == Write(m_Round.Second))
            m_Timer = new SecureFloat(m_Timer.Value + LeastLate);
        // A win has already shown its record, and an early tap has no time to show; its timer is 0
        // and so counts as in time.
        if (!IsInTime)
            ShowRecord();
        m_IsMeasure = false;
        Dispatcher?.Dispatch(Event.OnClick);
    }

    /// <summary>Ends a round once: by the tap, or when the time is over.</summary>
    void PlayResultOnePlay()
    {
        if (m_IsPlayResult)
            return;
        m_IsPlayResult = true;
        // No running clock means that the ninja hasn't come out yet.
        m_IsTooFast = !m_IsMeasure;
        HideAll(m_Ninjas);
        if (m_IsMeasure && IsInTime)
        {
            m_Ninjas[^1].ActiveSelf = true;
            SoundManager.I.PlaySe(SoundId.SE.ShinobiSuccess);
            ShowRecord();
        }
        else
        {
            m_ResultNinjas[m_IsTooFast ? 0 : 1].ActiveSelf = true;
            SoundManager.I.PlaySe(SoundId.SE.ShinobiFailed);
        }
        // The report waits for this display, which also gives a late tap its chance to stop the
        // clock.
        Tween.Call(m_ResultDisplaySec, EndOnePlay, this);
    }

    void ShowRecord()
    {
        m_RecordObject.ActiveSelf = true;
        m_RecordText.Value = Write(m_Timer.Value);
    }

    void EndOnePlay()
    {
        m_IsMeasure = false;
        ShowStatus((int)ShinobiStatus.None);
        // An early tap reports the limit plus the penalty: .5 becomes "1.50". If nobody taps, the
        // clock has run on through the result display, and that longer time is sent.
        Dispatcher?.Dispatch(Event.OnResult, Write(m_IsTooFast ? m_Round.Second + TooFastPenalty : m_Timer.Value));
    }

    [EventHandler(ShinobiService.Event.OnRankUp)]
    void StartRankUp()
    {
        Unfold();
        ShowStatus((int)ShinobiStatus.RankUp);
    }

    /// <summary>
    /// Two decimals with a point on any device language, as the same text is shown, compared and
    /// sent to the server.
    /// </summary>
    static string Write(float seconds) => seconds.ToString("f2", CultureInfo.InvariantCulture);

    static void HideAll(SceneObject[] objects)
    {
        foreach (var one in objects)
            one.ActiveSelf = false;
    }
}
