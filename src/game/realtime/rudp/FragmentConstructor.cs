namespace Quorix.RUDP;

/// <summary>Puts messages together that came in pieces.</summary>
public sealed class FragmentConstructor
{
    /// <summary>Messages are numbered by a byte, so a number comes again. A message so many numbers back will never be complete.</summary>
    const byte OldestId = 64,
        Ahead = 16;

    readonly Dictionary<byte, Packet?[]> m_Entries = [];

    /// <summary>The whole message when this packet completes one.</summary>
    public byte[]? Enqueue(Packet packet)
    {
        if (!packet.Has(PacketType.Fragment))
            return packet.Payload;
        if (packet.Fragment >= packet.FragmentMax)
            return null;
        if (!m_Entries.TryGetValue(packet.FragmentId, out var pieces) || pieces.Length != packet.FragmentMax)
            m_Entries[packet.FragmentId] = pieces = new Packet?[packet.FragmentMax];
        pieces[packet.Fragment] ??= packet;
        if (pieces.Contains(null))
            return null;

        m_Entries.Remove(packet.FragmentId);
        var message = new byte[pieces.Sum(piece => piece!.Payload.Length)];
        var offset = 0;
        foreach (var piece in pieces)
        {
            piece!.Payload.CopyTo(message, offset);
            offset += piece.Payload.Length;
        }
        return message;
    }

    /// <summary>A message with this number has just been sent: forgets what can't be completed any more.</summary>
    public void Forget(byte newestId)
    {
        foreach (var id in m_Entries.Keys)
            if ((byte)(newestId - id) is >= OldestId and < 256 - Ahead)
                m_Entries.Remove(id);
    }
}
