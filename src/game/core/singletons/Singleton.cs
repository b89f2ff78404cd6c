using Quorix.Logging;

namespace Quorix;

/// <summary>
/// A component that exists once: `class SoundManager : Singleton&lt;SoundManager>`, reached as `SoundManager.I`. Nothing is made on demand: `I` is empty until somebody
/// adds the component, so adding managers in order initialises them in order. A second one of its class stays an ordinary component, without `Init`.
/// </summary>
public abstract class Singleton<T> : Component, IQuitting
    where T : Singleton<T>
{
    static T? instance;

    public static T I => instance!;

    public static T GetInstance() => instance!;

    /// <summary>Returns whether `I` exists. Check it where managers may be gone already: while the program ends, or when a widget is hidden.</summary>
    public static bool IsValid() => instance.Exists();

    /// <summary>`I` is empty at once; the component goes at the end of the frame.</summary>
    public static void Release()
    {
        if (instance.Exists())
            instance.RemoveSelf();
        instance = null;
    }

    /// <summary>Runs inside the call that adds the component.</summary>
    protected virtual void Init() { }

    /// <summary>Runs for every component of the class that is destroyed.</summary>
    protected virtual void OnRelease() { }

    protected sealed override void OnCreated()
    {
        if (instance.Exists())
            return;
        instance = (T)this;
        Init();
    }

    protected sealed override void OnDestroyed()
    {
        if (instance == this)
            instance = null;
        OnRelease();
    }

    public virtual void OnQuitting() => instance = null;
}

public static class SingletonLog
{
    public static readonly LogContext Context = LibraryLogs.Context.CreateContext("singleton", LogForwardMode.Mixed);
}
