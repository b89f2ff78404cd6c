namespace Quorix.Sequences.Example;

/// <summary>Mixes the motions and sounds of a sequence's clips. Once started, it advances by itself with game time.</summary>
public sealed class MixingGraph
{
    readonly List<(Animator Figure, MotionMix Mix)> m_Figures = [];
    readonly List<(AudioSource Source, AudioMix Mix)> m_Sources = [];

    public MotionMix AddOutput(Animator? figure)
    {
        var mix = new MotionMix();
        if (figure is not null)
            m_Figures.Add((figure, mix));
        return mix;
    }

    public AudioMix AddOutput(AudioSource? source)
    {
        var mix = new AudioMix();
        if (source is not null)
            m_Sources.Add((source, mix));
        return mix;
    }

    public void Play()
    {
        SetPlaying(true);
        foreach (var (figure, mix) in m_Figures.Where(output => output.Figure.Exists()))
            figure.Override = mix;
        foreach (var (source, mix) in m_Sources.Where(output => output.Source.Exists()))
        {
            source.Node = mix;
            source.Play();
        }
    }

    /// <summary>False freezes all motions and sounds; true continues them.</summary>
    public void SetPlaying(bool isPlaying)
    {
        foreach (var (_, mix) in m_Figures)
            mix.IsPlaying = isPlaying;
        foreach (var (_, mix) in m_Sources)
            mix.IsPlaying = isPlaying;
    }

    /// <summary>Applies the current weights and times to the figures at once.</summary>
    public void Evaluate()
    {
        foreach (var (figure, mix) in m_Figures)
            if (figure.Exists() && figure.Override == mix)
                figure.Advance(0);
    }

    /// <summary>Figures stay as they are.</summary>
    public void Stop()
    {
        foreach (var (figure, mix) in m_Figures)
            if (figure.Exists() && figure.Override == mix)
                figure.Override = null;
        foreach (var (source, mix) in m_Sources)
            if (source.Exists() && source.Node == mix)
                source.Stop();
    }
}

/// <summary>Implemented by user data that wants to know when a sequence has ended.</summary>
public interface IHandleSequenceEnd
{
    Action? OnEnd { get; }
}

/// <summary>The behaviour of sequences whose clips play motions and sounds.</summary>
public class PlayableSequenceBehaviour : SequenceBehaviour
{
    public MixingGraph Graph { get; } = new();

    public override void OnPlay() => Graph.Play();

    public override void OnPause() => Graph.SetPlaying(false);

    public override void OnResume() => Graph.SetPlaying(true);

    public override void OnSetTime(float time) => Graph.Evaluate();

    public override void OnStop()
    {
        Graph.Stop();
        (UserData as IHandleSequenceEnd)?.OnEnd?.Invoke();
    }

    /// <summary>Null for a sequence that plays neither motions nor sounds.</summary>
    internal static MixingGraph? Of(SequenceBehaviour? sequence) => (sequence as PlayableSequenceBehaviour)?.Graph;
}
