using System.Text.Json;
using Engine;
using LocalServers.Assets;
using Sounds;

namespace LocalServers.Performers;

/// <summary>All that is said in one act, as one sound, with the mouths that say it. It is made once, and kept by the machine, unless the act has no name: then it is only for now.</summary>
sealed class TalkVoices(string act, int length, IReadOnlyList<TalkVoices.Spoken> lines)
{
    const double Loudness = -23;
    const int MouthRate = 50;

    readonly string sign = Packer.Hash(string.Join('\n', lines));

    /// <summary>What is said when, as the voices read it.</summary>
    public sealed record Spoken(int At, int PellomaId, string Reading);

    public IReadOnlyList<ReadOnlyMemory<byte>> Sound() => OpusFile.Packets(Made("opus", () =>
            {
                var mix = new float[Clip.Samples(length / 1000.0)];
                foreach (var line in lines)
                    Add(Master.Voice(Say(line).Sound, Loudness).Left, mix, Clip.Samples(line.At / 1000.0));
                return SongBook.Encode(new Clip(mix));
            }));

    public Dictionary<int, float[][]> Mouths() =>
        JsonSerializer.Deserialize<Dictionary<int, float[][]>>(
            Made("mouths", () =>
                JsonSerializer.SerializeToUtf8Bytes(
                    lines.GroupBy(line => line.PellomaId).ToDictionary(own => own.Key, own => MouthOf([.. own]))
                )
            )
        )!;

    static (Clip Sound, MouthTrack Mouth) Say(Spoken line) =>
        Speech.Say(SongBook.VoiceOf(line.PellomaId), line.Reading);

    float[][] MouthOf(Spoken[] own)
    {
        var rows = new float[length * MouthRate / 1000 + 1][];
        Array.Fill(rows, new float[5]);
        foreach (var line in own)
        {
            var weights = Say(line).Mouth.Weights;
            var at = line.At * MouthRate / 1000;
            for (var i = 0; i < weights.Length && at + i < rows.Length; i++)
                rows[at + i] = weights[i];
        }
        return rows;
    }

    static void Add(float[] voice, float[] mix, int at)
    {
        for (var i = 0; i < voice.Length && at + i < mix.Length; i++)
            mix[at + i] += voice[i];
    }

    byte[] Made(string kind, Func<byte[]> make) =>
        act == "" ? make() : ContentFile.Made($"Live/Talks/{act}.{kind}", typeof(Output), make, data: sign).Read();
}
