/*
 * Joins a TCP and an optional UDP connection into one client with a single state, one stream of
 * messages and one report of failure. `Connect` opens TCP first, since the UDP handshake needs its
 * session, and falls back to TCP if UDP can't be reached. Messages from both connections pass
 * through `HandleMessage` to the listeners, while `Dispatch` drives the connections and then the
 * modules. `HandleError` closes both connections; except for heartbeat timeouts, it leaves the
 * error in `m_Error` for the next `Dispatch`, which reports it and disposes of the client.
 */
using System.Net.Sockets;

namespace Quorix.Vantu;

/// <summary>
/// One client of a relay server: a reliable TCP session and, where the network allows it, an unreliable UDP session beside it.
/// Its owner calls `Dispatch` once a frame, and everything arrives within that call. Any failure ends the client and reaches the owner once, through
/// `OnConnectionError`. What is sent while it isn't connected is dropped.
/// </summary>
public sealed class VantuClient : IVantuClient, IDisposable
{
    /// <summary>`reliable` is false for what came by UDP, or by TCP in its place.</summary>
    public delegate void ReceiveMessage(short serviceId, byte[] payload, bool reliable);

    readonly TcpConnection m_ReliableConnection;
    /// <summary>
    /// Null without a UDP address and after a fallback to TCP.
    /// </summary>
    UdpConnection? m_UnreliableConnection;
    readonly List<IModule> m_Modules = [];
    /// <summary>
    /// Guards `m_Connecting` and `m_Closing`, which together decide whether an error is reported
    /// and whether the client may count as connected.
    /// </summary>
    readonly Lock m_HandleErrorLock = new();
    /// <summary>
    /// Hands an error from a background task to the thread that calls `Dispatch`.
    /// </summary>
    volatile Exception? m_Error;
    volatile bool m_IsConnection;
    bool m_Connecting = true,
        m_Closing,
        m_Disposed;

    VantuClient(InitConfig config)
    {
        m_ReliableConnection = new TcpConnection(config);
        m_ReliableConnection.OnError += error => HandleError(error, true);
        m_ReliableConnection.OnMessage += HandleMessage;
    }

    public event ReceiveMessage? OnReceiveMessage;
    public event Action<Exception>? OnConnectionError;

    public RuntimeConfig Config { get; private set; }
    public BufferingController Buffering { get; private set; }

    /// <summary>Unreliable messages travel over TCP, because UDP doesn't reach the server.</summary>
    public bool IsReliableFallback { get; private set; }
    public bool IsConnection => m_IsConnection;
    public string SessionID { get; private set; } = "";
    public int PlayerID { get; private set; }

    /// <summary>Gives a connected client, or fails with the error of the step that failed.</summary>
    public static async Task<VantuClient> Connect(
        ServerSettings setting,
        InitConfig? config = null,
        CancellationToken token = default
    )
    {
        config ??= new InitConfig();
        var client = new VantuClient(config);
        try
        {
            await client.DoConnect(setting, config, token);
            return client;
        }
        catch (Exception error)
        {
            VantuLog.Log.Error("connect fail. {0}", error);
            // Closes whatever was opened before the failing step; the caller never gets this
            // client.
            client.Dispose();
            throw;
        }
    }

    async Task DoConnect(ServerSettings setting, InitConfig config, CancellationToken token)
    {
        var session = await m_ReliableConnection.Connect(setting, token);
        SessionID = session.SessionID;
        PlayerID = session.PlayerID;

        if (!string.IsNullOrEmpty(setting.UnreliableEndPoint?.Address))
        {
            var unreliable = await ConnectUnreliable(setting, config, session, token);
            // Holds for the fallback's answer too: both ways must lead to the session that TCP
            // opened.
            if (unreliable.SessionID != SessionID)
                throw new InvalidOperationException(
                    $"handshake fail. different SessionID {SessionID} != {unreliable.SessionID}"
                );
            PlayerID = unreliable.PlayerID;
        }
        // `FallbackRequest` takes no token, so a cancellation during it is noticed only here.
        token.ThrowIfCancellationRequested();

        // The spare `UdpConnection` is never opened. It only gives the UDP settings a place, while
        // `m_UnreliableConnection` stays null.
        Config = new RuntimeConfig(m_ReliableConnection, m_UnreliableConnection ?? new UdpConnection(config));
        Buffering = new BufferingController(m_ReliableConnection.Buffering, m_UnreliableConnection?.Buffering);
        // An error during connecting has either set `m_Closing` by now, and the client starts out
        // unconnected, or comes later, and `CloseConnection` resets `m_IsConnection`.
        lock (m_HandleErrorLock)
        {
            m_Connecting = false;
            m_IsConnection = !m_Closing;
        }
    }

    async Task<UdpConnectResult> ConnectUnreliable(
        ServerSettings setting,
        InitConfig config,
        TcpConnectResult session,
        CancellationToken token
    )
    {
        var connection = m_UnreliableConnection = new UdpConnection(config);
        connection.OnError += error => HandleError(error, false);
        connection.OnMessage += HandleMessage;
        try
        {
            return await connection.Connect(setting, session, token);
        }
        catch (Exception error) when (!config.DisableTcpFallback && CanTcpFallback(error))
        {
            // Cleared so that `DoConnect`, `Dispatch` and `CloseConnection` treat the client as
            // one without UDP.
            m_UnreliableConnection = null;
            connection.Dispose();
            try
            {
                var answer = await m_ReliableConnection.FallbackRequest();
                IsReliableFallback = true;
                return answer;
            }
            catch (Exception fallback)
            {
                VantuLog.Log.Error("fallback fail. {0}", fallback);
            }
            // Rethrows the UDP error; the one of the fallback is only logged.
            throw;
        }
    }

    /// <summary>
    /// A handshake timeout with `IsServerError` false qualifies, as does a socket error. A refusal
    /// by the server or a cancellation doesn't, and ends `Connect`.
    /// </summary>
    static bool CanTcpFallback(Exception error) =>
        error is VantuHandshakeException { IsServerError: false } or SocketException;

    public void SendMessage(short serviceId, byte[] buf, bool reliable)
    {
        if (!m_IsConnection)
            return;
        // An unreliable message is dropped when there is neither a UDP session nor a fallback.
        if (reliable)
            m_ReliableConnection.SendMessage(serviceId, buf);
        else if (IsReliableFallback)
            m_ReliableConnection.SendFallbackMessage(serviceId, buf);
        else
            m_UnreliableConnection?.SendMessage(serviceId, buf);
    }

    public void Dispatch()
    {
        // The exchange leaves null behind, so a stored error is reported once. `Dispose` follows
        // even if a listener throws, and the check below then ends the call.
        if (Interlocked.Exchange(ref m_Error, null) is { } error)
        {
            try
            {
                OnConnectionError?.Invoke(error);
            }
            finally
            {
                Dispose();
            }
        }
        if (!m_IsConnection)
            return;
        m_ReliableConnection.Dispatch();
        m_UnreliableConnection?.Dispatch();
        // Modules may come and go meanwhile.
        for (var i = 0; i < m_Modules.Count; i++)
            m_Modules[i].Dispatch();
    }

    public T CreateModule<T>()
        where T : IModule, new()
    {
        var module = new T();
        // Added before `Init`, so the module can already be found through `GetModule` while it
        // sets itself up.
        m_Modules.Add(module);
        module.Init(this);
        return module;
    }

    /// <summary>
    /// With several modules of a type, the one created first wins; without any, the result is null.
    /// </summary>
    public T? GetModule<T>()
        where T : class, IModule => m_Modules.OfType<T>().FirstOrDefault();

    public void RemoveModule(IModule module) => m_Modules.Remove(module);

    public void Dispose()
    {
        // From here on `HandleError` only logs, so closing the connections isn't reported as a
        // failure.
        lock (m_HandleErrorLock)
            m_Closing = true;
        CloseConnection();
        if (m_Disposed)
            return;
        m_Disposed = true;
        // Works on a copy, because a module may call `RemoveModule` here, and changing the list
        // would break the loop.
        foreach (var module in m_Modules.ToArray())
            module.OnClientDispose();
    }

    void HandleMessage(short serviceId, byte[] payload, bool reliable)
    {
        // Calls listeners one by one, so that an error in one doesn't keep the message from the
        // rest. With `IsThrowIfHandleCallbackException` the error escapes and the remaining
        // listeners are skipped.
        foreach (var listener in Delegate.EnumerateInvocationList(OnReceiveMessage))
            try
            {
                listener(serviceId, payload, reliable);
            }
            catch (Exception error) when (!Config.IsThrowIfHandleCallbackException)
            {
                VantuLog.Log.Error("OnReceiveMessage error {0}", error);
            }
    }

    /// <summary>Called on any thread. Only the first error counts: the others are its consequences.</summary>
    void HandleError(Exception error, bool reliable)
    {
        lock (m_HandleErrorLock)
        {
            // `Connect` waits for the UDP session itself.
            if (m_Connecting && !reliable)
                return;
            // Logged before the check, so later errors still show up in the log.
            VantuLog.Log.Error("handle error {0}", error);
            if (m_Closing)
                return;
            m_Closing = true;
        }
        // A heartbeat timeout takes neither `m_Error` nor a task: closing and reporting happen on
        // the calling thread, before this method returns.
        if (error is VantuHeartbeatTimeoutException)
        {
            CloseConnection();
            OnConnectionError?.Invoke(error);
            return;
        }
        // The session's own thread can't wait for its end.
        Task.Run(() =>
        {
            // Closes before storing the error, so that the connections are down when `Dispatch`
            // reports it.
            CloseConnection();
            m_Error = error;
        });
    }

    void CloseConnection()
    {
        // Reset first, so that `SendMessage` turns new messages away before the connections go.
        m_IsConnection = false;
        m_ReliableConnection.Dispose();
        m_UnreliableConnection?.Dispose();
    }
}
