/*
 * Builds the score of a fast song of question and answer: one voice sings a line, and two others
 * ask back in the bar after it. Chords, melodies, words and rhythms are strings whose bars are
 * divided by |. Chain puts together a verse from its words and the last reply, while the chorus is
 * the same both times and is therefore made only once. Both contain the shared band, and the chain
 * of sections at the end sets them in order.
 */
namespace Sounds;

/// <summary>Every answer gets another question, until the fish are asleep.</summary>
static class WhyThough
{
    public static Score Score(Choir choir)
    {
        // In the verse a bar of 16 steps with six notes is followed by a bar of rest, written as a
        // single dot, and Ask has its x in just these empty bars. The chorus has eight steps to
        // the bar and ten bars, of which the last two are empty for the voice; How puts its
        // question into the ninth. The slash chords let the lowest note fall by half steps: G, F#,
        // F, E, Eb, D.
        const string VerseChords = "Em7 | A7 | Em7 | A7 | Em7 | A7 | CM7 | B7",
            Verse =
                """
                    b4 - - a4 g4 - . . e4 - - g4 f#4 - . . | . | d5 - - b4 a4 - . . b4 - - a4 g4 - . . | . |
                    d5 - - b4 a4 - . . e5 - - d5 b4 - . . | . | e4 - - g4 a4 - b4 - . . a4 - b4 - . . | .
                    """,
            VerseWords = "空(そら)は 青(あお)い / 海(うみ)を 見(み)てる / 海(うみ)は しずか / 魚(さかな)が ねる",
            AgainWords = "パンが まるい / 前(まえ)を 見(み)てる / 前(まえ)は 坂(さか)だ / 下(した)には きみ",
            Ask = "........ | xxx..... | ........ | xxx..... | ........ | xxx..... | ........ | ..xx----",
            ChorusChords = "G | D/F# | F | C/E | Cm6/Eb | G/D | A7 | D7 | G | G",
            Chorus =
                """
                    d4 g4 f#4 e4 d4 g4 f#4 . | d4 e4 f#4 g4 f#4 a4 d5 . | c4 f4 e4 d4 a4 g4 f4 . | e4 g4 f4 g4 c5 - . . |
                    eb4 g4 f4 eb4 d4 . . . | d4 g4 a4 g4 g4 - . . | a4 b4 c#5 b4 c#5 - . . | d5 c5 a4 f#4 a4 - . . | . . . . . . . . | . . . . . . . .
                    """,
            ChorusWords =
                "答(こた)えは ひとつ 質問(しつもん)は 百(ひゃく) / たたいて みれば わかること / たたいても わからない きみのこと / だから 聞(き)く",
            How = "........ | . | . | . | . | . | . | . | x.x.x... | ........";
        Musician keys = new(ElectricPiano.Play, -12) { Chorus = .7, Pan = -.25 },
            guitar = new(CutGuitar, -15) { Pan = .45 },
            brass = new(Brass, -15) { Pan = -.4, Chorus = .4 },
            kalimba = new(Kalimba, -14) { Pan = .25, Room = .35 };
        Musician bass = new(SlapBass, -7) { LowCut = 35, Room = .02 };
        Drummer drums = new(-9) { LowCut = 30, Room = .1 };
        // Spread into the intro, the verses and the chorus. The bass pattern takes two bars, and
        // these sections have four, eight and ten, so it comes out even in each.
        Part[] band = [guitar.Comps("xoxo.oxo"), bass.Walks("1..8.71. | 1.1..5.a"), drums.Beats(Beat.City, Beat.Skip)];
        // The question has three kana for the three x in bars 2, 4 and 6. The last reply has to
        // fit the two x and the held steps of bar 8, as しー and あー do. Both asking voices get the
        // same text and the same steps, so they speak as one.
        Part[] Chain(string words, string last) =>
            [
                choir.First.Sings(Verse, words),
                choir.Second.Speaks(Ask, $"なんで？ / なんで？ / なんで？ / {last}"),
                choir.Third.Speaks(Ask, $"なんで？ / なんで？ / なんで？ / {last}"),
                keys.Comps("x..x.... | ....x.x."),
                .. band,
            ];
        // One array for both choruses, as nothing in them differs. The first voice is in it twice,
        // singing and speaking; that works because the spoken bar is one in which the melody
        // rests.
        Part[] chorus =
        [
            choir.First.Sings(Chorus, ChorusWords),
            choir.First.Speaks(How, "元気(げんき)？"),
            choir.SecondBehind.Follows(Chorus, ChorusWords),
            keys.Comps("x--x--x-"),
            kalimba.Rolls("1.3.2.4."),
            brass.Comps("........ | ......xx"),
            .. band,
        ];
        // The end answers the question from the chorus: the second voice says 元気 without the
        // question mark. Its closing stroke is written with different steps but falls together,
        // since the 13th of 16 steps for the kick is the 7th of 8 for the keys and the bass.
        return new Score(104)
        {
            Key = 2,
            Swing = .15,
            SwingStep = .25,
            Loops = false,
            Room = Room.Parlour,
        }
            .At(.85)
            .Then(
                "Intro",
                "Em7 | A7 | Em7 | A7",
                [
                    kalimba.Plays("e5 . . g5 . e5 d5 . | . . . . c#5 . e5 . | e5 . . g5 . e5 d5 . | . . . . . . . ."),
                    .. band,
                ]
            )
            .At(.82)
            .Then("Verse", VerseChords, Chain(VerseWords, "しー"))
            .At(1)
            .Then("Chorus", ChorusChords, chorus)
            .At(.85)
            .Then("Verse", VerseChords, Chain(AgainWords, "あー"))
            .At(1)
            .Then("Chorus", ChorusChords, chorus)
            .Then(
                "End",
                "G | G",
                choir.Second.Speaks(".xxx.... | ........", "元気(げんき)"),
                bass.Walks("1....... | ......1."),
                drums.Beats("kick X............... ............X..."),
                keys.Comps("x....... | ......x.")
            );
    }
}
