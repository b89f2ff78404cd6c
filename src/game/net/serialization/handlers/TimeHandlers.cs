/*
 * Converts TimeSpan and DateTime to and from MessagePack. A TimeSpan is its tick count. A DateTime
 * is written in one of three forms, chosen by the context's options: a timestamp extension, a
 * round-trip text or seconds since 1970. Read ignores that option and goes by the format code
 * alone, so data written under another setting stays readable. Both ways into the extension, Read
 * and ReadExt, meet in ReadTimestamp, and FromUnix then builds the local time.
 */
using System.Globalization;

namespace Tidewell.Serialization.MessagePack;

public sealed class TimeSpanHandler(SerializationContext context) : TypeHandler<TimeSpan>
{
    readonly TypeHandler<long> ticks = context.TypeHandlers.Get<long>();

    public override void Write(TimeSpan value, FormatWriter writer) => writer.Write(value.Ticks);

    public override TimeSpan Read(Format format, FormatReader reader) => new(ticks.Read(format, reader));
}

/// <summary>Written as the context's options say, read from every form, as local time.</summary>
public sealed class DateTimeHandler(SerializationContext context) : TypeHandler<DateTime>, IExtTypeHandler
{
    const int NanosecondsPerTick = 100;

    readonly DoubleHandler doubles = new();

    /// <summary>
    /// MessagePack reserves type -1 for timestamps; WriteTimestamp puts the same number into the
    /// header.
    /// </summary>
    public sbyte ExtType => -1;

    public override void Write(DateTime value, FormatWriter writer)
    {
        switch (context.DateTimeOptions.PackingFormat)
        {
            case DateTimePackingFormat.Extension:
                WriteTimestamp(value.ToUniversalTime(), writer);
                break;
            case DateTimePackingFormat.String:
                writer.Write(value.ToString("o", CultureInfo.InvariantCulture));
                break;
            case DateTimePackingFormat.Epoch:
                writer.Write((value.ToUniversalTime() - DateTime.UnixEpoch).TotalSeconds);
                break;
            default:
                throw new FormatException();
        }
    }

    public override DateTime Read(Format format, FormatReader reader)
    {
        // A text with an offset or a Z is converted to local time; one without keeps its clock
        // time and an unspecified kind.
        if (format.IsStringFamily)
            return DateTime.Parse(
                System.Text.Encoding.UTF8.GetString(reader.ReadTextBytes(format)),
                CultureInfo.CurrentCulture
            );
        // The number counts seconds, whole or fractional, and is rounded to milliseconds: 1.2346
        // becomes 1235 ms after 1970.
        if (format.IsFloatFamily || format.IsIntFamily)
            return DateTime.UnixEpoch.AddMilliseconds(Math.Round(doubles.Read(format, reader) * 1000)).ToLocalTime();
        if (!format.IsExtFamily)
            throw Undefined(format, reader);
        // The length stands before the type in the data, so it has to be read first.
        var length = reader.ReadExtLength(format);
        return reader.ReadExtType(reader.ReadFormat()) == ExtType
            ? ReadTimestamp(length, reader)
            : throw Undefined(format, reader);
    }

    /// <summary>
    /// For a caller that has already read the extension's header: only the payload may be left in
    /// the reader.
    /// </summary>
    public object ReadExt(uint length, FormatReader reader) => ReadTimestamp(length, reader);

    static void WriteTimestamp(DateTime value, FormatWriter writer)
    {
        // Rounded down before 1970 too, since the nanoseconds always count upwards.
        var ticks = (value - DateTime.UnixEpoch).Ticks;
        var (seconds, rest) = (Math.DivRem(ticks, TimeSpan.TicksPerSecond));
        // DivRem rounds towards zero, so a time before 1970 can leave a negative rest. One tick
        // before 1970 gives 0 and -1, which becomes second -1 and 9,999,999 ticks, or 999,999,900
        // ns.
        if (rest < 0)
        {
            seconds = seconds - 1;
            rest = rest + TimeSpan.TicksPerSecond;
        }
        // The 12-byte form is used for all dates, as its signed 64-bit seconds also hold those
        // before 1970.
        writer.WriteExtHeader(sizeof(uint) + sizeof(long), -1);
        writer.WriteUInt32((uint)rest * NanosecondsPerTick);
        writer.WriteInt64(seconds);
    }

    static DateTime ReadTimestamp(uint length, FormatReader reader)
    {
        switch (length)
        {
            case 4:
                return FromUnix(reader.ReadUInt32(), 0);
            case 8:
                var both = reader.ReadUInt64();
                // The low 34 bits are the seconds, the upper 30 the nanoseconds.
                return FromUnix((long)(both & 0x3_FFFF_FFFF), (uint)(both >> 34));
            case 12:
                // Here the nanoseconds come first in the data, so they are read before the call
                // that takes them second.
                var nanoseconds = reader.ReadUInt32();
                return FromUnix(reader.ReadInt64(), nanoseconds);
            default:
                throw new FormatException();
        }
    }

    /// <summary>Converts a time. The smallest date means none, whatever the time zone.</summary>
    static DateTime FromUnix(long seconds, uint nanoseconds)
    {
        // Nanoseconds below a full tick are dropped: 250 become 2 ticks. Seconds too large for a
        // tick count throw instead of wrapping round to a wrong date.
        var time = DateTime.UnixEpoch.AddTicks(
            checked(seconds * TimeSpan.TicksPerSecond + nanoseconds / NanosecondsPerTick)
        );
        // ToLocalTime would move the smallest date in a zone east of Greenwich, and it would no
        // longer equal default.
        return time == DateTime.MinValue ? default : time.ToLocalTime();
    }
}
