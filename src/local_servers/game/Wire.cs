using System.Text.Json;

namespace LocalServers.Game;

/// Records as bytes. JSON holds the place of the game's own serializer until that has landed.
static class Wire
{
    static readonly JsonSerializerOptions Options = new() { IncludeFields = true };
    public static byte[] Pack(object record) => JsonSerializer.SerializeToUtf8Bytes(record, record.GetType(), Options);
    public static object? Unpack(Type type, byte[] bytes) => JsonSerializer.Deserialize(bytes, type, Options);
}
