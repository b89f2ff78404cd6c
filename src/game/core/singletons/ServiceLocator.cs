using Quorix.IOC;

namespace Quorix;

/// The one service that other code knows only by its interface `T`. Empty until somebody binds one.
public static class ServiceLocator<T>
    where T : class
{
    public static T? Instance { get; private set; }

    /// Replaces any earlier service.
    public static void Bind(T instance) => Instance = instance;

    public static void Unbind() => Instance = null;

    /// Does something only when this very service is still bound.
    public static void Unbind(T instance)
    {
        if (ReferenceEquals(Instance, instance))
            Instance = null;
    }

    /// Bound for as long as the component's scene object lives.
    public static void Provide<TT>(TT instance)
        where TT : Component, T => Provide(instance, instance);

    /// Bound for as long as the host's scene object lives.
    public static void Provide<TT>(TT instance, Component host)
        where TT : T
    {
        Bind(instance);
        host.Object.Add<ServiceBinder>().Setup(() => Unbind(instance));
    }
}
