/*
 * Makes the sound files of story lines and the mouth movement that goes with them. Both come from
 * Say, which Files, Mouths and Page wrap in functions, so each product calls it for itself. Files
 * adds a clip for performers, in which Lips writes a track for each mouth shape and Keys thins out
 * its frames, while Mouths keeps the strongest shape of each frame as JSON. The names of a line's
 * files rest on VoiceOf, so SoundOf and MouthOf must go on matching what is written here.
 */
using System.Globalization;
using System.Text;
using System.Text.Json;
using Sounds;

namespace LocalServers.Assets.Recipes.Stories;

/// <summary>A voice for each line, and beside it the moves of the mouth, ready for a face.</summary>
static class StoryVoices
{
    const string Path = "Tutorial/Voice/";
    const double Loudness = -23;

    /// <summary>Smaller moves than that nobody sees.</summary>
    const float Visible = 0.06f;

    /// <summary>Stands before what somebody sings as he talks.</summary>
    public const string Sung = "♪";

    /// <summary>
    /// A reading that begins with the note sign is tried as song first; where Alone gives null, it
    /// is spoken like other lines.
    /// </summary>
    static (Clip Sound, MouthTrack Mouth) Say((StoryPerson Who, string Reading) line) =>
        (line.Reading.StartsWith(Sung) ? SeeYou.Alone(line.Who.Voice, line.Reading) : null)
        ?? Speech.Say(line.Who.Voice, line.Reading);

    /// <summary>The sound, for data that names it.</summary>
    public static string SoundOf(StoryPerson who, string reading) =>
        $"{Path}{who.VoiceOf(reading)}/{who.VoiceOf(reading)}";

    /// <summary>Path of the mouth's moves for cut-scenes, which know vowels only.</summary>
    public static string MouthOf(StoryPerson who, string reading) => $"{Path}{who.VoiceOf(reading)}_mouth";

    /// <summary>The mouths of these lines.</summary>
    public static IEnumerable<ContentFile> Mouths(IEnumerable<(StoryPerson Who, string Reading)> lines) =>
        lines.Select(line =>
            ContentFile.Made(
                $"{MouthOf(line.Who, line.Reading)}.json",
                typeof(Output),
                () => Encoding.UTF8.GetBytes(Vowels(Say(line).Mouth)),
                second: typeof(StoryVoices)
            ) with
            {
                CanWait = true,
            }
        );

    /// <summary>The strongest shape of each moment.</summary>
    static string Vowels(MouthTrack mouth) =>
        JsonSerializer.Serialize(
            new
            {
                length = (float)mouth.Weights.Length / mouth.FramesPerSecond,
                entries = mouth.Weights.Select(weights => new
                {
                    Vowel = Array.IndexOf(weights, weights.Max()),
                    Value = weights.Max(),
                }),
            }
        );

    public static IEnumerable<ContentFile> Files(IEnumerable<(StoryPerson Who, string Reading)> lines) =>
        lines.SelectMany(line =>
        {
            var name = line.Who.VoiceOf(line.Reading);
            var output = new Output($"{Path}{name}", name, "Voice", () =>
                (Master.Voice(Say(line).Sound, Loudness), false)
            )
            {
                Mouths = () => [("", Say(line).Mouth)],
            };
            var lips = ContentFile.Made(
                $"{Path}{name}_clip.xml",
                typeof(Output),
                () => Encoding.UTF8.GetBytes(Lips(Say(line).Mouth)),
                second: typeof(StoryVoices)
            ) with
            {
                CanWait = true,
            };
            // The clip moves the lip shapes of a skinned face, so only performers get one.
            return line.Who.IsPerformer ? SoundRecipe.FilesOf(output).Append(lips) : SoundRecipe.FilesOf(output);
        });

    /// <summary>A page that somebody reads, without a face.</summary>
    public static IEnumerable<ContentFile> Page(string name, StoryPerson who, string reading) =>
        SoundRecipe.FilesOf(
            new Output($"Audio/Voice/{name}", name, "Voice", () =>
                (Master.Voice(Say((who, reading)).Sound, Loudness), false)
            )
        );

    static string Lips(MouthTrack mouth)
    {
        var text = new StringBuilder("<States>\n  <State name=\"Lips\">\n");
        for (var shape = 0; shape < mouth.Shapes.Length; shape++)
            text.Append(
                $"    <Move what=\"SkinnedRenderer.LipSync_{mouth.Shapes[shape]}\" keys=\"{string.Join(", ", Keys(mouth, shape))}\"/>\n"
            );
        return text.Append("  </State>\n</States>\n").ToString();
    }

    /// <summary>Keys where the course of a shape bends, and none between them.</summary>
    static IEnumerable<string> Keys(MouthTrack mouth, int shape)
    {
        // Frames are measured against the last written key, not the frame before, so that a slow
        // drift adds up until it shows.
        float last = 0;
        var lastRow = 0;
        yield return "0 0";
        for (var row = 1; row < mouth.Weights.Length; row++)
        {
            var (now, next) = (
                mouth.Weights[row][shape],
                row + 1 < mouth.Weights.Length ? mouth.Weights[row + 1][shape] : 0
            );
            // Skips a frame that lies less than .06 from the last key, but keeps a zero just
            // before the shape rises, so that the rise starts on time, and the last row, which
            // closes the track.
            if (MathF.Abs(now - last) < Visible && !(now == 0 && next > 0) && row + 1 < mouth.Weights.Length)
                continue;
            // After skipped frames the one just before gets a key too, or the change would stretch
            // over the whole pause. Weights 0, .5, .52, .53, .1 give keys at rows 0, 1, 3 and 4
            // with 0, 50, 53 and 0.
            if (row - lastRow > 1)
                yield return Key(mouth, row - 1, mouth.Weights[row - 1][shape]);
            // The mouth ends shut, whatever the last weight is.
            yield return Key(mouth, row, row + 1 == mouth.Weights.Length ? 0 : now);
            last = now;
            lastRow = row;
        }
    }

    /// <summary>
    /// Seconds, then percent: row 6 at 30 frames a second with weight .5 gives `0.2 50`. The
    /// invariant culture keeps the decimal point, since commas part the keys.
    /// </summary>
    static string Key(MouthTrack mouth, int row, float weight) =>
        string.Create(CultureInfo.InvariantCulture, $"{(float)row / mouth.FramesPerSecond:0.##} {weight * 100:0}");
}
