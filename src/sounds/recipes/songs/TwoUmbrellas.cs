/*
 * Builds the score of a slow, swinging song in which rain drops run through nearly all sections.
 * Chords, melodies and words are strings with | between the bars, and eight steps of melody make a
 * bar. The accompaniment that verses and choruses have in common is gathered once in band and
 * spread into each of them. The chain at the end adds the voices and the extra players section by
 * section, and closes with the last line of the chorus sung once more.
 */
namespace Sounds;

/// <summary>Rain, an electric piano, and a dance that leaves room for one.</summary>
static class TwoUmbrellas
{
    /// <summary>
    /// Verse and chorus come twice, the second verse with other words and a clarinet, between an
    /// intro of two bars and an ending of three.
    /// </summary>
    public static Score Score(Choir choir)
    {
        // Gm7 C7 without a | between them share one bar, so the verse has eight bars and not ten.
        // Each kana takes a note, and so do the small っ and the long ー: もういっぽんは needs seven notes
        // and ステージだ five. VerseWords and AgainWords are sung to the same notes and must agree in
        // their kana, line by line.
        const string VerseChords = "FM7 | E7 | Am7 | Gm7 C7 | FM7 | E7 | Am7 | Gm7 C7",
            Verse =
                """
                    . c5 b4 a4 c5 a4 - . | . b4 a4 c5 b4 g#4 - . | . c5 c5 b4 a4 g4 - . | . d5 c5 g4 bb4 a4 - . |
                    a4 b4 c5 c5 d5 c5 a4 . | g#4 b4 c5 d5 b4 - . . | . c5 b4 a4 b4 c5 - . | . d5 c5 bb4 g4 e4 - .
                    """,
            VerseWords =
                "雨(あめ)の日(ひ)は かさ二本(にほん) / 一本(いっぽん)は さすために / もう一本(いっぽん)は かすために / まだだれも 来(こ)ないけど",
            AgainWords =
                "晴(は)れの日(ひ)も かさ二本(にほん) / 一本(いっぽん)は 日(ひ)よけだと / もう一本(いっぽん)は だまってる / うそつくと ぬれるから",
            ChorusChords = "Dm7 | G7 | CM7 | Am7 | Dm7 | E7 | Am7 | Am7",
            Chorus =
                """
                    d4 f4 g4 a4 c5 b4 a4 g4 | b4 a4 g4 . a4 g4 - . | e4 g4 a4 . e4 g4 a4 b4 | g4 c5 b4 a4 g4 - . . |
                    d4 f4 a4 g4 f4 e4 . . | g#4 b4 a4 g#4 b4 - . . | a4 b4 c5 d5 e5 - . . | g4 a4 b4 g4 a4 a4 - .
                    """,
            ChorusWords =
                "ぬれても いいのに かさを 持(も)つ / きみが ぬれると こまるから / 水(みず)たまりは ステージだ / ひとりぶん あけて おどる";
        Musician keys =
                new(ElectricPiano.Play, -8)
                {
                    Chorus = .8,
                    Pan = -.2,
                    Room = .35,
                },
            drops =
                new(Kalimba, -14)
                {
                    Octave = 1,
                    Pan = .4,
                    Room = .5,
                },
            strings = new(Strings, -16) { Chorus = .7, Room = .55 },
            clarinet = new(Clarinet, -10) { Pan = .2, Room = .45 };
        Musician bass = new(RoundBass, -7) { LowCut = 35, Room = .03 };
        Drummer drums = new(-10) { LowCut = 30, Room = .2 };
        // Each line of Slow is one sound with its name in front, and has 16 steps for the bar. The
        // bass pattern below has eight, so two steps of the drums go with one of the bass.
        const string Slow = "thump X......x..x.....\nsnap ....x.......x...\nshaker x.oox.oox.oox.oo",
            Steps = "1---.15a";
        // Made once and spread into both verses and both choruses. The drops have a pattern of two
        // bars, which comes out even with the eight bars of these sections.
        Part[] band =
        [
            keys.Comps("x--x--.o"),
            drops.Rolls("5..7..6. | ..8..5.."),
            bass.Walks(Steps),
            drums.Beats(Slow, Beat.Patter),
        ];
        // The clarinet plays only in the last two steps of every second bar, where the voice holds
        // its note or rests, so it never covers a word. The final section repeats the words ひとりぶん
        // あけて おどる, whose eleven kana are divided into five and six notes as in the chorus. Its
        // third bar has only rests, and leaves the Am7 to the drops, the keys and the bass. The
        // intro and the end write out their own parts, because the band would bring in the drums.
        return new Score(84)
        {
            Key = -1,
            Swing = .2,
            SwingStep = .25,
            Loops = false,
            Room = Room.Hall,
        }
            .At(.7)
            .Then("Intro", "FM7 | E7", drops.Rolls("5..7..6. | ..8..5.."), keys.Comps("x-------"))
            .At(.78)
            .Then("Verse", VerseChords, [choir.First.Sings(Verse, VerseWords), .. band])
            .At(.95)
            .Then(
                "Chorus",
                ChorusChords,
                [
                    choir.First.Sings(Chorus, ChorusWords),
                    choir.SecondBehind.Follows(Chorus, ChorusWords),
                    strings.Comps("x-------"),
                    .. band,
                ]
            )
            .At(.8)
            .Then(
                "Verse",
                VerseChords,
                [
                    choir.First.Sings(Verse, AgainWords),
                    clarinet.Rolls("........ | ......5- | ........ | ......4-"),
                    .. band,
                ]
            )
            .At(1)
            .Then(
                "Chorus",
                ChorusChords,
                [
                    choir.First.Sings(Chorus, ChorusWords),
                    choir.SecondBehind.Follows(Chorus, ChorusWords),
                    strings.Comps("x-------"),
                    .. band,
                ]
            )
            .At(.65)
            .Then(
                "End",
                "Dm7 | E7 | Am7",
                choir.First.Sings(
                    "a4 b4 c5 d5 e5 - . . | g#4 a4 b4 g#4 b4 b4 - . | . . . . . . . .",
                    "ひとりぶん あけて おどる"
                ),
                drops.Rolls("5..7..6. | ..8..5.. | 5..7..8."),
                keys.Comps("x-------"),
                bass.Walks("1-------")
            );
    }
}
