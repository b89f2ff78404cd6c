namespace Quorix.Plugins;

/// <summary>Runs the phone's callbacks, which come on threads of their own, in order on the main thread, and notifies listeners when the game is paused.</summary>
public sealed class PluginCallbackManager : Singleton<PluginCallbackManager>, ISuspendable
{
    static readonly Lock SyncObject = new();

    // Reports may come before the component exists: they wait.
    static readonly List<PluginCallback> mCallbackList = [];

    readonly List<ILifecycleListener> mLifecycleListenerList = [];
    readonly List<PluginCallback> mDue = [];

    public event Action? OnPause;
    public event Action? OnResume;

    public interface ILifecycleListener
    {
        void OnPause();
        void OnResume();
    }

    sealed record PluginCallback(Action Callback, double DueAt);

    public static void Initialize() => CreateInstance();

    public static void CreateInstance()
    {
        if (!IsValid())
            new SceneObject("PluginCallbackManager").Add<PluginCallbackManager>();
    }

    /// <summary>Runs the action in the next frame. Any thread may call.</summary>
    public static void AddCallback(Action action) => AddDelayCallback(action, 0);

    /// <summary>Runs the action in the first frame after so many real seconds.</summary>
    public static void AddDelayCallback(Action action, float delay)
    {
        lock (SyncObject)
            mCallbackList.Add(new PluginCallback(action, Now + delay));
    }

    public void AddLifecycleListener(ILifecycleListener listener)
    {
        if (!mLifecycleListenerList.Contains(listener))
            mLifecycleListenerList.Add(listener);
    }

    public void RemoveLifecycleListener(ILifecycleListener listener) => mLifecycleListenerList.Remove(listener);

    protected override void Init() => Object.KeepAcrossScenes();

    protected override void OnRelease()
    {
        lock (SyncObject)
            mCallbackList.Clear();
        mLifecycleListenerList.Clear();
        OnPause = OnResume = null;
    }

    // Actions that are added while these run wait for the next frame.
    protected override void OnFrame()
    {
        lock (SyncObject)
        {
            if (mCallbackList.Count == 0)
                return;
            var now = Now;
            foreach (var callback in mCallbackList)
                if (callback.DueAt <= now)
                    mDue.Add(callback);
            mCallbackList.RemoveAll(mDue.Contains);
        }
        foreach (var callback in mDue)
            Run(callback);
        mDue.Clear();
    }

    // An action that fails doesn't stop the others.
    static void Run(PluginCallback callback)
    {
        try
        {
            callback.Callback();
        }
        catch (Exception error)
        {
            QuorixNative.NativeLog.Context.Error(error.ToString());
        }
    }

    public void OnSuspended(bool suspended)
    {
        foreach (var listener in mLifecycleListenerList.ToArray())
            if (suspended)
                listener.OnPause();
            else
                listener.OnResume();
        (suspended ? OnPause : OnResume)?.Invoke();
    }

    static double Now => Environment.TickCount64 / 1000.0;
}
