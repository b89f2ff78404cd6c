namespace Brevant;

/// <summary>Reports when the particles beside it have ended.</summary>
public class StoppedParticle : Component
{
    Action? m_OnStop;

    public void Setup(Action onStop) => m_OnStop = onStop;

    protected override void OnCreated() => Object.Get<Particles>()!.Stopped += OnStopped;

    protected override void OnDestroyed() => m_OnStop = null;

    void OnStopped() => m_OnStop?.Invoke();
}
