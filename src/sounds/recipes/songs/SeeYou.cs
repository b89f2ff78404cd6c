/*
 * Holds one duet in two uses: Score arranges it for two voices and a band, and Alone sings any run
 * of its lines with one voice and no band. Both draw on the same table of lines, so a change to a
 * line's notes or words reaches the song and the talk. Tempo is shared as well: Score passes it
 * on, and Alone uses it to turn beats into seconds. The second singer's later entries in the
 * chorus are written out inside Score and are not in the table.
 */
namespace Sounds;

/// <summary>The song of the story: two who can't agree on its last word until they sing both.</summary>
static class SeeYou
{
    /// <summary>
    /// Beats per minute, so one beat is 60 / 84, about .71 seconds.
    /// </summary>
    const double Tempo = 84;
    /// <summary>
    /// Four bars each, as are the tunes set over them, where a lone "." rests for a whole bar. In
    /// the table below, dusk must stay ahead of window: static fields are set from top to bottom,
    /// and window reads dusk.Notes.
    /// </summary>
    const string Dusk = "C | Em7 | FM7 | G7",
        Half = "C | Am7 | Dm7 | G7";

    /// <summary>The song's lines, each a melody over its chords.</summary>
    static readonly (string Chords, string Notes, string Words) dusk =
            (
                Dusk,
                "g4 g4 a4 c5 b4 - . . | g4 a4 b4 - - . . . | a4 a4 c5 d5 c5 - - . | .",
                "夕(ゆう)やけが 町(まち)を たたむころ"
            ),
        half =
            (
                Half,
                "e4 g4 g4 a4 g4 a4 g4 . | a4 c5 c5 a4 - . . . | d5 d5 c5 - - - . . | .",
                "きみの 荷物(にもつ)を 半分(はんぶん) もって"
            ),
        window = (Dusk, dusk.Notes, "終電(しゅうでん)の まどに 手(て)を ふって"),
        word =
            (
                Half,
                "e4 g4 g4 a4 g4 g4 - . | a4 c5 c5 a4 - . . . | d5 d5 c5 - - - . . | .",
                "言(い)いのこした 短(みじか)い ことば"
            ),
        instead = ("F | G7", "a4 c5 c5 d5 c5 - . . | b4 c5 d5 d5 - - . .", "さよならの かわりに"),
        again = ("Em7", "g4 b4 e5 - - - . .", "またね"),
        bye = ("Am7", "e5 d5 c5 - - - . .", "じゃあね");

    public static Score Score(Choir choir)
    {
        const string Last = "F | G7 | Em7 | Am7 | Dm7 | G7 | C | C";
        Musician piano = new(FeltPiano, -8) { Pan = -.2, Room = .4 },
            guitar = new(Guitar, -12) { Pan = .35, Room = .35 },
            strings = new(Strings, -15) { Chorus = .8, Room = .6 },
            reeds =
                new(Melodica, -11)
                {
                    Pan = .25,
                    Chorus = .5,
                    Room = .4,
                },
            bass = new(UprightBass, -8) { LowCut = 35, Room = .06 };
        Drummer drums = new(-15) { LowCut = 30, Room = .3 };
        // Shared by the verses and choruses. The beat is kept apart so that the first verse can go
        // without it.
        Part[] band = [piano.Comps("x--.x-.."), guitar.Rolls("1.3.4.3."), bass.Walks("1---5---")];
        var beat = drums.Beats("thump x.......x.......\nshaker ..x...x...x...x.");
        // Each begins a line that the other ends.
        var rest = " | . | . | . | . | ";
        // Both voices get eight bars: the first sings four and rests four, the second the reverse.
        // The trim removes the last bar mark from rest, which would otherwise open a ninth bar.
        // The second tune is picked by comparing the words, because word has 13 beats and half has
        // 14. Any other text gets half's notes.
        Part[] Verse(string first, string second) =>
            [
                choir.First.Sings(dusk.Notes + rest.TrimEnd(' ', '|'), first),
                choir.Second.Sings(". | . | . | . | " + (second == word.Words ? word.Notes : half.Notes), second),
                .. band,
            ];
        // The voices take turns over the eight bars of Last: the first has bars 1 to 3, the second
        // 4 to 6, then one bar each. This puts again over Em7 and bye over Am7, the chords they
        // have in the table.
        Part[] ending =
        [
            choir.First.Sings(
                $"{instead.Notes} | {again.Notes} | . | . | . | e4 g4 c5 - - - . . | .",
                "さよならの かわりに / またね / またね"
            ),
            choir.Second.Sings(
                $". | . | . | {bye.Notes} | f4 a4 a4 c5 a4 - . . | g4 a4 b4 b4 - - . . | . | e5 d5 c5 - - - . .",
                "じゃあね / さよならの かわりに / じゃあね"
            ),
            strings.Comps("x-------"),
            beat,
            .. band,
        ];
        return new Score(Tempo) { Loops = false, Room = Room.Hall }
            .At(.65)
            .Then("Intro", "F | G7", reeds.Plays("a4 c5 c5 d5 c5 - . . | b4 c5 d5 d5 - - . ."), piano.Comps("x-------"))
            .At(.75)
            .Then("Verse", $"{Dusk} | {Half}", Verse(dusk.Words, half.Words))
            .At(.82)
            .Then("Verse", $"{Dusk} | {Half}", [beat, .. Verse(window.Words, word.Words)])
            .At(.92)
            .Then("Chorus", Last, ending)
            .At(1)
            .Then("Chorus", Last, [reeds.Comps("x-------"), .. ending])
            .At(.6)
            .Then(
                "End",
                "F | G7 | C",
                reeds.Plays("a4 c5 c5 d5 c5 - . . | b4 c5 d5 d5 - - . . | c5 - - - - - . ."),
                piano.Comps("x-------"),
                bass.Walks("1-------")
            );
    }

    /// <summary>Sings a line of this song without a band, as part of a talk; null for other words.</summary>
    public static (Clip Sound, MouthTrack Mouth)? Alone(Performer who, string text)
    {
        var singer = new Singer(who, 0) { Octave = who.IsLow ? -1 : 0 };
        var left = Morae(text);
        List<Note> notes = [];
        // A short lead-in, counted in beats: .2 x 60 / 84 is about .14 seconds.
        var beat = .2;
        while (left.Length > 0)
        {
            // Takes the first line whose beats open what is left of the text. No line now begins
            // with another's words; if one ever does, the longer must stand first. When nothing
            // fits, Find returns an empty tuple with null Words.
            var line = Array.Find([dusk, half, window, word, instead, again, bye], line =>
                left.AsSpan().StartsWith(Morae(line.Words))
            );
            if (line.Words is null)
                return null;
            var harmony = new Harmony(line.Chords, 4);
            // Turns each note's place from beats within its line into seconds from the start.
            // AddRange runs the Select at once, so the lambda reads beat before it is moved on
            // below.
            notes.AddRange(
                singer
                    .Sings(line.Notes, line.Words)
                    .Write(harmony)
                    .Select(note =>
                        note with
                        {
                            Start = (beat + note.Start) * 60 / Tempo,
                            Length = note.Length * 60 / Tempo,
                        }
                    )
            );
            // Notes are in seconds by now, so the end goes back to beats before one beat of pause
            // is added. An end at 5 seconds is beat 7, and the next line starts from beat 8.
            beat = notes[^1].End * Tempo / 60 + 1;
            left = left[Morae(line.Words).Length..];
        }
        // Text without any beats skips the loop and ends here, before the last syllable is asked
        // for.
        if (notes.Count == 0)
            return null;
        var syllables = singer.Syllables(notes);
        // Leaves .3 seconds after the last syllable. Sound and mouth get the same length and
        // syllables, which keeps them in step.
        var seconds = syllables[^1].End + .3;
        return (new(Throat.Utter(who, syllables, Clip.Samples(seconds))), MouthTrack.Of(syllables, seconds));
    }

    /// <summary>
    /// Clears Glide so that it can't spoil a match. Text and lines must both pass through here
    /// before they are compared.
    /// </summary>
    static Mora[] Morae(string text) =>
        [.. Words.Morae(text).Select(mora => Kana.Read(mora)[^1] with { Glide = false })];
}
