namespace Quorix.IOC;

/// <summary>Ends a service's registration when its scene object goes.</summary>
public sealed class ServiceBinder : Component
{
    Action? m_OnDestroy;

    public void Setup(Action onDestroy) => m_OnDestroy = onDestroy;

    protected override void OnDestroyed() => m_OnDestroy?.Invoke();
}
