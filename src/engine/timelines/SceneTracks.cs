namespace Engine;

/// <summary>Shows its object during its clips, and hides it otherwise.</summary>
public sealed class ActivationTrack : TimelineTrack
{
    public override TimelineBehaviour CreateMixer(object? bound, IReadOnlyList<TimelineBehaviour> clips) =>
        new TimelineMixer<SceneObject, ActivationBehaviour>(bound, clips, (target, to) =>
        {
            to.Target = target;
            target.ActiveSelf = false;
        });
}

public sealed class ActivationClip : TimelineClipAsset
{
    public override TimelineBehaviour CreateBehaviour(TimelineDirector director) => new ActivationBehaviour();
}

/// <summary>Shows an object of the scene during its clip, whatever its track is bound to.</summary>
public sealed class ControlClip : TimelineClipAsset
{
    public SceneReference SourceObject;

    public override TimelineBehaviour CreateBehaviour(TimelineDirector director) =>
        new ActivationBehaviour { Target = director.Find<SceneObject>(SourceObject) };
}

public sealed class ControlTrack : TimelineTrack;

sealed class ActivationBehaviour : TimelineBehaviour
{
    public SceneObject? Target;

    public override void Play() => Show(true);

    public override void Stop() => Show(false);

    void Show(bool isShown)
    {
        if (Target.Exists())
            Target.ActiveSelf = isShown;
    }
}

/// <summary>Tells the receiver that it is bound to the names of its clips' signals.</summary>
public sealed class SignalTrack : TimelineTrack
{
    public override TimelineBehaviour CreateMixer(object? bound, IReadOnlyList<TimelineBehaviour> clips) =>
        new TimelineMixer<SignalReceiver, SignalBehaviour>(bound, clips, (target, to) => to.Receiver = target);
}

public sealed class SignalClip : TimelineClipAsset
{
    public string Signal = "";

    public override TimelineBehaviour CreateBehaviour(TimelineDirector director) => new SignalBehaviour(Signal);
}

sealed class SignalBehaviour(string signal) : TimelineBehaviour
{
    public SignalReceiver? Receiver;

    public override void Play() => Receiver?.Tell(signal);
}

/// <summary>Hears a timeline's signals. A template says who is told: `signalled="OnFireKey"`.</summary>
public sealed class SignalReceiver : Component
{
    public event Action<string>? Signalled;

    internal void Tell(string signal) => Signalled?.Invoke(signal);
}
