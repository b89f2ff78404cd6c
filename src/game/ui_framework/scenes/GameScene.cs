using System.Collections;

namespace Quorix;

/// <summary>One scene of the game, on the stack of scenes. The manager calls the hooks in the order shown, and waits for those that are routines.</summary>
public abstract class GameScene : Component
{
    public GameSceneManager Manager { get; internal set; }
    public object? Param { get; internal set; }

    public virtual Type GetParamType() => typeof(object);

    /// <summary>Runs beside the transition that follows.</summary>
    public virtual IEnumerator OnPrepare(GameScene? previousScene)
    {
        yield break;
    }

    public virtual void OnStartCreateScene() { }

    public virtual IEnumerator OnCreateScene()
    {
        yield break;
    }

    public virtual void OnCompleteCreateScene() { }

    public virtual void OnStartPauseScene() { }

    public virtual IEnumerator OnPauseScene()
    {
        yield break;
    }

    public virtual void OnCompletePauseScene() { }

    public virtual void OnStartResumeScene() { }

    public virtual IEnumerator OnResumeScene()
    {
        yield break;
    }

    public virtual void OnCompleteResumeScene() { }

    public virtual void OnStartDestroyScene() { }

    public virtual IEnumerator OnDestroyScene()
    {
        yield break;
    }

    public virtual void OnCompleteDestroyScene() { }

    /// <summary>Enters a scene over this one, which pauses.</summary>
    public GameScene Push(Type scene, object? param = null) => Manager.Push(scene, param);

    public GameScene Push<T>(object? param = null)
        where T : GameScene => Manager.Push<T>(param);

    /// <summary>Replaces this scene and all above it.</summary>
    public GameScene Change(Type scene, object? param = null) => Manager.Change(this, scene, param);

    public GameScene Change<T>(object? param = null)
        where T : GameScene => Manager.Change<T>(this, param);

    /// <summary>Ends this scene and all above it; the scenes below get the event.</summary>
    public void Complete(object? eventValue, object? param) => Manager.Exit(this, eventValue, param);
}
