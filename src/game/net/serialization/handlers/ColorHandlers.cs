/*
 * Reads and writes the engine's two colour types. The base class chooses by the marker between
 * map, array and text, and leaves it to the derived handlers to build their type from four
 * channels or from a parsed Color. Color is written as an array of four floats, which the base
 * class reads back. Color32 is written as bytes, which its own `Read` takes before handing other
 * forms to the base class.
 */
using Quorix;

namespace Tidewell.Serialization.MessagePack;

/// <summary>Colours are read from a map with r, g, b and a, from an array of four, and from a text such as "#FF8800".</summary>
public abstract class ColorHandlerBase<T, TChannel>(SerializationContext context) : TypeHandler<T>
{
    /// <summary>
    /// Both are fetched when their form is first read, so a handler set before then still counts.
    /// </summary>
    TypeHandler<Dictionary<string, TChannel>>? maps;
    TypeHandler<List<TChannel>>? lists;

    public override T Read(Format format, FormatReader reader)
    {
        if (format.IsMapFamily)
        {
            var map = (maps ??= context.TypeHandlers.Get<Dictionary<string, TChannel>>()).Read(format, reader);
            // Other keys are ignored, but a missing one, or one in capitals, throws
            // KeyNotFoundException; alpha isn't optional.
            return Create(map["r"], map["g"], map["b"], map["a"]);
        }
        if (format.IsArrayFamily)
        {
            var list = (lists ??= context.TypeHandlers.Get<List<TChannel>>()).Read(format, reader);
            // Channels after the fourth are ignored.
            return list.Count >= 4
                ? Create(list[0], list[1], list[2], list[3])
                : throw new IndexOutOfRangeException("a colour has four channels");
        }
        if (!format.IsStringFamily)
            throw Undefined(format, reader);
        var text = System.Text.Encoding.UTF8.GetString(reader.ReadTextBytes(format));
        return Color.TryParse(text, out var color) ? From(color) : throw new FormatException($"no colour: {text}");
    }

    protected abstract T Create(TChannel r, TChannel g, TChannel b, TChannel a);
    protected abstract T From(Color color);
}

public sealed class ColorHandler(SerializationContext context) : ColorHandlerBase<Color, float>(context)
{
    protected override Color Create(float r, float g, float b, float a) => new(r, g, b, a);

    protected override Color From(Color color) => color;

    public override void Write(Color value, FormatWriter writer)
    {
        // The order must stay that of the arguments in `Create`, since an array carries no channel
        // names.
        writer.WriteArrayHeader(4);
        writer.Write(value.R);
        writer.Write(value.G);
        writer.Write(value.B);
        writer.Write(value.A);
    }
}

/// <summary>Written as four bytes.</summary>
public sealed class Color32Handler(SerializationContext context) : ColorHandlerBase<Color32, byte>(context)
{
    readonly TypeHandler<byte[]?> binaries = context.TypeHandlers.Get<byte[]?>();

    protected override Color32 Create(byte r, byte g, byte b, byte a) => new(r, g, b, a);

    protected override Color32 From(Color color) => color;

    public override void Write(Color32 value, FormatWriter writer) =>
        writer.Write([value.R, value.G, value.B, value.A]);

    public override Color32 Read(Format format, FormatReader reader)
    {
        if (!format.IsBinaryFamily)
            return base.Read(format, reader);
        // Fewer than four bytes end in an IndexOutOfRangeException; bytes after the fourth are
        // ignored.
        var bytes = binaries.Read(format, reader)!;
        return new Color32(bytes[0], bytes[1], bytes[2], bytes[3]);
    }
}
