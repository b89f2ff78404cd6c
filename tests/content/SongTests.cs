/*
 * Checks the sheets, tunes and voices made from songs. The sheet tests read SongSheet, built from
 * a title and a score; the last one compares sung sound with spoken sound.
 */
using Sounds;

namespace Tests.Content;

/// <summary>What a show reads beside the sound of a song.</summary>
public class SongTests
{
    [Fact]
    public void Words_are_read_with_kanji_and_sung_on_the_beats()
    {
        // The reading in brackets replaces its kanji, spaces vanish, and the particles は and へ
        // become わ and え, as they are pronounced.
        Assert.Equal(["み", "ち", "わ", "ま", "ち", "え"], Words.Morae("道(みち)は 町(まち)へ"));
        Song song = Song.All.Single(song => song.Name == "RoadsLater");
        var sheet = SongSheet.Of(song.Title, song.Score);
        var verse = sheet.Sections.First(section => section.Name == "Verse");
        // Bars count from 1 and beats from 0: with 4 beats to a bar, bar 5 starts at index 16.
        Assert.Equal(
            ("地図を かいたよ", sheet.Beats[(verse.Bar - 1) * sheet.BeatsPerBar]),
            (sheet.Lines[0].Words, sheet.Lines[0].Start)
        );
    }

    [Fact]
    public void Anybody_can_sing_any_song_and_no_two_share_a_tune()
    {
        foreach (var song in Song.All)
        foreach (var performer in Cast.Performers)
        {
            var sheet = SongSheet.Of(song.Title, (song with { Cast = [performer] }).Score);
            Assert.NotEmpty(sheet.Lines);
            // Neighbouring lines are paired. One may end exactly where the next starts, but they
            // must not overlap.
            Assert.All(sheet.Lines.Zip(sheet.Lines.Skip(1)), pair =>
                Assert.True(
                    pair.First.Start < pair.First.End && pair.First.End <= pair.Second.Start,
                    $"{song.Name}: {pair.First.Words}"
                )
            );
        }
        Assert.Empty(Check.Echoes());
        Assert.Empty(Song.All.SelectMany(song => Check.Harmony(song.Name, song.Score)));
    }

    /// <summary>As the story's lines are read, with one mora a note: who sings takes longer than who talks.</summary>
    [Fact]
    public void Lines_of_the_storys_song_are_sung_and_others_are_not()
    {
        const string Line = "しゅーでんのまどに、てをふって、いいのこした、みじかいことば。";
        // Alone returns null for words that are not the song's, hence the null check on the
        // longer, sung version.
        var sung = SeeYou.Alone(Cast.Ninth, Line);
        Assert.True(sung!.Value.Sound.Length > 1.5 * Speech.Say(Cast.Ninth, Line).Sound.Length);
        Assert.Null(SeeYou.Alone(Cast.Ninth, "しゅーでんわ、もーでました。"));
    }
}
