using Quorix.Net;
using Quorix.Sync;

namespace Brevant.Live;

/// <summary>Reads single values for the generated serializers of live data. Throws a `FormatException` for a value of another kind, and an `IndexOutOfRangeException` when the data ends early.</summary>
static class LiveDataReading
{
    /// <summary>The most elements for which memory is taken at once. More follows as they arrive, since a stream may announce more than it contains.</summary>
    const int MostAtOnce = ushort.MaxValue;

    public static long NextLong(this MsgPackReader reader) => reader.NextInteger();

    public static int NextInt(this MsgPackReader reader) => (int)reader.NextInteger();

    public static sbyte NextSByte(this MsgPackReader reader) => (sbyte)reader.NextInteger();

    public static byte NextByte(this MsgPackReader reader) => (byte)reader.NextInteger();

    public static ushort NextUShort(this MsgPackReader reader) => (ushort)reader.NextInteger();

    public static uint NextUInt(this MsgPackReader reader) => (uint)reader.NextInteger();

    public static bool NextBool(this MsgPackReader reader)
    {
        Step(reader);
        return reader.ReadBoolean();
    }

    public static float NextFloat(this MsgPackReader reader)
    {
        Step(reader);
        var isNumber = reader.CurrentFormat is Format.Float32 or Format.Float64 || reader.IsSigned || reader.IsUnsigned;
        return isNumber ? reader.ReadFloat() : throw WrongType(reader);
    }

    public static string NextString(this MsgPackReader reader)
    {
        Step(reader);
        return reader.ReadString()!;
    }

    public static byte[] NextBytes(this MsgPackReader reader)
    {
        Step(reader);
        if (reader.CurrentFormat == Format.Nil)
            return null!;
        return reader.IsBinary || reader.IsString ? reader.ReadBuffer(reader.ContainerLength) : throw WrongType(reader);
    }

    public static Identifier NextIdentifier(this MsgPackReader reader)
    {
        Step(reader);
        if (!reader.IsString || reader.ContainerLength != Identifier.TextLength)
            return Identifier.Create(reader.ReadString());
        Span<byte> text = stackalloc byte[Identifier.TextLength];
        return reader.Stream.ReadAtLeast(text, text.Length, false) == text.Length
            ? Identifier.Parse(text)
            : throw StreamEnd();
    }

    /// <summary>Reads the beginning of a map: how many pairs follow.</summary>
    public static int NextMap(this MsgPackReader reader)
    {
        Step(reader);
        return reader.IsMap ? reader.ContainerLength : throw WrongType(reader);
    }

    /// <summary>Reads a record up to the map behind its id. False for nil.</summary>
    public static bool NextRecord(this MsgPackReader reader, out int id)
    {
        id = 0;
        Step(reader);
        if (reader.CurrentFormat == Format.Nil)
            return false;
        if (!reader.IsArray)
            throw WrongType(reader);
        if (reader.ContainerLength != 2)
            throw new FormatException($"live data has an id and a map, not {reader.ContainerLength} elements");
        id = reader.NextInt();
        return true;
    }

    public static void SkipNext(this MsgPackReader reader)
    {
        Step(reader);
        reader.SkipValue();
    }

    /// <summary>Reads the length of a list and returns an empty list of that capacity; null for nil.</summary>
    public static List<T> StartList<T>(this MsgPackReader reader, out int count) =>
        reader.NextArray(out count) ? new List<T>(Math.Min(count, MostAtOnce)) : null!;

    /// <summary>Reads the length of an array, which `Put` then fills; null for nil.</summary>
    public static T[] StartArray<T>(this MsgPackReader reader, out int count) =>
        reader.NextArray(out count) ? new T[Math.Min(count, MostAtOnce)] : null!;

    public static void Put<T>(ref T[] items, int index, int count, T item)
    {
        if (index == items.Length)
            Array.Resize(ref items, (int)Math.Min(count, 2L * index));
        items[index] = item;
    }

    static bool NextArray(this MsgPackReader reader, out int count)
    {
        Step(reader);
        count = 0;
        if (reader.CurrentFormat == Format.Nil)
            return false;
        if (!reader.IsArray)
            throw WrongType(reader);
        count = reader.ContainerLength;
        return true;
    }

    static void Step(MsgPackReader reader)
    {
        if (!reader.Read())
            throw StreamEnd();
    }

    static IndexOutOfRangeException StreamEnd() => new("stream end.");

    static FormatException WrongType(MsgPackReader reader) => new($"type:{reader.CurrentFormat}");
}
