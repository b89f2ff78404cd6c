/*
 * Builds a whole film in memory as nested chunks and returns its bytes. Each chunk is written by a
 * callback into a buffer of its own, so an inner chunk is complete, with its length known, before
 * the outer one takes it in. The headers for picture and sound come first, then the pictures in
 * order, each followed by its share of the samples. Nothing is kept between calls.
 */
using System.Runtime.InteropServices;
using System.Text;

namespace LocalServers.Performers;

/// <summary>Writes films as AVI files: JPEG pictures, each with its part of the sound behind it.</summary>
static class AviFile
{
    const int SampleSize = 2;

    /// <summary>The sound has one channel.</summary>
    public static byte[] Write(
        IReadOnlyList<byte[]> pictures,
        int width,
        int height,
        int picturesPerSecond,
        ReadOnlySpan<short> sound,
        int rate
    )
    {
        // The callbacks below can't capture a span, so the samples are copied into an array.
        var samples = MemoryMarshal.AsBytes(sound).ToArray();
        return Chunk("RIFF", file =>
        {
            file.Write("AVI "u8);
            file.Write(List("hdrl", head =>
                {
                    head.Write(Chunk("avih", main =>
                        {
                            const int isInterleaved = 0x100;
                            // Begins with the microseconds per picture, 40,000 at 25 a second; a
                            // rate of zero throws here. The 2 counts the streams.
                            Write(main, 1_000_000 / picturesPerSecond, 0, 0, isInterleaved, pictures.Count, 0, 2, 0);
                            Write(main, width, height, 0, 0, 0, 0);
                        }));
                    head.Write(List("strl", stream =>
                        {
                            stream.Write(Chunk("strh", about =>
                                {
                                    about.Write("vidsMJPG"u8);
                                    // flags, priority, first picture, time scale, rate, start, length, buffer, quality, size of a sample, place
                                    Write(about, 0, 0, 0, 1, picturesPerSecond, 0, pictures.Count, 0, -1, 0, 0, 0);
                                }));
                            stream.Write(Chunk("strf", format =>
                                {
                                    // Two 16-bit fields share the last number, the low half first
                                    // in the file: 1 plane, then 24 bits per pixel.
                                    Write(format, 40, width, height, 24 << 16 | 1);
                                    format.Write("MJPG"u8);
                                    Write(format, width * height * 3, 0, 0, 0, 0);
                                }));
                        }));
                    head.Write(List("strl", stream =>
                        {
                            stream.Write(Chunk("strh", about =>
                                {
                                    // the same with the codec's sign before it
                                    about.Write("auds"u8);
                                    // Counted in samples, not bytes, to match the rate given
                                    // beside it.
                                    var length = samples.Length / SampleSize;
                                    Write(about, 0, 0, 0, 0, 1, rate, 0, length, 0, -1, SampleSize, 0, 0);
                                }));
                            stream.Write(
                                Chunk("strf", format =>
                                    Write(format, 1 << 16 | 1, rate, rate * SampleSize, 16 << 16 | SampleSize)
                                )
                            );
                        }));
                }));
            file.Write(List("movi", movie =>
                {
                    // Dividing before multiplying keeps the share at whole samples: 44,100 / 25 =
                    // 1764 samples, or 3528 bytes.
                    var share = rate / picturesPerSecond * SampleSize;
                    for (var i = 0; i < pictures.Count; i++)
                    {
                        movie.Write(Chunk("00dc", chunk => chunk.Write(pictures[i])));
                        // Both ends are capped, so when the sound runs out early the remaining
                        // pictures get empty chunks. Sound beyond the last picture's share is left
                        // out.
                        var part = samples.AsMemory()[
                            Math.Min(i * share, samples.Length)..Math.Min((i + 1) * share, samples.Length)
                        ];
                        movie.Write(Chunk("01wb", chunk => chunk.Write(part.Span)));
                    }
                }));
        });
    }

    static byte[] List(string name, Action<BinaryWriter> write) => Chunk("LIST", list =>
        {
            // Bytes, because BinaryWriter puts a length before a string. The name counts as part
            // of the list's content.
            list.Write(Encoding.ASCII.GetBytes(name));
            write(list);
        });

    /// <summary>A chunk's length is even.</summary>
    static byte[] Chunk(string name, Action<BinaryWriter> write)
    {
        var content = new MemoryStream();
        using var chunk = new BinaryWriter(content);
        chunk.Write(Encoding.ASCII.GetBytes(name));
        // Holds the place of the length, which is known only after the content.
        chunk.Write(0);
        write(chunk);
        // Leaves out name and length field, and is taken before the padding: 5 bytes of content
        // give length 5 but 14 bytes in all.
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
