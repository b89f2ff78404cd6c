/*
 * Calls the components of type T that belong to a touched collider: those on its own object, and
 * those on its body's object if that is another one, so that none is told twice. An exception is
 * logged and the next listener still gets its call.
 */
namespace Engine;

/// <summary>Components of one kind on a collider's object and on its body's.</summary>
internal static class Listeners<T>
    where T : class
{
    static readonly List<T> OnCollider = [],
        OnBody = [];

    public static void Tell<TNews>(Collider collider, Action<T, TNews> call, TNews news)
    {
        var owner = collider.CurrentBody?.Object ?? collider.Object;
        collider.Object.GetAll(OnCollider);
        if (owner != collider.Object)
            OnCollider.AddRange(owner.GetAll(OnBody));
        // IsRunning is read just before each call, so a listener that an earlier one has stopped
        // is skipped.
        foreach (var listener in OnCollider)
            if (listener is Component { IsRunning: true } component)
                try
                {
                    call(listener, news);
                }
                catch (Exception error)
                {
                    EngineLog.Write(
                        LogKind.Exception,
                        $"{component.GetType().Name} on {component.Object.Path}, told of a touch",
                        error,
                        component
                    );
                }
    }
}
