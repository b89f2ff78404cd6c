/*
 * Sends commands to the server and matches its answers to pending requests. `Request` adds an
 * entry to `m_Request` and sends the command and a request number ahead of the packed message;
 * `Receive` hands an incoming message to the service's handler and then looks for the entry it
 * answers. `Dispatch` ends entries that have waited too long. Ending a request runs the awaiting
 * code on the spot, which may call back into this class, so the loops take entries off the list
 * before they end them. `Init` must come before `Dispatch`.
 */
using System.Text;
using Quorix.Vantu.Serialization;

namespace Quorix.Vantu.Rpc;

/// <summary>Handles a message from the server to a service: a command and its payload.</summary>
public delegate void ReceiveCommand(short cmd, ArraySegment<byte> payload, bool reliable);

public interface IRpcClient
{
    /// <summary>Each service has one handler; it also sees the responses to the service's requests.</summary>
    void OnReceiveMessage(short serviceId, ReceiveCommand handler);
    void RemoveOnReceiveMessage(short serviceId);
    void AbortRequest(short serviceId);
    Request<TRes> Request<TReq, TRes>(short serviceId, short command, TReq request)
        where TReq : IMessage
        where TRes : IMessage, new();
    void Send<T>(short serviceId, short command, T record, bool reliable)
        where T : IMessage;
}

/// <summary>Numbered calls to the server's services. Every request ends: with its response, an error of the server, a time-out, or the end of the connection.</summary>
public sealed class RpcClient : IRpcClient, IModule, IDisposable
{
    /// <summary>
    /// The status and the request number, which follow the command in a response: 4 bytes together.
    /// </summary>
    const int ResponseHeaderSize = 2 * sizeof(short);

    readonly List<Request> m_Request = [];
    readonly Dictionary<short, ReceiveCommand> m_Handlers = [];
    IVantuClient? m_Client;
    short m_RequestId;
    long m_Prev;

    public TimeSpan DefaultTimeout { get; set; } = TimeSpan.FromSeconds(10);
    public bool SerializeSkipDefaultValue { get; set; }

    public void Init(IVantuClient client)
    {
        m_Client = client;
        // The first `Dispatch` measures from here; from zero, it would count the clock's whole
        // past against the requests.
        m_Prev = client.Config.Clock.GetTimestamp();
        client.OnReceiveMessage += Receive;
        client.OnConnectionError += FailAll;
    }

    /// <summary>
    /// A second handler for the same service replaces the first without an error.
    /// </summary>
    public void OnReceiveMessage(short serviceId, ReceiveCommand handler) => m_Handlers[serviceId] = handler;

    public void RemoveOnReceiveMessage(short serviceId) => m_Handlers.Remove(serviceId);

    public Request<TRes> Request<TReq, TRes>(short serviceId, short command, TReq request)
        where TReq : IMessage
        where TRes : IMessage, new()
    {
        var pending = new Request<TRes>(serviceId, command, ++m_RequestId, DefaultTimeout);
        m_Request.Add(pending);
        // This also covers a missing client, before `Init` or after `Dispose`. The caller gets a
        // request that has already failed, so the error shows at the await and not here; its entry
        // stays listed until a later sweep such as `Dispatch` takes it off.
        if (m_Client is not { IsConnection: true })
        {
            pending.Fail("already disconnected", Status.Abort, true);
            return pending;
        }
        Span<byte> header = stackalloc byte[2 * sizeof(short)];
        var offset = 0;
        Command.Write(command, header, ref offset);
        BinaryUtil.Write(pending.RequestId, header, ref offset);
        m_Client.SendMessage(serviceId, Packer.Pack(header, request, SerializeSkipDefaultValue), true);
        return pending;
    }

    public void Send<T>(short serviceId, short command, T record, bool reliable)
        where T : IMessage
    {
        Span<byte> header = stackalloc byte[Command.Size];
        var offset = 0;
        Command.Write(command, header, ref offset);
        // Without a client the record is dropped silently, as there is no request to carry an
        // error.
        m_Client?.SendMessage(serviceId, Packer.Pack(header, record, SerializeSkipDefaultValue), reliable);
    }

    public void AbortRequest(short serviceId)
    {
        for (var i = m_Request.Count - 1; i >= 0; i--)
        {
            var request = m_Request[i];
            // Pending requests of other services stay. Those that have already ended are cleared
            // out on the way, whatever their service, and `Fail` does nothing to them.
            if (!request.IsCompleted && request.ServiceId != serviceId)
                continue;
            m_Request.RemoveAt(i);
            request.Fail("abrot request", Status.Abort, true);
            // Whoever waited for this request may have aborted others.
            i = Math.Min(i, m_Request.Count);
        }
    }

    /// <summary>Lets go of the client. What is pending stays so.</summary>
    public void Dispose()
    {
        if (m_Client is null)
            return;
        m_Client.OnReceiveMessage -= Receive;
        m_Client.OnConnectionError -= FailAll;
        m_Client.RemoveModule(this);
        m_Client = null;
    }

    void IModule.Dispatch()
    {
        var clock = m_Client!.Config.Clock;
        var now = clock.GetTimestamp();
        var delta = clock.GetElapsedTime(m_Prev, now);
        m_Prev = now;
        for (var i = m_Request.Count - 1; i >= 0; i--)
        {
            var request = m_Request[i];
            // `Advance` adds to the request's total, so it must run once per pass for each pending
            // entry. Ended ones skip it and are just removed.
            if (!request.IsCompleted && !request.Advance(delta))
                continue;
            m_Request.RemoveAt(i);
            request.Fail($"rpc timeout . cmd:{request.Command}", Status.Timeout, false);
            // Keeps the index in range if the awaiting code ended other requests: with 5 entries
            // and i = 4, the removal leaves 4; if 3 more go, `Count` is 1, i becomes 1 and the
            // loop goes on at 0.
            i = Math.Min(i, m_Request.Count);
        }
    }

    void IModule.OnClientDispose() => FailAll("disconnect client", Status.Abort, null);

    void FailAll(Exception error) => FailAll(error.Message, Status.Disconnect, error);

    void FailAll(string message, Status status, Exception? inner)
    {
        // Awaiting code may issue new requests during the loop. They go into the emptied list, and
        // this loop doesn't fail them.
        var pending = m_Request.ToArray();
        m_Request.Clear();
        foreach (var request in pending)
            request.Fail(message, status, true, inner);
    }

    void Receive(short serviceId, byte[] payload, bool reliable)
    {
        var offset = 0;
        if (!Command.Read(payload, out var command, ref offset))
            return;
        var body = new ArraySegment<byte>(payload, offset, payload.Length - offset);
        // The handler runs first and gets a response with its status and request number still in
        // front. If it aborts the request, the search afterwards finds nothing.
        if (m_Handlers.TryGetValue(serviceId, out var handler))
            handler(command, body, reliable);
        if (reliable && body.Count >= ResponseHeaderSize)
            TryComplete(serviceId, command, body);
    }

    void TryComplete(short serviceId, short command, ArraySegment<byte> body)
    {
        var offset = 0;
        var status = (Status)BinaryUtil.ReadShort(body, ref offset);
        var requestId = BinaryUtil.ReadShort(body, ref offset);
        // All three must agree. A message that is no response also has its first 4 bytes read as
        // status and number, and is passed over here unless it happens to fit a pending request.
        var index = m_Request.FindIndex(request =>
            request.ServiceId == serviceId && request.Command == command && request.RequestId == requestId
        );
        if (index < 0)
            return;
        var request = m_Request[index];
        m_Request.RemoveAt(index);
        body = body[offset..];
        if (status == Status.OK)
        {
            request.Success(body, status);
            return;
        }
        // For any status but `OK`, the rest of the body is read as the error's text, not as a
        // packed response.
        var text = Encoding.UTF8.GetString(body);
        request.Fail(
            new RpcError($"cmd:{command} status {(short)status} rpc response error request id {requestId}.{text}")
            {
                Command = command,
                RequestId = requestId,
                Status = status,
                ResponseMessage = text,
            }
        );
    }
}
