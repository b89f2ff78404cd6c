namespace Quorix.Sequences;

/// Whose play the contexts of a sequence belong to.
public interface IDirector
{
    BindingResolver BindingResolver { get; }

    /// Whatever the one who plays gives to the behaviours.
    object? UserData { get; set; }
}

public enum DirectorUpdateMode
{
    /// With the game's time.
    Auto = 0,

    /// By `UpdateManually` alone.
    Manual = 1,
}

/// Plays sequences on scene objects. What it has played stays ready, so that playing it again costs nothing.
public class Director : Component, IDirector
{
    readonly BindingResolver m_bindingResolver = new();
    readonly Player m_player = new();
    readonly Dictionary<Sequence, SequenceContext> m_sequenceContexts = [];

    /// Plays by itself as soon as it is there.
    Sequence? m_sequence;

    public event Action? OnStop;
    public event Action? OnLoop;

    public BindingResolver BindingResolver => m_bindingResolver;
    public object? UserData { get; set; }
    public DirectorUpdateMode UpdateMode { get; set; }

    /// False also before anything was played.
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

    /// Makes everything ready to play. What behaviours bind must be known by then.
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

    /// Plays the same sequence once more.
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

    /// All but that of the present sequence.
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
