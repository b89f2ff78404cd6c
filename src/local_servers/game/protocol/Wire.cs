using Quorix.Net;
using Tidewell.Serialization.MessagePack;

namespace LocalServers.Game;

/// <summary>Serialises records in the format in which the game itself sends, reads and keeps them.</summary>
static class Wire
{
    static readonly MessagePackFormatter Formatter = new ApiOptions().Serializer;

    public static byte[] Pack(object record) => Formatter.Serialize(record.GetType(), record);

    public static object? Unpack(Type type, byte[] bytes) => Formatter.Deserialize(type, bytes);
}
