using Quorix.SimpleEvent;

namespace Brevant.Realtime.FieldBattle;

/// <summary>Holds the synchronised record of an object in the battle. Once bound, it reports changes to its dispatcher.</summary>
public abstract class SyncRecordHolder<T> : SyncTrackHandlerBase<T>
    where T : class, new()
{
    protected IDispatcher? Dispatcher { get; private set; }
    public T? SyncData { get; set; }
    public bool IsBinded => Dispatcher is not null;

    public void Bind(IDispatcher dispatcher)
    {
        if (Dispatcher is null)
            (Dispatcher = dispatcher).Bind(this);
    }

    public void Unbind()
    {
        Dispatcher?.Unbind(this);
        Dispatcher = null;
    }

    public T CreateSyncData() => SyncData ??= new T();

    protected override void OnInitializeValue(T data) => SyncData = data ?? SyncData;

    protected override void OnReceive(T data) => SyncData = data;

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        Unbind();
    }
}
