namespace Brevant;

/// <summary>Stable numbers for texts, such as keys and paths: the usual CRC-32, at once or piece by piece.</summary>
public class CRC32
{
    const uint Polynomial = 0xEDB88320,
        CRC32_MASK = 0xFFFFFFFF;

    static readonly uint[] Table = MakeTable();

    /// <summary>The checksum after `End`.</summary>
    public uint Value { get; private set; }

    public static uint Compute(ReadOnlySpan<byte> data)
    {
        var crc = new CRC32();
        crc.Begin();
        crc.InputData(data);
        return crc.End();
    }

    /// <summary>The checksum of each character's low byte.</summary>
    public static uint Compute(ReadOnlySpan<char> text)
    {
        var crc = new CRC32();
        crc.Begin();
        crc.InputData(text);
        return crc.End();
    }

    public void Begin() => Value = CRC32_MASK;

    public void InputData(byte part) => Value = Table[(Value ^ part) & 0xFF] ^ Value >> 8;

    public void InputData(ReadOnlySpan<byte> data)
    {
        foreach (var part in data)
            InputData(part);
    }

    public void InputData(ReadOnlySpan<char> text)
    {
        foreach (var part in text)
            InputData((byte)part);
    }

    public uint End() => Value ^= CRC32_MASK;

    static uint[] MakeTable()
    {
        var table = new uint[256];
        for (uint i = 0; i < table.Length; i++)
        {
            var value = i;
            for (var bit = 0; bit < 8; bit++)
                value = (value & 1) != 0 ? Polynomial ^ value >> 1 : value >> 1;
            table[i] = value;
        }
        return table;
    }
}
