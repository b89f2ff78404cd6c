using Quorix.IOC;

namespace Quorix;

/// <summary>The one service that other code knows only by its interface `T`. Empty until somebody binds one.</summary>
public static class ServiceLocator<T>
    where T : class
{
    public static T? Instance { get; private set; }

    /// <summary>Replaces any earlier service.</summary>
    public static void Bind(T instance) => Instance = instance;

    public static void Unbind() => Instance = null;

    /// <summary>Unbinds the service, if it is still the bound one.</summary>
    public static void Unbind(T instance)
    {
        if (ReferenceEquals(Instance, instance))
            Instance = null;
    }

    /// <summary>Binds the service for as long as the component's scene object lives.</summary>
    public static void Provide<TT>(TT instance)
        where TT : Component, T => Provide(instance, instance);

    /// <summary>Binds the service for as long as the host's scene object lives.</summary>
    public static void Provide<TT>(TT instance, Component host)
        where TT : T
    {
        Bind(instance);
        host.Object.Add<ServiceBinder>().Setup(() => Unbind(instance));
    }
}
