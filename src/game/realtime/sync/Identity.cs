namespace Quorix.Sync;

/// <summary>An object that all devices of a room share.</summary>
public interface IIdentity : IDisposable
{
    Identifier Identifier { get; }
    Authority Authority { get; }

    /// <summary>Their places in it are their numbers on all devices.</summary>
    ISyncBehaviour[] Behaviours { get; }

    /// <summary>When its owner leaves, the object goes to somebody else and doesn't vanish.</summary>
    bool UseMigration { get; }
    SourceDescriptor Source { get; }
    Identifier Owner { get; }
    void SetIdentifier(Identifier identifier);
    void SetAuthority(Authority authority);
    void SetOwner(Identifier owner);
    void SetSource(SourceDescriptor source);
    int IndexOf(ISyncBehaviour behaviour);
    void PrepareBehaviours();
    void DontDestroyOnDispose();
}

/// <summary>Makes its object a shared one. It stands at the root of the object's template.</summary>
public sealed class Identity : Component, IIdentity
{
    bool m_UseMigration;
    ISyncBehaviour[] m_Behaviours = [];
    SourceDescriptor m_Source;
    bool m_DontDestroyOnDispose;

    public Identifier Identifier { get; private set; }
    public Authority Authority { get; private set; }
    public ISyncBehaviour[] Behaviours => m_Behaviours;
    public bool UseMigration => m_UseMigration;
    public SourceDescriptor Source => m_Source;
    public bool CanModify => Authority != Authority.Replica;

    /// <summary>Empty until this device knows its own name.</summary>
    public Identifier Owner { get; private set; }

    public void SetIdentifier(Identifier identifier) => Identifier = identifier;

    public void SetAuthority(Authority authority) => Authority = authority;

    public void SetOwner(Identifier owner) => Owner = owner;

    public void SetSource(SourceDescriptor source) => m_Source = source;

    public int IndexOf(ISyncBehaviour behaviour) => Array.IndexOf(m_Behaviours, behaviour);

    public void PrepareBehaviours() => m_Behaviours = [.. Object.GetAll<ISyncBehaviour>()];

    public void DontDestroyOnDispose() => m_DontDestroyOnDispose = true;

    /// <summary>Runs one call on the behaviour that it names, and drops the result.</summary>
    public void ProcessRpc(RpcCache cache, Reader reader) => cache.Run(this, reader, out _);

    public void Dispose()
    {
        if (!m_DontDestroyOnDispose && Object.Exists())
            Object.Destroy();
    }
}
