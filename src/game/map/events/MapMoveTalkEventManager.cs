using System.Collections;
using Brevant;
using Brevant.EventOperations;
using Quorix;
using Quorix.SimpleEvent;

/// <summary>Plays short lines at the screen's edge while the robot walks on, with a pause after each talk. Scenes and other talks pause them.</summary>
public class MapMoveTalkEventManager : Component
{
    public enum Event
    {
        TalkPlay = 0,
        TalkEnd = 1,
    }

    public enum ReceiveEvent
    {
        Pause = 0,
        Resume = 1,
        PauseTemp = 2,
        ResumeTemp = 3,
        Finish = 4,
    }

    const float MoveTalkInterval = 2;

    readonly List<MoveTalkLoad> m_Request = [];

    [NonSerialized]
    UIEventMoveTalk? m_UIMoveTalk;
    MoveTalkLoad? m_PlayingData;
    MoveTalk? m_PlayingTalkData;
    RunningTask? m_TalkRoutine;

    bool m_IsPaused,
        m_IsPrevPaused;
    float m_Interval;

    [NonSerialized]
    MapManager m_Map;

    /// <summary>Nobody speaks beside the walk while somebody else does, a page or a dialog covers the town, or a fish has bitten.</summary>
    bool IsPaused =>
        m_IsPaused
        || m_Map.EpisodeManager.IsTalking
        || m_Map.UIManager.Peak is not UIMapMain
        || !UIManager.I.UIGameStacker.IsEmpty
        || m_Map.FishingManager.IsHitting;

    /// <summary>True while somebody speaks at the screen's edge.</summary>
    public bool IsTalking => m_PlayingData is not null && !IsPaused;

    public bool IsFree => m_TalkRoutine is not { IsRunning: true };

    public IEnumerator Init(MapManager map, bool isPaused)
    {
        m_Map = map;
        map.Dispatcher.Bind(this);
        var screen = map.UIManager.Create<UIEventMoveTalk>(UIEventMoveTalk.AssetPath);
        var talkData = TalkData.Load();
        yield return Future.WaitForCompletion(screen, talkData);
        m_UIMoveTalk = screen.Value;
        m_UIMoveTalk.Initialize(talkData.Value);
        m_IsPaused = isPaused;
        m_IsPrevPaused = !isPaused;
        ApplyPause();
    }

    [EventHandler(MoveTalkLoad.Event.Request)]
    void OnMoveTalkLoadRequest(MoveTalkLoad request)
    {
        if (request != m_PlayingData && !m_Request.Contains(request))
            m_Request.Add(request);
    }

    protected override void OnFrame()
    {
        ApplyPause();
        m_Interval = Math.Max(m_Interval - Clock.Delta, 0);
        if (m_Interval > 0 || !IsFree || IsPaused || m_UIMoveTalk is null)
            return;
        while (TakeNext() is { } next)
        {
            if (next.CheckExpire())
            {
                next.End();
                continue;
            }
            m_TalkRoutine = Run(Play(next));
            return;
        }
    }

    /// <summary>What belongs to a moment comes before what the story tells on the way, which has time.</summary>
    MoveTalkLoad? TakeNext()
    {
        var next = m_Request.Find(waiting => waiting.CanExpire) ?? m_Request.FirstOrDefault();
        if (next is not null)
            m_Request.Remove(next);
        return next;
    }

    IEnumerator Play(MoveTalkLoad request)
    {
        m_PlayingData = request;
        foreach (var line in request.Lines)
        {
            m_PlayingTalkData = line;
            line.Setup(m_UIMoveTalk!, m_IsPrevPaused);
            yield return line.Run();
        }
        m_Interval = MoveTalkInterval;
        EndTalk();
    }

    void EndTalk()
    {
        var played = m_PlayingData;
        m_PlayingData = null;
        m_PlayingTalkData = null;
        m_TalkRoutine = null;
        played?.End();
    }

    void ApplyPause()
    {
        if (IsPaused == m_IsPrevPaused)
            return;
        m_IsPrevPaused = IsPaused;
        m_PlayingTalkData?.SetPause(IsPaused);
        m_UIMoveTalk?.SetPause(IsPaused);
    }

    [EventHandler(ReceiveEvent.Pause)]
    void OnPause() => m_IsPaused = true;

    [EventHandler(ReceiveEvent.Resume)]
    void OnResume() => m_IsPaused = false;

    /// <summary>At the end of the walk, waiting talks end without being played.</summary>
    [EventHandler(ReceiveEvent.Finish)]
    [EventHandler(FixedDispatch.DispatchEvent.FinishMoveTalk)]
    void OnFinish()
    {
        while (TakeNext() is { } waiting)
            waiting.End();
        m_Interval = 0;
        if (m_TalkRoutine is null)
            return;
        m_TalkRoutine.Stop();
        m_PlayingTalkData?.Stop();
        m_UIMoveTalk?.DestroyItem();
        EndTalk();
    }
}
