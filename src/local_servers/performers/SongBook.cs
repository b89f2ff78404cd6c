using System.Collections.Concurrent;
using Engine;
using LocalServers.Assets;
using Sounds;

namespace LocalServers.Performers;

/// <summary>The songs of lives, in anybody's voices. Each is made once, and kept by the machine.</summary>
static class SongBook
{
    const int Bits = 112_000;

    /// <summary>By the songs' recordings.</summary>
    static readonly ConcurrentDictionary<string, SongSheet> Sheets = [];

    /// <summary>The voices of these performers, in the order of the song's parts.</summary>
    public static Song Get(string name, int[] cast) =>
        Song.All.First(song => song.Name == name) with
        {
            Cast = [.. cast.Select(VoiceOf)],
        };

    public static string? TitleOf(string name) => Song.All.FirstOrDefault(song => song.Name == name)?.Title;

    public static Sounds.Performer VoiceOf(int pellomaId) => Cast.Performers[pellomaId - 1];

    public static SongSheet SheetOf(Song song) =>
        Sheets.GetOrAdd(PathOf(song), static (_, song) => WriteSheet(song), song);

    static SongSheet WriteSheet(Song song)
    {
        try
        {
            return SongSheet.Of(song.Title, song.Score);
        }
        catch (FormatException error)
        {
            throw new FormatException($"src/sounds/recipes/songs/{song.Name}.cs: {error.Message}", error);
        }
    }

    /// <summary>The song's sound. The original voices sing until those of this cast have been made, which takes some seconds.</summary>
    public static IReadOnlyList<ReadOnlyMemory<byte>> Sound(Song song)
    {
        if (!MadeFiles.Has(PathOf(song), ContentFile.SignOf(typeof(Output))))
            song = Song.All.First(original => original.Name == song.Name);
        return OpusFile.Packets(Recording(song));
    }

    /// <summary>Makes the sound when it isn't there.</summary>
    public static byte[] Recording(Song song) =>
        ContentFile.Made(PathOf(song), typeof(Output), () => Encode(Output.Sung(song).Render().Sound)).Read();

    /// <summary>Mouth shapes by the performers' names, 50 rows a second.</summary>
    public static Dictionary<string, float[][]> Mouths(Song song) =>
        Output.Sung(song).Mouths().ToDictionary(mouth => mouth.Who, mouth => mouth.Mouth.Weights);

    public static byte[] Encode(Clip sound)
    {
        var samples = new float[sound.Length * 2];
        for (var i = 0; i < sound.Length; i++)
            (samples[2 * i], samples[2 * i + 1]) = (sound.Left[i], sound.Right[i]);
        return OpusFile.Write(samples, 2, Bits);
    }

    /// <summary>The original recordings are those that are packed.</summary>
    static string PathOf(Song song) =>
        Song.All.Any(original => original.Name == song.Name && original.Cast.SequenceEqual(song.Cast))
            ? $"Audio/Live/{song.Name}.bundle/{song.Name}.opus"
            : $"Live/Songs/{song.Name}.{string.Join('-', song.Cast.Select(who => who.Name))}.opus";
}
