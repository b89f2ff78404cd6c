/*
 * Moves a cursor over a byte array and turns the bytes at it into values. The typed reads all go
 * through Take, which cuts out the next bytes and advances `Current`, so calls must come in the
 * order and the widths in which `Writer` wrote. ReadReader and Clone give readers with a cursor of
 * their own on the same array, and ReadOperation lets an `Operation` parse itself from this one.
 */
using System.Buffers.Binary;
using System.Text;

namespace Quorix.Sync;

/// <summary>Reads what a `Writer` wrote, from a window of an array that it doesn't copy. What reaches behind the array's end is an error.</summary>
public sealed class Reader
{
    static readonly Encoding Encoding = Encoding.UTF8;

    readonly byte[] m_Buffer;
    readonly int m_Origin;

    public Reader(byte[] buffer)
        : this(buffer, 0, buffer.Length) { }

    public Reader(byte[] buffer, int offset)
        : this(buffer, offset, buffer.Length - offset) { }

    public Reader(byte[] buffer, int offset, int size)
    {
        m_Buffer = buffer;
        m_Origin = offset;
        Current = offset;
        Size = size;
    }

    public byte[] Buffer => m_Buffer;
    public int Origin => m_Origin;

    /// <summary>Counts from the array's start, not the window's.</summary>
    public int Current { get; set; }
    public int Size { get; set; }
    public bool HasData => Current < m_Buffer.Length;

    public byte ReadByte() => Take(1)[0];

    public bool ReadBool() => ReadByte() == 1;

    public short ReadShort() => BinaryPrimitives.ReadInt16LittleEndian(Take(sizeof(short)));

    public int ReadInt() => BinaryPrimitives.ReadInt32LittleEndian(Take(sizeof(int)));

    public uint ReadUInt() => BinaryPrimitives.ReadUInt32LittleEndian(Take(sizeof(uint)));

    public long ReadLong() => BinaryPrimitives.ReadInt64LittleEndian(Take(sizeof(long)));

    /// <summary>
    /// Big-endian, unlike the integers, to match `Writer`: 1.0f travels as 3F 80 00 00, but the
    /// integer 1 as 01 00 00 00.
    /// </summary>
    public float ReadFloat() => BinaryPrimitives.ReadSingleBigEndian(Take(sizeof(float)));

    /// <summary>
    /// The length counts UTF-8 bytes, not characters: "é" has length 2.
    /// </summary>
    public string ReadString() => Encoding.GetString(Take(ReadInt()));

    public Identifier ReadIdentifier() => new(Take(16));

    public ObjSyncProfile ReadObjSyncProfile() => (ObjSyncProfile)ReadByte();

    public RpcType ReadRpcType() => (RpcType)ReadByte();

    public OperationType ReadOperationType() => (OperationType)ReadByte();

    public OperationFlag ReadOperationFlag() => (OperationFlag)ReadByte();

    public byte[] ReadBytes(int size) => Take(size).ToArray();

    /// <summary>
    /// Up to the window's end: with origin 10, size 20 and Current 14, 16 bytes are left.
    /// </summary>
    public byte[] ReadToEnd() => ReadBytes(m_Origin + Size - Current);

    /// <summary>A reader of its own for what stands behind a length.</summary>
    public Reader ReadReader()
    {
        var size = ReadInt();
        var start = Current;
        // Moves this reader behind the part and throws if the array is too short for it. The start
        // has to be noted before.
        Take(size);
        return new Reader(m_Buffer, start, size);
    }

    public Operation ReadOperation()
    {
        var operation = new Operation();
        operation.ReadFrom(this);
        return operation;
    }

    /// <summary>The counterpart of `Writer.WriteParameter`. A behaviour whose object isn't here is null.</summary>
    public object? ReadParameter(Type type)
    {
        if (type == typeof(void))
            return null;
        if (type == typeof(int))
            return ReadInt();
        if (type == typeof(long))
            return ReadLong();
        if (type == typeof(float))
            return ReadFloat();
        if (type == typeof(bool))
            return ReadBool();
        if (type == typeof(string))
            return ReadString();
        if (!type.IsAssignableTo(typeof(SyncBehaviour)))
            throw new ArgumentException("invalid type: " + type.Name);
        var behaviours = ObjSync<Identity>.Get(ReadIdentifier())?.Behaviours;
        // Read even when the object wasn't found, or the next parameter would start four bytes too
        // early.
        var index = ReadInt();
        // The cast turns a negative index into a huge one, so the -1 written for a missing
        // behaviour fails the same test as an index that is too high.
        return behaviours is not null && (uint)index < behaviours.Length ? behaviours[index] : null;
    }

    public Reader Clone() => new(m_Buffer, m_Origin, Size) { Current = Current };

    public override string ToString() =>
        $"(Reader: size={Size}, current={Current - m_Origin} [{Writer.Show(m_Buffer.AsSpan(m_Origin, Size))}])";

    ReadOnlySpan<byte> Take(int size)
    {
        // Throws on a negative size or one beyond the array, before `Current` has moved.
        var bytes = m_Buffer.AsSpan(Current, size);
        Current += size;
        return bytes;
    }
}
