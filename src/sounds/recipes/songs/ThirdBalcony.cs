/*
 * Builds the score of a slow song for one leading voice out of text: chords, melodies, words and
 * rhythms are strings in which | divides the bars. The method first sets up these strings and the
 * players, then chains the sections in the order in which they are heard, each with its chords and
 * the parts that play over them. Strings that spell out a whole section need as many bars as it
 * has chords between the |. A pattern of one bar serves for all bars of its section.
 */
namespace Sounds;

/// <summary>A ballad for the cheapest seat, with all stage directions.</summary>
static class ThirdBalcony
{
    /// <summary>
    /// The piece has an intro of two bars, a verse and a chorus of eight each, half a verse, the
    /// chorus again with more players, and an ending of two bars.
    /// </summary>
    public static Score Score(Choir choir)
    {
        // Each kana of the reading gets one note, and a dash holds the note before it: in the
        // second bar e4 g#4 a4 b4 b4 carry the five kana of こんばんは. New words therefore need as
        // many notes as kana. The first line of a raw text ends with |, or its fourth bar would
        // run into the fifth. Again has four bars, so AgainChords repeats only the last four
        // chords of the verse.
        const string VerseChords = "C | E7/G# | Am | C7/G | F | Fm6 | C/G | G7",
            Verse =
                """
                    . . . . . . . . . . . . | e4 - g#4 a4 - b4 b4 - - - . . | a3 b3 c4 d4 - . c4 d4 e4 e4 - . | g4 - f4 e4 - . e4 - g4 - - . |
                    f4 - g4 a4 - . f4 a4 - g4 - . | f4 - g4 ab4 - - g4 - - . . . | e4 f4 - g4 a4 - g4 - e4 . . . | d4 - f4 - - e4 d4 - - - . .
                    """,
            VerseWords =
                "こんばんは / いちばん うしろの 席(せき)の人(ひと) / 顔(かお)は 見(み)えないけれど / ためいきなら わかるわ",
            AgainChords = "F | Fm6 | C/G | G7",
            Again =
                "f4 a4 g4 a4 - g4 c5 - a4 . . . | c5 - bb4 ab4 - f4 ab4 - g4 - - . | e4 f4 g4 . g4 a4 c5 - b4 - . . | b4 - d5 - - - b4 - - - . .",
            ChorusChords = "C | G/B | Am7 | Em/G | F | C/E | Dm7 | G7",
            Chorus =
                """
                    e4 - f4 g4 - a4 c5 - b4 a4 - . | g4 - d5 - - c5 b4 - - - . . | a4 b4 c5 c5 - . e5 d5 - c5 b4 . | g4 - a4 b4 - - a4 - g4 - - . |
                    a4 b4 c5 d5 c5 . c5 bb4 a4 . . . | g4 a4 - b4 c5 - e5 - d5 - . . | . . . . a4 g4 f4 - a4 g4 f4 . | d4 - g4 - - f4 d4 - - - . .
                    """,
            ChorusWords =
                "三階(さんがい)席(せき)の あなたへ / いちばん 大(おお)きく 歌(うた)うから / 遠(とお)いほど 声(こえ)は / やさしくなる / 泣(な)いてなんか いないわ";
        // A player is set up once and used in several sections, so a change here is heard in each
        // of them. Only the horn is kept for one section, the last chorus.
        Musician piano = new(StruckBar.Piano, -7) { Pan = -.2, Room = .4 },
            strings = new(Strings, -10) { Chorus = .8, Room = .6 },
            horn =
                new(Brass, -14)
                {
                    Room = .55,
                    Pan = .25,
                    Chorus = .5,
                },
            harp =
                new(Guitar, -12)
                {
                    Octave = 1,
                    Pan = .35,
                    Room = .45,
                };
        Musician bass = new(UprightBass, -9) { LowCut = 35, Room = .1 };
        Drummer drums = new(-12) { LowCut = 30, Room = .35 };
        // Both patterns fill one bar, with 12 steps like the melody and with 16. They meet at the
        // half bar: the 1 of Broken stands on steps 1 and 7, the thump on steps 1 and 9.
        const string Broken = "123432123432",
            Sway = "thump x.......x.......\nbrush ....x.......x...";
        // The spoken directions stand where the melody rests. The six x of the first one lie in
        // the empty first bar of the verse. The two x in the seventh bar of the chorus are steps 2
        // and 3 of 16, within the four steps of 12 that the voice is silent. Whoever moves the
        // melody there must move them too.
        return new Score(72)
        {
            Key = -1,
            Loops = false,
            Room = Room.Hall,
        }
            .At(.6)
            .Then("Intro", "F | G7", harp.Rolls("123456345678"), strings.Comps("x-------"), bass.Walks("1-------"))
            .At(.72)
            .Then(
                "Verse",
                VerseChords,
                choir.First.Speaks("..xxxxxx........ | . | . | . | . | . | . | .", "（入(はい)ってくる）"),
                choir.First.Sings(Verse, VerseWords),
                piano.Rolls(Broken),
                bass.Walks("1-----5-")
            )
            .At(.95)
            .Then(
                "Chorus",
                ChorusChords,
                choir.First.Sings(Chorus, ChorusWords),
                choir.First.Speaks(". | . | . | . | . | . | .xx............. | .", "（泣(な)く）"),
                piano.Rolls(Broken),
                strings.Comps("x-------"),
                bass.Walks("1-----5-"),
                drums.Beats(Sway)
            )
            .At(.75)
            .Then(
                "Verse",
                AgainChords,
                choir.First.Sings(Again, "安(やす)い席(せき)ほど 天(てん)に近(ちか)い / 星(ほし)も 半(はん)がくになる"),
                piano.Rolls(Broken),
                harp.Rolls("...456...678"),
                bass.Walks("1-----5-")
            )
            .At(1, 2)
            .Then(
                "Chorus",
                ChorusChords,
                choir.First.Sings(Chorus, ChorusWords),
                choir.First.Speaks(". | . | . | . | . | . | .xx............. | .", "（泣(な)く）"),
                choir.SecondBehind.Follows(Chorus, ChorusWords),
                piano.Rolls(Broken),
                strings.Comps("x-------"),
                horn.Comps("x-------"),
                harp.Rolls("123456345678"),
                bass.Walks("1-----5-"),
                drums.Beats(Sway, "", true)
            )
            .At(.7, 2)
            .Then(
                "End",
                "C | C",
                choir.First.Speaks("....x.x.x....... | ................", "（おじぎ）"),
                piano.Rolls("123456789--- | ------------"),
                strings.Comps("x------- | --------"),
                bass.Walks("1------- | --------"),
                Choir.Hands.Plays(". . c5 - | - - - .")
            );
    }
}
