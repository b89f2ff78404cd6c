using Quorix.Net;

namespace Quorix.Pelloma;

/// <summary>Turns live data into bytes and back. The application installs its own with `Serializer.Install`.</summary>
public interface ISerializer
{
    void Serialize(Stream stream, object obj);
    void Serialize(MsgPackWriter writer, object obj);
    object? Deserialize(Stream reader);
    object? Deserialize(MsgPackReader reader);
}
