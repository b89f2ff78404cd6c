using System.Collections;
using Quorix.FutureEx;
using Quorix.Pelloma;
using Quorix.Pelloma.Media;
using Quorix.SimpleEvent;

namespace Brevant.Live;

/// <summary>A question to all viewers. Who came too late to answer waits for the result.</summary>
public class VoteQuestionTrack : TrackBase<VoteQuestionTrackInfo>, IRequireDispatcher
{
    /// <summary>An answer may get lost on its way, so it goes out several times; the server counts the last one.</summary>
    const float SendInterval = .5f;
    const int SendCount = 3;
    const float ResultEffectPermissibleSec = 5;

    IDispatcher? m_Dispatcher;
    double m_LatestSendTime;
    int m_SendRemainCount;
    VoteSelection? m_CurrentSelection;
    VoteStatus m_PrevStatus;
    UIVoteSelection? m_uiSelection;

    public void SetDispatcher(IDispatcher? dispatcher)
    {
        m_Dispatcher = dispatcher;
        dispatcher?.Bind(this);
    }

    protected override void OnInitialize(VoteQuestionTrackInfo info)
    {
        if (info.Status == VoteStatus.Voting)
            Run(Open(info));
    }

    /// <summary>Who has just come in doesn't know the live's time yet.</summary>
    IEnumerator Open(VoteQuestionTrackInfo info)
    {
        yield return WaitFor.Until(() => Timeline.Tick >= info.Tick);
        if (Info.Status == VoteStatus.Voting)
            Ask(info);
    }

    void Ask(VoteQuestionTrackInfo info)
    {
        if (info.StartTick < Timeline.Tick)
        {
            UILiveWait
                .CreateVoteUI(Transform, m_Dispatcher!)
                .ObserveSuccess(_ => m_Dispatcher?.Dispatch(UILiveWait.ReceiveEvent.SetActiveWait, true));
            return;
        }
        FoldGame(true);
        UIManager
            .I.CreateUI<UIVoteSelection>(UIVoteSelection.AssetPath, Transform)
            .ObserveSuccess(screen =>
            {
                if (!this.Exists())
                {
                    // The vote ended while its screen was on its way.
                    screen.Object.Destroy();
                    return;
                }
                m_uiSelection = screen;
                screen.Setup(m_Dispatcher!, info, Timeline.Tick);
            });
    }

    protected override void OnSync(VoteQuestionTrackInfo info)
    {
        if (info.Status == VoteStatus.End && Timeline.Tick - info.Tick < ResultEffectPermissibleSec * 1000)
            ShowResult(info);
        else if (info.Status == VoteStatus.CutOff && m_PrevStatus != VoteStatus.CutOff)
        {
            UIEffectPlayer.PlayTimeup(SoundId.SE.LiveGameEndSynthe);
            m_uiSelection?.CutOff();
        }
        m_PrevStatus = info.Status;
    }

    protected override void OnDispose()
    {
        m_Dispatcher?.Unbind(this);
        FoldGame(false);
    }

    protected override void OnFrame()
    {
        if (m_SendRemainCount == 0 || Clock.RealTime - m_LatestSendTime < SendInterval)
            return;
        m_LatestSendTime = Clock.RealTime;
        m_SendRemainCount--;
        Comm?.SendVoteSelection(m_CurrentSelection!.Value);
    }

    [EventHandler(UIVoteSelection.Event.ChangeSelection)]
    void OnChangeSelection(VoteSelection selection)
    {
        m_CurrentSelection = selection;
        m_SendRemainCount = SendCount;
    }

    void ShowResult(VoteQuestionTrackInfo info)
    {
        m_Dispatcher?.Dispatch(UILiveWait.ReceiveEvent.SetActiveWait, false);
        FoldGame(true);
        UIManager
            .I.CreateUI<UIVoteResult>(UIVoteResult.AssetPath, Transform)
            .ObserveSuccess(screen =>
            {
                // The button that leads back to the question goes with its screen.
                m_uiSelection?.Object.Destroy();
                m_uiSelection = null;
                screen.Play(info, GetResultIndex(info));
            });
    }

    /// <summary>The place of the viewer's own answer among the options; -1 without one.</summary>
    int GetResultIndex(VoteQuestionTrackInfo info) =>
        m_CurrentSelection is { Results: [var first, ..] }
            ? Array.FindIndex(info.Options, option => option.ID == first.Id)
            : -1;

    void FoldGame(bool isFolded) => m_Dispatcher?.Dispatch(UILiveBackButton.ReceiveEvent.SetActive, isFolded);
}
