using System.Security.Cryptography;

namespace Quorix.Vantu;

/// <summary>Encrypts and signs datagrams in place, with the keys of one session. One thread may seal while another opens.</summary>
public sealed class UdpPacketCipher : IDisposable
{
    public const int HMACBlockSize = HMACSHA256.HashSizeInBytes;

    readonly HMACSHA256 m_AppendHMAC,
        m_CheckHMAC;
    readonly byte[] m_CheckHMACBuffer = new byte[HMACBlockSize];
    readonly ICryptoTransform? m_Encryptor,
        m_Decryptor;

    public UdpPacketCipher(IUdpEncryptionConfig keys)
    {
        var macKey = Convert.FromBase64String(keys.MacKey);
        m_AppendHMAC = new HMACSHA256(macKey);
        m_CheckHMAC = new HMACSHA256(macKey);
        if (!keys.Encryption)
            return;
        using var aes = Aes.Create();
        aes.Mode = CipherMode.CBC;
        aes.Padding = PaddingMode.None;
        aes.Key = Convert.FromBase64String(keys.AesKey);
        aes.IV = Convert.FromBase64String(keys.IV);
        m_Encryptor = aes.CreateEncryptor();
        m_Decryptor = aes.CreateDecryptor();
    }

    /// <summary>0 without encryption.</summary>
    public int EncryptInputBlockSize => m_Encryptor?.InputBlockSize ?? 0;

    /// <summary>By how many bytes a datagram may grow.</summary>
    public int Overhead => HMACBlockSize + EncryptInputBlockSize;

    /// <summary>Pads and encrypts the bytes from `index` to `end`, and gives their new end.</summary>
    public int Encrypt(byte[] buf, int index, int end)
    {
        if (m_Encryptor is null)
            return end;
        var padding = EncryptInputBlockSize - (end - index) % EncryptInputBlockSize;
        buf.AsSpan(end, padding).Fill((byte)padding);
        end += padding;
        m_Encryptor.TransformBlock(buf, index, end - index, buf, index);
        // Every datagram starts from the session's vector again.
        m_Encryptor.TransformFinalBlock([], 0, 0);
        return end;
    }

    /// <summary>The end without the padding; -1 for what no `Encrypt` made.</summary>
    public int Decrypt(byte[] buf, int index, int end)
    {
        if (m_Decryptor is null)
            return end;
        if (end <= index || (end - index) % m_Decryptor.InputBlockSize != 0)
            return -1;
        m_Decryptor.TransformBlock(buf, index, end - index, buf, index);
        m_Decryptor.TransformFinalBlock([], 0, 0);
        var padding = buf[end - 1];
        return padding >= 1 && padding <= m_Decryptor.InputBlockSize ? end - padding : -1;
    }

    /// <summary>Signs the first `end` bytes, and gives the end of the signature behind them.</summary>
    public int AppendHash(byte[] buf, int end)
    {
        m_AppendHMAC.TryComputeHash(buf.AsSpan(0, end), buf.AsSpan(end, HMACBlockSize), out var written);
        return end + written;
    }

    public bool CheckHash(byte[] buf, int size)
    {
        var end = size - HMACBlockSize;
        m_CheckHMAC.TryComputeHash(buf.AsSpan(0, end), m_CheckHMACBuffer, out _);
        return CryptographicOperations.FixedTimeEquals(m_CheckHMACBuffer, buf.AsSpan(end, HMACBlockSize));
    }

    public void Dispose()
    {
        m_AppendHMAC.Dispose();
        m_CheckHMAC.Dispose();
        m_Encryptor?.Dispose();
        m_Decryptor?.Dispose();
    }
}
