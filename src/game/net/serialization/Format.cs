/*
 * Classifies the first byte of a MessagePack value, which tells the type and, for the short forms,
 * also holds the value or its length. FormatReader wraps the byte it read in a Format, and callers
 * ask the family properties which read method must follow. FormatWriter uses the same constants to
 * write markers. The family tests rest on related markers lying next to each other, so they are
 * range checks through Between.
 */
namespace Tidewell.Serialization.MessagePack;

/// <summary>The marker byte of a MessagePack value.</summary>
public readonly record struct Format(byte Value)
{
    /// <summary>
    /// Constants, so that they can serve as switch patterns. A Min and Max pair spans a range whose
    /// low bits carry data: 0x93 is FixArrayMin + 3, an array of three elements.
    /// </summary>
    public const byte PositiveFixIntMin = 0x00,
        PositiveFixIntMax = 0x7F,
        FixMapMin = 0x80,
        FixMapMax = 0x8F,
        FixArrayMin = 0x90,
        FixArrayMax = 0x9F,
        FixStrMin = 0xA0,
        FixStrMax = 0xBF,
        Nil = 0xC0,
        NeverUsed = 0xC1,
        False = 0xC2,
        True = 0xC3,
        Bin8 = 0xC4,
        Bin16 = 0xC5,
        Bin32 = 0xC6,
        Ext8 = 0xC7,
        Ext16 = 0xC8,
        Ext32 = 0xC9,
        Float32 = 0xCA,
        Float64 = 0xCB,
        UInt8 = 0xCC,
        UInt16 = 0xCD,
        UInt32 = 0xCE,
        UInt64 = 0xCF,
        Int8 = 0xD0,
        Int16 = 0xD1,
        Int32 = 0xD2,
        Int64 = 0xD3,
        FixExt1 = 0xD4,
        FixExt2 = 0xD5,
        FixExt4 = 0xD6,
        FixExt8 = 0xD7,
        FixExt16 = 0xD8,
        Str8 = 0xD9,
        Str16 = 0xDA,
        Str32 = 0xDB,
        Array16 = 0xDC,
        Array32 = 0xDD,
        Map16 = 0xDE,
        Map32 = 0xDF,
        NegativeFixIntMin = 0xE0,
        NegativeFixIntMax = 0xFF;

    public bool IsNil => Value == Nil;
    public bool IsNeverUsed => Value == NeverUsed;
    public bool IsFalse => Value == False;
    public bool IsTrue => Value == True;
    public bool IsBin8 => Value == Bin8;
    public bool IsBin16 => Value == Bin16;
    public bool IsBin32 => Value == Bin32;
    public bool IsExt8 => Value == Ext8;
    public bool IsExt16 => Value == Ext16;
    public bool IsExt32 => Value == Ext32;
    public bool IsFloat32 => Value == Float32;
    public bool IsFloat64 => Value == Float64;
    public bool IsUInt8 => Value == UInt8;
    public bool IsUInt16 => Value == UInt16;
    public bool IsUInt32 => Value == UInt32;
    public bool IsUInt64 => Value == UInt64;
    public bool IsInt8 => Value == Int8;
    public bool IsInt16 => Value == Int16;
    public bool IsInt32 => Value == Int32;
    public bool IsInt64 => Value == Int64;
    public bool IsFixExt1 => Value == FixExt1;
    public bool IsFixExt2 => Value == FixExt2;
    public bool IsFixExt4 => Value == FixExt4;
    public bool IsFixExt8 => Value == FixExt8;
    public bool IsFixExt16 => Value == FixExt16;
    public bool IsStr8 => Value == Str8;
    public bool IsStr16 => Value == Str16;
    public bool IsStr32 => Value == Str32;
    public bool IsArray16 => Value == Array16;
    public bool IsArray32 => Value == Array32;
    public bool IsMap16 => Value == Map16;
    public bool IsMap32 => Value == Map32;
    /// <summary>
    /// Matches the one-byte form alone; an Array16 or Array32 that announces 0 elements isn't
    /// matched.
    /// </summary>
    public bool IsEmptyArray => Value == FixArrayMin;

    /// <summary>
    /// Needs no lower bound, since a byte can't be below 0x00; IsNegativeFixInt likewise needs no
    /// upper one.
    /// </summary>
    public bool IsPositiveFixInt => Value <= PositiveFixIntMax;
    public bool IsFixMap => Between(FixMapMin, FixMapMax);
    public bool IsFixArray => Between(FixArrayMin, FixArrayMax);
    public bool IsFixStr => Between(FixStrMin, FixStrMax);
    public bool IsNegativeFixInt => Value >= NegativeFixIntMin;

    /// <summary>
    /// UInt8 to Int64 are the unbroken run 0xCC to 0xD3, unsigned first, then signed.
    /// </summary>
    public bool IsIntFamily => IsPositiveFixInt || IsNegativeFixInt || Between(UInt8, Int64);
    public bool IsBoolFamily => Between(False, True);
    public bool IsFloatFamily => Between(Float32, Float64);
    public bool IsStringFamily => IsFixStr || Between(Str8, Str32);
    public bool IsBinaryFamily => Between(Bin8, Bin32);
    public bool IsArrayFamily => IsFixArray || Between(Array16, Array32);
    public bool IsMapFamily => IsFixMap || Between(Map16, Map32);
    /// <summary>
    /// Two ranges, because the float and integer markers, 0xCA to 0xD3, lie between Ext32 and
    /// FixExt1.
    /// </summary>
    public bool IsExtFamily => Between(Ext8, Ext32) || Between(FixExt1, FixExt16);

    /// <summary>
    /// Both ends count as inside.
    /// </summary>
    public bool Between(byte min, byte max) => Value >= min && Value <= max;

    /// <summary>
    /// Strips the marker bits from a short form: 0xA5 &amp; 0x1F gives 5, the byte length of a
    /// FixStr.
    /// </summary>
    public static byte operator &(Format format, byte mask) => (byte)(format.Value & mask);

    public override string ToString() => $"0x{Value:X2}";
}
