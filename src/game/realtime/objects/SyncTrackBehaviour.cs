using Quorix;
using Quorix.FutureEx;
using Quorix.Sync;

namespace Brevant.Realtime;

/// <summary>
/// The component of every shared object of a realtime game. It holds the object's resource, whether the master has built it, and one record for each kind of state.
/// Replicas are built once the master is ready.
/// </summary>
public sealed class SyncTrackBehaviour : SyncBehaviour
{
    public const float SyncInterval = 0.15f;

    readonly SyncFloat m_LatestTime;
    readonly SyncString m_Name;
    readonly SyncInt m_ResourceType;
    readonly SyncList<object?> m_DataList;
    readonly SyncInt m_MasterState;
    readonly EventHandler m_HandlerHolder = new();
    readonly Future<SyncTrackBehaviour> m_OnLoaded = new();
    readonly Future<SyncTrackBehaviour> m_OnDispose = new();
    ISyncTackBehaviourLoader? m_Loader;
    IFuture<SyncTrackBehaviour>? m_Loading;
    bool m_CanLoad = true;

    [Flags]
    public enum MasterState
    {
        None = 0,
        Prepare = 1,
        Ready = 2,

        /// <summary>Ready without having built anything.</summary>
        ForceReady = 6,
    }

    public SyncTrackBehaviour()
    {
        // All devices create these values in the same order.
        m_LatestTime = CreateSyncValue<SyncFloat>(reliable: false);
        m_Name = CreateSyncValue<SyncString>(reliable: true);
        m_ResourceType = CreateSyncValue<SyncInt>(reliable: true);
        m_DataList = CreateSyncList<SyncList<object?>, SyncSerializableObject>(reliable: false);
        m_MasterState = CreateSyncValue<SyncInt>(reliable: true);
        m_Name.Set("");
        m_OnLoaded.Observe((_, _) => SetMasterState(MasterState.Ready));
    }

    public event Action<Authority>? OnAuthorityChanged;

    public override float MaxSyncRate => SyncInterval;
    public IList<object?> DataList => m_DataList;
    public Authority Authority => Identity.Authority;
    public Identifier Owner => Identity.Owner;

    /// <summary>Completes when this device has built the object, or couldn't.</summary>
    public IFuture<SyncTrackBehaviour> OnLoaded => m_OnLoaded;

    /// <summary>Succeeds when the object is no longer shared.</summary>
    public IFuture<SyncTrackBehaviour> OnDispose => m_OnDispose;

    bool CanLoad =>
        m_CanLoad
        && (
            (MasterState)m_MasterState.Get() & (Authority == Authority.Master ? MasterState.Prepare : MasterState.Ready)
        ) != 0;

    /// <summary>The creator of the object calls this before `Load`.</summary>
    public void Setup(string name, ResourceType type)
    {
        m_Name.Set(name);
        m_ResourceType.Set((int)type);
        SetMasterState(MasterState.Prepare);
    }

    public void Install(ISyncTackBehaviourLoader loader) => m_Loader = loader;

    /// <summary>Adds to the states that it is in.</summary>
    public void SetMasterState(MasterState state) => m_MasterState.Set(m_MasterState.Get() | (int)state);

    /// <summary>Marks the object as already present, so that nothing is loaded for it.</summary>
    public void SetForceReady()
    {
        SetMasterState(MasterState.ForceReady);
        m_CanLoad = false;
        m_OnLoaded.Success(this);
    }

    public void Load()
    {
        if (m_Loader is null || m_Loading is not null)
            return;
        m_CanLoad = false;
        m_Loading = m_Loader.Load(this, m_Name.Get() ?? "", m_ResourceType.Get());
        m_Loading.Observe(
            (_, error) =>
            {
                m_Loading = null;
                if (error is null)
                    m_OnLoaded.Success(this);
                else
                    m_OnLoaded.Fail(error);
            }
        );
    }

    /// <summary>Replaces the record of the same class, if there is one.</summary>
    public void SetOrAdd(object data)
    {
        var index = IndexOf(data.GetType());
        if (index < 0)
            m_DataList.Add(data);
        else
            m_DataList[index] = data;
    }

    public int IndexOf(Type type)
    {
        for (var i = 0; i < m_DataList.Count; i++)
            if (m_DataList[i]?.GetType() == type)
                return i;
        return -1;
    }

    public void Delete<T>()
    {
        for (var i = m_DataList.Count - 1; i >= 0; i--)
            if (m_DataList[i]?.GetType() == typeof(T))
                m_DataList.RemoveAt(i);
    }

    /// <summary>Adds the handler, and passes the existing record to the handlers of its type.</summary>
    public void Bind<T>(ISyncTrackHandler<T> handler)
    {
        m_HandlerHolder.Add(handler);
        if (IndexOf(typeof(T)) is >= 0 and var index)
            m_HandlerHolder.InitializeValue(m_DataList[index]!);
    }

    public void Unbind<T>(ISyncTrackHandler<T> handler) => m_HandlerHolder.Remove(handler);

    /// <summary>Master takes the object over from everybody, replica gives it back to the host.</summary>
    public void SetAuthority(Authority authority) => CallRpc(RpcType.All, nameof(__SetAuthorityImpl), (int)authority);

    /// <summary>Runs on every device. Calls name the method, so it must keep its name.</summary>
    [Rpc]
    public void __SetAuthorityImpl(int authority)
    {
        var caller = RpcContext.Caller;
        var host = GameSyncHost.Instance?.Identity.Owner;
        var master = (Authority)authority switch
        {
            Authority.Master => caller?.Identifier,
            Authority.Replica when host != caller?.Identifier => host,
            _ => null,
        };
        var mine =
            authority == (int)Authority.HalfMaster ? Authority.HalfMaster
            : master is not null && master == ObjSync.SelfPeer?.Identifier ? Authority.Master
            : Authority.Replica;
        Identity.SetAuthority(mine);
        OnChangeAuthority(mine);
    }

    protected override void OnFrame() => m_LatestTime.Set((float)Clock.RealTime);

    public override bool Sync(Writer writer, bool full)
    {
        m_HandlerHolder.BeforeSync();
        return base.Sync(writer, full);
    }

    public override void OnApplied(bool full)
    {
        if (m_ResourceType.Get() == (int)ResourceType.None)
            return;
        if (CanLoad)
            Load();
        foreach (var data in m_DataList)
            if (data is not null)
                m_HandlerHolder.Receive(data);
    }

    public override void OnChangeAuthority(Authority authority)
    {
        base.OnChangeAuthority(authority);
        OnAuthorityChanged?.Invoke(authority);
        m_HandlerHolder.ChangeAuthority(authority);
    }

    public override void OnRegister(Authority authority) => GameSync.OnRegisteredFromSyncTrackBehaviour(this);

    public override void OnUnregister(Authority authority)
    {
        m_Loading?.Dispose();
        m_Loading = null;
        m_OnDispose.Success(this);
    }
}
