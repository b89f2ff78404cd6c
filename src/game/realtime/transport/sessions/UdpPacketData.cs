namespace Quorix.Vantu;

public enum UdpPacketType : byte
{
    None = 0,
    Handshake = 1,
    Data = 2,
}

/// <summary>
/// One end of a UDP session: numbers, encrypts and signs its datagrams, and opens those of the other end.
/// One thread seals, another opens.
/// </summary>
public sealed class UdpPacketData(IUdpEncryptionConfig keys) : IDisposable
{
    /// <summary>Frames begin here: behind the type, the number and the acknowledged number.</summary>
    public const int FramesOffset = 5;

    readonly UdpPacketCipher m_Cipher = new(keys);
    readonly ReplayWindow m_Received = new();
    short m_SendSeq,
        m_ReceiveAckSeq;
    volatile short m_PeerSendSeq;

    public int Overhead => m_Cipher.Overhead;

    /// <summary>The largest payload of a user message that fits into a datagram.</summary>
    public int MaxUserMessageSize => Constants.UdpMaxMessageSize - FramesOffset - UserMessage.Overhead - Overhead;

    /// <summary>Makes a datagram of the frames that lie between `FramesOffset` and `end`, and gives its size.</summary>
    public int Seal(byte[] buffer, int end)
    {
        buffer[0] = (byte)UdpPacketType.Data;
        var offset = 1;
        BinaryUtil.Write(++m_SendSeq, buffer, ref offset);
        BinaryUtil.Write(m_PeerSendSeq, buffer, ref offset);
        return m_Cipher.AppendHash(buffer, m_Cipher.Encrypt(buffer, 1, end));
    }

    /// <summary>
    /// The frames of a datagram lie between `FramesOffset` and `end` then. False, with nothing changed, when it is forged, damaged or a copy.
    /// `acknowledges` tells that the other end has seen a new datagram of ours.
    /// </summary>
    public bool Open(byte[] buffer, int size, out int end, out bool acknowledges)
    {
        end = 0;
        acknowledges = false;
        if (size < FramesOffset + UdpPacketCipher.HMACBlockSize || !m_Cipher.CheckHash(buffer, size))
            return false;
        end = m_Cipher.Decrypt(buffer, 1, size - UdpPacketCipher.HMACBlockSize);
        if (end < FramesOffset)
            return false;

        var offset = 1;
        var number = BinaryUtil.ReadShort(buffer, ref offset);
        if (!m_Received.Accept(number))
            return false;
        m_PeerSendSeq = number;
        var acknowledged = BinaryUtil.ReadShort(buffer, ref offset);
        acknowledges = acknowledged != m_ReceiveAckSeq;
        m_ReceiveAckSeq = acknowledged;
        return true;
    }

    public void Dispose() => m_Cipher.Dispose();
}
