/*
 * Creates the objects of one id and, for numeric ids, owns the models they share. A pooled object
 * first tries the queue; if that is empty it registers a request and polls `TryGetInstance` until
 * a copy can be made. Models come back through `Return`, and `Update` unloads everything once all
 * are back and no request has waited for long enough.
 */
namespace Quorix.Pelloma.Media;

/// <summary>A pool of objects of one kind. Returned models are reused; after three minutes without use the pool is emptied.</summary>
sealed class TrackObjectProvider(string id, Transform poolRoot, TransparentController controller)
{
    const float UnloadTime = 180;

    /// <summary>Only objects with a numeric name are pooled.</summary>
    readonly bool m_NoneCache = !int.TryParse(id, out _);
    readonly TrackObjectTemplate m_Template = new(id);
    readonly Queue<TrackObjectInstance> m_Pool = [];
    readonly List<PoolTrackObject> m_InstanceRequest = [];
    /// <summary>
    /// Copies made since the last unload, whether in use or in the pool. When it equals the pool's
    /// count, none is in use.
    /// </summary>
    int m_InstanceCount;
    float m_UnloadTimer = UnloadTime;
    bool m_Disposed;

    public bool HasFailed => m_Template.HasFailed;

    public TrackObject CreateObject(Transform parent) =>
        m_NoneCache ? new NoneCacheTrackObject(id, parent, controller) : new PoolTrackObject(id, this, parent);

    public void AddRequest(PoolTrackObject request) => m_InstanceRequest.Add(request);

    public void CompleteRequest(PoolTrackObject request) => m_InstanceRequest.Remove(request);

    public TrackObjectInstance? TryGetPoolInstance() => m_Pool.TryDequeue(out var free) ? free : null;

    /// <summary>
    /// Prefers a returned model to a new copy. Null means loading or failed, so callers check
    /// `HasFailed` first.
    /// </summary>
    public TrackObjectInstance? TryGetInstance()
    {
        if (TryGetPoolInstance() is { } free)
            return free;
        m_Template.Load();
        if (m_Template.Value is not { } template)
            return null;
        m_InstanceCount++;
        return new TrackObjectInstance(template, poolRoot, controller);
    }

    public void Return(TrackObjectInstance instance)
    {
        // Models still in use when the provider was disposed are destroyed as they come back.
        if (m_Disposed)
        {
            instance.Dispose();
            return;
        }
        instance.OnReturn(poolRoot);
        m_Pool.Enqueue(instance);
    }

    public void Update(float seconds)
    {
        // Objects with their own model never load this template, so for them the update ends here.
        if (m_Template.Value is null)
            return;
        // With 3 copies made and 2 returned, the timer stays at 180; once the third is back it
        // counts down, and it unloads on falling below zero.
        if (m_InstanceCount != m_Pool.Count || m_InstanceRequest.Count > 0)
            m_UnloadTimer = UnloadTime;
        else if ((m_UnloadTimer -= seconds) < 0)
            Unload();
    }

    public void Dispose()
    {
        Unload();
        m_Disposed = true;
    }

    void Unload()
    {
        m_InstanceCount = 0;
        while (m_Pool.TryDequeue(out var free))
            free.Dispose();
        m_Template.Dispose();
    }
}
