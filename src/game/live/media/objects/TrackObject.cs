/*
 * Keeps a stage object's state apart from its model, so that flag, track id, visibility, alpha and
 * handler can be set before a model exists. The setters store their value and pass it on when
 * there is an instance; `Attach` replays the stored values once one arrives. The two concrete
 * kinds differ in where the model comes from: one copies a template of its own, the other borrows
 * from a provider's pool and gives the model back on disposal. `ProcessRequest` is polled until it
 * returns true.
 */
namespace Quorix.Pelloma.Media;

/// <summary>Remembers all that is set on it, for the model that comes later.</summary>
abstract class TrackObject(string id) : ITrackObject, ITrackObjectTransform
{
    int m_Flag,
        m_TrackId;
    float m_Alpha = 1;
    ICustomDataHandler? m_CustomDataHandler;

    public string Id => id;
    public bool IsVisible { get; private set; }
    public bool IsCulled { get; private set; }
    public bool Disposed { get; private set; }
    public bool HasInstance => Instance is not null;
    public ITrackObjectTransform Transform => this;
    /// <summary>
    /// Position, Rotation and Scale are only stored here; the model takes them over when `Apply` is
    /// called.
    /// </summary>
    public Vector3 Position { get; set; }
    public Quaternion Rotation { get; set; }

    /// <summary>The local scale. Zero hides the object until its first sample sets it.</summary>
    public Vector3 Scale { get; set; }

    /// <summary>True when objects of this kind are pooled.</summary>
    public abstract bool IsPoolObject { get; }
    protected TrackObjectInstance? Instance { get; private set; }

    /// <summary>Continues loading or unloading the object. True when nothing is left to do.</summary>
    public abstract bool ProcessRequest();

    public void SetFlag(int flag)
    {
        m_Flag = flag;
        Instance?.SetFlag(flag);
    }

    public void SetTrackId(int trackId)
    {
        m_TrackId = trackId;
        Instance?.SetTrackId(trackId);
    }

    public void SetVisible(bool isVisible)
    {
        IsVisible = isVisible && !IsCulled;
        Instance?.SetVisible(IsVisible);
        // A pooled object's handler is held back while it is hidden, so showing it may be the
        // moment to bind.
        TryBind();
    }

    public void SetHandler(ICustomDataHandler handler)
    {
        m_CustomDataHandler = handler;
        TryBind();
    }

    public void ApplyAlpha(float alpha)
    {
        m_Alpha = alpha;
        Instance?.ApplyAlpha(alpha);
    }

    public void OnGrabbed() { }

    /// <summary>
    /// Puts alpha back to opaque, because the holding hand may have left the object partly
    /// transparent.
    /// </summary>
    public void OnDropped() => ApplyAlpha(1);

    public void Apply() => Instance?.ApplyTransform(Position, Rotation, Scale);

    public void Dispose()
    {
        if (Disposed)
            return;
        Disposed = true;
        // Runs before `Instance` is cleared, since the overrides still need the model to destroy
        // or return it.
        OnDispose();
        Instance = null;
    }

    protected abstract void OnDispose();

    protected void Cull()
    {
        IsCulled = true;
        IsVisible = false;
    }

    /// <summary>
    /// A pooled model still carries the flag, alpha and place of its last user, so the stored
    /// values are written again, defaults included.
    /// </summary>
    protected void Attach(TrackObjectInstance instance)
    {
        Instance = instance;
        instance.SetFlag(m_Flag);
        instance.SetVisible(IsVisible);
        instance.SetTrackId(m_TrackId);
        TryBind();
        instance.ApplyAlpha(m_Alpha);
        Apply();
    }

    /// <summary>Binds reused objects only while they are visible.</summary>
    void TryBind()
    {
        // `&&` binds before `||`: an object with its own model binds as soon as model and handler
        // are both there, a pooled one must be visible too.
        if (Instance is null || m_CustomDataHandler is null || IsPoolObject && !IsVisible)
            return;
        Instance.SetHandler(m_CustomDataHandler);
        // Cleared so that a handler is bound once; later calls of `SetVisible` find nothing to
        // bind.
        m_CustomDataHandler = null;
    }
}

/// <summary>An object with a model of its own, which is destroyed with it.</summary>
sealed class NoneCacheTrackObject : TrackObject
{
    readonly Transform m_Parent;
    readonly TrackObjectTemplate m_Template;
    readonly TransparentController m_Controller;

    public NoneCacheTrackObject(string id, Transform parent, TransparentController controller)
        : base(id)
    {
        m_Parent = parent;
        m_Controller = controller;
        m_Template = new TrackObjectTemplate(id);
        m_Template.Load();
    }

    public override bool IsPoolObject => false;

    public override bool ProcessRequest()
    {
        // A failed load ends the request as culled; otherwise the caller would poll for a model
        // that never comes.
        if (!Disposed && m_Template.HasFailed)
            Cull();
        if (Disposed || IsCulled)
            return true;
        if (m_Template.Value is not { } template)
            return false;
        var instance = new TrackObjectInstance(template, m_Parent, m_Controller);
        instance.SetParent(m_Parent);
        Attach(instance);
        return true;
    }

    protected override void OnDispose()
    {
        Instance?.Dispose();
        m_Template.Dispose();
    }
}

/// <summary>Uses a pooled model.</summary>
sealed class PoolTrackObject : TrackObject
{
    readonly TrackObjectProvider m_Owner;
    readonly Transform m_Parent;

    public PoolTrackObject(string id, TrackObjectProvider owner, Transform parent)
        : base(id)
    {
        m_Owner = owner;
        m_Parent = parent;
        // Taking a free model here makes `HasInstance` true before the constructor returns, so the
        // manager doesn't queue the object.
        if (owner.TryGetPoolInstance() is { } free)
            Take(free);
        else
            owner.AddRequest(this);
    }

    public override bool IsPoolObject => true;

    public override bool ProcessRequest()
    {
        if (!Disposed && m_Owner.HasFailed)
            Cull();
        if (!Disposed && !IsCulled)
        {
            // This call also starts loading the template if that hasn't begun; until it has
            // loaded, the request stays open.
            if (m_Owner.TryGetInstance() is not { } instance)
                return false;
            Take(instance);
        }
        // Reached by disposed and culled objects too. A request left in the provider's list would
        // keep its unload timer from running down.
        m_Owner.CompleteRequest(this);
        return true;
    }

    protected override void OnDispose()
    {
        if (Instance is not null)
            m_Owner.Return(Instance);
    }

    void Take(TrackObjectInstance instance)
    {
        instance.SetParent(m_Parent);
        Attach(instance);
    }
}
