using System.Collections;
using Quorix;
using Quorix.FutureEx;

namespace Brevant;

/// <summary>A scene with a parameter of its own.</summary>
public abstract class AppGameScene<TParam> : AppGameScene
    where TParam : class
{
    /// <summary>Null when the scene was entered without one.</summary>
    public new TParam? Param => (TParam?)base.Param;

    public override Type GetParamType() => typeof(TParam);
}

/// <summary>
/// A scene of the game. Override the `…Impl` hooks; before they run, the scene's assets, sounds and engine scene are on their way.
/// What is put in its care (`this.Manage(…)`) is disposed when it goes. An error in creating, pausing or resuming it ends in a dialog and at the title.
/// </summary>
public abstract partial class AppGameScene
    : GameScene,
        IHasFadeConfig,
        IHasFadeArgument<FadeArgument>,
        IRequireEngineScene,
        IDisposableHandler,
        IHasSceneTransitionConfig,
        IHasMultiTouchConfig
{
    Type? m_PreviousSceneType;
    IFuture? m_waitOnDestroy;
    LockHandle? m_TransUILock;
    bool m_Completed;

    /// <summary>Exists from the end of the scene's creation to the end of its destruction.</summary>
    public StateManager<AppGameScene>? StateManager { get; private set; }
    public virtual DisposableManager DisposableManager { get; } = new();

    // Settings that scenes override.
    public virtual FadeConfig GetFadeConfig() => new(0.5f, 0.5f, 0, 0);

    public virtual FadeArgument GetFadeArgument() => FadeArgument.Default;

    /// <summary>The animated cover over the change to this scene; null leaves the fade alone.</summary>
    public virtual SceneTransitionConfig? GetSceneTransitionConfig() => null;

    public virtual MultiTouchConfig GetMultiTouchInitConfig() => MultiTouchConfig.Disable;

    /// <summary>The engine scene that comes and goes with it, such as "Title"; empty for none.</summary>
    protected virtual string GetRequiredSceneName() => "";

    public virtual string GetRequiredEngineSceneName() =>
        GetRequiredSceneName() is { Length: > 0 } name ? SceneConstants.Directory + name : "";

    /// <summary>Music to load, of which the first piece plays. `Keep` leaves the music as it is.</summary>
    protected virtual SoundId.BGM[] GetBgmId() => [SoundId.BGM.Keep];

    protected virtual SoundId.SE[] GetSE() => [];

    protected virtual MainMixer.Snapshot GetSnapshot() => MainMixer.Snapshot.None;

    protected virtual float GetSnapShotChangeDuration() => 0.1f;

    protected virtual AudioSettingMode GetAudioMode() => AudioSettingMode.None;

    /// <summary>When true, input is blocked until the scene is created.</summary>
    protected virtual bool IsTransLockUI() => true;

    /// <summary>When true, an error in the scene's hooks ends in a dialog.</summary>
    protected virtual bool UseSafeSceneProcess() => true;

    // The hooks, in the order of a scene's life.
    protected virtual IEnumerator OnPrepareImpl(GameScene? previousScene)
    {
        m_PreviousSceneType = previousScene?.GetType();
        yield break;
    }

    protected virtual void OnStartCreateSceneImpl() { }

    protected virtual IEnumerator OnCreateSceneImpl()
    {
        yield break;
    }

    protected virtual void OnCompleteCreateSceneImpl() { }

    /// <summary>Add states and transitions to `StateManager`; true starts the first state.</summary>
    protected virtual bool CreateStateMachineImpl() => false;

    protected virtual void OnUpdateImpl() { }

    protected virtual void OnLateUpdateImpl() { }

    protected virtual void OnStartPauseSceneImpl() { }

    protected virtual IEnumerator OnPauseSceneImpl()
    {
        yield break;
    }

    protected virtual void OnCompletePauseSceneImpl() { }

    protected virtual void OnStartResumeSceneImpl() { }

    protected virtual IEnumerator OnResumeSceneImpl()
    {
        yield break;
    }

    protected virtual void OnCompleteResumeSceneImpl() { }

    protected virtual void OnStartDestroySceneImpl() { }

    protected virtual IEnumerator OnDestroySceneImpl()
    {
        yield break;
    }

    protected virtual void OnCompleteDestroySceneImpl() { }

    /// <summary>True when the scene and its sound go on while the program is suspended, as in a letter with presents.</summary>
    internal virtual bool GoesOnWhileAway => false;

    /// <summary>Called when the program is suspended, and when it is back.</summary>
    protected virtual void OnAppPause() { }

    protected virtual void OnAppResume() { }

    /// <summary>Handles the back key when no screen did.</summary>
    protected virtual bool Escape() => false;

    /// <summary>Reports what the player did here last, before the game closes or begins anew. Ends with the servers' answer.</summary>
    public virtual IEnumerator TellRest()
    {
        yield break;
    }

    // For scenes with cameras of their own: set them up when created or resumed, let them go when paused or destroyed.
    protected virtual void SetupCustomRendering() { }

    protected virtual IEnumerator SetupSceneRenderingSetting(float timeout)
    {
        yield break;
    }

    protected virtual void DisposeCustomRendering() { }

    public bool IsCurrentScene<T>() => GetType() == typeof(T);

    /// <summary>True when it was entered from a scene of exactly this class.</summary>
    public bool IsPreviousTargetScene<T>() => m_PreviousSceneType == typeof(T);

    /// <summary>Ends this scene with an event; only the first call counts.</summary>
    public new void Complete(object? eventValue, object? prm)
    {
        if (m_Completed)
            return;
        m_Completed = true;
        base.Complete(eventValue, prm);
    }

    /// <summary>Blocks input until the handle is disposed or the scene goes.</summary>
    public LockHandle? BlockUI() => InputManager.IsValid() ? this.Manage(InputManager.I.UIBlocker.HandledLock()) : null;

    /// <summary>Ends the block of the scene's own creation. Its cover may have one too.</summary>
    protected void EndTransitionBlock()
    {
        this.Unmanage(m_TransUILock);
        m_TransUILock = null;
    }

    /// <summary>Reloads the engine scene in the next transition, if it is still needed then.</summary>
    public void SetEngineSceneDirty() =>
        Manager.GetComponent<AppSharedEngineScene>()?.SetDirty(GetRequiredEngineSceneName());

    /// <summary>Returns all components of a type in an engine scene.</summary>
    public static T[] GetComponentsInScene<T>(EngineScene scene, bool includeInactive)
        where T : class => [.. scene.Roots.SelectMany(root => root.GetAllInChildren<T>(includeInactive))];

    public sealed override IEnumerator OnPrepare(GameScene? previousScene)
    {
        if (IsTransLockUI())
            m_TransUILock = BlockUI();
        yield return OnPrepareImpl(previousScene);
    }

    public sealed override void OnStartCreateScene()
    {
        AppGameSceneManager.Instance?.SetCurrentSceneInfo();
        if (GetRequiredSceneName() != "" && EngineScene.Find(GetRequiredEngineSceneName()) is { } scene)
            EngineScene.Active = scene;
        if (AppEventManager.IsValid())
        {
            AppEventManager.I.OnSuspend += OnAppPause;
            AppEventManager.I.OnResume += OnAppResume;
        }
        OnStartCreateSceneImpl();
    }

    public sealed override IEnumerator OnCreateScene()
    {
        var keepsAwake = Screen.KeepsAwake;
        Screen.KeepsAwake = true;
        yield return StartPreDownload();
        var audio = HasSound ? LoadAudio() : null;
        yield return LoadBundleScene();
        if (audio is not null)
        {
            yield return audio.WaitForCompletion();
            ApplySound();
        }
        yield return SafeSceneProcess(OnCreateSceneImpl(), ErrorCode.GAME_SCENE_CREATE);
        yield return FinishPreDownload();
        Screen.KeepsAwake = keepsAwake;
    }

    public sealed override void OnCompleteCreateScene()
    {
        EndTransitionBlock();
        OnCompleteCreateSceneImpl();
        StateManager = new StateManager<AppGameScene>(this);
        if (CreateStateMachineImpl())
            StateManager.Start();
    }

    public sealed override void OnStartPauseScene() => OnStartPauseSceneImpl();

    public sealed override IEnumerator OnPauseScene() =>
        SafeSceneProcess(OnPauseSceneImpl(), ErrorCode.GAME_SCENE_PAUSE);

    public sealed override void OnCompletePauseScene() => OnCompletePauseSceneImpl();

    public sealed override void OnStartResumeScene()
    {
        ApplyBgm();
        ApplySnapshot();
        AppGameSceneManager.Instance?.SetCurrentSceneInfo();
        OnStartResumeSceneImpl();
    }

    public sealed override IEnumerator OnResumeScene() =>
        SafeSceneProcess(OnResumeSceneImpl(), ErrorCode.GAME_SCENE_RESUME);

    public sealed override void OnCompleteResumeScene() => OnCompleteResumeSceneImpl();

    public sealed override void OnStartDestroyScene()
    {
        if (AppEventManager.IsValid())
        {
            AppEventManager.I.OnSuspend -= OnAppPause;
            AppEventManager.I.OnResume -= OnAppResume;
        }
        OnStartDestroySceneImpl();
        DisposableManager.Dispose();
    }

    public sealed override IEnumerator OnDestroyScene()
    {
        yield return OnDestroySceneImpl();
        if (SoundManager.IsValid())
            SoundManager.I.Unload();
        if (m_waitOnDestroy is not null)
            yield return m_waitOnDestroy.WaitForCompletion();
        m_waitOnDestroy = null;
        yield return UnloadAssets();
    }

    /// <summary>Frees assets that nobody uses any more.</summary>
    public IEnumerator UnloadAssets()
    {
        yield return BuiltIn.FreeUnused();
    }

    public sealed override void OnCompleteDestroyScene()
    {
        OnCompleteDestroySceneImpl();
        StateManager = null;
    }

    protected sealed override void OnFrame() => OnUpdate();

    protected sealed override void OnLateFrame() => OnLateUpdate();

    public void OnUpdate()
    {
        UpdateStateMachine();
        OnUpdateImpl();
    }

    public void OnLateUpdate()
    {
        LateUpdateStateMachine();
        OnLateUpdateImpl();
    }

    public void UpdateStateMachine() => StateManager?.Update();

    public void LateUpdateStateMachine() => StateManager?.LateUpdate();

    IEnumerator SafeSceneProcess(IEnumerator routine, ErrorCode failErrorCode)
    {
        if (!UseSafeSceneProcess())
        {
            yield return routine;
            yield break;
        }
        var process = this.Manage(SafeCoroutine.Start(this, routine).ToFuture());
        yield return process.WaitForCompletion();
        if (process.Error is null)
            yield break;
        AppLog.GameScene.Error("{0}", process.Error);
        Alert(failErrorCode);
    }
}
