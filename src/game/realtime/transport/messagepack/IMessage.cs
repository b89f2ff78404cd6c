namespace Quorix.Vantu.Serialization;

/// <summary>A record that travels as a MessagePack map of numbered fields.</summary>
public interface IMessage
{
    /// <summary>With `skipDefaultValue`, fields at their default are neither written nor counted.</summary>
    void Write(IWriter w, bool skipDefaultValue);
    void Read(IReader r);
}

public interface IWriter
{
    void WriteMapSize(int count);
    void WriteArraySize(int count);
    void WriteNil();
    void Write(double value);
    void Write(float value);
    void Write(long value);
    void Write(ulong value);
    void Write(int value);
    void Write(uint value);
    void Write(bool value);
    void Write(string? value);
    void Write(byte[]? value);
}

/// <summary>`Read` takes the next value's format, then the one getter that fits takes the value. `Skip` passes a whole value in place of both.</summary>
public interface IReader
{
    bool IsNil { get; }
    void Read();
    void Skip();
    byte[] ReadBytes();
    bool ReadBool();
    int ReadInt();
    uint ReadUint();
    long ReadLong();
    ulong ReadUlong();
    double ReadDouble();
    float ReadFloat();
    string? ReadString();
    int ReadMapSize();
    int ReadArraySize();
}
