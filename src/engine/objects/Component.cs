using System.Collections;

namespace Engine;

/// <summary>
/// Behaviour or looks of a scene object. Override the hooks that are needed; the others cost nothing.
/// The hooks are named apart from the game's own methods: `Start`, `Update` or `OnDestroy` are free for the game.
/// Engine components use only the hooks shown on them; overriding any other needs no base call.
///
/// Templates fill public and `m_` fields and settable properties that hold plain values, curves, assets, objects, components, or `[Serializable]` records and lists of these.
/// Copies carry those fields, and the ones behind automatic properties, as they stand: no setter runs. Everything else starts as the constructor leaves it.
/// </summary>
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

    /// <summary>Its place on the canvas. An object without one is an error that names it.</summary>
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

    /// <summary>True when it is enabled and its object is active.</summary>
    public bool Active => enabled && !IsDestroyed && Object.Active;
    public bool IsDestroyed => IsRemoved || Object.IsDestroyed;

    /// <summary>Its creation hook has run.</summary>
    internal bool IsCreated { get; private set; }

    /// <summary>True between `OnEnabled` and `OnDisabled`.</summary>
    internal bool IsRunning { get; private set; }

    /// <summary>Removed from an object that lives on, or before it.</summary>
    internal bool IsRemoved { get; private set; }

    /// <summary>What stands for this one in the copy, while a tree is copied.</summary>
    internal Component? Twin;

    /// <summary>The last begun of its running tasks, for the task runner.</summary>
    internal RunningTask? LastTask;

    /// <summary>
    /// Called when its object first becomes active: inside `Add`, `Copy` or the switch. All fields from the template are filled, in the whole copy.
    /// What callers may need at once belongs here. Switching itself off here keeps `OnEnabled` away.
    /// </summary>
    protected virtual void OnCreated() { }

    protected virtual void OnEnabled() { }

    /// <summary>Called once, before its first `OnFixedStep`, `OnFrame` or `OnLateFrame`: others may have set and called it before.</summary>
    protected virtual void OnFirstFrame() { }

    /// <summary>Called in each frame, in the order in which the components were created.</summary>
    protected virtual void OnFrame() { }

    /// <summary>Called after all updates, tasks and animations of the frame.</summary>
    protected virtual void OnLateFrame() { }

    /// <summary>Called every 0.02 s of game time, before physics moves on.</summary>
    protected virtual void OnFixedStep() { }

    /// <summary>Called also when it is destroyed: as soon as it counts as absent.</summary>
    protected virtual void OnDisabled() { }

    /// <summary>Called only for components whose `OnCreated` ran.</summary>
    protected virtual void OnDestroyed() { }

    /// <summary>Removes this component and leaves its object.</summary>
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

    /// <summary>
    /// Runs a resumable task at once up to its first wait, then on each frame, also from `OnCreated`. It ends with this component, or when its object is
    /// switched off; disabling the component doesn't end it. On a switched-off object it doesn't start, and the log says so.
    /// Nested tasks, and waits that are already over, cost no frame. An error is logged and ends the outer tasks too.
    /// Ending early runs `using` and `finally` of iterator methods; any other `IEnumerator` is merely asked no more. A task may stop itself and ends at its next yield.
    /// </summary>
    public RunningTask Run(IEnumerator task) => TaskRunner.Run(this, task);

    public void StopTasks() => TaskRunner.StopAll(this);

    /// <summary>Before `OnEnabled` and `OnDisabled`, for engine classes that the game derives from: its overrides of those need no base call.</summary>
    internal virtual void WakeUp() { }

    internal virtual void FallAsleep() { }

    /// <summary>For what a class keeps in private fields and its copies need besides: runs on the copy once its fields are carried over, before any hook.</summary>
    internal virtual void TakeFrom(Component original) { }

    /// <summary>Gives back what it holds besides. Called at its very end, also when it never became active.</summary>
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

    /// <summary>Whoever creates it calls this next, so that what its creation hook switches on waits for the other hooks.</summary>
    internal void StartRunning()
    {
        if (IsRunning || !IsCreated || isBeingCreated || !Active)
            return;
        IsRunning = true;
        foreach (var roll in Class.Rolls)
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
        foreach (var roll in Class.Rolls)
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

    /// <summary>An error in one component is logged with its place and leaves all others alone.</summary>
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
