/*
 * Keeps the scenes on a stack and runs a routine for each push, change and exit. Push and Change
 * first prepare the new scene, then start a transition; that changes the stack, takes the lock,
 * and goes through the components' start hooks, the pause or destroy hooks of the old scenes, the
 * components' middle hooks and the create or resume hooks of the next scene. The lock counts the
 * running transitions: it makes callbacks wait in OnFrame, but holds up another transition only if
 * LockTransition says so.
 */
using System.Collections;
using Quorix.Logging;

namespace Quorix;

/// <summary>The stack of the game's scenes; the top one is current. The stack changes inside the call that asks for it, the scenes' hooks follow.</summary>
public abstract class GameSceneManager : Component
{
    public static readonly LogContext Log = LibraryLogs.Context.CreateContext("game-scene", LogForwardMode.Mixed);

    static GameSceneManager? s_Instance;

    readonly Stack<GameScene> m_Scenes = new(32);
    readonly GameSceneManagerComponentCollection m_Components = new();
    readonly Queue<Action> m_TransitionCallbacks = [];
    readonly SceneEventHandlers m_Handlers = new();
    /// <summary>
    /// A count, not a flag: with LockTransition false, two transitions may run at once and make it
    /// 2.
    /// </summary>
    int m_TransitionLock;

    public static GameSceneManager? I => s_Instance.Exists() ? s_Instance : null;

    /// <summary>True while a transition runs.</summary>
    public bool IsBusy => m_TransitionLock > 0;

    /// <summary>Called before the first scene.</summary>
    protected virtual void Init() { }

    /// <summary>Returns true to let the next transition wait until the others are over.</summary>
    protected virtual bool LockTransition() => false;

    protected abstract Type GetBootScene();

    protected virtual object? GetBootSceneParam() => null;

    protected override void OnCreated()
    {
        s_Instance = this;
        Object.KeepAcrossScenes();
        // Components that Init adds take part in the first scene's hooks too, since the push comes
        // after it.
        Init();
        Push(GetBootScene(), GetBootSceneParam());
    }

    protected override void OnDestroyed()
    {
        // A manager created later has already taken this place, and must keep it when the older
        // one goes.
        if (s_Instance == this)
            s_Instance = null;
    }

    protected override void OnFrame()
    {
        // The lock is tested before each callback, so one that starts a transition can hold back
        // the rest. With no transition running, a callback still waits for this method.
        while (m_TransitionLock == 0 && m_TransitionCallbacks.TryDequeue(out var callback))
            callback();
    }

    public void AddComponent(GameSceneManagerComponent component) => m_Components.Add(component);

    public void RemoveComponent(GameSceneManagerComponent component) => m_Components.Remove(component);

    /// <summary>Returns the first plug-in of this type.</summary>
    public T? GetComponent<T>()
        where T : class => m_Components.OfType<T>().FirstOrDefault();

    /// <summary>Runs the callback once no transition runs. Several run in their order.</summary>
    public void InvokeAfterTransition(Action callback) => m_TransitionCallbacks.Enqueue(callback);

    /// <summary>Returns a scene by its depth; 0 is the top.</summary>
    public GameScene? PeekScene(int depth) => m_Scenes.ElementAtOrDefault(depth);

    public GameScene Push(Type type, object? param = null)
    {
        var scene = Prepare(type, param);
        Run(PushTransition(scene));
        return scene;
    }

    public GameScene Push<T>(object? param = null)
        where T : GameScene => Push(typeof(T), param);

    public GameScene Change(GameScene sourceScene, Type type, object? param = null)
    {
        // Checked before the new scene is prepared, since that blocks input until the scene is there.
        RequireOnStack(sourceScene);
        var scene = Prepare(type, param);
        Run(ChangeTransition(sourceScene, scene));
        return scene;
    }

    public GameScene Change<T>(GameScene sourceScene, object? param = null)
        where T : GameScene => Change(sourceScene, typeof(T), param);

    public void Exit(GameScene scene, object? eventValue, object? value) =>
        Run(ExitTransition(scene, SceneEventHandlerAttribute.Resolve(eventValue), value));

    /// <summary>Offers the event to the scenes, the top one first, until a handler answers true.</summary>
    public bool Dispatch(object? eventValue, object? param = null)
    {
        var name = SceneEventHandlerAttribute.Resolve(eventValue);
        // A handler may push or end scenes, and a Stack can't change while it is enumerated, so
        // the loop goes over a copy.
        foreach (var scene in m_Scenes.ToArray())
            if (m_Handlers.Invoke(scene, name, param))
                return true;
        return false;
    }

    GameScene Prepare(Type type, object? param)
    {
        var scene = (GameScene)Object.Add(type);
        scene.Manager = this;
        scene.Param = param;
        // In a change, this comes before the components' start hook. SharedEngineScene relies on
        // it: an engine scene that the old and the new scene need goes from 1 user to 2 and back
        // to 1, so it is neither unloaded nor loaded.
        m_Components.OnPrepareScene(scene);
        // The new scene isn't on the stack yet, so this passes the current top, even when Change
        // names a scene further down.
        Run(scene.OnPrepare(PeekScene(0)));
        return scene;
    }

    IEnumerator PushTransition(GameScene scene)
    {
        // Read before the push, which makes the new scene the top.
        var lastScene = PeekScene(0);
        m_Scenes.Push(scene);
        // Taken outside the try, so a transition that ends before it has the lock doesn't release
        // it.
        yield return AcquireTransitionLock();
        try
        {
            yield return m_Components.OnStartPushTransition(scene, lastScene);
            if (lastScene is not null)
            {
                lastScene.OnStartPauseScene();
                yield return lastScene.OnPauseScene();
                lastScene.OnCompletePauseScene();
            }
            yield return m_Components.OnMiddleOfTransition(scene);
            scene.OnStartCreateScene();
            yield return scene.OnCreateScene();
            yield return m_Components.OnFinishPushTransition(scene, lastScene);
            scene.OnCompleteCreateScene();
        }
        finally
        {
            ReleaseTransitionLock();
        }
    }

    IEnumerator ChangeTransition(GameScene previousScene, GameScene nextScene)
    {
        var lastScenes = PopChildren(previousScene);
        m_Scenes.Push(nextScene);
        yield return AcquireTransitionLock();
        try
        {
            yield return m_Components.OnStartChangeTransition(nextScene, lastScenes);
            yield return DestroyScenes(lastScenes);
            yield return m_Components.OnMiddleOfTransition(nextScene);
            nextScene.OnStartCreateScene();
            yield return nextScene.OnCreateScene();
            nextScene.OnCompleteCreateScene();
            yield return m_Components.OnFinishChangeTransition(nextScene, lastScenes);
        }
        finally
        {
            ReleaseTransitionLock();
        }
    }

    IEnumerator ExitTransition(GameScene scene, string? eventName, object? value)
    {
        var lastScenes = PopChildren(scene);
        // Read after the pop, so this is the scene that is uncovered, or null if the stack is
        // empty.
        var nextScene = PeekScene(0);
        yield return AcquireTransitionLock();
        try
        {
            yield return m_Components.OnStartExitTransition(nextScene, lastScenes);
            yield return DestroyScenes(lastScenes);
            yield return m_Components.OnMiddleOfTransition(nextScene);
            // The ended scenes are off the stack by now, and the scene below gets the event before
            // its resume hooks. No event name means no dispatch.
            if (!string.IsNullOrEmpty(eventName))
                Dispatch(eventName, value);
            if (nextScene is not null)
            {
                nextScene.OnStartResumeScene();
                yield return nextScene.OnResumeScene();
                nextScene.OnCompleteResumeScene();
            }
            yield return m_Components.OnFinishExitTransition(nextScene, lastScenes);
        }
        finally
        {
            ReleaseTransitionLock();
        }
    }

    IEnumerator AcquireTransitionLock()
    {
        // Asked once for each transition. If true, the routine looks at the count again each time
        // it is resumed, and goes on at 0.
        if (LockTransition())
            while (m_TransitionLock > 0)
                yield return null;
        m_TransitionLock++;
    }

    void ReleaseTransitionLock() => m_TransitionLock--;

    static IEnumerator DestroyScenes(GameScene[] scenes)
    {
        foreach (var scene in scenes)
        {
            scene.OnStartDestroyScene();
            yield return scene.OnDestroyScene();
            scene.OnCompleteDestroyScene();
            scene.RemoveSelf();
        }
    }

    void RequireOnStack(GameScene scene)
    {
        if (!m_Scenes.Contains(scene))
            throw new InvalidOperationException($"{scene.GetType().Name} isn't on the stack of scenes any more");
    }

    /// <summary>Removes this scene and all above it from the stack, the top one first.</summary>
    GameScene[] PopChildren(GameScene scene)
    {
        // Makes sure that the loop meets the scene; without it, the loop would empty the stack and
        // then fail in Pop.
        RequireOnStack(scene);
        var popped = new List<GameScene>();
        // With C on B on A, PopChildren(B) returns C, B and leaves A.
        do popped.Add(m_Scenes.Pop());
        while (popped[^1] != scene);
        return [.. popped];
    }
}

/// <summary>Begins with the scene `T`.</summary>
public abstract class GameSceneManager<T> : GameSceneManager
    where T : GameScene
{
    protected override Type GetBootScene() => typeof(T);
}
