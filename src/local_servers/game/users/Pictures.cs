using System.Security.Cryptography;
using Brevant.Net;

namespace LocalServers.Game;

/// Pictures that users put up. They are served under an address that changes with the picture, so that nobody sees an old one.
static class Pictures
{
    public const string Address = "/user-profiles/";

    const int Most = 4 << 20;
    static ReadOnlySpan<byte> PngStart => [0x89, (byte)'P', (byte)'N', (byte)'G', 13, 10, 26, 10];

    /// The path to keep in a user's record.
    public static string Keep(Call call, string? base64)
    {
        var bytes = new byte[Most];
        if (
            base64 == null
            || !Convert.TryFromBase64String(base64, bytes, out int length)
            || !bytes.AsSpan(0, length).StartsWith(PngStart)
        )
            throw new Refusal(ErrorType.Notification, "この写真は使えません。べつの写真をえらんでください。");
        var id = Convert.ToHexStringLower(SHA256.HashData(bytes.AsSpan(0, length)));
        call.Server.Store.Save("", new Picture { Png = bytes[..length] }, id);
        return Address + id;
    }

    public static byte[]? Find(UserStore store, string id) => store.Find<Picture>("", id)?.Png;

    [Serializable]
    class Picture
    {
        public byte[] Png;
    }
}
