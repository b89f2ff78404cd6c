/*
 * Renders one MessagePack value from a stream as readable text. Encode creates a converter for a
 * single use; AppendStream reads a marker, appends scalars directly and calls itself through
 * AppendContainer and AppendPair for arrays and maps. Reader, builder and indentation are shared
 * by the whole recursion, so the order of reads fixes the order of the text. Line breaks and
 * indentation appear only with PrettyPrint.
 */
using System.Text;

namespace Tidewell.Serialization.MessagePack;

/// <summary>One MessagePack value as text for people and logs. Texts aren't escaped, so it isn't always JSON.</summary>
public sealed class JsonConverter
{
    readonly SerializationContext context;
    readonly JsonOptions options;
    readonly FormatReader reader;
    readonly StringBuilder builder = new();
    int indentationSize;

    JsonConverter(Stream stream, SerializationContext context)
    {
        this.context = context;
        options = context.JsonOptions;
        reader = new FormatReader(stream);
    }

    /// <summary>When it can't be read to its end, the error's `Source` has what came before.</summary>
    public static string Encode(Stream stream, SerializationContext context)
    {
        var converter = new JsonConverter(stream, context);
        try
        {
            // Reads a single value; bytes after it stay unread in the stream.
            converter.AppendStream();
            return converter.ToString();
        }
        catch (Exception error)
        {
            // The builder still holds all that was appended before the failure, which shows where
            // reading stopped.
            error.Source = converter.ToString();
            throw;
        }
    }

    public override string ToString() => builder.ToString();

    void AppendStream()
    {
        var format = reader.ReadFormat();
        if (format.IsNil)
            builder.Append("null");
        else if (format.IsBoolFamily)
            builder.Append(format.IsTrue ? "true" : "false");
        else if (format.IsFloat32)
            builder.Append(reader.ReadFloat32().ToString("G7"));
        else if (format.IsFloat64)
            builder.Append(reader.ReadFloat64().ToString("G15"));
        else if (format.IsIntFamily)
            builder.Append(context.TypeHandlers.Get<object>().Read(format, reader));
        else if (format.IsStringFamily)
            builder.Append('"').Append(Encoding.UTF8.GetString(reader.ReadTextBytes(format))).Append('"');
        else if (format.IsBinaryFamily)
            AppendBinary(context.TypeHandlers.Get<byte[]>().Read(format, reader));
        else if (format.IsArrayFamily)
            AppendContainer('[', ']', reader.ReadArrayLength(format), AppendStream);
        else if (format.IsMapFamily)
            AppendContainer('{', '}', reader.ReadMapLength(format), AppendPair);
        else if (format.IsExtFamily)
            builder.Append(context.TypeHandlers.Get<object>().Read(format, reader));
        else
            throw new FormatException(format, reader);
    }

    void AppendContainer(char open, char close, int count, Action appendItem)
    {
        builder.Append(open);
        // An empty container stays compact, as [] or {}, even with PrettyPrint.
        if (count > 0)
        {
            // Bounds the recursion, so that hostile or broken nesting ends in a FormatException.
            // An error skips Leave, which does no harm as the converter isn't used again.
            reader.Enter();
            AppendIfPretty(options.ValueSeparator);
            indentationSize++;
            for (var i = 0; i < count; i++)
            {
                Indent();
                appendItem();
                // No comma after the last item, but the separator still follows, so that the
                // closing bracket gets its own line.
                if (i < count - 1)
                    builder.Append(',');
                AppendIfPretty(options.ValueSeparator);
            }
            // Lowered before Indent, so that the closing bracket lines up with the line that
            // opened it.
            indentationSize--;
            Indent();
            reader.Leave();
        }
        builder.Append(close);
    }

    void AppendPair()
    {
        // Keys may be of any type and are rendered like values, quoted only if they are texts. The
        // bytes 0x81 0xA1 0x61 0xA1 0x62 become {"a":"b"}.
        AppendStream();
        builder.Append(':');
        AppendIfPretty(" ");
        AppendStream();
    }

    void AppendBinary(byte[] bytes) =>
        builder.Append('[').AppendJoin(',', bytes.Select(value => $"0x{value:X2}")).Append(']');

    void Indent()
    {
        for (var i = 0; i < indentationSize; i++)
            AppendIfPretty(options.IndentationString);
    }

    void AppendIfPretty(string text)
    {
        if (options.PrettyPrint)
            builder.Append(text);
    }
}
