using System.Buffers.Binary;
using System.Security.Cryptography;
using Brevant.Net;

namespace LocalServers.Game;

/// <summary>
/// Pictures that users put up. They are served under an address that changes with the picture, so that nobody sees an old one.
/// Records and lives hold a short path, which the game completes by itself; other answers tell the whole address.
/// </summary>
static class Pictures
{
    public const string Route = "/vq/user-profiles/";

    const int Most = 4 << 20,
        LongestSide = 2048;

    /// <summary>Where a PNG tells its width and height.</summary>
    const int SizeAt = 16;
    static ReadOnlySpan<byte> PngStart => [0x89, (byte)'P', (byte)'N', (byte)'G', 13, 10, 26, 10];

    public static string PathOf(string id) => ServerSetting.ImageHostPrefix + id;

    public static bool IsPath(string text) => text.StartsWith(ServerSetting.ImageHostPrefix);

    public static string AddressOf(string path, string server) =>
        server + Route + path[ServerSetting.ImageHostPrefix.Length..];

    /// <summary>The path to keep in a user's record.</summary>
    public static string Keep(Call call, string? base64)
    {
        var bytes = new byte[Most];
        if (
            base64 is null
            || !Convert.TryFromBase64String(base64, bytes, out var length)
            || !bytes.AsSpan(0, length).StartsWith(PngStart)
            || !IsSmall(bytes.AsSpan(SizeAt))
        )
            throw new Refusal(ErrorType.Notification, "この写真は使えません。べつの写真をえらんでください。");
        var id = Convert.ToHexStringLower(SHA256.HashData(bytes.AsSpan(0, length)));
        call.Server.Store.Save("", new Picture { Png = bytes[..length] }, id);
        return PathOf(id);
    }

    /// <summary>Few bytes can hold a picture that fills the memory of all who see it.</summary>
    static bool IsSmall(ReadOnlySpan<byte> size) =>
        BinaryPrimitives.ReadUInt32BigEndian(size) <= LongestSide
        && BinaryPrimitives.ReadUInt32BigEndian(size[4..]) <= LongestSide;

    public static byte[]? Find(UserStore store, string id) => store.Find<Picture>("", id)?.Png;

    [Serializable]
    class Picture
    {
        public byte[] Png = null!;
    }
}
