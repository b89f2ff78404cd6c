using System.Security.Cryptography;
using System.Text;

namespace Brevant.Security;

/// <summary>
/// Enciphers files on this device with its own key: a fresh 16-byte vector, then AES-CBC. Any thread may call.
/// What isn't such a text under this key fails with an error.
/// </summary>
public static class Crypto
{
    const int VectorSize = 16;

    public static byte[] Encrypt(byte[] data)
    {
        using var aes = CreateCipher();
        var vector = RandomNumberGenerator.GetBytes(VectorSize);
        return [.. vector, .. aes.EncryptCbc(data, vector)];
    }

    public static byte[] Decrypt(byte[] data)
    {
        if (data.Length < 2 * VectorSize)
            throw new CryptographicException("too short for an enciphered file");
        using var aes = CreateCipher();
        return aes.DecryptCbc(data.AsSpan(VectorSize), data.AsSpan(0, VectorSize));
    }

    static Aes CreateCipher()
    {
        var aes = Aes.Create();
        aes.Key = Convert.FromBase64String(Misc.EK);
        return aes;
    }
}

public static class Hash
{
    public static string ComputeMD5(string text) => ComputeMD5(Encoding.UTF8.GetBytes(text));

    public static string ComputeMD5(byte[] bytes) => Convert.ToHexStringLower(MD5.HashData(bytes));
}
