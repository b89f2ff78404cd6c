/*
 * Turns a WAV file into a clip held in memory. The first Read walks through the file's parts,
 * remembers the format and passes it on with the samples once it meets them; the second checks the
 * format and chooses how to keep the samples. Those of 16 bits stay as they are, the others become
 * fractions from -1 to 1, and those that are fractions already are copied unchanged.
 */
using System.Buffers.Binary;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Reads WAV files of 8, 16, 24 or 32 bits, and of 32-bit fractions.</summary>
internal static class WavFile
{
    const int Whole = 1,
        Fraction = 3,
        Extended = 0xFFFE;

    public static AudioClip Read(string path, ReadOnlyMemory<byte> file)
    {
        var rest = file.Span;
        if (rest.Length < 12 || !rest.StartsWith("RIFF"u8) || !rest[8..].StartsWith("WAVE"u8))
            throw new InvalidDataException($"{path}.wav is no WAV file");
        rest = rest[12..];
        ReadOnlySpan<byte> format = default;
        while (rest.Length >= 8)
        {
            // A stated length beyond the end of the file is cut to what is there, so a file that
            // was broken off still gives its samples.
            var length = (int)Math.Min(BinaryPrimitives.ReadUInt32LittleEndian(rest[4..]), (uint)rest.Length - 8);
            var part = rest.Slice(8, length);
            if (rest.StartsWith("fmt "u8))
                format = part;
            else if (rest.StartsWith("data"u8) && format.Length >= 16)
                return Read(path, format, part);
            // Parts start at even places: one of 5 bytes is followed by a filling byte, which may
            // be missing at the end of the file.
            rest = rest[Math.Min(rest.Length, 8 + length + (length & 1))..];
        }
        throw new InvalidDataException($"{path}.wav has no samples");
    }

    static AudioClip Read(string path, ReadOnlySpan<byte> format, ReadOnlySpan<byte> data)
    {
        int kind = BinaryPrimitives.ReadUInt16LittleEndian(format),
            channels = BinaryPrimitives.ReadUInt16LittleEndian(format[2..]);
        int rate = BinaryPrimitives.ReadInt32LittleEndian(format[4..]),
            bits = BinaryPrimitives.ReadUInt16LittleEndian(format[14..]);
        // The extended format names the real kind in the first two bytes of a longer identifier at
        // byte 24.
        if (kind == Extended && format.Length >= 26)
            kind = BinaryPrimitives.ReadUInt16LittleEndian(format[24..]);
        // Also keeps the division below from dividing by zero.
        if (
            channels == 0
            || rate <= 0
            || !(kind == Whole && bits is 8 or 16 or 24 or 32 || kind == Fraction && bits == 32)
        )
            throw new InvalidDataException($"{path}.wav: samples of kind {kind} with {bits} bits can't be read");
        // Only whole moments count: 10 bytes of 16-bit stereo give 2, and the last 2 bytes are
        // dropped. The cast to shorts or floats then comes out even.
        var count = data.Length / (bits / 8 * channels);
        data = data[..(count * channels * bits / 8)];
        return new AudioClip(
            count,
            channels,
            rate,
            bits == 16 && kind == Whole
                ? new ShortSamples(MemoryMarshal.Cast<byte, short>(data).ToArray(), channels)
                : new FloatSamples(Fractions(data, kind, bits), channels)
        );
    }

    /// <summary>
    /// Divides by the largest negative value, so -1 is reached and 1 just missed. 8 bits are
    /// unsigned with silence at 128: 0 gives -1 and 255 about 0.992. 24 bits go into the upper
    /// three bytes of an int, which puts their sign in the right place: 00 00 80 becomes -1.
    /// </summary>
    static float[] Fractions(ReadOnlySpan<byte> data, int kind, int bits)
    {
        if (kind == Fraction)
            return MemoryMarshal.Cast<byte, float>(data).ToArray();
        var samples = new float[data.Length / (bits / 8)];
        for (var i = 0; i < samples.Length; i++)
            samples[i] = bits switch
            {
                8 => (data[i] - 128) / 128f,
                24 => (data[3 * i] << 8 | data[3 * i + 1] << 16 | data[3 * i + 2] << 24) / 2147483648f,
                _ => BinaryPrimitives.ReadInt32LittleEndian(data[(4 * i)..]) / 2147483648f,
            };
        return samples;
    }
}
