/*
 * Writes one integer as a map with the single key 1, and reads it back while skipping unknown
 * keys; if key 1 is missing, Value stays as it was.
 */
using Quorix.Vantu.Serialization;

namespace Tests.Game.Realtime;

/// <summary>The smallest record.</summary>
sealed class Number : IMessage
{
    public int Value;

    public void Write(IWriter w, bool skipDefaultValue)
    {
        w.WriteMapSize(1);
        w.Write(1);
        w.Write(Value);
    }

    public void Read(IReader r)
    {
        r.Read();
        for (var left = r.ReadMapSize(); left > 0; left--)
        {
            r.Read();
            if (r.ReadUint() != 1)
            {
                r.Skip();
                continue;
            }
            r.Read();
            Value = r.ReadInt();
        }
    }
}
