using System.Text.Json;

namespace Sounds;

/// <summary>What a show needs to know of a song: its beats, its sections and its words. Times are seconds from the start of the sound.</summary>
/// <param name="BeatsPerBar">Bar n, counted from 1, starts with the beat (n - 1) x this.</param>
/// <param name="Beats">When each beat falls; the last one ends the last bar.</param>
sealed record SongSheet(
    string Title,
    double Tempo,
    int BeatsPerBar,
    double[] Beats,
    SongSheet.Section[] Sections,
    SongSheet.Line[] Lines
)
{
    /// <param name="Force">How hard the band plays: 1 is full.</param>
    public sealed record Section(string Name, int Bar, double Start, double Force);

    /// <summary>One line on the screen, and who sings it.</summary>
    public sealed record Line(double Start, double End, string[] Who, string Words);

    public static SongSheet Of(string title, Score score) =>
        new(
            title,
            score.Tempo,
            score.Beats,
            [.. Enumerable.Range(0, (int)score.Length + 1).Select(beat => Rounded(score, beat))],
            [
                .. score.Sections.Select(section => new Section(
                    section.Name,
                    (int)(section.Start / score.Beats) + 1,
                    Rounded(score, section.Start),
                    section.Force
                )),
            ],
            [.. Sung(score)]
        );

    /// <summary>
    /// Singers with the same words at the same time share a line.
    /// A line that starts during another one isn't shown, nor are those of backing singers.
    /// </summary>
    static IEnumerable<Line> Sung(Score score)
    {
        double free = 0;
        foreach (
            var same in score
                .Sections.SelectMany(section => Read(score, section))
                .GroupBy(line => (line.Start, line.Words))
                .OrderBy(same => same.Key.Start)
        )
        {
            if (same.Key.Start < free || !same.Any(line => line.IsInFront))
                continue;
            free = same.Max(line => line.End);
            yield return new(same.Key.Start, free, [.. same.Select(line => line.Who).Distinct()], same.Key.Words);
        }
    }

    static IEnumerable<(double Start, double End, string Words, string Who, bool IsInFront)> Read(
        Score score,
        Score.Section section
    )
    {
        foreach (var part in section.Parts.Where(part => part.Words != ""))
        {
            var (singer, notes) = ((Singer)part.Player, part.Write(section.Harmony).ToArray());
            var next = 0;
            foreach (var line in Words.Lines(part.Words))
            {
                var sung = notes[next..(next += Words.Morae(line).Count)];
                yield return (
                    Rounded(score, section.Start + sung[0].Start),
                    Rounded(score, section.Start + sung[^1].End),
                    Words.Shown(line),
                    singer.Who.Name,
                    singer.IsInFront
                );
            }
        }
    }

    static double Rounded(Score score, double beat) => Math.Round(score.Seconds(beat), 3);

    public byte[] Json() =>
        JsonSerializer.SerializeToUtf8Bytes(
            this,
            new JsonSerializerOptions
            {
                Encoder = System.Text.Encodings.Web.JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
            }
        );
}
