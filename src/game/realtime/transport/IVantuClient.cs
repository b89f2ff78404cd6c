namespace Quorix.Vantu;

/// <summary>A realtime client as its modules see it.</summary>
public interface IVantuClient
{
    event VantuClient.ReceiveMessage? OnReceiveMessage;
    event Action<Exception>? OnConnectionError;
    bool IsConnection { get; }
    string SessionID { get; }
    int PlayerID { get; }
    RuntimeConfig Config { get; }
    BufferingController Buffering { get; }
    void SendMessage(short serviceId, byte[] buf, bool reliable);
    void Dispatch();
    T CreateModule<T>()
        where T : IModule, new();
    T? GetModule<T>()
        where T : class, IModule;
    void RemoveModule(IModule module);
}

/// <summary>Something that lives as long as a client and has a share of its `Dispatch`.</summary>
public interface IModule
{
    void Init(IVantuClient client);
    void Dispatch();
    void OnClientDispose();
}
