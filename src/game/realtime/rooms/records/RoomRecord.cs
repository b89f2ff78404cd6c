using Quorix.Vantu.Serialization;

namespace Brevant.Vantu;

/// <summary>A record that the participants of a room exchange: a map of numbered fields. Each class names its fields once, in the order in which they are written.</summary>
public abstract class RoomRecord : IMessage
{
    protected abstract void Visit(ref FieldVisitor fields);

    public void Write(IWriter w, bool skipDefaultValue)
    {
        var counter = FieldVisitor.Counting(skipDefaultValue);
        Visit(ref counter);
        w.WriteMapSize(counter.Count);
        var writing = FieldVisitor.Writing(w, skipDefaultValue);
        Visit(ref writing);
    }

    /// <summary>Replaces the whole content of the record. Unknown fields are skipped.</summary>
    public void Read(IReader r)
    {
        r.Read();
        ReadImpl(r);
    }

    internal void ReadImpl(IReader r)
    {
        ResetField();
        for (var left = r.ReadMapSize(); left > 0; left--)
        {
            r.Read();
            var reading = FieldVisitor.Reading(r, r.ReadUint());
            Visit(ref reading);
            if (reading.Count == 0)
                r.Skip();
        }
    }

    public void ResetField()
    {
        var resetting = new FieldVisitor();
        Visit(ref resetting);
    }
}
