namespace Quorix.Net;

/// What the first byte of a MessagePack token announces.
public enum Format
{
    PositiveInt, FixMap, FixArray, FixString, Nil, NeverUsed, False, True,
    Binary8, Binary16, Binary32, Extra8, Extra16, Extra32, Float32, Float64,
    UnsignedInt8, UnsignedInt16, UnsignedInt32, UnsignedInt64, SignedInt8, SignedInt16, SignedInt32, SignedInt64,
    FixExt1, FixExt2, FixExt4, FixExt8, FixExt16, String8, String16, String32, Array16, Array32, Map16, Map32, NegativeInt,
}
