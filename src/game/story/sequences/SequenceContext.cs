namespace Quorix.Sequences;

/// <summary>One director's play of a sequence: the state of its tracks, and copies of all behaviours.</summary>
public class SequenceContext
{
    readonly IDirector m_director;
    readonly TrackContext[] m_trackContexts;

    public float Duration { get; }
    public SequenceBehaviour? Behaviour { get; }
    public IReadOnlyList<TrackContext> TrackContexts => m_trackContexts;
    public object? UserData => m_director.UserData;

    internal SequenceContext(Sequence sequence, IDirector director)
    {
        m_director = director;
        Duration = sequence.Duration;
        Behaviour = Quorix.Sequences.Behaviour.CopyOf(sequence.behaviourTemplate);
        if (Behaviour is not null)
        {
            Behaviour.Context = this;
            Behaviour.OnCreate(director.BindingResolver);
        }
        m_trackContexts =
        [
            .. sequence.AllTracks.Select(track => new TrackContext(track, director, Behaviour, sequence.frameRate)),
        ];
    }

    /// <summary>Seeks: begins and ends clips to match the time, but fires no keys.</summary>
    public void SetTime(float time)
    {
        foreach (var track in m_trackContexts)
            track.SetTime(time);
        Behaviour?.OnSetTime(time);
    }

    public void SetSpeed(float speed)
    {
        foreach (var track in m_trackContexts)
            track.SetSpeed(speed);
        Behaviour?.OnSetSpeed(speed);
    }

    public void Play()
    {
        foreach (var track in m_trackContexts)
            track.Behaviour?.OnPlay();
        Behaviour?.OnPlay();
    }

    public void Stop()
    {
        foreach (var track in m_trackContexts)
            track.Stop();
        Behaviour?.OnStop();
    }

    public void Pause()
    {
        foreach (var track in m_trackContexts)
            track.Behaviour?.OnPause();
        Behaviour?.OnPause();
    }

    public void Resume()
    {
        foreach (var track in m_trackContexts)
            track.Behaviour?.OnResume();
        Behaviour?.OnResume();
    }

    /// <summary>Fires the keys on the way, from the first time up to just before the second.</summary>
    public void Progress(float fromTime, float toTime)
    {
        foreach (var track in m_trackContexts)
            track.Progress(fromTime, toTime);
        Behaviour?.OnProgress(fromTime, toTime);
    }

    public void Destroy()
    {
        foreach (var track in m_trackContexts)
            track.Destroy();
        Behaviour?.End();
    }
}
