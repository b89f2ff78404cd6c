using System.Collections;
using Brevant;
using Quorix.SimpleEvent;

/// <summary>Plays talks that other scripts ask for, one after another, in the moments that the map's states leave for them.</summary>
public class MapTalkEventManager : Component
{
    public enum Event
    {
        PlayEvent = 0,
        EndAllEvent = 1,
    }

    public enum ReceiveEvent
    {
        Pause = 0,
        Resume = 1,
    }

    readonly Queue<SubEventTalk.RequestParam> m_Request = [];
    IDispatcher? m_Dispatcher;
    bool m_IsPaused;

    public bool IsPlaying { get; private set; }

    public void Init(IDispatcher dispatcher)
    {
        m_Dispatcher = dispatcher;
        m_Dispatcher.Bind(this);
    }

    [EventHandler(SubEventTalk.Event.Request)]
    void OnSubEventTalkRequest(SubEventTalk.RequestParam request)
    {
        m_Request.Enqueue(request);
        // A letter that opened during the talk would lie beneath it, out of reach.
        m_Dispatcher!.Dispatch(NoticeController.ReceiveEvent.Pause);
    }

    [EventHandler(ReceiveEvent.Pause)]
    void OnPause() => m_IsPaused = true;

    [EventHandler(ReceiveEvent.Resume)]
    void OnResume() => m_IsPaused = false;

    /// <summary>Drops the talks that still wait when the player goes home.</summary>
    [EventHandler(UIMapMain.Event.GoToHome)]
    void GoToHome() => m_Request.Clear();

    protected override void OnFrame()
    {
        if (!IsPlaying && !m_IsPaused && m_Request.TryDequeue(out var request))
            Run(Play(request));
    }

    IEnumerator Play(SubEventTalk.RequestParam request)
    {
        IsPlaying = true;
        m_Dispatcher!.Dispatch(Event.PlayEvent);
        yield return request.Run();
        IsPlaying = false;
        if (m_Request.Count == 0)
            m_Dispatcher.Dispatch(Event.EndAllEvent);
        m_Dispatcher.Dispatch(NoticeController.ReceiveEvent.Resume);
    }
}
