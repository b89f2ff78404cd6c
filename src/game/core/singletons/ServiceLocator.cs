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

    /// Unbinds the service, if it is still the bound one.
    public static void Unbind(T instance)
    {
        if (ReferenceEquals(Instance, instance))
            Instance = null;
    }

    /// Binds the service for as long as the component's scene object lives.
    public static void Provide<TT>(TT instance)
        where TT : Component, T => Provide(instance, instance);

    /// Binds the service for as long as the host's scene object lives.
    public static void Provide<TT>(TT instance, Component host)
        where TT : T
    {
        Bind(instance);
        host.Object.Add<ServiceBinder>().Setup(() => Unbind(instance));
    }
}
