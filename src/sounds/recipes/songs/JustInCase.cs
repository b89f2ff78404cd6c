/*
 * Builds a disco song of 54 bars, Intro, Verse, Chorus, Verse, Chorus, End, in which a robot voice
 * fills gaps left by the singer. Words, tunes and chords are constants; the choir comes in as an
 * argument, but the robot is a Singer made here. Each Then lists its parts in full, so the
 * sections share constants and musicians, not ready-made lists. The patterns are short and go
 * round until the section's chords run out, and the robot's words are counted with that in mind.
 */
namespace Sounds;

/// <summary>He locks the door twice and dances once more, in case the music stops. The robot agrees.</summary>
static class JustInCase
{
    public static Score Score(Choir choir)
    {
        // In the Verse each bar is a phrase of its own, by turns six syllables and eight: "かぎを
        // かけた" has 6, "もういちど かけた" 8. The short bars rest on steps 1 and 5, the long ones have no
        // rest, and both verses keep to this. In ChorusWords only "/" parts the phrases, though
        // the text runs over two rows.
        const string VerseChords = "Am7 | Am7 | Dm7 | Dm7 | FM7 | FM7 | E7 | E7",
            Verse =
                """
                    . a4 c5 b4 . c5 b4 a4 | e4 g4 a4 a4 b4 c5 b4 a4 | . a4 g4 f4 . g4 g4 f4 | d4 e4 f4 f4 a4 g4 a4 f4 |
                    . c5 b4 a4 . c5 b4 a4 | c5 b4 a4 e4 f4 g4 a4 g4 | . g#4 a4 b4 . g#4 a4 b4 | d5 c5 b4 d5 b4 a4 b4 e5
                    """,
            VerseWords =
                "かぎを かけた / もういちど かけた / かさを 持(も)った / もう一本(いっぽん) 持(も)つ / きょうは 晴(は)れだ / だから 長(なが)ぐつだ / きみの となり / かさは 三本(さんぼん)に",
            AgainWords =
                "くつを むすぶ / もういちど むすぶ / 水(みず)を のんだ / 念(ねん)のため お茶(ちゃ)も / 右(みぎ)が 出口(でぐち) / だけど 左(ひだり)もだ / 音(おと)が とまる / 前(まえ)に 足(あし)をだす",
            ChorusChords = "FM7 | G | Am7 | Em7 | FM7 | G | Am7 | C | Dm7 | E7 | Am | FM7 | FM7 | G | Am | Am",
            Chorus =
                """
                    e5 . d5 c5 . c5 a4 . | d5 . c5 b4 . b4 g4 . | e4 g4 a4 a4 b4 c5 . a4 | b4 b4 d5 - e5 - . . |
                    e5 . d5 c5 . c5 a4 . | d5 . c5 b4 . b4 g4 . | e4 g4 a4 c5 b4 a4 . b4 | c5 c5 d5 - e5 - . . |
                    a4 d5 c5 b4 a4 a4 c5 b4 | d5 c5 b4 d5 b4 - . . | c5 b4 a4 . a4 b4 c5 - | c5 - a4 - . . . . |
                    e5 . d5 c5 . c5 a4 . | g4 a4 b4 b4 d5 - b4 . | . . . . . . . . | . . . . . . . .
                    """,
            ChorusWords =
                """
                    念(ねん)のため 念(ねん)のため / もう一回(いっかい) まわっとく / 念(ねん)のため 念(ねん)のため / きみのぶんも おどっとく /
                    こわいのは 音(おと)が やんだあと / だから 止(と)まらない / 念(ねん)のため もう一曲(いっきょく)
                    """,
            Beep = "e5 . . e5 . . a5 . | . . . . . . . .",
            Riff = "a4 . a4 c5 . a4 . g4 | a4 . a4 e5 . d5 c5 . | a4 . a4 c5 . a4 . g4 | e4 . e4 g#4 . b4 d5 .";
        // Beep has three notes in two bars and goes round twice in the Intro, which makes six, as
        // many as "ピピピ ピピピ". The Chorus works the same way: two notes in four bars, four times
        // round, for the eight syllables of "ピピ ピピ ピピ ピピ". If a section changes length, its beeps
        // must be counted again.
        Singer robot = new(Robot, -12)
        {
            Room = .4,
            Pan = .4,
            LowCut = 300,
        };
        // Riff, played by lead, is written for the Intro's chords: its g#4 in bar 4 is the third
        // of E7. chops uses the same Lead sound with its own Hold and Pan, so that it can play
        // chords apart from the tune.
        Musician lead =
                new(Lead, -8)
                {
                    Room = .25,
                    Chorus = .4,
                    Pan = -.15,
                },
            pad = new(WarmPad, -14) { Room = .5, Chorus = .8 },
            chops = new(Lead, -18) { Pan = .35, Hold = .4 },
            glass =
                new(Glass, -17)
                {
                    Octave = 1,
                    Pan = -.4,
                    Room = .5,
                };
        Musician bass = new(SawBass, -6) { LowCut = 35, Room = .02 };
        Drummer drums = new(-7) { LowCut = 30, Room = .08 };
        // Pump leaves out steps 1 and 5, where the first Verse has the kick alone, while Drive
        // starts on both. Only the first Verse uses Pump; the second has Drive and the chops as
        // well, and so sounds fuller with the same tune.
        const string Pump = "..11..11",
            Drive = "1.181.18";
        // The robot's two notes fall on steps 7 and 8 of bars 4, 8, 12 and 16 of the Chorus, where
        // the tune rests. The second Chorus repeats the first and adds only glass, so a change to
        // the rest has to be made in both. In the End lead, bass, kick and snare stop after one
        // stroke, and the robot's single "ピ" comes alone on step 3 of the next bar.
        return new Score(124) { Loops = false, Room = Room.Parlour }
            .Then(
                "Intro",
                "Am7 | Am7 | FM7 | E7",
                lead.Plays(Riff),
                bass.Walks(Drive),
                drums.Beats(Beat.Disco, Beat.Skip, true),
                robot.Sings(Beep, "ピピピ ピピピ")
            )
            .At(.8)
            .Then(
                "Verse",
                VerseChords,
                choir.First.Sings(Verse, VerseWords),
                bass.Walks(Pump),
                glass.Rolls("1..3..2."),
                drums.Beats("kick X...X...X...X...\nsnap ....x.......x...\nhat ..x...x...x...xo", Beat.Build)
            )
            .At(1)
            .Then(
                "Chorus",
                ChorusChords,
                choir.First.Sings(Chorus, ChorusWords),
                choir.SecondBehind.Follows(Chorus, ChorusWords),
                pad.Comps("x-------"),
                chops.Comps("x..x..x."),
                bass.Walks(Drive),
                drums.Beats(Beat.Disco, Beat.Tumble, true),
                robot.Sings(
                    ". . . . . . . . | . . . . . . . . | . . . . . . . . | . . . . . . e5 a5",
                    "ピピ ピピ ピピ ピピ"
                )
            )
            .At(.85)
            .Then(
                "Verse",
                VerseChords,
                choir.First.Sings(Verse, AgainWords),
                bass.Walks(Drive),
                glass.Rolls("1..3..2."),
                chops.Comps("..x...x."),
                drums.Beats(Beat.Disco, Beat.Build)
            )
            .At(1)
            .Then(
                "Chorus",
                ChorusChords,
                choir.First.Sings(Chorus, ChorusWords),
                choir.SecondBehind.Follows(Chorus, ChorusWords),
                pad.Comps("x-------"),
                chops.Comps("x..x..x."),
                glass.Rolls("1.3.2.4."),
                bass.Walks(Drive),
                drums.Beats(Beat.Disco, Beat.Tumble, true),
                robot.Sings(
                    ". . . . . . . . | . . . . . . . . | . . . . . . . . | . . . . . . e5 a5",
                    "ピピ ピピ ピピ ピピ"
                )
            )
            .Then(
                "End",
                "Am | Am",
                lead.Plays("a4 . . . . . . . | . . . . . . . ."),
                bass.Walks("1....... | ........"),
                drums.Beats("kick X............... ................\nsnare X............... ................"),
                robot.Sings(". . . . . . . . | . . e5 . . . . .", "ピ")
            );
    }
}
