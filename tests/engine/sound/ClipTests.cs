/*
 * Checks the reading of sound files and streamed clips straight on the classes, without an engine.
 * Wav builds small files in memory, so that the same two sample values can be read from different
 * encodings. Opus is written and read back and compared with the original within a tolerance,
 * because it is lossy. The last test plays a streamed clip through a Voice and watches when the
 * clip is told to move.
 */
using System.Text;

namespace Tests.Engine.Sound;

public class ClipTests
{
    static byte[] Wav(int kind, int bits, int channels, params byte[] data)
    {
        var file = new MemoryStream();
        var writer = new BinaryWriter(file, Encoding.ASCII);
        // The LIST chunk has an odd length of 3 followed by a padding byte, as RIFF requires, so a
        // reader that forgets the padding misses the fmt chunk. The overall size is just four
        // underscores and cannot be relied on.
        writer.Write("RIFF____WAVELIST\u0003\0\0\0abc\0fmt \u0010\0\0\0"u8);
        writer.Write((short)kind);
        writer.Write((short)channels);
        writer.Write(44100);
        // Bytes per second, followed by bytes per sample frame; BinaryWriter writes both in the
        // little-endian order that the format needs.
        writer.Write(44100 * channels * bits / 8);
        writer.Write((short)(channels * bits / 8));
        writer.Write((short)bits);
        writer.Write("data"u8);
        writer.Write(data.Length);
        writer.Write(data);
        return file.ToArray();
    }

    /// <summary>
    /// Each row encodes 0.5 and -0.5. Eight-bit samples are unsigned around 128, so 192 is (192 -
    /// 128) / 128; the 16-bit bytes 0, 64 are 16384 / 32768. Kind 1 is integer PCM and kind 3 is
    /// floating point.
    /// </summary>
    [Theory]
    [InlineData(1, 8, new byte[] { 192, 64 })]
    [InlineData(1, 16, new byte[] { 0, 64, 0, 192 })]
    [InlineData(1, 24, new byte[] { 0, 0, 64, 0, 0, 192 })]
    [InlineData(1, 32, new byte[] { 0, 0, 0, 64, 0, 0, 0, 192 })]
    [InlineData(3, 32, new byte[] { 0, 0, 0, 63, 0, 0, 0, 191 })]
    public void Wav_files_of_all_depths_read_alike(int kind, int bits, byte[] data)
    {
        var clip = WavFile.Read("a", Wav(kind, bits, 2, data));
        // Twice the clip's single stereo frame: reading past the end goes on from the beginning,
        // so the pair appears two times.
        var samples = new float[4];
        Assert.True(clip.Read(samples, 0));
        Assert.Equal((1, 2, 44100), (clip.SampleCount, clip.Channels, clip.Rate));
        Assert.Equal([0.5f, -0.5f, 0.5f, -0.5f], samples);
    }

    [Fact]
    public void What_is_no_sound_says_so()
    {
        Assert.Contains(
            "a.wav",
            Assert.Throws<InvalidDataException>(() => WavFile.Read("a", "RIFF"u8.ToArray())).Message
        );
        Assert.Contains(
            "12 bits",
            Assert.Throws<InvalidDataException>(() => WavFile.Read("a", Wav(1, 12, 1, 0))).Message
        );
        Assert.Contains(
            "a.opus",
            Assert.Throws<InvalidDataException>(() => OpusFile.Read("a", "OggS"u8.ToArray())).Message
        );
    }

    [Fact]
    public void Opus_keeps_length_and_sound_wherever_reading_begins()
    {
        // An odd count, unlikely to fill the codec's last packet, so the length must be kept apart
        // from the packets.
        const int count = 100_001;
        float[] original =
        [
            .. Enumerable.Range(0, count * 2).Select(i => MathF.Sin(i / 2 * (i % 2 == 0 ? 0.05f : 0.03f)) / 2),
        ];
        var clip = OpusFile.Read("a", OpusFile.Write(original, 2, 128_000));
        Assert.Equal((count, 2, 48000), (clip.SampleCount, clip.Channels, clip.Rate));
        foreach (var start in (int[])[0, 50_000, 77_777])
        {
            var read = new float[4000];
            clip.Read(read, start);
            // Starts count frames while the array is interleaved, hence start * 2. The first 200
            // values, 100 frames, are left out of the comparison to let the decoder settle after a
            // jump.
            var error = read.Zip(original.Skip(start * 2), (a, b) => MathF.Abs(a - b)).Skip(200).Max();
            Assert.True(error < 0.06f, $"from {start}: {error}");
        }
    }

    [Fact]
    public void A_streamed_clip_hears_where_it_is_played()
    {
        List<int> moves = [];
        var clip = AudioClip.Streamed("a", 1000, 1, 48000, samples => samples.Fill(1), moves.Add);
        var voice = new Voice(clip, null) { Loops = true };
        var played = new float[1000];
        voice.Fill(played);
        voice.Fill(played);
        voice.Fill(played);
        // Three fills ask for 3000 values from a clip of 1000 samples, yet the move callback hears
        // just the initial 0: looping does not seek a streamed clip.
        Assert.Equal([0], moves);
        Assert.All(played, sample => Assert.Equal(1, sample));
        // A streamed clip has no stored samples to read at will, and Read says so by returning
        // false.
        Assert.False(clip.Read(played, 0));
    }
}
