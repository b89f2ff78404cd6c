/*
 * Registers handlers by command number and hands each arriving payload to the one that fits. A
 * derived service fills the table through `Answer` and `On`, and sends news unasked with `Push`.
 * An incoming payload starts with the command; for `Answer` a request id follows, then the record.
 * What goes out is sent reliably, under the id given to the constructor.
 */
using System.Text;
using Quorix.Vantu;
using Quorix.Vantu.Rpc;
using Quorix.Vantu.Serialization;

namespace LocalServers.Relay;

/// <summary>Base of services that answer requests, take commands and push news, all as numbered records.</summary>
public abstract class RpcRelayService(short serviceId) : IRelayService
{
    /// <summary>
    /// A second handler for the same command throws when it is added.
    /// </summary>
    readonly Dictionary<short, Action<RelaySession, byte[]>> commands = [];

    /// <summary>An exception of `answer` reaches the client as an `RpcError` with its text.</summary>
    protected void Answer<TRequest, TResponse>(short command, Func<RelaySession, TRequest, TResponse> answer)
        where TRequest : IMessage, new()
        where TResponse : IMessage => commands.Add(command, (from, payload) =>
        {
            var offset = Command.Size;
            var requestId = BinaryUtil.ReadShort(payload, ref offset);
            byte[] body;
            var status = Status.OK;
            try
            {
                body = Packer.Pack(answer(from, Read<TRequest>(payload, offset)), false);
            }
            catch (Exception error)
            {
                status = Status.Error;
                body = Encoding.UTF8.GetBytes(error.Message);
            }
            // Three shorts, then the body: command, status and request id, in another order than
            // the request has them. A body of 10 bytes makes 16.
            var response = new byte[3 * sizeof(short) + body.Length];
            offset = 0;
            Command.Write(command, response, ref offset);
            BinaryUtil.Write((short)status, response, ref offset);
            BinaryUtil.Write(requestId, response, ref offset);
            body.CopyTo(response, offset);
            from.Send(serviceId, response, reliable: true);
        });

    /// <summary>
    /// No response goes back, and an exception of `handle` leaves through `Receive`.
    /// </summary>
    protected void On<T>(short command, Action<RelaySession, T> handle)
        where T : IMessage, new() =>
        commands.Add(command, (from, payload) => handle(from, Read<T>(payload, Command.Size)));

    protected void Push<T>(RelaySession to, short command, T record)
        where T : IMessage
    {
        Span<byte> header = stackalloc byte[Command.Size];
        var offset = 0;
        Command.Write(command, header, ref offset);
        to.Send(serviceId, Packer.Pack(header, record, false), reliable: true);
    }

    /// <summary>
    /// Drops a payload without a word to the sender when no command can be read from it or none is
    /// registered.
    /// </summary>
    public void Receive(RelaySession from, short service, byte[] payload, bool reliable)
    {
        var offset = 0;
        if (Command.Read(payload, out var command, ref offset) && commands.TryGetValue(command, out var handle))
            handle(from, payload);
    }

    public virtual void Leave(RelaySession session) { }

    static T Read<T>(byte[] payload, int offset)
        where T : IMessage, new()
    {
        var record = new T();
        Packer.Unpack(record, payload, offset, payload.Length - offset);
        return record;
    }
}
