/*
 * Frames one message of the synchronisation: a type byte, a flags byte, the destination, the
 * sender if there is one, and the body behind its length. The sender's side sets type and
 * destination, writes the body through the inherited `Writer` methods and sends it with WriteTo.
 * On the other side ReadFrom takes the same fields in the same order and keeps the body as a
 * window, which GetReader hands out. WriteTo and ReadFrom must change together, as nothing in the
 * bytes marks where a field begins.
 */
namespace Quorix.Sync;

/// <summary>
/// One step of the object synchronisation, from one peer to others. What is written into it is its body.
/// By default, an operation goes to all peers, reliably.
/// </summary>
public sealed class Operation : Writer
{
    const OperationFlag Destinations = OperationFlag.Broadcast | OperationFlag.Multicast | OperationFlag.Unicast;

    /// <summary>
    /// Holds destination bits alone; `Flags` adds Reliable and HasFrom from their properties, so
    /// the two can't contradict each other.
    /// </summary>
    OperationFlag m_DestinationFlags = OperationFlag.Broadcast;
    /// <summary>
    /// Null until ReadFrom has run. It also decides which body WriteTo sends.
    /// </summary>
    Reader? m_Reader;

    public Operation() { }

    public Operation(OperationType type) => Type = type;

    public OperationType Type { get; set; }
    public Identifier From { get; set; }
    public Identifier Target { get; set; }
    public Identifier[] Targets { get; set; } = [];
    public bool Reliable { get; set; } = true;
    public bool HasFrom { get; set; }

    /// <summary>
    /// A reliable broadcast with a sender gives 2 | 1 | 16 = 19, an unreliable unicast without one
    /// gives 8.
    /// </summary>
    public OperationFlag Flags =>
        m_DestinationFlags | (Reliable ? OperationFlag.Reliable : 0) | (HasFrom ? OperationFlag.HasFrom : 0);
    public bool IsBroadcast => m_DestinationFlags == OperationFlag.Broadcast;
    public bool IsUnicast => m_DestinationFlags == OperationFlag.Unicast;
    public bool IsMulticast => m_DestinationFlags == OperationFlag.Multicast;

    public void SetUnreliable() => Reliable = false;

    public void SetFrom(Identifier from)
    {
        From = from;
        HasFrom = true;
    }

    public void SetUnicast(Identifier target)
    {
        m_DestinationFlags = OperationFlag.Unicast;
        Target = target;
    }

    public void SetMulticast(Identifier[] targets)
    {
        m_DestinationFlags = OperationFlag.Multicast;
        Targets = targets;
    }

    /// <summary>
    /// Takes over the destination but neither Reliable nor From. The `Targets` array is shared with
    /// the other operation, not copied.
    /// </summary>
    public void CopyDestinationFrom(Operation other)
    {
        m_DestinationFlags = other.m_DestinationFlags;
        Target = other.Target;
        Targets = other.Targets;
    }

    /// <summary>The body of an operation that was received.</summary>
    public Reader GetReader() =>
        m_Reader ?? throw new InvalidOperationException($"{this} was made here: it has no body to read");

    public bool By(Peer? peer) => peer is not null && peer.Identifier == From;

    /// <summary>Whether it is meant for that peer.</summary>
    public bool IsMine(Identifier owner) => IsBroadcast || (IsUnicast ? Target == owner : Targets.Contains(owner));

    /// <summary>An operation that was received goes on with the body that it came with.</summary>
    public void WriteTo(Writer writer)
    {
        writer.Write(Type);
        writer.Write(Flags);
        if (m_DestinationFlags.HasFlag(OperationFlag.Unicast))
            writer.Write(Target);
        else if (m_DestinationFlags.HasFlag(OperationFlag.Multicast))
        {
            writer.Write(Targets.Length);
            foreach (var target in Targets)
                writer.Write(target);
        }
        if (HasFrom)
            writer.Write(From);
        // Once a body was received, bytes written into this operation itself are not sent.
        if (m_Reader is not null)
            writer.Write(m_Reader);
        else
            writer.Write((Writer)this);
    }

    public void ReadFrom(Reader reader)
    {
        Type = reader.ReadOperationType();
        var flags = reader.ReadOperationFlag();
        // Masks out Reliable and HasFrom, since IsBroadcast and its siblings compare the whole
        // value: 19 must become 2 here.
        m_DestinationFlags = flags & Destinations;
        Reliable = flags.HasFlag(OperationFlag.Reliable);
        HasFrom = flags.HasFlag(OperationFlag.HasFrom);
        // Unicast is tested before Multicast, as in WriteTo, so that both sides agree on the
        // layout.
        if (flags.HasFlag(OperationFlag.Unicast))
            Target = reader.ReadIdentifier();
        else if (flags.HasFlag(OperationFlag.Multicast))
            Targets = ReadTargets(reader);
        if (HasFrom)
            From = reader.ReadIdentifier();
        // The body is a window on the incoming array, so that array must stay unchanged while the
        // operation is in use.
        m_Reader = reader.ReadReader();
    }

    // The count comes from outside: memory is taken for what really follows.
    static Identifier[] ReadTargets(Reader reader)
    {
        var targets = new List<Identifier>();
        // A count of zero or less gives no targets; one that is too large ends in an exception
        // when the array runs out.
        for (var left = reader.ReadInt(); left > 0; left--)
            targets.Add(reader.ReadIdentifier());
        return [.. targets];
    }

    public string GetDestination() =>
        IsUnicast ? Target.ToString()
        : IsBroadcast ? "BROADCAST"
        : string.Join(",", Targets);

    public override string ToString() => $"operation: {Type}, from: {From}, flags: {Flags}, Dest: {GetDestination()}";
}
