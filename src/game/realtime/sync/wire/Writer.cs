using System.Buffers.Binary;
using System.Text;

namespace Quorix.Sync;

/// <summary>Bytes of the object synchronisation: integers least significant byte first, floats most significant byte first. It grows as needed.</summary>
public class Writer
{
    const int DefaultCapacity = 32,
        MaxShown = 200;
    protected static readonly Encoding Encoding = Encoding.UTF8;

    byte[] m_Buffer;

    public Writer()
        : this(DefaultCapacity) { }

    public Writer(int size) => m_Buffer = new byte[size];

    /// <summary>Writes into the given array until it is full.</summary>
    public Writer(byte[] buffer) => m_Buffer = buffer;

    public byte[] Buffer => m_Buffer;

    /// <summary>The position of the next byte. Set it back to overwrite earlier bytes.</summary>
    public int Current { get; set; }

    public void Clear() => Current = 0;

    public byte[] ToBuffer() => m_Buffer.AsSpan(0, Current).ToArray();

    public void Write(byte value) => Take(1)[0] = value;

    public void Write(bool value) => Write(value ? (byte)1 : (byte)0);

    public void Write(short value) => BinaryPrimitives.WriteInt16LittleEndian(Take(sizeof(short)), value);

    public void Write(int value) => BinaryPrimitives.WriteInt32LittleEndian(Take(sizeof(int)), value);

    public void Write(uint value) => BinaryPrimitives.WriteUInt32LittleEndian(Take(sizeof(uint)), value);

    public void Write(long value) => BinaryPrimitives.WriteInt64LittleEndian(Take(sizeof(long)), value);

    public void Write(float value) => BinaryPrimitives.WriteSingleBigEndian(Take(sizeof(float)), value);

    public void Write(Identifier value) => value.TryWriteBytes(Take(16));

    public void Write(ObjSyncProfile value) => Write((byte)value);

    public void Write(RpcType value) => Write((byte)value);

    public void Write(OperationType value) => Write((byte)value);

    public void Write(OperationFlag value) => Write((byte)value);

    public void Write(string value)
    {
        var size = Encoding.GetByteCount(value);
        Write(size);
        Encoding.GetBytes(value, Take(size));
    }

    /// <summary>Writes the bytes without their length.</summary>
    public void Write(byte[] bytes, int count, int offset = 0) => bytes.AsSpan(offset, count).CopyTo(Take(count));

    /// <summary>Writes the length of the other writer's content, then the content.</summary>
    public void Write(Writer writer)
    {
        Write(writer.Current);
        Write(writer.Buffer, writer.Current);
    }

    /// <summary>The reader's whole window, behind its length, whatever was read of it already.</summary>
    public void Write(Reader reader)
    {
        Write(reader.Size);
        Write(reader.Buffer, reader.Size, reader.Origin);
    }

    public void Write(Operation operation) => operation.WriteTo(this);

    /// <summary>An argument or result of a remote call, as its declared type asks.</summary>
    public void WriteParameter(object? value, Type type)
    {
        if (type == typeof(void))
            return;
        if (type == typeof(int))
            Write((int)value!);
        else if (type == typeof(long))
            Write((long)value!);
        else if (type == typeof(float))
            Write((float)value!);
        else if (type == typeof(bool))
            Write((bool)value!);
        else if (type == typeof(string))
            Write((string?)value ?? "");
        else if (type.IsAssignableTo(typeof(SyncBehaviour)))
            WriteBehaviour((SyncBehaviour?)value);
        else
            throw new ArgumentException("invalid type: " + type.Name);
    }

    /// <summary>Makes room for that many bytes and one more.</summary>
    public void ExtendIfNeeded(int size)
    {
        var capacity = m_Buffer.Length;
        while (capacity <= Current + size)
            capacity *= 2;
        if (capacity > m_Buffer.Length)
            Array.Resize(ref m_Buffer, capacity);
    }

    public override string ToString() => $"(Writer: size={Current} [{Show(m_Buffer.AsSpan(0, Current))}]";

    internal static string Show(ReadOnlySpan<byte> bytes)
    {
        var text = new StringBuilder();
        foreach (var value in bytes[..Math.Min(bytes.Length, MaxShown)])
            text.Append(value).Append(", ");
        return text.ToString();
    }

    void WriteBehaviour(SyncBehaviour? behaviour)
    {
        Write(behaviour?.Identity.Identifier ?? Identifier.Empty);
        Write(behaviour?.Identity.IndexOf(behaviour) ?? -1);
    }

    Span<byte> Take(int size)
    {
        ExtendIfNeeded(size);
        Current += size;
        return m_Buffer.AsSpan(Current - size, size);
    }
}
