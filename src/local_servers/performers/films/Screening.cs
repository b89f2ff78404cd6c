/*
 * Puts a film into an evening as an act, with a table of talk for the performers and timed cues
 * for the screen. Both count from the start of the act and share `before`, so the film begins as
 * the performers turn to listen. A film that opens the evening has no talk around it and starts at
 * once.
 */
using LocalServers.Assets;
using Quorix.Pelloma.Media;

namespace LocalServers.Performers;

/// <summary>A film on the stage. In the middle of an evening somebody announces it, and has a word about it.</summary>
sealed class Screening(LiveFilm film, GamePlan plan, Func<string, string> read, bool opens)
{
    /// <summary>The stage is covered a little earlier.</summary>
    const int Cover = 1500;

    /// <summary>
    /// Only as many performers as there are marks take part. The first of them does the talking, so
    /// the cast can't be empty.
    /// </summary>
    readonly int[] cast = plan.Cast[..ShowTable.MarksFor(plan.Cast.Length).Length];
    readonly int before = opens ? 0 : 2,
        after = opens ? 0 : 2,
        bars = ShowTable.BarsFor(film.Seconds);

    /// <summary>
    /// The table has a row for the announcement, one for the film and one for the word afterwards,
    /// starting at bars 1, `1 + before` and `1 + before + bars`; an opening film has just the
    /// middle one.
    /// </summary>
    public Act Act
    {
        get
        {
            var talk = new ShowTable(
                film.Name,
                [
                    ["marks", "", "", .. ShowTable.MarksFor(cast.Length)],
                    .. opens ? [] : new[] { Row(1, "near 1", Say("Announce")) },
                    Row(1 + before, "wide", "listen"),
                    .. opens ? [] : new[] { Row(1 + before + bars, "near 1", Say("After")) },
                ]
            ).Talk(film.Title, cast, (before + bars + after) * ShowTable.TalkBar, read);
            return talk with { Cues = _ => Show(before * ShowTable.TalkBar) };
        }
    }

    public static Brevant.Net.Movie Movie(LiveFilm film) => new() { Name = film.FileName, Version = VersionOf(film) };

    string Say(string occasion)
    {
        var line = plan.Texts.Choose(film.Name, occasion, cast[0], plan.Lot(0));
        return $"{line.Moves}: {line.Text}";
    }

    /// <summary>
    /// Three leading cells and then one for each performer, matching the row of marks: the
    /// speaker's part first, and the others look at her.
    /// </summary>
    string[] Row(int bar, string camera, string part) =>
        [$"talk {bar}", camera, "warm", part, .. cast.Skip(1).Select(_ => "look 1")];

    /// <summary>
    /// An opening film begins at 0, so the covering cue would fall before the act and is left out.
    /// The last cue, a millisecond after the stop, carries the mark that ends them.
    /// </summary>
    IEnumerable<Cue> Show(int begin)
    {
        var end = begin + (int)(film.Seconds * 1000);
        if (!opens)
            yield return new Cue(begin - Cover, () => Info(MovieState.Prepare));
        yield return new Cue(begin, () => Info(MovieState.Playing));
        yield return new Cue(end, () => Info(MovieState.Stop));
        yield return new Cue(end + 1, () => Info(MovieState.Stop), Ends: true);
    }

    MovieTrackInfo Info(MovieState state) =>
        new()
        {
            TrackID = TrackIds.Film,
            ID = film.FileName,
            Status = state,
            Version = VersionOf(film),
        };

    static int VersionOf(LiveFilm film) => ContentFile.VersionOf(typeof(LiveFilm), film.Name);
}
