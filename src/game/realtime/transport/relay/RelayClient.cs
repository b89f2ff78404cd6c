/*
 * Sends and receives player messages as payloads of one fixed service ID on the client. The public
 * send methods have WriteHeader build the header in a shared buffer, join it with the body into a
 * new array and pass that to the private Send. Receive walks the same layout in the other
 * direction and raises OnMessage. Init must come first: without a client, sends are dropped
 * silently. The shared buffers allow one send at a time.
 */
using Quorix.Vantu.Serialization;

namespace Quorix.Vantu.Relay;

/// <summary>
/// These values travel in the header, unlike RelayOption, which only picks the destination type and
/// the reliable flag.
/// </summary>
public enum DestinationType : byte
{
    Target = 1,
    Broadcast = 2,
    BroadcastToOthers = 3,
}

/// <summary>With `Loopback`, what goes to all comes back to the sender too.</summary>
[Flags]
public enum RelayOption
{
    Reliable = 1,
    Unreliable = 2,
    Loopback = 4,
    ReliableLoopback = Reliable | Loopback,
    UnreliableLoopback = Unreliable | Loopback,
}

/// <summary>A service that also talks to other players directly.</summary>
public interface IRelayService
{
    void Setup(RelayClient client);
}

/// <summary>Small messages from player to player, which the server only forwards.</summary>
public sealed class RelayClient : IModule, IDisposable
{
    public const short ServiceID = 10;

    /// <summary>The maximum number of targets: their count is sent as a byte.</summary>
    const int MaxTargets = byte.MaxValue;

    public delegate void OnMessageDelegate(short cmd, int fromPlayerId, ArraySegment<byte> message, bool reliable);

    /// <summary>
    /// Spares an allocation for each send to a single player; it is overwritten by the next one.
    /// </summary>
    readonly int[] m_TargetTemp = new int[1];
    /// <summary>
    /// Grows as needed and is kept. 64 bytes are enough for 29 targets: 6 + 2 * 29 = 64.
    /// </summary>
    byte[] m_Buffer = new byte[64];
    IVantuClient? m_Client;

    public event OnMessageDelegate? OnMessage;

    /// <summary>
    /// Call it once: a second call would subscribe again, and Dispose removes one subscription from
    /// the latest client only.
    /// </summary>
    public void Init(IVantuClient client)
    {
        m_Client = client;
        client.OnReceiveMessage += Receive;
    }

    public void Send(short command, int target, ReadOnlySpan<byte> message, RelayOption option) =>
        Send(command, Only(target), message, option);

    public void Send<T>(short command, int target, T message, RelayOption option)
        where T : IMessage => Send(command, Only(target), message, option);

    /// <summary>Sends to 255 players at most.</summary>
    public void Send(short command, IReadOnlyList<int> targets, ReadOnlySpan<byte> message, RelayOption option) =>
        Send([.. WriteHeader(command, DestinationType.Target, targets), .. message], option);

    /// <summary>
    /// The header span points into m_Buffer, and Pack copies it to its stream before the record is
    /// written. Fields at their default are left out of the message.
    /// </summary>
    public void Send<T>(short command, IReadOnlyList<int> targets, T message, RelayOption option)
        where T : IMessage =>
        Send(Packer.Pack(WriteHeader(command, DestinationType.Target, targets), message, true), option);

    public void Broadcast(short command, ReadOnlySpan<byte> message, RelayOption option) =>
        Send([.. WriteHeader(command, Everybody(option), []), .. message], option);

    public void Broadcast<T>(short command, T message, RelayOption option)
        where T : IMessage => Send(Packer.Pack(WriteHeader(command, Everybody(option), []), message, true), option);

    /// <summary>
    /// Can be called repeatedly; later sends do nothing.
    /// </summary>
    public void Dispose()
    {
        m_Client?.OnReceiveMessage -= Receive;
        m_Client = null;
    }

    void IModule.Dispatch() { }

    void IModule.OnClientDispose() { }

    static DestinationType Everybody(RelayOption option) =>
        option.HasFlag(RelayOption.Loopback) ? DestinationType.Broadcast : DestinationType.BroadcastToOthers;

    int[] Only(int target)
    {
        m_TargetTemp[0] = target;
        return m_TargetTemp;
    }

    /// <summary>
    /// Only the Reliable flag counts here; without it the message goes unreliably, whether or not
    /// Unreliable is set.
    /// </summary>
    void Send(byte[] message, RelayOption option) =>
        m_Client?.SendMessage(ServiceID, message, option.HasFlag(RelayOption.Reliable));

    /// <summary>
    /// The result is a view of m_Buffer and holds until the next call, so callers must copy it
    /// first.
    /// </summary>
    ReadOnlySpan<byte> WriteHeader(short command, DestinationType type, IReadOnlyList<int> targets)
    {
        ArgumentOutOfRangeException.ThrowIfGreaterThan(targets.Count, MaxTargets);
        // Sender 2, type 1, count 1 and command 2 make 6, plus 2 for each target: two targets take
        // 10. A broadcast has no count byte and uses 5.
        var size = 6 + 2 * targets.Count;
        if (m_Buffer.Length < size)
            m_Buffer = new byte[size];
        var offset = 0;
        BinaryUtil.Write((ushort)(m_Client?.PlayerID ?? 0), m_Buffer, ref offset);
        m_Buffer[offset++] = (byte)type;
        if (type == DestinationType.Target)
        {
            m_Buffer[offset++] = (byte)targets.Count;
            for (var i = 0; i < targets.Count; i++)
                BinaryUtil.Write((ushort)targets[i], m_Buffer, ref offset);
        }
        Command.Write(command, m_Buffer, ref offset);
        return m_Buffer.AsSpan(0, offset);
    }

    void Receive(short serviceId, byte[] payload, bool reliable)
    {
        // The type byte stands at index 2, so a payload of two bytes or fewer can't hold it.
        if (serviceId != ServiceID || payload.Length <= sizeof(ushort))
            return;
        var offset = 0;
        var sender = BinaryUtil.ReadUShort(payload, ref offset);
        if ((DestinationType)payload[offset++] == DestinationType.Target)
        {
            if (offset >= payload.Length)
                return;
            // Skips the count byte and the target list: with two targets the offset goes from 3 to
            // 8, where the command starts.
            offset += 1 + sizeof(ushort) * payload[offset];
        }
        // Also catches a target count that leads past the end. An empty body after the command is
        // accepted.
        if (payload.Length - offset < Command.Size)
            return;
        var command = BinaryUtil.ReadShort(payload, ref offset);
        // The segment is a view of the payload, not a copy.
        OnMessage?.Invoke(command, sender, new ArraySegment<byte>(payload, offset, payload.Length - offset), reliable);
    }
}
