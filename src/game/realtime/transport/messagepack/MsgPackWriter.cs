/*
 * Forwards the calls of IWriter to the MessagePack library's writer on the given stream. It
 * doesn't track open maps or arrays, so correct nesting is up to the record.
 */
using Tidewell.Serialization.MessagePack;

namespace Quorix.Vantu.Serialization;

public sealed class MsgPackWriter(Stream stream) : IWriter
{
    readonly FormatWriter m_Writer = new(stream);

    /// <summary>
    /// Counts pairs of key and value, and just as many must follow. A record that skips defaults
    /// has to count its remaining fields first.
    /// </summary>
    public void WriteMapSize(int count) => m_Writer.WriteMapHeader(count);

    public void WriteArraySize(int count) => m_Writer.WriteArrayHeader(count);

    public void WriteNil() => m_Writer.WriteNil();

    public void Write(double value) => m_Writer.Write(value);

    public void Write(float value) => m_Writer.Write(value);

    public void Write(long value) => m_Writer.Write(value);

    public void Write(ulong value) => m_Writer.Write(value);

    public void Write(int value) => m_Writer.Write(value);

    public void Write(uint value) => m_Writer.Write(value);

    public void Write(bool value) => m_Writer.Write(value);

    public void Write(string? value) => m_Writer.Write(value);

    public void Write(byte[]? value) => m_Writer.Write(value);
}
