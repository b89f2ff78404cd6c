namespace Quorix.Net;

/// <summary>
/// Reads MessagePack token by token: `Read`, then the one getter that fits, or `SkipValue`. A string's or binary's getter takes its bytes from the stream;
/// an array is followed by one `Read` for each element, a map by two for each pair. The stream stays the caller's.
/// Whatever the bytes are, it ends in a false `Read` or in one of three errors: `FormatException`, `NotSupportedException`, `IndexOutOfRangeException` ("stream end.").
/// </summary>
public sealed class MsgPackReader(Stream stream)
{
    public static readonly DateTime UnixEpoch = DateTime.UnixEpoch;
    public static readonly Format[] TypeMap = BuildTypeMap();

    /// <summary>How many bytes of a number follow each marker.</summary>
    static readonly byte[] PayloadSizes = Array.ConvertAll(TypeMap, format => format switch
        {
            Format.Binary8 or Format.String8 or Format.UnsignedInt8 or Format.SignedInt8 => (byte)1,
            Format.Binary16
            or Format.String16
            or Format.Array16
            or Format.Map16
            or Format.UnsignedInt16
            or Format.SignedInt16 => (byte)2,
            Format.Binary32
            or Format.String32
            or Format.Array32
            or Format.Map32
            or Format.UnsignedInt32
            or Format.SignedInt32
            or Format.Float32 => (byte)4,
            Format.UnsignedInt64 or Format.SignedInt64 or Format.Float64 => (byte)8,
            _ => (byte)0,
        });

    readonly BigEndianReader _stream = new(stream);
    float _float32;
    double _float64;
    long _signedInt;
    ulong _unsignedInt;

    public Stream Stream { get; } = stream;
    public Format CurrentFormat { get; private set; }

    /// <summary>Elements of the current array, pairs of the current map, or bytes of the current string or binary.</summary>
    public int ContainerLength { get; private set; }

    public bool IsSigned => CurrentFormat is >= Format.SignedInt8 and <= Format.SignedInt64 or Format.NegativeInt;
    public bool IsUnsigned => CurrentFormat is Format.PositiveInt or >= Format.UnsignedInt8 and <= Format.UnsignedInt64;
    public bool IsString => CurrentFormat is Format.FixString or >= Format.String8 and <= Format.String32;
    public bool IsBinary => CurrentFormat is >= Format.Binary8 and <= Format.Binary32;
    public bool IsMap => CurrentFormat is Format.FixMap or Format.Map16 or Format.Map32;
    public bool IsArray => CurrentFormat is Format.FixArray or Format.Array16 or Format.Array32;

    /// <summary>Reads the next token. Returns false when the stream ends before the token is complete.</summary>
    public bool Read()
    {
        var complete = _stream.TryReadMarked(PayloadSizes, out var first, out var payload);
        if (first < 0)
            return false;
        CurrentFormat = TypeMap[first];
        if (!complete)
            return false;
        switch (CurrentFormat)
        {
            case Format.PositiveInt:
                return Take((ulong)first, first);
            case Format.NegativeInt:
                _signedInt = (sbyte)first;
                return true;
            case Format.UnsignedInt8
            or Format.UnsignedInt16
            or Format.UnsignedInt32
            or Format.UnsignedInt64
            or Format.SignedInt64:
                return Take(payload, (long)payload);
            case Format.SignedInt8:
                return Take(payload, (sbyte)payload);
            case Format.SignedInt16:
                return Take(payload, (short)payload);
            case Format.SignedInt32:
                return Take(payload, (int)payload);
            case Format.Float32:
                _float32 = BitConverter.UInt32BitsToSingle((uint)payload);
                return true;
            case Format.Float64:
                _float64 = BitConverter.UInt64BitsToDouble(payload);
                return true;
            case Format.Nil or Format.False or Format.True:
                return true;
            case Format.FixMap or Format.FixArray:
                ContainerLength = first & 0x0F;
                return true;
            case Format.FixString:
                ContainerLength = first & 0x1F;
                return true;
            case Format.NeverUsed
            or Format.Extra8
            or Format.Extra16
            or Format.Extra32
            or >= Format.FixExt1
            and <= Format.FixExt16:
                throw Unsupported();
            default:
                return TakeLength(payload);
        }
    }

    /// <summary>`Read` and `ReadInteger` in one, and faster. `CurrentFormat` and the other getters tell nothing of this value.</summary>
    public long NextInteger()
    {
        if (_stream.TryReadSmall(out var small))
            return small;
        return Read() ? ReadInteger() : throw StreamEnd();
    }

    // Both registers hold the same bits after an unsigned number.
    public long ReadInteger() => IsUnsigned || IsSigned ? _signedInt : throw WrongType();

    // The low bits, without a range check.
    public byte ReadU8() => (byte)ReadInteger();

    public ushort ReadU16() => (ushort)ReadInteger();

    public uint ReadU32() => (uint)ReadInteger();

    public sbyte ReadI8() => (sbyte)ReadInteger();

    public short ReadI16() => (short)ReadInteger();

    public int ReadI32() => (int)ReadInteger();

    public ulong ReadU64() => _unsignedInt;

    public long ReadI64() => _signedInt;

    public object ReadNumber() =>
        CurrentFormat switch
        {
            // Each boxed as it is: the compiler would make a double of all of them.
            Format.Float32 => (object)_float32,
            Format.Float64 => (object)_float64,
            _ when IsUnsigned => (object)_unsignedInt,
            _ when IsSigned => (object)_signedInt,
            _ => throw WrongType(),
        };

    public bool ReadBoolean() =>
        CurrentFormat switch
        {
            Format.True => true,
            Format.False => false,
            _ => throw WrongType(),
        };

    /// <summary>Reads what `WriteFixed` wrote with the same `q`.</summary>
    public float ReadFixed(int q) => (IsUnsigned ? _unsignedInt : ReadInteger()) / (float)(1 << q);

    public float ReadFloat() =>
        CurrentFormat switch
        {
            Format.Float32 => _float32,
            Format.Float64 => (float)_float64,
            _ when IsUnsigned => _unsignedInt,
            _ when IsSigned => _signedInt,
            _ => _float32,
        };

    public double ReadDouble() =>
        CurrentFormat switch
        {
            Format.Float64 => _float64,
            Format.Float32 => _float32,
            _ when IsUnsigned => _unsignedInt,
            _ when IsSigned => _signedInt,
            _ => _float64,
        };

    /// <summary>Local time, from seconds since 1970.</summary>
    public DateTime ReadDatetime()
    {
        var seconds = CurrentFormat is Format.Float32 or Format.Float64 ? ReadDouble() : _signedInt;
        if (
            !(
                seconds < (DateTime.MaxValue - UnixEpoch).TotalSeconds
                && seconds > (DateTime.MinValue - UnixEpoch).TotalSeconds
            )
        )
            throw new FormatException($"no date: {seconds} seconds");
        return UnixEpoch.AddSeconds(seconds).ToLocalTime();
    }

    /// <summary>Returns null for nil.</summary>
    public string? ReadString()
    {
        if (CurrentFormat == Format.Nil)
            return null;
        if (!IsString && !IsBinary)
            throw WrongType();
        return _stream.TryReadText(ContainerLength, out var text) ? text : throw StreamEnd();
    }

    public byte[] ReadBuffer(int length) => _stream.TryReadArray(length, out var bytes) ? bytes : throw StreamEnd();

    /// <summary>Up to `length` bytes; fewer only at the end of the stream.</summary>
    public void ReadBuffer(byte[] buffer, int offset, int length) =>
        Stream.ReadAtLeast(buffer.AsSpan(offset, length), length, false);

    public Vector2 ReadVector2()
    {
        if (!IsArray || ContainerLength != 2)
            throw new FormatException($"Invalid Vector2! Length: {ContainerLength} != 2");
        return new Vector2(NextFloat(), NextFloat());
    }

    public Vector3 ReadVector3()
    {
        if (!IsArray || ContainerLength != 3)
            throw new FormatException($"Invalid Vector3! Length: {ContainerLength}");
        return new Vector3(NextFloat(), NextFloat(), NextFloat());
    }

    /// <summary>Reads a colour from three or four floats, or from a text such as "#FF8800". Three floats give alpha 0.</summary>
    public Color ReadColor()
    {
        var length = ContainerLength;
        if (IsString && Color.TryParse(ReadString()!, out var named))
            return named;
        if (!IsArray || length < 3)
            throw new FormatException($"Invalid Color! Length: {length} != 4");
        var color = new Color(NextFloat(), NextFloat(), NextFloat(), length > 3 ? NextFloat() : 0);
        for (var i = 4; i < length; i++)
        {
            if (!Read())
                throw StreamEnd();
            SkipValue();
        }
        return color;
    }

    /// <summary>Drops what is left of the current token, with all that is nested in it.</summary>
    public void SkipValue()
    {
        // Counts the values that are still to come instead of calling itself, so that no nesting is too deep.
        for (var left = SkipContent(); left > 0; left--)
        {
            if (!Read())
                throw StreamEnd();
            left += SkipContent();
        }
    }

    long SkipContent()
    {
        if (IsArray)
            return ContainerLength;
        if (IsMap)
            return 2L * ContainerLength;
        if ((IsString || IsBinary) && !_stream.TrySkip(ContainerLength))
            throw StreamEnd();
        return 0;
    }

    float NextFloat() => Read() ? ReadFloat() : throw StreamEnd();

    bool Take(ulong unsigned, long signed)
    {
        _unsignedInt = unsigned;
        _signedInt = signed;
        return true;
    }

    bool TakeLength(ulong length)
    {
        ContainerLength = (int)length;
        // Callers make room for as many elements as are announced, and each takes a byte at least.
        if (length > ushort.MaxValue && (IsArray || IsMap) && !_stream.CanHold(ContainerLength))
            throw StreamEnd();
        return true;
    }

    // Apart from `Read`, which is faster without a text to build.
    NotSupportedException Unsupported() => new($"FormatType:{CurrentFormat}");

    FormatException WrongType() => new($"type:{CurrentFormat}");

    static IndexOutOfRangeException StreamEnd() => new("stream end.");

    static Format[] BuildTypeMap()
    {
        var map = new Format[256];
        map.AsSpan(0x00, 128).Fill(Format.PositiveInt);
        map.AsSpan(0x80, 16).Fill(Format.FixMap);
        map.AsSpan(0x90, 16).Fill(Format.FixArray);
        map.AsSpan(0xA0, 32).Fill(Format.FixString);
        // The enum is in the order of the markers.
        for (var marker = 0xC0; marker < 0xE0; marker++)
            map[marker] = Format.Nil + (marker - 0xC0);
        map.AsSpan(0xE0).Fill(Format.NegativeInt);
        return map;
    }
}
