using Brevant.Net;
using Brevant.Sequence;
using Quorix.Pelloma.CDN;
using Quorix.SimpleEvent;

namespace Brevant.Live;

/// <summary>Runs a new user's first lives, three channels of one show. Another channel opens every fifteen seconds. All channels share the show's time, so the song continues.</summary>
public sealed class OpeningLiveController : IDisposable
{
    // Milliseconds of the show.
    const long ChangeElapcedTick = 15000,
        EndElapcedTick = 42000;

    /// <summary>The next channel waits up to this long while the player chooses a gift or writes a comment, and as long again while he throws the gift.</summary>
    const long PatienceTick = 45000;

    /// <summary>Extra seconds to see the effect of a gift, or to finish a comment.</summary>
    const long DelightTick = 5000;

    /// <summary>The transition by the performer's id.</summary>
    const string TransitionPath = "Live/Common/Transition/ui_transition_openingLive_{0:D3}";
    const int TransitionCount = 3;

    readonly IDispatcher m_Dispatcher;
    readonly LiveScene.LiveParam m_LiveParam;
    readonly OpeningLiveParam m_Show;
    readonly Action m_OnComplete;
    readonly long m_StartTick,
        m_TargetTick;
    IArchiveController? m_ArchiveCtrl;
    bool m_IsChange;

    /// <summary>The time until which the player is busy with a gift or a comment.</summary>
    long m_BusyTick;

    long EndTick => EndElapcedTick + m_Show.DelayTick;

    /// <summary>The next channel waits until then for a player who opens his gifts or a comment now. He may take a gift back and open them again: then he has the whole time again.</summary>
    long LatestTick => Math.Max(m_Show.isReachLast ? EndTick : m_TargetTick, m_Show.ElapsedTick) + PatienceTick;

    public enum ReceiveEvent
    {
        ClickButton = 0,
        Change = 1,
    }

    public enum Event
    {
        OnOpeningLive = 0,
        OnNext = 1,
        OnButtonAnim = 2,
        EndAnimation = 3,
    }

    /// <summary>`OnComplete` is to run once the end has been shown.</summary>
    public record EndAnimParam(Action OnComplete);

    public OpeningLiveController(IDispatcher dispatcher, LiveScene.LiveParam param, Action onComplete)
    {
        m_Dispatcher = dispatcher;
        m_LiveParam = param;
        m_Show = param.OpeningLive!;
        m_OnComplete = onComplete;
        dispatcher.Bind(this);
        SoundManager.I.SetMuteVoiceOnOpening(.1f);
        m_StartTick = m_Show.GetCurrent().StartTick;
        m_TargetTick = m_Show.ElapsedTick + ChangeElapcedTick;
        // It follows the last channel.
        SequenceManager.I.Preload(SequencePreloadList.Load().BefereShootingSceneName);
        dispatcher.Dispatch(Event.OnOpeningLive, m_Show);
    }

    public void Dispose() => m_Dispatcher.Unbind(this);

    /// <summary>Called in each frame.</summary>
    public void Update()
    {
        if (m_ArchiveCtrl is null || m_IsChange)
            return;
        m_Show.ElapsedTick = m_ArchiveCtrl.CurrentTick - m_StartTick;
        if (!m_Show.isReachLast)
        {
            if (m_Show.ElapsedTick < Math.Max(m_TargetTick, m_BusyTick))
                return;
            m_IsChange = true;
            m_Show.DelayTick += Math.Max(0, m_BusyTick - m_TargetTick);
            m_Dispatcher.Dispatch(
                Event.OnNext,
                new UIOpeningLive.ChangeParam(m_Show.LastIndex + 1, m_Show.Index, OpenNext)
            );
        }
        else if (m_Show.ElapsedTick >= Math.Max(EndTick, m_BusyTick))
        {
            m_IsChange = true;
            m_Dispatcher.Dispatch(Event.EndAnimation, new EndAnimParam(m_OnComplete));
        }
    }

    [EventHandler(UILiveGiftSelect.Event.ChangeInteractive)]
    [EventHandler(LiveCommentUI.Event.Write)]
    void OnChoose(bool isOpen) => m_BusyTick = isOpen ? LatestTick : m_Show.ElapsedTick + DelightTick;

    [EventHandler(LiveCameraManager.Event.EnableThrowCamera)]
    void OnThrow(bool isThrowing) => m_BusyTick = m_Show.ElapsedTick + (isThrowing ? PatienceTick : DelightTick);

    [EventHandler(LiveController.Event.BindArchiveController)]
    void OnBindArchiveController(IArchiveController controller) => m_ArchiveCtrl = controller;

    void OpenNext()
    {
        m_Show.LastIndex++;
        ChangeTo(m_Show.LastIndex);
    }

    /// <summary>Channels can't be changed shortly before the end while others are still to open.</summary>
    [EventHandler(ReceiveEvent.ClickButton)]
    void ClickButton(int index)
    {
        if (
            m_ArchiveCtrl is null
            || m_IsChange
            || index == m_Show.Index
            || !m_Show.isReachLast && m_Show.ElapsedTick + ChangeElapcedTick > EndTick
        )
            return;
        m_IsChange = true;
        m_Dispatcher.Dispatch(Event.OnButtonAnim, m_Show.Index);
    }

    [EventHandler(ReceiveEvent.Change)]
    void ChangeTo(int index)
    {
        if (m_ArchiveCtrl is null || !m_Show.SetIndex(index))
            return;
        SoundManager.I.SetMuteVoiceOnOpening(1);
        m_Show.ElapsedTick = m_ArchiveCtrl.CurrentTick - m_StartTick;
        var channel = m_Show.GetCurrent();
        var live = (LiveArchive)m_LiveParam.LiveInfo.LiveData;
        live.LiveArchiveId = index;
        live.PellomaId = live.Live.PellomaId = channel.PellomaId;
        live.PellomaIds = live.Live.PellomaIds = channel.PellomaIds;
        m_Show.TransitionPath = channel.PellomaId is >= 1 and <= TransitionCount
            ? string.Format(TransitionPath, channel.PellomaId)
            : "";
        AppGameSceneManager.Dispatch(
            AppGameScene.AbstractEvent.ChangeScene,
            new ChangeSceneParam
            {
                Change = typeof(LiveScene),
                Param = new LiveScene.LiveParam(
                    new LiveInfo(
                        m_LiveParam.LiveInfo.LiveType,
                        live,
                        channel.LiveDataSet,
                        channel.StartTick + m_Show.ElapsedTick
                    ),
                    AppGameSceneManager.Instance?.GetCurrentScene()
                )
                {
                    OpeningLive = m_Show,
                },
                ReloadEngineSceneIfSameType = true,
            }
        );
    }
}
