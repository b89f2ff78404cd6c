/*
 * Copies a loaded template into the world and ties the bundle's life to the copy. The constructor
 * takes an unload handle, which keeps the bundle until OnLoad has run. Nothing is observed until
 * somebody first reads or observes the result: Begun calls Subscribe, which hooks OnLoad to the
 * loading. OnLoad then creates the copy, makes it an owner of the bundle, drops the handle and
 * completes m_Inner.
 */
using System.Collections;
using Quorix;

namespace Brevant;

/// <summary>
/// A copy of a template from a bundle: made when the template arrives, with its bundle loaded as long as the copy lives.
/// A parent that is gone by then leaves it without a result. What is set on it counts before its first use.
/// </summary>
public sealed class InstantiatingContext<T> : IFuture<T>, IEnumerator, IDisposable, IWait
    where T : class
{
    readonly Future<T> m_Inner = new();
    readonly string m_Name;
    LoadingContext<T>? m_Loading;
    /// <summary>
    /// Held until OnLoad or Dispose takes it; null means that the outcome is settled.
    /// </summary>
    IDisposable? m_LoadingUnloadHandle;
    Transform? m_Parent;
    /// <summary>
    /// Tells a parent that was never set, where the copy goes without one, from a parent that has
    /// gone since.
    /// </summary>
    bool m_SetParent;
    /// <summary>
    /// True once subscribed or disposed; either way Subscribe does nothing more.
    /// </summary>
    bool m_Invoke;

    public InstantiatingContext(LoadingContext<T> loading)
    {
        m_Loading = loading;
        m_Name = loading.AssetName;
        m_LoadingUnloadHandle = loading.UnloadHandle();
    }

    public Transform? Parent
    {
        get => m_Parent;
        set
        {
            m_Parent = value;
            m_SetParent = true;
        }
    }

    /// <summary>When set, failures go to this result and not to the player.</summary>
    public bool UseManualHandling { get; set; }

    /// <summary>Position and rotation in the world; set both or neither.</summary>
    public Vector3? Position { get; set; }
    public Quaternion? Rotate { get; set; }
    public Vector3? LocalScale { get; set; }
    public bool Disposed { get; private set; }

    /// <summary>
    /// Even reading a state starts the work, so set parent, position and handling before.
    /// </summary>
    public T Value => Begun.Value;
    public bool Succeeded => Begun.Succeeded;
    public bool Completed => Begun.Completed;
    public bool Failed => Begun.Failed;
    public Exception? Error => Begun.Error;
    public bool KeepWaiting => MoveNext();
    public object? Current => null;

    Future<T> Begun
    {
        get
        {
            Subscribe();
            return m_Inner;
        }
    }

    public void Observe(Action<T, Exception?> callback) => Begun.Observe(callback);

    void IFuture.Observe(Action<Exception?> callback) => Begun.Observe((_, error) => callback(error));

    /// <summary>
    /// The result comes only from OnLoad, so completing it from outside has no effect.
    /// </summary>
    void IFuture<T>.Success(T value) { }

    void IFuture.Fail(Exception? ex) { }

    public bool MoveNext() => !Begun.Completed;

    public void Reset() { }

    /// <summary>Cancels the copy; one that exists already stays.</summary>
    public void Dispose()
    {
        // Setting m_Invoke too keeps a later read from subscribing to m_Loading, which is null by
        // then.
        Disposed = m_Invoke = true;
        m_LoadingUnloadHandle?.Dispose();
        m_LoadingUnloadHandle = null;
        m_Inner.Dispose();
        m_Parent = null;
        m_Loading = null;
    }

    public override string ToString() => $"{nameof(InstantiatingContext<T>)}({m_Name})";

    void Subscribe()
    {
        if (m_Invoke)
            return;
        m_Invoke = true;
        // Only the manual way passes errors to OnLoad; the other is called for successes alone.
        if (UseManualHandling)
            m_Loading!.ManualHandling().Observe(OnLoad);
        else
            m_Loading!.ObserveSuccess(asset => OnLoad(asset, null));
    }

    void OnLoad(T asset, Exception? exception)
    {
        // Covers a load that arrives after Dispose, and a second call.
        if (Disposed || m_LoadingUnloadHandle is null)
            return;
        var handle = m_LoadingUnloadHandle;
        m_LoadingUnloadHandle = null;
        if (exception is not null || asset is null)
        {
            handle.Dispose();
            m_Inner.Fail(
                exception ?? new InvalidOperationException($"{m_Loading!.BundleName} has no {typeof(T).Name} {m_Name}")
            );
            return;
        }
        // If a parent was set but is gone, the handle is released and m_Inner stays incomplete, so
        // a coroutine waiting on this keeps waiting until it is stopped.
        if (!m_SetParent || m_Parent.Exists())
        {
            var instance = Create(asset);
            // The copy becomes an owner before the handle goes, so the bundle is never without
            // something that keeps it. Observers are told last, when this is settled.
            m_Loading!.AddOwner(instance);
            m_Parent = null;
            handle.Dispose();
            m_Inner.Success(instance);
        }
        else
            handle.Dispose();
    }

    T Create(T template)
    {
        var original = ObjectOf(template)
            ?? throw new InvalidOperationException($"a {typeof(T).Name} can't be copied into the world");
        var copy = original.Copy(m_Parent?.Object);
        // One of the two alone is ignored, and the copy keeps its template's placement.
        if (Position is { } position && Rotate is { } rotation)
        {
            copy.Transform.Position = position;
            copy.Transform.Rotation = rotation;
        }
        if (LocalScale is { } scale)
            copy.Transform.LocalScale = scale;
        // A component can't be copied by itself: its whole object is, and the matching component
        // is fetched from the copy.
        return template is SceneObject ? (T)(object)copy : copy.Get<T>()!;
    }

    /// <summary>
    /// Null when the template is neither an object nor a component.
    /// </summary>
    static SceneObject? ObjectOf(T template) => template as SceneObject ?? (template as Component)?.Object;
}

public static class LoadingExtension
{
    /// <summary>
    /// Leaves Parent unset, so no parent check is made when the template arrives.
    /// </summary>
    public static InstantiatingContext<T> InstantiateAsOwner<T>(this LoadingContext<T> self)
        where T : class => new(self);

    /// <summary>
    /// Assigning Parent turns that check on.
    /// </summary>
    public static InstantiatingContext<T> InstantiateAsOwner<T>(this LoadingContext<T> self, Transform? parent)
        where T : class => new(self) { Parent = parent };

    public static InstantiatingContext<T> InstantiateAsOwner<T>(
        this LoadingContext<T> self,
        Vector3 position,
        Quaternion rotation,
        Transform? parent
    )
        where T : class =>
        new(self)
        {
            // Both are given, as Create needs them together.
            Position = position,
            Rotate = rotation,
            Parent = parent,
        };
}
