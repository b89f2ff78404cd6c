/*
 * Start puts a listener and the writer on one scene object and opens the file with an empty
 * header. OnAudio then appends each block of samples as raw floats. Finish destroys the object,
 * and only then does OnDestroyed fill in the header, since its sizes come from the finished file's
 * length.
 */
using System.Runtime.InteropServices;
using Engine;

namespace Desktop;

/// <summary>Writes all that is heard into a WAV file, as loud as it was before the limiter.</summary>
sealed class SoundWriter : Component, IAudioNode
{
    /// <summary>
    /// 12 bytes open the RIFF, 24 are the format chunk and 8 the head of the data chunk.
    /// </summary>
    const int HeaderLength = 44,
        Channels = 2,
        SampleLength = sizeof(float);

    /// <summary>
    /// Held for writing and closing, so a block that comes after the end finds null and is dropped.
    /// </summary>
    readonly Lock gate = new();
    BinaryWriter? file;

    public static void Start(string path)
    {
        var ears = new SceneObject(nameof(SoundWriter));
        ears.Add<AudioListener>();
        ears.Add<SoundWriter>().Open(path);
    }

    public static void Finish() => SceneObject.FindAny<SoundWriter>()?.Object.Destroy();

    void Open(string path)
    {
        file = new BinaryWriter(File.Create(path));
        file.Write(new byte[HeaderLength]);
    }

    public void OnAudio(Span<float> interleaved, int channels)
    {
        lock (gate)
            file?.Write(MemoryMarshal.AsBytes(interleaved));
    }

    protected override void OnDestroyed()
    {
        lock (gate)
        {
            WriteHeader();
            file!.Dispose();
            file = null;
        }
    }

    void WriteHeader()
    {
        var length = (int)file!.BaseStream.Length;
        file.Seek(0, SeekOrigin.Begin);
        file.Write("RIFF"u8);
        // The RIFF size leaves out its own first 8 bytes.
        file.Write(length - 8);
        file.Write("WAVEfmt "u8);
        file.Write(16);
        // 3 is WAVE's code for floating-point samples.
        file.Write((short)3);
        file.Write((short)Channels);
        file.Write(AudioOutput.Rate);
        file.Write(AudioOutput.Rate * Channels * SampleLength);
        file.Write((short)(Channels * SampleLength));
        file.Write((short)(8 * SampleLength));
        file.Write("data"u8);
        file.Write(length - HeaderLength);
    }
}
