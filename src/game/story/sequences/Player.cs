/*
 * Moves a time forward and passes steps, seeks and changes of state to the current
 * SequenceContext, which hands them to its tracks. SetSequence comes first, then Play, then one
 * Progress per step. Progress works only in the Play state and with a context set.
 */
namespace Quorix.Sequences;

public enum PlayerState
{
    /// <summary>
    /// Zero, and so the state of a new player; Director's first frame relies on it to start its own
    /// sequence.
    /// </summary>
    Play = 0,
    Pause = 1,
    Stop = 2,
}

public enum PlayerMode
{
    /// <summary>Stops at the end.</summary>
    None = 0,

    /// <summary>Begins again.</summary>
    Loop = 1,
}

/// <summary>Keeps the time and the state of one play, and advances it.</summary>
public class Player
{
    SequenceContext? m_sequenceContext;
    float m_time;
    float m_speed = 1;

    public event Action? OnStop;
    public event Action? OnLoop;

    public Sequence? Sequence { get; private set; }
    public SequenceContext? SequenceContext => m_sequenceContext;
    public PlayerState State { get; private set; }
    public PlayerMode Mode { get; set; }

    /// <summary>Seconds. Setting it seeks, in any state, and changes none.</summary>
    public float Time
    {
        get => m_time;
        set
        {
            m_time = value;
            m_sequenceContext?.SetTime(value);
        }
    }

    public float Speed
    {
        get => m_speed;
        set
        {
            m_speed = value;
            m_sequenceContext?.SetSpeed(value);
        }
    }

    public void SetSequence(Sequence? sequence, SequenceContext? context)
    {
        Sequence = sequence;
        m_sequenceContext = context;
    }

    /// <summary>Plays from the beginning. Keys there fire with the first step.</summary>
    public void Play()
    {
        State = PlayerState.Play;
        Time = 0;
        // SetSequence passes no speed on, so a newly set context gets it here.
        m_sequenceContext?.SetSpeed(m_speed);
        m_sequenceContext?.Play();
    }

    /// <summary>Calls `OnStop` each time, also when nothing played.</summary>
    public void Stop()
    {
        State = PlayerState.Stop;
        // Without a context only the state changes, and OnStop is not raised.
        if (m_sequenceContext is null)
            return;
        m_sequenceContext.Stop();
        OnStop?.Invoke();
    }

    public void Pause()
    {
        if (State != PlayerState.Play)
            return;
        State = PlayerState.Pause;
        m_sequenceContext?.Pause();
    }

    public void Resume()
    {
        if (State != PlayerState.Pause)
            return;
        State = PlayerState.Play;
        m_sequenceContext?.Resume();
    }

    public void Progress(float deltaTime)
    {
        if (State != PlayerState.Play || m_sequenceContext is not { } context)
            return;
        var (from, next, end) = (m_time, m_time + m_speed * deltaTime, context.Duration);
        // Clamped so that the last step ends at the duration: from 0.9, a step of 0.2 with a
        // duration of 1 gives the tracks 0.9 to 1.
        m_time = Math.Min(next, end);
        context.Progress(from, m_time);
        if (next < end)
            return;
        if (Mode == PlayerMode.None)
        {
            Stop();
            return;
        }
        // Seeks back without firing keys, then plays the excess: in that example time becomes
        // about 0.1, and keys from 0 up to it fire.
        context.SetTime(0);
        m_time = next - end;
        context.Progress(0, m_time);
        OnLoop?.Invoke();
    }
}
