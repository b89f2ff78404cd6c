namespace Brevant;

/// <summary>Disposes what was put in its care, in that order, when it is disposed itself; what comes later is disposed at once.</summary>
public class DisposableManager : IDisposable
{
    readonly List<IDisposable> m_Disposables = [];

    public bool Disposed { get; private set; }

    public T Manage<T>(T value)
        where T : class, IDisposable
    {
        if (Disposed)
            value.Dispose();
        else
            m_Disposables.Add(value);
        return value;
    }

    /// <summary>Removes a value without disposing it.</summary>
    public T Unmanage<T>(T value)
        where T : class, IDisposable
    {
        m_Disposables.Remove(value);
        return value;
    }

    public void Dispose()
    {
        Disposed = true;
        foreach (var disposable in m_Disposables.ToArray())
            disposable.Dispose();
        m_Disposables.Clear();
    }
}

/// <summary>An owner of things that go with it, such as a scene.</summary>
public interface IDisposableHandler
{
    DisposableManager DisposableManager { get; }
}

public static class DisposableHandlerExtension
{
    [return: System.Diagnostics.CodeAnalysis.NotNullIfNotNull(nameof(value))]
    public static T? Manage<T>(this IDisposableHandler handler, T? value)
        where T : class, IDisposable => value is null ? null : handler.DisposableManager.Manage(value);

    /// <summary>Disposes the value now.</summary>
    public static void Unmanage(this IDisposableHandler handler, IDisposable? value)
    {
        if (value is not null)
            handler.DisposableManager.Unmanage(value).Dispose();
    }

    public static T? UnmanageNotDispose<T>(this IDisposableHandler handler, T? value)
        where T : class, IDisposable => value is null ? null : handler.DisposableManager.Unmanage(value);

    /// <summary>The component goes with the handler.</summary>
    public static IDisposable? ManageComponent(this IDisposableHandler handler, Component? component) =>
        component.Exists() ? handler.Manage(new ComponentDisposer(component)) : null;
}

/// <summary>Removes a component from its object.</summary>
public class ComponentDisposer(Component component) : IDisposable
{
    public void Dispose()
    {
        if (component.Exists())
            component.RemoveSelf();
    }
}

/// <summary>Disposes several things as one.</summary>
public class CombineDisposable(IDisposable[] disposables) : IDisposable
{
    public static CombineDisposable Combine(params IDisposable[] disposables) => new(disposables);

    public static CombineDisposable Combine(IEnumerable<IDisposable> disposables) => new([.. disposables]);

    public void Dispose()
    {
        foreach (var disposable in disposables)
            disposable.Dispose();
    }
}
