/*
 * Builds a song in five-beat bars and returns it as a Score. The melodies, the patterns and the
 * chord strings are all cut to that bar, so Beats and the length of the patterns have to change
 * together. Constants come first, then the players, then one chain of sections in which the parts
 * are listed afresh for each section instead of being kept in a shared array. The arrangement
 * grows by swapping patterns: the sparse drum part gives way to a fuller beat after the first
 * verse and returns for the break.
 */
namespace Sounds;

/// <summary>Five beats, because the sixth has gone missing, like the other sock.</summary>
static class OddSock
{
    public static Score Score(Choir choir)
    {
        // A bar here has ten slots, two to a beat, and both tunes have eight bars to match their
        // chords. The second verse reuses the first one's notes, so its words must keep the same
        // beat counts, 9, 6, 7, 5, 8, 6 and 5. For example くつ下の かたほう and 手ぶくろの かたほう both have
        // nine. Bar 6 of the verse is a full bar of rest after the line about keeping silent.
        const string VerseChords = "D | E/D | D | E/D | G | A | Em7 | A7",
            Verse =
                """
                    f#4 g4 a4 b4 a4 . f#4 g4 a4 a4 | b4 a4 g#4 . e4 f#4 g#4 - . . | f#4 a4 . f#4 a4 b4 a4 g4 . . | e4 e4 f#4 g#4 b4 - - . . . |
                    d5 b4 . a4 b4 b4 a4 g4 f#4 . | . . . . . . . . . . | b4 a4 g4 . b4 a4 g4 . . . | e4 a4 g4 . a4 b4 - - . .
                    """,
            VerseWords =
                "くつ下(した)の かたほう / どこへ 行(い)った？ / もう かたほうは / 知(し)っている？ / でも だまっている / 雲(くも)は どこで / くつをぬぐ？",
            AgainWords =
                "手(て)ぶくろの かたほう / どこで ねてる？ / もう かたほうは / 起(お)きている？ / でも まだふとんだ / 空(そら)は どこで / 顔(かお)をふく？",
            ChorusChords = "G | D/F# | Em7 | A7 | G | A | D | D",
            Chorus =
                """
                    g4 a4 b4 d5 . g4 a4 b4 d5 . | f#4 a4 a4 g4 f#4 . e4 f#4 a4 f#4 | g4 a4 b4 e5 . g4 a4 b4 e5 . | e4 g4 a4 g4 e4 . e4 g4 a4 g4 |
                    g4 b4 a4 . g4 a4 a4 b4 d5 b4 | c#5 b4 c#5 b4 a4 . . . . . | . . d5 b4 . f#4 a4 - - - | . . . . . . . . . .
                    """,
            ChorusWords =
                "かたほう かたほう / ひとりでも くつ下(した) / かたほう かたほう / ふたつなら 足(あし)あと / 色(いろ)は ちがっていい / 手(て)を出(だ)して / いや 足(あし)";
        // Kalimba carries the moving figure in every section but the break, where glass takes over
        // with a pattern of its own. Marimba and reeds enter only in the choruses, and set the
        // choruses apart from the verses.
        Musician kalimba = new(Kalimba, -7) { Pan = -.25, Room = .3 },
            marimba = new(Marimba, -10) { Pan = .3 },
            glass =
                new(Glass, -13)
                {
                    Octave = 1,
                    Pan = .4,
                    Room = .5,
                },
            reeds = new(Melodica, -13) { Pan = -.4, Chorus = .5 };
        Musician bass = new(RoundBass, -6) { LowCut = 35, Room = .03 };
        Drummer drums = new(-8) { LowCut = 30, Room = .12 };
        // Five has one digit on each of the five beats. Steps divides the bar as three beats and
        // two, since its 5 stands in the seventh of ten slots, where beat four begins. Missing is
        // twice as fine, with twenty marks to a bar: the shaker accents fall four marks apart, on
        // the beats, and the one low block at the ninth mark lands on beat three.
        const string Five = "1.3.2.4.3.",
            Steps = "1-----5---",
            Missing = "shaker x.o.x.o.x.o.x.o.x.o.\nblocklow ........x...........";
        // A bar lasts 5 x 60 / 156, or about 1.9 seconds. In the break the spoken rhythms cover
        // four bars, and the voices take turns in the first three: seven marks for ここで 質問, then
        // three each for the two replies of なんで. The fourth bar has no voice, which leaves room
        // before the last chorus. That chorus adds the third voice and the glass to the parts of
        // the second. In the ending the word あった has three marks, small っ being one, and the last
        // bar is empty in every part.
        return new Score(156)
        {
            Beats = 5,
            Loops = false,
            Room = Room.Parlour,
        }
            .At(.8)
            .Then("Intro", "D | E/D | D | E/D", kalimba.Rolls(Five), bass.Walks(Steps), drums.Beats(Missing))
            .At(.8)
            .Then(
                "Verse",
                VerseChords,
                choir.First.Sings(Verse, VerseWords),
                kalimba.Rolls(Five),
                bass.Walks(Steps),
                drums.Beats(Missing)
            )
            .At(.95)
            .Then(
                "Chorus",
                ChorusChords,
                choir.First.Sings(Chorus, ChorusWords),
                choir.SecondBehind.Follows(Chorus, ChorusWords),
                kalimba.Rolls(Five),
                marimba.Comps("x.x..x.x.."),
                reeds.Comps("x---------"),
                bass.Walks("1..1.1.5.a"),
                drums.Beats(Beat.Five)
            )
            .At(.85)
            .Then(
                "Verse",
                VerseChords,
                choir.First.Sings(Verse, AgainWords),
                kalimba.Rolls(Five),
                glass.Rolls("....3....5"),
                bass.Walks(Steps),
                drums.Beats(Beat.Five)
            )
            .At(1)
            .Then(
                "Chorus",
                ChorusChords,
                choir.First.Sings(Chorus, ChorusWords),
                choir.SecondBehind.Follows(Chorus, ChorusWords),
                kalimba.Rolls(Five),
                marimba.Comps("x.x..x.x.."),
                reeds.Comps("x---------"),
                bass.Walks("1..1.1.5.a"),
                drums.Beats(Beat.Five)
            )
            .At(.7)
            .Then(
                "Break",
                "Bm7 | G | Em7 | A7",
                choir.First.Speaks("xxxxxxx... | .......... | .......... | ..........", "ここで 質問(しつもん)"),
                choir.Second.Speaks(".......... | xxx....... | .......... | ..........", "なんで？"),
                choir.Third.Speaks(".......... | .......... | xxx....... | ..........", "なんで？"),
                glass.Rolls("1.3.2.4.5."),
                bass.Walks("1---------"),
                drums.Beats(Missing)
            )
            .At(1, 2)
            .Then(
                "Chorus",
                ChorusChords,
                choir.First.Sings(Chorus, ChorusWords),
                choir.SecondBehind.Follows(Chorus, ChorusWords),
                choir.ThirdBehind.Sings(Chorus, ChorusWords),
                kalimba.Rolls(Five),
                glass.Rolls("....3....5"),
                marimba.Comps("x.x..x.x.."),
                reeds.Comps("x---------"),
                bass.Walks("1..1.1.5.a"),
                drums.Beats(Beat.Five)
            )
            .Then(
                "End",
                "D | D",
                kalimba.Rolls("1.3.5.7... | .........."),
                bass.Walks("1......... | .........."),
                choir.First.Speaks("....xxx... | ..........", "あった")
            );
    }
}
