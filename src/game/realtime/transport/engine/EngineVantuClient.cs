using Quorix.Vantu.Engine;
using Quorix.Vantu.Relay;
using Quorix.Vantu.Rpc;

namespace Quorix.Vantu;

public enum BufferingMode
{
    /// <summary>Messages are sent immediately.</summary>
    None = 0,

    /// <summary>Messages are buffered and sent at the end of the frame, or as soon as the buffer is full.</summary>
    AutoFrameBuffering = 1,

    /// <summary>Messages are buffered until `BufferingFlush`.</summary>
    AlwaysBuffering = 2,
}

/// <summary>A realtime client that a scene object owns: it is dispatched with the frames, and goes when the object goes.</summary>
public class EngineVantuClient : Component, IDisposable
{
    CancellationTokenSource? m_CancellationTokenSource = new();
    VantuClient? m_Client;
    RpcClient m_RpcClient;
    AutoFlushExecutor m_AutoFlushExecutor;
    BufferingMode m_BufferingMode;
    bool m_OnDisposedDestroyObject;

    public bool IsConnection => m_Client?.IsConnection ?? false;

    /// <summary>This property and those below can be used once `Connect` has returned the component.</summary>
    public VantuClient VantuClient => m_Client!;
    public string SessionID => VantuClient.SessionID;
    public int PlayerID => VantuClient.PlayerID;
    public RuntimeConfig Config => VantuClient.Config;
    public BufferingController Buffering => VantuClient.Buffering;
    public TimeSpan RpcDefaultTimeout
    {
        get => m_RpcClient.DefaultTimeout;
        set => m_RpcClient.DefaultTimeout = value;
    }

    public BufferingMode BufferingMode
    {
        get => m_BufferingMode;
        set
        {
            m_BufferingMode = value;
            m_AutoFlushExecutor.Enabled = value == BufferingMode.AutoFrameBuffering;
            Buffering.AutoFlushIfExceedFlushSize = value != BufferingMode.AlwaysBuffering;
            if (value == BufferingMode.None)
                Buffering.End();
            else
                Buffering.Start();
        }
    }

    public event Action<Exception>? OnConnectionError
    {
        add => VantuClient.OnConnectionError += value;
        remove => VantuClient.OnConnectionError -= value;
    }

    /// <summary>Adds the client to an object of the caller's, which stays when the client is disposed.</summary>
    public static Task<EngineVantuClient> Connect(
        SceneObject owner,
        ServerSettings settings,
        InitConfig? config = null
    ) => owner.Add<EngineVantuClient>().Connect(settings, config, false);

    /// <summary>Makes an object of its own for the client.</summary>
    public static Task<EngineVantuClient> Connect(
        ServerSettings settings,
        InitConfig? config = null,
        SceneObject? parent = null
    ) => new SceneObject("VantuEngineClient", parent).Add<EngineVantuClient>().Connect(settings, config, true);

    async Task<EngineVantuClient> Connect(ServerSettings settings, InitConfig? config, bool disposedDestroyObject)
    {
        m_OnDisposedDestroyObject = disposedDestroyObject;
        try
        {
            var client = await VantuClient.Connect(settings, config, m_CancellationTokenSource!.Token);
            if (IsDestroyed)
            {
                client.Dispose();
                throw new OperationCanceledException();
            }
            Setup(client);
            return this;
        }
        catch
        {
            Dispose();
            throw;
        }
    }

    void Setup(VantuClient client)
    {
        m_CancellationTokenSource = null;
        m_Client = client;
        m_RpcClient = client.CreateModule<RpcClient>();
        m_AutoFlushExecutor = Object.Add<AutoFlushExecutor>();
        BufferingMode = BufferingMode.AutoFrameBuffering;
    }

    public void Dispatch() => m_Client?.Dispatch();

    public void BufferingFlush() => Buffering.Flush();

    public RelayClient GetRelayClient() =>
        VantuClient.GetModule<RelayClient>() ?? VantuClient.CreateModule<RelayClient>();

    public T CreateService<T>()
        where T : RpcService, new()
    {
        var service = RpcService.Create<T>(m_RpcClient);
        if (service is IRelayService relayed)
            relayed.Setup(GetRelayClient());
        return service;
    }

    public void Dispose()
    {
        if (IsDestroyed)
            return;
        if (m_OnDisposedDestroyObject)
            Object.Destroy();
        else
            RemoveSelf();
    }

    protected override void OnFrame() => Dispatch();

    protected override void OnDestroyed()
    {
        m_CancellationTokenSource?.Cancel();
        m_Client?.Dispose();
        if (m_Client is not null)
            m_AutoFlushExecutor.RemoveSelf();
    }
}
