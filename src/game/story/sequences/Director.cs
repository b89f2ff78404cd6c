namespace Quorix.Sequences;

/// <summary>Plays the sequence that a context belongs to.</summary>
public interface IDirector
{
    BindingResolver BindingResolver { get; }

    /// <summary>Any data that the owner passes to the behaviours.</summary>
    object? UserData { get; set; }
}

public enum DirectorUpdateMode
{
    /// <summary>With the game's time.</summary>
    Auto = 0,

    /// <summary>By `UpdateManually` alone.</summary>
    Manual = 1,
}

/// <summary>Plays sequences on scene objects. What it has played stays ready, so that playing it again costs nothing.</summary>
public class Director : Component, IDirector
{
    readonly BindingResolver m_bindingResolver = new();
    readonly Player m_player = new();
    readonly Dictionary<Sequence, SequenceContext> m_sequenceContexts = [];

    /// <summary>Plays by itself as soon as it is there.</summary>
    Sequence? m_sequence;

    public event Action? OnStop;
    public event Action? OnLoop;

    public BindingResolver BindingResolver => m_bindingResolver;
    public object? UserData { get; set; }
    public DirectorUpdateMode UpdateMode { get; set; }

    /// <summary>True also before anything was played.</summary>
    public bool IsPlaying => m_player.State == PlayerState.Play;
    public Sequence? Sequence => m_player.Sequence;

    public float Time
    {
        get => m_player.Time;
        set => m_player.Time = value;
    }
    public float Speed
    {
        get => m_player.Speed;
        set => m_player.Speed = value;
    }

    protected override void OnFirstFrame()
    {
        m_player.OnStop += () => OnStop?.Invoke();
        m_player.OnLoop += () => OnLoop?.Invoke();
        if (m_sequence is null || Sequence is not null)
            return;
        m_player.SetSequence(m_sequence, ContextOf(m_sequence));
        if (IsPlaying)
            m_player.Play();
    }

    protected override void OnFrame()
    {
        if (UpdateMode == DirectorUpdateMode.Auto)
            m_player.Progress(Clock.Delta);
    }

    protected override void OnDestroyed()
    {
        m_player.Stop();
        foreach (var context in m_sequenceContexts.Values)
            context.Destroy();
        m_sequenceContexts.Clear();
    }

    /// <summary>Creates the contexts ahead. All bindings must be set before.</summary>
    public void Prepare(Sequence[] sequences, bool clear)
    {
        if (clear)
            ClearContexts();
        foreach (var sequence in sequences)
            ContextOf(sequence);
    }

    public void Prepare(Sequence sequence, bool clear) => Prepare([sequence], clear);

    public void Play(Sequence sequence, PlayerMode mode)
    {
        m_player.Stop();
        m_player.SetSequence(sequence, ContextOf(sequence));
        m_player.Mode = mode;
        m_player.Play();
    }

    /// <summary>Plays the same sequence once more.</summary>
    public void Play(PlayerMode mode)
    {
        m_player.Stop();
        m_player.Mode = mode;
        m_player.Play();
    }

    public void Stop() => m_player.Stop();

    public void Pause() => m_player.Pause();

    public void Resume() => m_player.Resume();

    public void UpdateManually(float deltaTime)
    {
        if (UpdateMode == DirectorUpdateMode.Manual)
            m_player.Progress(deltaTime);
    }

    /// <summary>Frees all contexts but that of the current sequence.</summary>
    public void ClearContexts()
    {
        foreach (var (sequence, context) in m_sequenceContexts)
            if (context != m_player.SequenceContext)
            {
                context.Destroy();
                m_sequenceContexts.Remove(sequence);
            }
    }

    SequenceContext ContextOf(Sequence sequence)
    {
        if (!m_sequenceContexts.TryGetValue(sequence, out var context))
            m_sequenceContexts[sequence] = context = sequence.CreateContext(this);
        return context;
    }
}
