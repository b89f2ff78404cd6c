/*
 * Finds the pictures and the sound in an AVI file held in memory and decodes them on demand.
 * `Read` walks the nested chunks once and keeps the numbers of the headers, but only ranges of
 * bytes for pictures and sound. `Sound` joins its ranges into one clip, and `ReadPicture` decodes
 * one JPEG by its index. After `Read` nothing in the object changes, so `FilmProjector` can call
 * `ReadPicture` from another thread.
 */
using System.Buffers.Binary;
using System.Text;
using SkiaSharp;

namespace Engine;

/// <summary>An AVI file with JPEG pictures and, if it has any, PCM sound.</summary>
internal sealed class Film
{
    readonly ReadOnlyMemory<byte> file;
    readonly List<Range> pictures = [],
        sounds = [];
    /// <summary>
    /// The type in the last strh chunk. A strf chunk doesn't say what it describes, so the strh
    /// before it decides whether it is read as a sound format.
    /// </summary>
    string stream = "";
    int channels,
        rate,
        bits;

    Film(ReadOnlyMemory<byte> file) => this.file = file;

    public int Width { get; private set; }
    public int Height { get; private set; }
    public double PictureSeconds { get; private set; }
    public int PictureCount => pictures.Count;
    public double Length => PictureCount * PictureSeconds;

    /// <summary>Throws when it is no such film.</summary>
    public static Film Read(ReadOnlyMemory<byte> file)
    {
        var film = new Film(file);
        try
        {
            if (film.Name(0) != "RIFF" || film.Name(8) != "AVI ")
                throw new InvalidDataException("it is no AVI file");
            film.ReadChunks(12, file.Length);
        }
        catch (ArgumentOutOfRangeException)
        {
            throw new InvalidDataException("the file ends too early");
        }
        if (film.PictureCount == 0 || film.PictureSeconds <= 0 || film.Width <= 0 || film.Height <= 0)
            throw new InvalidDataException("the film has no pictures");
        return film;
    }

    void ReadChunks(int at, int end)
    {
        while (at + 8 <= end)
        {
            var name = Name(at);
            int size = Number(at + 4),
                data = at + 8;
            if (size < 0 || size > file.Length - data)
                throw new InvalidDataException($"chunk {name} reaches beyond the file");
            // A list begins with four bytes for its type, and its chunks come after them.
            if (name == "LIST")
                ReadChunks(data + 4, data + size);
            else
                ReadChunk(name, data, size);
            // Chunks start at even distances: after 5 bytes of data comes one to fill up, so the
            // next chunk is 6 further on.
            at = data + size + size % 2;
        }
    }

    void ReadChunk(string name, int data, int size)
    {
        switch (name)
        {
            case "avih":
                // Stored in millionths of a second: 40000 gives 0.04, or 25 pictures a second.
                PictureSeconds = Number(data) / 1e6;
                (Width, Height) = (Number(data + 32), Number(data + 36));
                break;
            case "strh":
                stream = Name(data);
                break;
            case "strf" when stream == "auds" && Short(data) == 1:
                (channels, rate, bits) = (Short(data + 2), Number(data + 4), Short(data + 14));
                break;
            default:
                // The stream's number comes first, as in 00dc, so the ending decides. Empty
                // pictures are added too, which keeps the later ones in time.
                if (name.EndsWith("dc") || name.EndsWith("db"))
                    pictures.Add(data..(data + size));
                else if (name.EndsWith("wb"))
                    sounds.Add(data..(data + size));
                break;
        }
    }

    /// <summary>Null when it is silent.</summary>
    public AudioClip? Sound(string name)
    {
        if (bits != 16 || channels < 1 || rate < 1)
            return null;
        var samples = new List<float>();
        // Two bytes make one sample from -1 to just below 1: 16384 becomes 0.5. An odd byte at the
        // end of a range is dropped.
        foreach (var part in sounds)
            for (var left = file.Span[part]; left.Length >= 2; left = left[2..])
                samples.Add(BinaryPrimitives.ReadInt16LittleEndian(left) / 32768f);
        var clip = AudioClip.Create(name, samples.Count / channels, channels, rate);
        clip.Write([.. samples], 0);
        return clip;
    }

    /// <summary>Four bytes for each pixel, from the upper left. An empty picture means that the one before it stays.</summary>
    public unsafe void ReadPicture(int index, Span<byte> into)
    {
        // The buffer must hold Width * Height * 4 bytes, as the codec gets a bare pointer, and
        // must still contain the previous picture in case this one is empty.
        var picture = file.Span[pictures[index]];
        if (picture.IsEmpty)
            return;
        using var data = SKData.CreateCopy(picture);
        using var codec = SKCodec.Create(data) ?? throw new InvalidDataException($"picture {index} is no JPEG");
        fixed (byte* first = into)
            if (
                codec.GetPixels(new SKImageInfo(Width, Height, SKColorType.Rgba8888, SKAlphaType.Opaque), (nint)first)
                is not (SKCodecResult.Success or SKCodecResult.IncompleteInput)
            )
                throw new InvalidDataException($"picture {index} can't be read");
    }

    string Name(int at) => Encoding.ASCII.GetString(file.Span.Slice(at, 4));

    int Number(int at) => BinaryPrimitives.ReadInt32LittleEndian(file.Span[at..]);

    int Short(int at) => BinaryPrimitives.ReadInt16LittleEndian(file.Span[at..]);
}
