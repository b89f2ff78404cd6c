/*
 * Writes a record as time, byte length and serialized bytes; Apply must read them in that order.
 */
using Brevant.Live;
using Quorix.Sync;

namespace Brevant.Realtime;

/// <summary>A record of live data that travels with a shared object.</summary>
public sealed class SyncSerializableObject : SyncValue<object?>
{
    public override void Sync(Writer writer)
    {
        writer.Write((float)Clock.RealTime);
        // Null travels as length 0 with no body.
        var body = m_Value is null ? [] : StaticSerializer.Serialize(m_Value);
        writer.Write(body.Length);
        writer.Write(body, body.Length);
    }

    public override void Apply(Reader reader)
    {
        // Read only to get past the time to the length.
        reader.ReadFloat();
        var length = reader.ReadInt();
        if (length > 0)
            m_Value = StaticSerializer.Deserialize(reader.ReadBytes(length));
    }
}
