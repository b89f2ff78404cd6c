using Quorix.Net;
using Quorix.Sync;

namespace Brevant.Live;

/// What the serializers of live data write beyond the writer's own values.
static class LiveDataWriting
{
    public static void WriteOrNil(this MsgPackWriter writer, string? value)
    {
        if (value == null) writer.WriteNil();
        else writer.Write(value);
    }

    public static void WriteOrNil(this MsgPackWriter writer, byte[]? value)
    {
        if (value == null) writer.WriteNil();
        else writer.Write(value);
    }

    public static void WriteText(this MsgPackWriter writer, Identifier value)
    {
        Span<byte> text = stackalloc byte[Identifier.TextLength];
        value.TryFormat(text, out _);
        writer.WriteText(text);
    }
}
