using System.Text;
using Quorix.Pelloma;

namespace Quorix.Sync;

/// <summary>Names a peer, an object or a command on every device alike.</summary>
[LiveData(10), OldLiveData(10)]
public readonly struct Identifier : IEquatable<Identifier>, IComparable<Identifier>
{
    /// <summary>No peer, or nothing given.</summary>
    public static readonly Identifier Empty;

    /// <summary>The length of the text.</summary>
    public const int TextLength = 36;

    readonly Guid m_Guid;

    Identifier(Guid guid) => m_Guid = guid;

    /// <summary>The 16 bytes that `ToByteArray` gave.</summary>
    public Identifier(ReadOnlySpan<byte> bytes) => m_Guid = new Guid(bytes);

    public static Identifier Create() => new(Guid.NewGuid());

    /// <summary>Reads any usual text of a GUID; all else is a `FormatException`.</summary>
    public static Identifier Create(string? text) =>
        Guid.TryParse(text, out var guid)
            ? new Identifier(guid)
            : throw new FormatException($"no identifier: {text ?? "nothing"}");

    public static Identifier Parse(ReadOnlySpan<byte> utf8) =>
        Guid.TryParse(utf8, out var guid)
            ? new Identifier(guid)
            : throw new FormatException($"no identifier: {Encoding.UTF8.GetString(utf8)}");

    /// <summary>The GUID in lower case.</summary>
    public override string ToString() => m_Guid.ToString();

    public byte[] ToByteArray() => m_Guid.ToByteArray();

    /// <summary>Writes the 16 bytes without making an array.</summary>
    public bool TryWriteBytes(Span<byte> destination) => m_Guid.TryWriteBytes(destination);

    /// <summary>Writes the text, which is ASCII, without making a string.</summary>
    public bool TryFormat(Span<byte> utf8, out int bytesWritten) => m_Guid.TryFormat(utf8, out bytesWritten);

    public bool Equals(Identifier other) => m_Guid == other.m_Guid;

    public override bool Equals(object? other) => other is Identifier identifier && Equals(identifier);

    public static bool operator ==(Identifier a, Identifier b) => a.m_Guid == b.m_Guid;

    public static bool operator !=(Identifier a, Identifier b) => a.m_Guid != b.m_Guid;

    public int CompareTo(Identifier other) => m_Guid.CompareTo(other.m_Guid);

    /// <summary>The same on every device: all peers choose an object's next owner by it.</summary>
    public override int GetHashCode()
    {
        Span<byte> bytes = stackalloc byte[16];
        m_Guid.TryWriteBytes(bytes);
        var first = bytes[0] | bytes[1] << 8 | bytes[2] << 16 | bytes[3] << 24;
        var second = bytes[4] | bytes[5] << 8;
        var third = bytes[6] | bytes[7] << 8;
        return first ^ (second << 16 | third) ^ (bytes[10] << 24 | bytes[15]);
    }
}
