using Sounds;

namespace LocalServers.Performers;

/// Writes films as AVI files: JPEG pictures, each with its part of the sound behind it.
static class AviFile
{
    /// Before the samples of a WAV file.
    const int WavHeader = 44;

    public static byte[] Write(IReadOnlyList<byte[]> pictures, int width, int height, int picturesPerSecond, Clip sound)
    {
        var samples = WavFile.Bytes(sound).AsSpan(WavHeader).ToArray();
        var (channels, size) = (sound.IsMono ? 1 : 2, sound.IsMono ? 2 : 4);
        return Chunk("RIFF", file =>
        {
            file.Write("AVI "u8);
            file.Write(List("hdrl", head =>
            {
                head.Write(Chunk("avih", main =>
                {
                    const int isInterleaved = 0x100;
                    Write(main, 1_000_000 / picturesPerSecond, 0, 0, isInterleaved, pictures.Count, 0, 2, 0);
                    Write(main, width, height, 0, 0, 0, 0);
                }));
                head.Write(List("strl", stream =>
                {
                    stream.Write(Chunk("strh", about =>
                    {
                        about.Write("vidsMJPG"u8);
                        Write(about, 0, 0, 0, 1, picturesPerSecond, 0, pictures.Count, 0, -1, 0, 0, 0);
                    }));
                    stream.Write(Chunk("strf", format =>
                    {
                        Write(format, 40, width, height, 24 << 16 | 1);
                        format.Write("MJPG"u8);
                        Write(format, width * height * 3, 0, 0, 0, 0);
                    }));
                }));
                head.Write(List("strl", stream =>
                {
                    stream.Write(Chunk("strh", about =>
                    {
                        about.Write("auds"u8);
                        Write(about, 0, 0, 0, 0, size, Clip.Rate * size, 0, samples.Length / size, 0, -1, size, 0, 0);
                    }));
                    stream.Write(Chunk("strf", format =>
                        Write(format, channels << 16 | 1, Clip.Rate, Clip.Rate * size, 16 << 16 | size)
                    ));
                }));
            }));
            file.Write(List("movi", movie =>
            {
                var share = Clip.Rate / picturesPerSecond * size;
                for (var i = 0; i < pictures.Count; i++)
                {
                    movie.Write(Chunk("00dc", chunk => chunk.Write(pictures[i])));
                    movie.Write(Chunk("01wb", chunk => chunk.Write(samples, i * share, Math.Clamp(samples.Length - i * share, 0, share))));
                }
            }));
        });
    }

    static byte[] List(string name, Action<BinaryWriter> write) =>
        Chunk("LIST", list =>
        {
            list.Write(System.Text.Encoding.ASCII.GetBytes(name));
            write(list);
        });

    /// Its length is even.
    static byte[] Chunk(string name, Action<BinaryWriter> write)
    {
        var content = new MemoryStream();
        using var chunk = new BinaryWriter(content);
        chunk.Write(System.Text.Encoding.ASCII.GetBytes(name));
        chunk.Write(0);
        write(chunk);
        var length = (int)content.Length - 8;
        if (length % 2 == 1)
            chunk.Write((byte)0);
        content.Position = 4;
        chunk.Write(length);
        return content.ToArray();
    }

    static void Write(BinaryWriter chunk, params ReadOnlySpan<int> numbers)
    {
        foreach (var number in numbers)
            chunk.Write(number);
    }
}
