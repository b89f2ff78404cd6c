/*
 * Ties one service id to an RPC client. `Setup` registers the handler for incoming messages, and
 * requests and sends then go out under that id. `Dispose` undoes the registration and clears
 * `m_Client`, after which requests come back already failed and sends do nothing.
 */
using Quorix.Vantu.Serialization;

namespace Quorix.Vantu.Rpc;

/// <summary>Base of the client's side of one service of the server.</summary>
public abstract class RpcService : IDisposable
{
    IRpcClient? m_Client;

    public bool AbortRequestOnDispose { get; set; } = true;
    protected Action? m_OnDispose;

    public static T Create<T>(IRpcClient client)
        where T : RpcService, new()
    {
        var service = new T();
        service.Setup(client);
        return service;
    }

    public void Setup(IRpcClient client)
    {
        m_Client = client;
        client.OnReceiveMessage(GetServiceId(), OnReceiveMessage);
    }

    /// <summary>
    /// Must return the same value throughout: `Dispose` uses it to find the handler that `Setup`
    /// registered.
    /// </summary>
    protected abstract short GetServiceId();

    protected virtual void OnReceiveMessage(short cmd, ArraySegment<byte> payload, bool reliable) { }

    protected virtual void Dispose(bool disposing) { }

    /// <summary>Fails at once on a disposed service.</summary>
    protected Request<TRes> Request<TReq, TRes>(short command, TReq request)
        where TReq : IMessage
        where TRes : IMessage, new()
    {
        if (m_Client is not null)
            return m_Client.Request<TReq, TRes>(GetServiceId(), command, request);
        var refused = new Request<TRes>(GetServiceId(), command, 0, TimeSpan.Zero);
        refused.Fail("already disconnected", Status.Abort, true);
        return refused;
    }

    protected void Send<T>(short command, T record, bool reliable = true)
        where T : IMessage => m_Client?.Send(GetServiceId(), command, record, reliable);

    public void Dispose()
    {
        var client = m_Client;
        if (client is null)
            return;
        // Cleared before the abort, because aborted requests run their awaiting code at once: a
        // retry from there is refused, and a nested `Dispose` returns.
        m_Client = null;
        client.RemoveOnReceiveMessage(GetServiceId());
        if (AbortRequestOnDispose)
            client.AbortRequest(GetServiceId());
        m_OnDispose?.Invoke();
        Dispose(true);
    }
}
