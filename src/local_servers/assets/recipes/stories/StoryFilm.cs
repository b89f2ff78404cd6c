/*
 * Turns a table of timed pictures and captions into the list of operations that plays them as a
 * film. `Write` sets an opening with a fade and music before the rows and a closing fade behind
 * them, and asks `Picture` for what each row shows. `Picture` in turn has `Lines` break the
 * caption. Rows play in the table's order.
 */
using LocalServers.Tables;
using Pictures;

namespace LocalServers.Assets.Recipes.Stories;

using Operation = Dictionary<string, object>;

/// <summary>A film of pictures with words below them, from a table: `at` in seconds, `picture` and `caption`.</summary>
static class StoryFilm
{
    const string Music = "StoryNormal4",
        Hour = "day";
    const int SignsOfLine = 19;
    const float FadeTime = 0.4f,
        LastPicture = 2;

    public static IReadOnlyList<Operation> Write(CsvTable film)
    {
        List<Operation> script =
        [
            StoryScript.Child([
                StoryScript.Fade(isIn: false),
                StoryScript.Op("BgLoad"),
                StoryScript.Op("PlayBgm", ("BgmId", Music)),
            ]),
        ];
        var rows = film.Rows.ToArray();
        for (var i = 0; i < rows.Length; i++)
        {
            // A picture lasts until the next row begins; the last has no next row and gets a fixed
            // length.
            var seconds = i + 1 < rows.Length ? rows[i + 1].After(rows[i]) - rows[i].Fraction("at") : LastPicture;
            script.Add(StoryScript.Op("Label"));
            script.Add(StoryScript.Child(Picture(rows[i], seconds, isFirst: i == 0)));
        }
        script.Add(StoryScript.Op("SkipStop"));
        script.Add(
            StoryScript.Child([
                StoryScript.ShowBar(false),
                StoryScript.Op("BackBgm", ("BackCount", 0)),
                StoryScript.Fade(isIn: false),
            ])
        );
        return script;
    }

    static List<Operation> Picture(CsvRow row, float seconds, bool isFirst)
    {
        var picture = StoryPlaces.Find(row["picture"], Hour)
            ?? throw row.Error($"has the picture {row["picture"]}, which nobody has drawn");
        // The opening in `Write` has already faded out before the first picture.
        List<Operation> all = isFirst ? [] : [StoryScript.Fade(isIn: false)];
        all.Add(StoryScript.Op("BgShow", ("AssetPath", picture), ("IsShow", true)));
        all.Add(StoryScript.Fade(isIn: true));
        all.Add(StoryScript.ShowBar(true));
        // Both fades come off the wait: 5 seconds leave 4.2. It never falls below 2, so rows less
        // than 2.8 seconds apart make the film lag behind its table.
        var words = StoryScript.Op(
            "Talk",
            ("Message", Lines(row["caption"])),
            ("WaitTime", MathF.Max(LastPicture, seconds - 2 * FadeTime)),
            ("TextAnimationName", "Caption")
        );
        all.Add(StoryScript.Op("TalkLoad", ("m_Event", new[] { words })));
        return all;
    }

    /// <summary>A sentence a line, or two short ones; a long one is parted behind a comma.</summary>
    static string Lines(string caption)
    {
        List<string> lines = [];
        foreach (var words in caption.Split('。', StringSplitOptions.RemoveEmptyEntries))
        {
            // The split drops the full stop, which counts towards the line's length below.
            var sentence = $"{words}。";
            // The comma is sought among the first 19 signs, so the first part fits. The rest isn't
            // parted again and may be longer; without such a comma the sentence stays whole.
            if (lines.Count > 0 && lines[^1].Length + sentence.Length <= SignsOfLine)
                lines[^1] += sentence;
            else if (words.Length > SignsOfLine && words.LastIndexOf('、', SignsOfLine - 1) is > 0 and var comma)
                lines.AddRange(sentence[..(comma + 1)], sentence[(comma + 1)..]);
            else
                lines.Add(sentence);
        }
        return string.Join('\n', lines);
    }
}
