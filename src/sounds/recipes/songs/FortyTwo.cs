/*
 * Builds a bossa nova of 62 bars whose hand claps are counted: the patterns add up to 41, one
 * short of the number she sings. Tunes, words and chords are constants, and each Then lists its
 * parts in full, with no shared band. The claps have their own Drummer, hands, and are spread over
 * the Intro, both Verses, both Choruses and Last. A change to a clap pattern, to the length of a
 * section or to the number of sections therefore changes the sum that the words depend on.
 */
namespace Sounds;

/// <summary>A bossa nova for one who counts. 41 claps are heard in it; the last one wears gloves.</summary>
static class FortyTwo
{
    public static Score Score(Choir choir)
    {
        // One note for each syllable: "よんじゅうにかい" has seven, with じゅ as one, and the first two bars
        // of Chorus have 4 + 3 notes. Bars 7, 8, 15 and 16 of Chorus are empty on purpose, because
        // the claps in Many fall there. VerseWords and AgainWords share one tune and so both count
        // 11, 10, 13 and 14.
        const string VerseChords = "FM7 | FM7 | Gm7 | C7 | Am7 | D7 | Gm7 | C7",
            Verse =
                """
                    . c5 bb4 a4 g4 - . e4 | g4 f4 e4 e4 - f4 - e4 | . bb4 a4 g4 - a4 g4 - | g4 a4 bb4 g4 e4 - - . |
                    . e4 g4 f4 e4 - d4 . | f#4 a4 g4 f#4 e4 f#4 a4 a4 | d4 g4 f4 a4 g4 - d5 c5 | bb4 a4 g4 a4 bb4 bb4 g4 .
                    """,
            VerseWords =
                "拍手(はくしゅ)を 数(かぞ)えています / きょうは まだ 十二回(じゅうにかい) / ひとりだけ 手(て)ぶくろの人(ひと)が / 音(おと)のない 拍手(はくしゅ)を くれました",
            AgainWords =
                "くしゃみを 数(かぞ)えています / きょうは まだ ひとりだけ / その人(ひと)が 花(はな)のむこうから / もういちど くしゃみを くれました",
            ChorusChords =
                "BbM7 | BbM7 | Am7 | D7 | Gm7 | C7 | FM7 | F7 | BbM7 | BbM7 | Am7 | D7 | Gm7 | C7 | FM7 | FM7",
            Chorus =
                """
                    d5 - c5 bb4 - a4 - . | . bb4 - a4 g4 - - . | . e4 g4 a4 . g4 a4 b4 | c5 - b4 - a4 - - . |
                    . f4 g4 a4 . . f4 g4 | a4 bb4 - c5 - g4 - . | . . . . . . . . | . . . . . . . . |
                    d5 - c5 bb4 - a4 - . | . bb4 - a4 g4 - - . | . e4 g4 e4 . g4 a4 - | c5 - b4 - a4 - - . |
                    . f4 g4 a4 . . f4 g4 | g4 a4 - bb4 - a4 - . | . . . . . . . . | . . . . . . . .
                    """,
            ChorusWords =
                "四十二回(よんじゅうにかい) / ひざが おどりました / 顔(かお)は うごきません / 四十二回(よんじゅうにかい) / むねが なりました / それは 数(かぞ)えません",
            EndChords = "Gm7 | C7 | Am7 | D7 | Gm7 | C7",
            End =
                """
                    . f4 a4 g4 - f4 g4 a4 | bb4 - a4 g4 - - . . | c5 c5 b4 . a4 b4 a4 g4 | f#4 - g4 a4 - f#4 - . |
                    d5 - c5 bb4 - a4 - . | . bb4 - a4 g4 - - .
                    """,
            EndWords = "ひとつ たりないのは / きっと あなたの分(ぶん)です / 四十二回(よんじゅうにかい)";
        Musician guitar = new(Guitar, -8) { Pan = -.3, Room = .3 },
            keys = new(ElectricPiano.Play, -13) { Chorus = .7, Pan = .3 },
            flute = new(Ocarina, -8) { Pan = .2, Room = .4 },
            strings = new(Strings, -15) { Chorus = .7, Room = .5 };
        Musician bass = new(UprightBass, -7) { LowCut = 35, Room = .04 };
        // A second Drummer rather than another line in the drums' pattern, so that the claps can
        // have a Room of their own, .5 against .15.
        Drummer drums = new(-9) { LowCut = 30, Room = .15 },
            hands = new(-11) { Room = .5 };
        // Claps are written in sixteen steps a bar, while these two patterns use eight. The sum:
        // the Intro's two bars hold 5 claps and go round twice, 10; Few adds 5 in each Verse; Many
        // has 5 in eight bars and goes round twice in a Chorus of sixteen, 10; Last adds 1. So 10
        // + 5 + 10 + 5 + 10 + 1 = 41. The twelfth comes from the first Verse: 10 from the Intro,
        // one in bar 1, one on the first step of bar 3, and "じゅうにかい" is sung in bar 4.
        const string Strum = "x..x..x. | ..x..x..",
            Steps = "1--51--a";
        // She says "twelve" after the twelfth.
        const string Few =
                "clap ............x... ................ x............... ............x.x. x............... ................ ................ ................",
            Many =
                "clap ................ ................ ................ ................ ................ ................ x.....x.....x... ....x.....x.....";
        // The second Verse adds a spoken sneeze: three marks for "くしゅん", at steps 11 to 13 of bar
        // 4, with a lone "." standing for each empty bar so that all eight are still there. The
        // End has no claps, which keeps the sum at 40 until the single one in the middle of the
        // first bar of Last. After that the band falls silent, and "はい" and the number are spoken
        // alone in bars 3 and 4, two marks and seven.
        return new Score(138) { Loops = false, Room = Room.Parlour }
            .At(.8)
            .Then(
                "Intro",
                "FM7 | Gm7 | Am7 | C7",
                flute.Plays("c5 - d5 c5 - a4 - . | . bb4 - a4 g4 - - . | e5 - d5 c5 - b4 - . | g4 - bb4 - a4 - g4 -"),
                guitar.Comps(Strum),
                bass.Walks(Steps),
                drums.Beats(Beat.Bossa),
                hands.Beats("clap x.....x.....x... ....x.....x.....")
            )
            .At(.8)
            .Then(
                "Verse",
                VerseChords,
                choir.First.Sings(Verse, VerseWords),
                guitar.Comps(Strum),
                bass.Walks(Steps),
                drums.Beats(Beat.Bossa),
                hands.Beats(Few)
            )
            .At(.95)
            .Then(
                "Chorus",
                ChorusChords,
                choir.First.Sings(Chorus, ChorusWords),
                choir.SecondBehind.Follows(Chorus, ChorusWords),
                guitar.Comps(Strum),
                keys.Comps("x--x--.."),
                strings.Comps("x-------"),
                bass.Walks(Steps),
                drums.Beats(Beat.Bossa),
                hands.Beats(Many)
            )
            .At(.85)
            .Then(
                "Verse",
                VerseChords,
                choir.First.Sings(Verse, AgainWords),
                choir.Second.Speaks("................ | . | . | ..........xxx... | . | . | . | .", "くしゅん！"),
                guitar.Comps(Strum),
                flute.Rolls("....3.4. | 5-......"),
                bass.Walks(Steps),
                drums.Beats(Beat.Bossa),
                hands.Beats(Few)
            )
            .At(1)
            .Then(
                "Chorus",
                ChorusChords,
                choir.First.Sings(Chorus, ChorusWords),
                choir.SecondBehind.Follows(Chorus, ChorusWords),
                guitar.Comps(Strum),
                keys.Comps("x--x--.."),
                strings.Comps("x-------"),
                bass.Walks(Steps),
                drums.Beats(Beat.Bossa),
                hands.Beats(Many)
            )
            .At(.8)
            .Then(
                "End",
                EndChords,
                choir.First.Sings(End, EndWords),
                guitar.Comps(Strum),
                keys.Comps("x-------"),
                bass.Walks(Steps),
                drums.Beats(Beat.Bossa)
            )
            .Then(
                "Last",
                "FM7 | FM7 | FM7 | FM7",
                choir.First.Speaks("........ | ........ | ..xx.... | xxxxxxx.", "はい / 四十二回(よんじゅうにかい)"),
                guitar.Comps("x------- | -------- | ........ | ........"),
                bass.Walks("1------- | -------- | ........ | ........"),
                hands.Beats("clap ........x....... ................ ................ ................")
            );
    }
}
