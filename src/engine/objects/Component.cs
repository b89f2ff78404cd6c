using System.Collections;

namespace Engine;

/// Behaviour or looks of a scene object. Override the hooks that are needed; the others cost nothing.
/// The hooks are named apart from the game's own methods: `Start`, `Update` or `OnDestroy` are free for the game.
/// Engine components use only the hooks shown on them; overriding any other needs no base call.
///
/// Templates fill public and `m_` fields and settable properties that hold plain values, curves, assets, objects, components, or `[Serializable]` records and lists of these.
/// Copies carry those fields, and the ones behind automatic properties, as they stand: no setter runs. Everything else starts as the constructor leaves it.
public abstract class Component : IDestroyable
{
    static long created;

    internal readonly long CreationOrder = ++created;
    internal ComponentType Class = null!;
    bool enabled = true;
    bool hadFirstFrame;
    bool isBeingCreated;

    public SceneObject Object { get; internal set; } = null!;
    public Transform Transform => Object.Transform;

    /// Its place on the canvas. An object without one is an error that names it.
    public Box Box =>
        Object.Transform as Box
        ?? throw new InvalidOperationException($"{Object.Path} has no box: it stands in the world, not below a canvas");
    public bool Enabled
    {
        get => enabled;
        set
        {
            if (enabled == value)
                return;
            enabled = value;
            if (value)
                StartRunning();
            else
                StopRunning();
        }
    }

    /// True when it is enabled and its object is active.
    public bool Active => enabled && !IsDestroyed && Object.Active;
    public bool IsDestroyed => IsRemoved || Object.IsDestroyed;

    /// Its creation hook has run.
    internal bool IsCreated { get; private set; }

    /// True between `OnEnabled` and `OnDisabled`.
    internal bool IsRunning { get; private set; }

    /// Removed from an object that lives on, or before it.
    internal bool IsRemoved { get; private set; }

    /// What stands for this one in the copy, while a tree is copied.
    internal Component? Twin;

    /// The last begun of its running tasks, for the task runner.
    internal RunningTask? LastTask;

    /// Called when its object first becomes active: inside `Add`, `Copy` or the switch. All fields from the template are filled, in the whole copy.
    /// What callers may need at once belongs here. Switching itself off here keeps `OnEnabled` away.
    protected virtual void OnCreated() { }

    protected virtual void OnEnabled() { }

    /// Called once, before its first `OnFixedStep`, `OnFrame` or `OnLateFrame`: others may have set and called it before.
    protected virtual void OnFirstFrame() { }

    /// Called in each frame, in the order in which the components were created.
    protected virtual void OnFrame() { }

    /// Called after all updates, tasks and animations of the frame.
    protected virtual void OnLateFrame() { }

    /// Called every 0.02 s of game time, before physics moves on.
    protected virtual void OnFixedStep() { }

    /// Called also when it is destroyed: as soon as it counts as absent.
    protected virtual void OnDisabled() { }

    /// Called only for components whose `OnCreated` ran.
    protected virtual void OnDestroyed() { }

    /// Removes this component and leaves its object.
    public void RemoveSelf()
    {
        if (this is Engine.Transform)
            throw new InvalidOperationException($"{Object.Path}: its transform can't be removed");
        if (IsDestroyed)
            return;
        IsRemoved = true;
        StopRunning();
        Graveyard.Add(this);
    }

    /// Runs a resumable task at once up to its first wait, then on each frame, also from `OnCreated`. It ends with this component, or when its object is
    /// switched off; disabling the component doesn't end it. On a switched-off object it doesn't start, and the log says so.
    /// Nested tasks, and waits that are already over, cost no frame. An error is logged and ends the outer tasks too.
    /// Ending early runs `using` and `finally` of iterator methods; any other `IEnumerator` is merely asked no more. A task may stop itself and ends at its next yield.
    public RunningTask Run(IEnumerator task) => TaskRunner.Run(this, task);

    public void StopTasks() => TaskRunner.StopAll(this);

    /// Before `OnEnabled` and `OnDisabled`, for engine classes that the game derives from: its overrides of those need no base call.
    internal virtual void WakeUp() { }

    internal virtual void FallAsleep() { }

    /// For what a class keeps in private fields and its copies need besides: runs on the copy once its fields are carried over, before any hook.
    internal virtual void TakeFrom(Component original) { }

    /// Gives back what it holds besides. Called at its very end, also when it never became active.
    internal virtual void FreeOwn() { }

    internal void TakeEnabled(Component original) => enabled = original.enabled;

    internal void Create()
    {
        if (IsCreated || IsDestroyed || !Object.Active)
            return;
        IsCreated = isBeingCreated = true;
        Guard(static component => component.OnCreated());
        isBeingCreated = false;
    }

    /// Whoever creates it calls this next, so that what its creation hook switches on waits for the other hooks.
    internal void StartRunning()
    {
        if (IsRunning || !IsCreated || isBeingCreated || !Active)
            return;
        IsRunning = true;
        foreach (Roll roll in Class.Rolls)
            roll.Join(this);
        if (Class.HasFirstFrame && !hadFirstFrame)
            Hooks.FirstFrames.Add(this);
        Guard(static component => component.WakeUp());
        Guard(static component => component.OnEnabled());
    }

    internal void StopRunning()
    {
        if (!IsRunning)
            return;
        IsRunning = false;
        foreach (Roll roll in Class.Rolls)
            roll.Leave(this);
        Guard(static component => component.FallAsleep());
        Guard(static component => component.OnDisabled());
    }

    internal void End()
    {
        StopTasks();
        if (IsCreated)
        {
            IsCreated = false;
            Guard(static component => component.OnDestroyed());
        }
        FreeOwn();
    }

    internal void FirstFrame()
    {
        if (hadFirstFrame || !IsRunning)
            return;
        hadFirstFrame = true;
        Guard(static component => component.OnFirstFrame());
    }

    internal void Frame() => Guard(static component => component.OnFrame());

    internal void LateFrame() => Guard(static component => component.OnLateFrame());

    internal void FixedStep() => Guard(static component => component.OnFixedStep());

    /// An error in one component is logged with its place and leaves all others alone.
    internal void Guard(Action<Component> hook)
    {
        try
        {
            hook(this);
        }
        catch (Exception error)
        {
            EngineLog.Write(LogKind.Exception, $"{GetType().Name} on {Object.Path}", error, this);
        }
    }
}
