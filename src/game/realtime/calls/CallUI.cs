/*
 * Runs an incoming call from the first ring to the answer. OnOpen fills the screen and reports the
 * call to the server; when that report ends, the dialog, the sound and the countdown start
 * together. A press or the end of the countdown then leads to Close, which tells the dispatcher,
 * pops the screen and completes the future in Param. Since reports and permission requests come
 * back later, their continuations check that the screen still exists. OnDestroyed cleans up
 * however the screen ends.
 */
using System.Collections;
using Brevant.Net;
using Quorix;
using Quorix.FutureEx;
using Quorix.Pelloma.Media;
using Quorix.SimpleEvent;
using Quorix.UGUIExtension;

namespace Brevant.Live.Service;

/// <summary>A performer calls this player. He answers with his voice, or without, or lets it ring.</summary>
public sealed class CallUI : StackableUIBase<CallUI.Param>
{
    public const string AssetPath = "UI/RealTimeCommon/UICall";

    /// <summary>The screen of a call that comes out of the blue.</summary>
    public const string SuddenlyAssetPath = "UI/Common/UICallSuddenly";
    const string RemainTimeFormat = "{0}";

    const string CallerFormat = "{0}から、お電話です！";

    ImageBundleHelper m_CallerIcon;
    Text m_CallerText,
        m_RemainTimeText;
    Button m_TalkBattleButton,
        m_BattleButton;

    // One for each `ButtonTextType`.
    List<SceneObject> m_TalkBattleButtonTexts = [],
        m_BattleButtonTexts = [];
    SceneObject m_OnCallingDialog;
    Param m_Param;
    RunningTask? m_OnCallWaitTimeCoroutine;
    ISoundPlayContext? m_CallingSeContext;
    /// <summary>
    /// Settles the race between the two buttons and the countdown: whichever comes first sets it,
    /// and it isn't reset, so one screen gives one answer.
    /// </summary>
    bool m_IsAnswered;

    /// <summary>The question that comes before the microphone is asked for. It goes with the call.</summary>
    ISystemDialogContext? m_Question;

    public enum Event
    {
        TalkBattle = 0,
        Battle = 1,
        /// <summary>
        /// The outcome when nobody answers in time; no button on this screen sends it.
        /// </summary>
        Denial = 2,
        NotAllowPermission = 3,
    }

    public enum ReceivedEvent
    {
        ForceShowARHiddenUI = 0,
        RestoreARHiddenUI = 1,
    }

    internal enum PhoneEvent
    {
        Rings = 0,
        FallsSilent = 1,
    }

    /// <summary>The texts of the call buttons.</summary>
    public enum ButtonTextType
    {
        Match = 0,
        Join = 1,
        Max = 2,
    }

    public class Param(
        IDispatcher dispatcher,
        int pellomaId,
        int liveId,
        int remainTime,
        string userName,
        ButtonTextType btnTextType,
        bool isPlaySE
    ) : UIStacker.DefaultParam
    {
        public IDispatcher Dispatcher = dispatcher;

        /// <summary>Seconds that it rings.</summary>
        public int RemainTime = remainTime;
        public int PellomaID = pellomaId;
        public int LiveID = liveId;
        public string UserName = userName;
        public bool IsPlaySE = isPlaySE;
        public ButtonTextType BtnTextType = btnTextType;

        /// <summary>Called with the player's answer.</summary>
        public IFuture<Event>? Event;

        // What the server hears when it rings and when it is answered; nothing for none.
        public VoiceChatCallState? CallingState;
        public VoiceChatCallState? OnClickTalkBattleState;
        public VoiceChatCallState? OnClickBattleState;
    }

    /// <summary>While the phone rings, the live doesn't ask whether the player wants to leave.</summary>
    public override void OnEscape(Action? onComplete)
    {
        if (m_OnCallingDialog.ActiveSelf)
            onComplete?.Invoke();
    }

    public override IEnumerator OnOpen(Param? param)
    {
        m_Param = param!;
        m_Param.Dispatcher.Bind(this);
        // Tells the live how high this screen lies, so that its handling of the back key can
        // follow; OnDestroyed sends the matching return to the default.
        if (Object.Get<Canvas>() is { } canvas)
            m_Param.Dispatcher.Dispatch(
                LiveUIController.ReceiveEvent.EscapeRegist_AppGameService_SortOrder,
                canvas.SortingOrder
            );
        m_TalkBattleButton.Clicked += OnClickTalkBattleButton;
        m_BattleButton.Clicked += OnClickBattleButton;
        // Stays hidden until the report to the server is through, so the buttons can't be pressed
        // before it rings.
        m_OnCallingDialog.ActiveSelf = false;
        ChangeButtonTextType(m_Param.BtnTextType);
        m_CallerIcon.Load(PellomaUtil.GetTexturePath(m_Param.PellomaID, "CastIcon"));
        // Without master data, or for an unknown id, the name is left blank: string.Format writes
        // null as nothing.
        m_CallerText.Value = string.Format(
            CallerFormat,
            MasterDataManager.IsValid() ? MasterDataManager.I.FindPelloma(m_Param.PellomaID)?.Name : ""
        );
        Calling();
        yield return null;
    }

    void ChangeButtonTextType(ButtonTextType type)
    {
        // The place in each list is the number of the ButtonTextType: for Join, which is 1, only
        // the second text of each button shows. A list too short for the type shows none.
        foreach (var texts in (ReadOnlySpan<List<SceneObject>>)[m_TalkBattleButtonTexts, m_BattleButtonTexts])
            for (var i = 0; i < texts.Count; i++)
                texts[i].ActiveSelf = i == (int)type;
    }

    void Calling() => Report(m_Param.CallingState, () =>
        {
            if (m_Param.IsPlaySE)
                m_CallingSeContext = SoundManager.I.PlaySe(SoundId.SE.OneOnOneCalling, loop: true);
            m_OnCallingDialog.ActiveSelf = true;
            m_Param.Dispatcher.Dispatch(ReceivedEvent.ForceShowARHiddenUI);
            m_Param.Dispatcher.Dispatch(PhoneEvent.Rings);
            m_OnCallWaitTimeCoroutine = Run(WaitResponce(m_Param.RemainTime));
        });

    /// <summary>Counts real seconds, as the performer's device does: frame times would add up to more on a slow device.</summary>
    IEnumerator WaitResponce(int seconds)
    {
        // The end is fixed once and each step is measured back from it, so a late frame shortens
        // the next step instead of delaying the end. With 3 seconds, the "3" stays until 1 second
        // has passed, the "2" until 2 and the "1" until 3. With 0 seconds the loop is skipped and
        // the call counts as denied at once.
        var end = Clock.RealTime + seconds;
        for (var left = seconds; left >= 1; left--)
        {
            m_RemainTimeText.Value = string.Format(RemainTimeFormat, left);
            yield return WaitFor.Until(() => Clock.RealTime >= end - left + 1);
        }
        // Set before closing, so that a press from now on is ignored.
        m_IsAnswered = true;
        Close(Event.Denial, Event.Denial);
    }

    void OnClickTalkBattleButton() => Answer(m_Param.OnClickTalkBattleState, () =>
        {
            // With permission the call closes straight away; otherwise a dialog comes first, and
            // the system is asked only after that dialog is done, whatever its result.
            if (MicPermission.HasPermission)
            {
                Close(Event.TalkBattle, Event.TalkBattle);
                return;
            }
            m_Question = UIManager.I.OpenSystemDialog("", MessageId.LiveData.TalkMicPermission);
            m_Question.Observe(
                (_, _) =>
                    MicPermission.Request(isGranted =>
                        Close(Event.TalkBattle, isGranted ? Event.TalkBattle : Event.NotAllowPermission)
                    )
            );
        });

    void OnClickBattleButton() => Answer(m_Param.OnClickBattleState, () => Close(Event.Battle, Event.Battle));

    /// <summary>The first press counts, however long the rest takes.</summary>
    void Answer(VoiceChatCallState? state, Action goOn)
    {
        if (m_IsAnswered)
            return;
        m_IsAnswered = true;
        // Time must not run out while the report or the microphone question is pending. The sound
        // goes on, as only Close or destruction stops it.
        StopCountDown();
        Report(state, goOn);
    }

    /// <summary>Tells the server, and goes on whether it hears that or not.</summary>
    void Report(VoiceChatCallState? state, Action goOn) =>
        CallUtility
            .SendVoiceChatCallStatusApi(m_Param.LiveID, state)
            .ObserveComplete(() =>
            {
                // The reply may come after the screen is destroyed; going on then would start a
                // ring or close a screen that isn't there.
                if (this.Exists())
                    goOn();
            });

    /// <summary>
    /// The dispatcher hears `told` and the future gets `answer`. They differ only when the
    /// microphone is refused: the dispatcher still hears TalkBattle, while the future gets
    /// NotAllowPermission.
    /// </summary>
    void Close(Event told, Event answer)
    {
        if (!this.Exists())
            return;
        m_OnCallingDialog.ActiveSelf = false;
        StopSound();
        m_Param.Dispatcher.Dispatch(told);
        Stacker.Pop();
        // Comes after the pop, so whoever waits for the answer goes on when this screen has
        // already been taken off the stack.
        m_Param.Event?.Success(answer);
    }

    void StopCountDown()
    {
        m_OnCallWaitTimeCoroutine?.Stop();
        m_OnCallWaitTimeCoroutine = null;
    }

    void StopSound()
    {
        m_CallingSeContext?.Stop();
        m_CallingSeContext = null;
    }

    protected override void OnDestroyed()
    {
        StopSound();
        // The call can end while the microphone question is still open, and the question must not
        // outlive it.
        if (m_Question is { Completed: false })
        {
            m_Question.Dispose();
            m_Question.Cancel();
        }
        // These undo what OnOpen and Calling sent, and go out even if it never came to ringing.
        // The parameter is still null when the screen is destroyed before it was opened.
        m_Param?.Dispatcher.Dispatch(ReceivedEvent.RestoreARHiddenUI);
        m_Param?.Dispatcher.Dispatch(PhoneEvent.FallsSilent);
        m_Param?.Dispatcher.Dispatch(LiveUIController.ReceiveEvent.EscapeRegist_AppGameService_SortOrder_Default);
    }
}
