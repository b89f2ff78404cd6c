/*
 * Mixes each radio programme into one Opus file: talk, a song, and talk again. Files reads the
 * hosts' voices once and gives them to Record, which splits the programme at the line that stands
 * for the song. Talk speaks the lines on either side and Sing cuts and fades the recording, both
 * as single-channel samples that Record joins end to end.
 */
using System.Security.Cryptography;
using System.Text;
using Engine;
using LocalServers.Assets.Recipes.Stories;
using LocalServers.Performers;
using LocalServers.Tables;
using Sounds;

namespace LocalServers.Assets.Recipes;

/// <summary>The radio's programmes: their talk in the voices of its hosts, and a song in the middle.</summary>
sealed class RadioRecipe : IRecipe
{
    const string Folder = "Single/Audio/Radio/";
    const double Pause = .35,
        Loudness = -23,
        SongSeconds = 75,
        FadeSeconds = 5;

    /// <summary>Counted up when they shall be mixed anew.</summary>
    const string Mix = "1";

    public IEnumerable<ContentFile> Files(ContentFolder content)
    {
        var hosts = StoryCast.Read(content).ToDictionary(who => who.Name, who => who.Voice);
        return content.Tables.Programmes.Select(programme =>
            ContentFile.Made(
                $"{Folder}{programme.AssetPath}.opus",
                typeof(Output),
                () => SoundRecipe.Opus(Record(programme, hosts)),
                data: SignOf(programme)
            )
        );
    }

    /// <summary>
    /// Sixteen hex digits are the first eight bytes of the hash. A line's text holds speaker and
    /// reading, so giving a line to another host changes the sign too.
    /// </summary>
    static string SignOf(RadioProgramme programme) =>
        Convert.ToHexStringLower(
            SHA256.HashData(Encoding.UTF8.GetBytes($"{Mix}{programme.Song}{string.Concat(programme.Lines)}"))
        )[..16];

    static Clip Record(RadioProgramme programme, Dictionary<string, Performer> hosts)
    {
        // A programme needs a line with the song's sign: without one the index is -1 and the slice
        // below throws.
        var song = Array.FindIndex(programme.Lines, line => line.Who == RadioProgramme.SongSign);
        return new([
            .. Talk(programme.Lines[..song], hosts),
            .. Sing(Array.Find(Song.All, one => one.Title == programme.Song)!),
            .. Talk(programme.Lines[(song + 1)..], hosts),
        ]);
    }

    static float[] Talk(IEnumerable<(string Who, string Reading)> lines, Dictionary<string, Performer> hosts)
    {
        List<float> talk = [];
        foreach (var (who, reading) in lines)
        {
            // A speaker must be one of the story cast, or the lookup throws. The pause follows the
            // last line too, which leaves a breath before the song.
            talk.AddRange(Speech.Say(hosts[who], reading).Sound.Left);
            talk.AddRange(new float[Clip.Samples(Pause)]);
        }
        // Loudness is set over the whole stretch of talk and not line by line.
        return Master.Voice(new([.. talk]), Loudness).Left;
    }

    /// <summary>The song's beginning from its recording, which fades away: the hosts have more to say.</summary>
    static float[] Sing(Song song)
    {
        var recording = OpusFile.Read(song.Name, SongBook.Recording(song));
        var (length, fade) = (Math.Min(recording.SampleCount, Clip.Samples(SongSeconds)), Clip.Samples(FadeSeconds));
        // Left and right alternate in this buffer, so it needs two places for each moment.
        var both = new float[length * 2];
        recording.Read(both, 0);
        var heard = new float[length];
        // Both channels are averaged into one. The factor stays at 1 until five seconds before the
        // end and then falls evenly: with one second left it is 0.2.
        for (var i = 0; i < length; i++)
            heard[i] = (both[2 * i] + both[2 * i + 1]) / 2 * Math.Min(1, (float)(length - i) / fade);
        return heard;
    }
}
