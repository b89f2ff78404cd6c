using Quorix.Sync;

namespace Brevant.Realtime;

/// <summary>
/// One side of a shared object, such as its place: derive from it with the class of its record. The master's `OnBeforeSync` gives the newest with `UpdateValue`;
/// the others get it in `OnReceive`, and what was there before them in `OnInitializeValue`.
/// </summary>
public abstract class SyncTrackHandlerBase<T> : Component, ISyncTrackHandler<T>
    where T : class
{
    /// <summary>Seconds between two records.</summary>
    protected const float SyncInterval = SyncTrackBehaviour.SyncInterval;

    SyncTrackBehaviour? m_Behaviour;

    /// <summary>The last record that was sent or has come.</summary>
    public T? Curr { get; set; }

    /// <summary>Null before `Initialize`, or when no parent is a shared object.</summary>
    public virtual SyncTrackBehaviour? Root => m_Behaviour;
    public bool IsInitialized => m_Behaviour.Exists();
    public IIdentity Identity => m_Behaviour!.Identity;
    public Identifier Identifier => Identity.Identifier;
    public Authority Authority => m_Behaviour!.Authority;
    protected bool IsReplica => IsInitialized && Authority == Authority.Replica;

    public virtual void Initialize()
    {
        m_Behaviour = Object.GetInParents<SyncTrackBehaviour>(inactiveToo: true);
        if (m_Behaviour is null)
            return;
        m_Behaviour.Bind(this);
        OnInitialize();
    }

    public virtual void InitializeValue(T data) => OnInitializeValue(data);

    public virtual void BeforeSync()
    {
        if (!IsInitialized)
            return;
        OnBeforeSync();
        if (Curr is not null)
            m_Behaviour!.SetOrAdd(Curr);
    }

    public virtual void ChangeAuthority(Authority authority) => OnChangeAuthority(authority);

    public virtual void Receive(T data)
    {
        if (!IsInitialized)
            return;
        Curr = data;
        OnReceive(data);
    }

    /// <summary>Sends the record to the other devices with the next update.</summary>
    protected void UpdateValue(T data) => Curr = data;

    protected virtual void OnInitialize() { }

    protected virtual void OnInitializeValue(T data) { }

    protected virtual void OnBeforeSync() { }

    protected virtual void OnChangeAuthority(Authority authority) { }

    protected virtual void OnReceive(T data) { }

    /// <summary>Overrides call this at their end.</summary>
    protected override void OnDestroyed()
    {
        if (IsInitialized)
            m_Behaviour!.Unbind(this);
    }
}
