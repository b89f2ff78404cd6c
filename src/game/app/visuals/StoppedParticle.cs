namespace Brevant;

/// Tells when the particles beside it are over.
public class StoppedParticle : Component
{
    Action? m_OnStop;

    public void Setup(Action onStop) => m_OnStop = onStop;

    protected override void OnCreated() => Object.Get<Particles>()!.Stopped += OnStopped;

    protected override void OnDestroyed() => m_OnStop = null;

    void OnStopped() => m_OnStop?.Invoke();
}
