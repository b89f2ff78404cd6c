using System.Text.Json;
using Engine;
using LocalServers.Assets;
using LocalServers.Assets.Recipes;
using Sounds;

namespace LocalServers.Performers;

/// The songs of lives, with their beats and the mouths of who sings them. Made when they aren't there.
sealed class SongBook(ContentFolder content)
{
    readonly Dictionary<string, ContentFile> files = new SoundRecipe()
        .Files(content)
        .Where(file => file.Path.StartsWith("Audio/Live/"))
        .ToDictionary(file => file.Path);

    public sealed record Recording(
        IReadOnlyList<ReadOnlyMemory<byte>> Packets,
        SongSheet Sheet,
        Dictionary<string, MouthTrack> Mouths
    )
    {
        /// Milliseconds.
        public int Length => (int)(Sheet.Beats[^1] * 1000);

        /// Of that performer; none when she doesn't sing.
        public float[][]? MouthOf(int pellomaId) => Mouths.GetValueOrDefault($"Performer{pellomaId}")?.Weights;

        /// The beat that this millisecond falls on.
        public float BeatAt(int time)
        {
            var seconds = time / 1000.0;
            var beats = Sheet.Beats;
            var next = Array.BinarySearch(beats, seconds);
            next = Math.Clamp(next < 0 ? ~next : next + 1, 1, beats.Length - 1);
            return (float)(next - 1 + (seconds - beats[next - 1]) / (beats[next] - beats[next - 1]));
        }
    }

    public Recording Get(string song) =>
        new(
            OpusFile.Packets(Read(song, $"{song}.opus")),
            JsonSerializer.Deserialize<SongSheet>(Read(song, "song.json"))!,
            JsonSerializer.Deserialize<Dictionary<string, MouthTrack>>(Read(song, "mouth.json"))!
        );

    byte[] Read(string song, string file) => files[$"Audio/Live/{song}.bundle/{file}"].Read();
}
