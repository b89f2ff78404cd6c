/*
 * Builds a slow song of 37 bars: Intro, Verse, Chorus, Verse, Chorus, and an End of three bars.
 * The constants hold what is sung, the musicians turn short patterns into parts over each
 * section's chords, and the chain of At and Then puts the sections in order. Ukulele, bass and
 * drums form the band, which is spread into each section but the End.
 */
namespace Sounds;

/// <summary>Night and morning share a table for three minutes: off-beats as soft as butter.</summary>
static class BlueBreakfast
{
    public static Score Score(Choir choir)
    {
        // Each phrase covers two bars and needs a note for each syllable, a long mark included:
        // "バターは くもの あじ" counts 4 + 3 + 2 = 9, against 7 + 2 notes in the last two bars of Verse. A
        // new verse to this tune needs 10, 11, 12 and 9. The flats in Chorus follow the chords:
        // eb5 is the seventh of F7, db5 the minor third of Bbm6, so change chord and note
        // together.
        const string VerseChords = "F | Am7 | BbM7 | C7 | F | Am7 | Gm7 | C7",
            Verse =
                """
                    a4 g4 f4 . c5 bb4 a4 . | e4 g4 - a4 g4 - - . | d4 f4 g4 a4 f4 . . . | e4 g4 a4 bb4 g4 a4 - . |
                    c5 bb4 a4 g4 a4 f4 . . | e4 a4 g4 e4 g4 a4 - . | bb4 a4 g4 f4 d5 c5 bb4 . | a4 - c5 - - - . .
                    """,
            VerseWords =
                "夜(よる)と 朝(あさ)の あいだに / みずいろの お皿(さら)を おく / パンの みみは 山(やま)のかたち / バターは 雲(くも)の あじ",
            AgainWords =
                "青(あお)い ジャムが ないから / スプーンで 空(そら)を ぬるね / こぼしたのは 湖(みずうみ)なの / どうぞ ひとくち ねえ",
            ChorusChords = "F | F7 | BbM7 | Bbm6 | F/C | D7 | G7 | C7",
            Chorus =
                """
                    c4 f4 g4 a4 g4 - . . | g4 a4 bb4 c5 eb5 - . . | bb4 c5 d5 . d5 c5 bb4 a4 | bb4 g4 bb4 - db5 - - . |
                    c5 bb4 a4 g4 a4 bb4 a4 . | f#4 g4 a4 g4 a4 f#4 - . | g4 b4 a4 g4 f4 g4 a4 b4 | g4 a4 bb4 c5 bb4 - - .
                    """,
            ChorusWords =
                "おはようと おやすみが / おなじ テーブルに すわる / 三分(さんぷん)あれば じゅうぶんなの / たまごも 気持(きも)ちも あたたまる";
        Musician ukulele = new(Ukulele, -9) { Pan = .35, Strum = .014 },
            organ = new(Organ, -14) { Pan = -.35, Chorus = .6 },
            whistle =
                new(Whistle, -9)
                {
                    Octave = 1,
                    Pan = .15,
                    Room = .4,
                },
            marimba = new(Marimba, -13) { Pan = -.25, Room = .3 };
        Musician bass = new(ElectricBass, -6) { LowCut = 35, Room = .03 };
        Drummer drums = new(-11) { LowCut = 30, Room = .2 };
        // Two bars long, so it comes out whole in sections of two or eight bars. The End has
        // three, which is why it writes both halves out again and adds a held "1-------" to close
        // on.
        const string Lazy = "1--.5.3. | 1--.8.5a";
        Part[] band = [ukulele.Comps("..x...xo"), bass.Walks(Lazy), drums.Beats(Beat.Drop, Beat.Patter)];
        // Both Chorus sections spell out the same list of parts and differ only in the number
        // given to At, so an edit meant for both has to be made twice. In the End the whistle
        // repeats its Intro phrase but fills the rest after e4 with g4, which leads into the f4 of
        // the added third bar.
        return new Score(92)
        {
            Swing = .18,
            SwingStep = .25,
            Loops = false,
            Room = Room.Parlour,
        }
            .At(.75)
            .Then("Intro", "F | C7", [whistle.Plays("c5 - a4 f4 a4 - c5 - | bb4 - g4 - e4 - . ."), .. band])
            .At(.78)
            .Then("Verse", VerseChords, [choir.First.Sings(Verse, VerseWords), .. band])
            .At(.95)
            .Then(
                "Chorus",
                ChorusChords,
                [
                    choir.First.Sings(Chorus, ChorusWords),
                    choir.SecondBehind.Follows(Chorus, ChorusWords),
                    organ.Comps("..x...x."),
                    marimba.Rolls("1.3.2.4."),
                    .. band,
                ]
            )
            .At(.82)
            .Then(
                "Verse",
                VerseChords,
                [choir.First.Sings(Verse, AgainWords), marimba.Rolls("....3.4. | 5......."), .. band]
            )
            .At(1)
            .Then(
                "Chorus",
                ChorusChords,
                [
                    choir.First.Sings(Chorus, ChorusWords),
                    choir.SecondBehind.Follows(Chorus, ChorusWords),
                    organ.Comps("..x...x."),
                    marimba.Rolls("1.3.2.4."),
                    .. band,
                ]
            )
            .At(.75)
            .Then(
                "End",
                "F | C7 | F",
                choir.First.Speaks("........ | ........ | .xxxxxx.", "いただきます"),
                whistle.Plays("c5 - a4 f4 a4 - c5 - | bb4 - g4 - e4 - g4 - | f4 - - - . . . ."),
                ukulele.Comps("..x...xo | ..x...xo | x-------"),
                bass.Walks("1--.5.3. | 1--.8.5a | 1-------"),
                drums.Beats(Beat.Drop, "rim x...............")
            );
    }
}
