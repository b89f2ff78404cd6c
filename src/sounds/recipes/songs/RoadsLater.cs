/*
 * Builds a waltz as a Score: an intro, two verses and two choruses in turn, and a short close. The
 * bar has three beats in six slots, and the tunes and accompaniment patterns are written to that
 * length. The piano keeps one figure from the intro through the last chorus, while the other
 * players come and go around it to make the sections grow. The parts are listed in each section
 * and share only the players and two pattern strings.
 */
namespace Sounds;

/// <summary>A map with a bakery and three cats, but no roads: a waltz for those who get lost.</summary>
static class RoadsLater
{
    public static Score Score(Choir choir)
    {
        // The verse has sixteen bars and the chorus twenty-four, with one chord to a bar. Tune and
        // chords depend on each other: in bar 18 of the chorus eb5 is the minor third of Cm6, and
        // in bar 20 g#4 is the third of E7. Change one of these chords and its note must change
        // too. The words also fit by count, as in 地図を かいたよ, seven beats on the 3 + 3 + 1 notes of
        // bars 1 to 3, with bar 4 left as a rest.
        const string VerseChords = "G | Em7 | Am7 | D7 | G | Em7 | Am7 | D7 | Bm7 | Em7 | C | G/B | Am7 | D7 | G | G",
            Verse =
                """
                    b4 - - a4 g4 - | d5 - b4 - a4 - | g4 - - - - - | . . . . . . | d5 - - b4 a4 - | b4 - a4 - g4 - | c5 - - b4 a4 - | a4 - - - f#4 - |
                    f#4 - - a4 b4 - | g4 - b4 - a4 - | g4 - - - - - | . . . . . . | c5 - - b4 a4 - | d5 - c5 - a4 - | g4 - - b4 a4 - | a4 - - - g4 -
                    """,
            VerseWords =
                "地図(ちず)を かいたよ / 海(うみ)と 雲(くも)と パン屋(や)さん / きみの 家(いえ)には / ねこを 三(さん)びき かいたの",
            AgainWords =
                "雨(あめ)を かいたら / 青(あお)が たりなくなったの / それで 町(まち)には / みかんの 色(いろ)を ぬったの",
            ChorusChords =
                "G | G7 | C | G/B | Am7 | D7 | G | G | C | D/C | Bm7 | Em7 | Am7 | D7 | G | G7 | C | Cm6 | G/B | E7 | Am7 | D7 | G | G",
            Chorus =
                """
                    d4 - g4 - a4 - | d5 - b4 - a4 - | e5 - d5 - c5 - | b4 - - - - . | e4 e4 a4 - b4 a4 | c5 - b4 - a4 - | g4 - a4 - b4 - | b4 - - - a4 - |
                    g4 - c5 - c5 b4 | a4 - - - . . | d5 - - - b4 - | b4 b4 g4 - - . | e4 g4 a4 - a4 . | f#4 a4 a4 g4 f#4 e4 | a4 - - - - - | g4 - - - . . |
                    g4 - c5 - d5 - | eb5 - d5 - c5 - | d5 - b4 - a4 - | g#4 - - - - . | a4 - - c5 b4 - | a4 - f#4 - a4 - | b4 - - a4 d5 - | b4 - - - g4 -
                    """,
            ChorusWords =
                """
                    道(みち)は あとで あとでね / まっすぐな 線(せん)は きらいなの / まよったら 手(て)をふって / わたしも まよっているから /
                    道(みち)は あとで あとでね / 会(あ)えたら そこが 道(みち)なの
                    """;
        // The reeds have the tune in the intro and only held chords in the second chorus, so this
        // one setting has to suit both. The box rolls in the verses, but plays written notes in
        // the close.
        Musician piano = new(FeltPiano, -8) { Pan = -.25, Room = .35 },
            reeds = new(Melodica, -8) { Pan = .25, Room = .35 },
            plucks = new(Pizzicato, -11) { Pan = .4 },
            strings = new(Strings, -14) { Chorus = .7, Room = .5 },
            box =
                new(MusicBox, -13)
                {
                    Octave = 1,
                    Pan = .3,
                    Room = .45,
                };
        Musician bass = new(UprightBass, -7) { LowCut = 35, Room = .05 };
        Drummer drums = new(-13) { LowCut = 30, Room = .2 };
        // Together these make the waltz. Steps gives the bass the first beat and holds it, and
        // OomPah leaves that beat free and strikes slots 3 and 5, which are beats two and three.
        // The busier bass of the later sections, "1---5-", adds a note on beat three.
        const string OomPah = "..x.x.",
            Steps = "1-----";
        // A bar lasts 3 x 60 / 160 = 1.125 seconds, so a chorus of 24 bars takes 27. The reeds'
        // first three bars in the intro are the same as the first three of Chorus, but written out
        // again, so a change to that opening must be made in both places. The box pattern in the
        // verses is silent for three bars and sounds in the fourth, where the singer rests after
        // the first line. Drums wait for the first chorus and are gone again in the close. There
        // the last bar is written with "-" in all three parts, not ".", so that the final chord is
        // held instead of cut off.
        return new Score(160)
        {
            Beats = 3,
            Loops = false,
            Room = Room.Parlour,
        }
            .At(.75)
            .Then(
                "Intro",
                "G | G7 | C | Cm6 | G/D | D7 | G | D7",
                reeds.Plays(
                    "d4 - g4 - a4 - | d5 - b4 - a4 - | e5 - d5 - c5 - | eb5 - - - c5 - | b4 - d5 - b4 - | a4 - c5 - f#4 - | g4 - - - - - | . . . . . ."
                ),
                piano.Comps(OomPah),
                bass.Walks(Steps)
            )
            .At(.75)
            .Then(
                "Verse",
                VerseChords,
                choir.First.Sings(Verse, VerseWords),
                piano.Comps(OomPah),
                bass.Walks(Steps),
                box.Rolls("...... | ...... | ...... | 1.3.5.")
            )
            .At(.95)
            .Then(
                "Chorus",
                ChorusChords,
                choir.First.Sings(Chorus, ChorusWords),
                choir.SecondBehind.Follows(Chorus, ChorusWords),
                piano.Comps(OomPah),
                strings.Comps("x-----"),
                bass.Walks(Steps),
                drums.Beats(Beat.Waltz)
            )
            .At(.85)
            .Then(
                "Verse",
                VerseChords,
                choir.First.Sings(Verse, AgainWords),
                piano.Comps(OomPah),
                plucks.Rolls("1.3.4."),
                bass.Walks("1---5-"),
                drums.Beats(Beat.Waltz),
                box.Rolls("...... | ...... | ...... | 1.3.5.")
            )
            .At(1)
            .Then(
                "Chorus",
                ChorusChords,
                choir.First.Sings(Chorus, ChorusWords),
                choir.SecondBehind.Follows(Chorus, ChorusWords),
                piano.Comps(OomPah),
                plucks.Rolls("1.3.4."),
                strings.Comps("x-----"),
                reeds.Comps("x-----"),
                bass.Walks("1---5-"),
                drums.Beats(Beat.Waltz)
            )
            .At(.6)
            .Then(
                "End",
                "C | D7 | G | G",
                box.Plays("e5 - c5 - c5 - | d5 - a4 - f#4 - | g4 - - - - - | - - - - - -"),
                piano.Comps("x----- | x----- | x----- | ------"),
                bass.Walks("1----- | 1----- | 1----- | ------")
            );
    }
}
