/*
 * Forwards the library's `ISerializer` calls to `StaticSerializer`, which is a static class and so
 * can't implement the interface itself.
 */
using Quorix.Net;
using Quorix.Pelloma;

namespace Brevant.Live;

/// <summary>Gives the live media library the game's serializer.</summary>
public class StaticSerializerWrapper : ISerializer
{
    /// <summary>
    /// Installs the same type as `PellomaCommunication.DoInitialize`, for use of the serializer
    /// without a live.
    /// </summary>
    public static void Init() => Serializer.Install<StaticSerializerWrapper>();

    public void Serialize(Stream stream, object obj) => StaticSerializer.Serialize(stream, obj);

    public void Serialize(MsgPackWriter writer, object obj) => StaticSerializer.Serialize(writer, obj);

    public object? Deserialize(Stream reader) => StaticSerializer.Deserialize(reader);

    public object? Deserialize(MsgPackReader reader) => StaticSerializer.Deserialize(reader);
}
