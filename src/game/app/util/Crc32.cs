namespace Brevant;

/// Stable numbers for texts, such as keys and paths: the usual CRC-32.
public static class CRC32
{
    const uint Polynomial = 0xEDB88320;

    static readonly uint[] Table = MakeTable();

    public static uint Compute(ReadOnlySpan<byte> data)
    {
        var value = uint.MaxValue;
        foreach (var part in data) value = Table[(value ^ part) & 0xFF] ^ value >> 8;
        return ~value;
    }

    /// Of each character's low byte.
    public static uint Compute(ReadOnlySpan<char> text)
    {
        var value = uint.MaxValue;
        foreach (var part in text) value = Table[(value ^ part) & 0xFF] ^ value >> 8;
        return ~value;
    }

    static uint[] MakeTable()
    {
        var table = new uint[256];
        for (uint i = 0; i < table.Length; i++)
        {
            var value = i;
            for (var bit = 0; bit < 8; bit++) value = (value & 1) != 0 ? Polynomial ^ value >> 1 : value >> 1;
            table[i] = value;
        }
        return table;
    }
}
