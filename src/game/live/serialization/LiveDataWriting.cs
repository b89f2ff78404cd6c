using Quorix.Net;
using Quorix.Sync;

namespace Brevant.Live;

/// <summary>What the serializers of live data write beyond the writer's own values.</summary>
static class LiveDataWriting
{
    /// <summary>Writes the beginning of a record. When it returns true, the caller writes the pairs; nil has none.</summary>
    public static bool StartRecord(this MsgPackWriter writer, object? record, int id, int pairs)
    {
        if (record is null)
        {
            writer.WriteNil();
            return false;
        }
        writer.WriteArraySize(2);
        writer.Write(id);
        writer.WriteMapSize(pairs);
        return true;
    }

    public static void WriteOrNil(this MsgPackWriter writer, string? value)
    {
        if (value is null)
            writer.WriteNil();
        else
            writer.Write(value);
    }

    public static void WriteOrNil(this MsgPackWriter writer, byte[]? value)
    {
        if (value is null)
            writer.WriteNil();
        else
            writer.Write(value);
    }

    public static void WriteText(this MsgPackWriter writer, Identifier value)
    {
        Span<byte> text = stackalloc byte[Identifier.TextLength];
        value.TryFormat(text, out _);
        writer.WriteText(text);
    }
}
