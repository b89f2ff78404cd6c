/*
 * Builds the score of a song for two voices that sing by turns in the verses and together in the
 * choruses. Melodies, chords and words are strings whose bars are divided by |, and the same
 * melody serves for several texts. The parts that accompany verses and choruses are gathered once
 * in band, and Together adds the voices and players of a chorus to them. The chain at the end puts
 * the sections in order, from the whistled intro to the same tune at the end.
 */
namespace Sounds;

/// <summary>Two who wait for each other, each under another clock. It strikes four before they meet.</summary>
static class TwoClocks
{
    /// <summary>
    /// The order tells the story: one voice has a verse, then the other, then both the chorus.
    /// After a third verse the clock strikes, and only then comes the chorus with the words of the
    /// meeting.
    /// </summary>
    public static Score Score(Choir choir)
    {
        // Three texts share the melody of the verse, so each has the same number of kana in the
        // same places: 7 and 4, 5 and 5, 7 and 5, 6 and 4. A small ゅ belongs to the kana before
        // it, but a small っ has a note of its own: じゅっぷん takes four notes. The two texts of the
        // chorus agree in the same way, line by line.
        const string VerseChords = "C | Em7 | Am7 | G7 | F | C/E | Dm7 | G7",
            Verse =
                """
                    e4 g4 g4 g4 e4 g4 a4 . | g4 b4 a4 g4 - . . . | a4 c5 c5 b4 c5 - . . | d5 b4 b4 a4 g4 - - . |
                    a4 f4 f4 . c5 a4 a4 g4 | e4 g4 g4 a4 e4 - . . | a4 f4 f4 . f4 a4 g4 . | g4 b4 - a4 g4 - - .
                    """,
            VerseWords =
                "時計(とけい)の 下(した)に 来(き)ました / 約束(やくそく)は 三時(さんじ)です / 五分(ごふん) 十分(じゅっぷん) 数(かぞ)えます / はとが 六羽(ろくわ) 来(き)ました",
            OtherWords =
                "時計(とけい)の 下(した)に もういる / 念(ねん)のため 二時(にじ)に 来(き)た / かさは ふたりで かわいてる / きみは どこで 待(ま)ってる",
            PigeonWords =
                "時計(とけい)の 針(はり)は 見(み)ません / 数(かぞ)えれば わかります / はとに 道(みち)まで 聞(き)いてみる / はとは むこう 向(む)いてる",
            ChorusChords = "F | G7 | Em7 | A7 | Dm7 | Fm6 | C/G | G7",
            Chorus =
                """
                    a4 c5 c5 c5 - a4 c5 c5 | b4 d5 d5 b4 g4 - . . | g4 b4 g4 b4 g4 - . . | a4 c#5 a4 c#5 a4 - . . |
                    f4 a4 a4 . d5 c5 a4 . | f4 ab4 ab4 . d5 c5 ab4 . | g4 c5 c5 b4 g4 a4 g4 . | d5 b4 b4 a4 g4 - - .
                    """,
            ChorusWords =
                "時計(とけい)は ふたつ ありました / 北口(きたぐち)と 南口(みなみぐち) / おなじ 空(そら)の おなじ 三時(さんじ) / ふたりは ちゃんと 待(ま)っていた",
            MeetingWords =
                "歌声(うたごえ) ふたつ 聞(き)こえたら / 北(きた)からと 南(みなみ)から / ひとり 歩(ある)き ひとり 走(はし)り / 会(あ)えたら 三時(さんじ)じゃ なかった";
        Musician marimba = new(Marimba, -12) { Pan = -.3, Room = .3 },
            guitar = new(Guitar, -11) { Pan = .35, Strum = .01 },
            whistle =
                new(Whistle, -10)
                {
                    Octave = 1,
                    Pan = .15,
                    Room = .4,
                },
            strings = new(Strings, -16) { Chorus = .8, Room = .5 },
            bell = new(Bell, -9) { Room = .6 };
        Musician bass = new(UprightBass, -7) { LowCut = 35, Room = .05 };
        Drummer drums = new(-10) { LowCut = 30, Room = .2 };
        // Four bars long, as are the chords of the intro and of the end that it is played over.
        // The two differ in the last chord: G7 leads on to the verse, C closes the piece.
        const string Tune = "g5 - e5 - g5 - e5 - | f5 - d5 - b4 - . . | e5 - c5 - e5 - c5 - | d5 - b4 - g4 - . .";
        // The same Part objects go into three verses and two choruses. The patterns of two bars
        // fit four times into eight chords; a section with an odd number of bars would end in the
        // middle of one.
        Part[] band =
        [
            guitar.Comps("..x...x. | ..x..xx."),
            bass.Walks("1...5... | 1...5.7a"),
            drums.Beats(Beat.Stroll),
        ];
        // A function and not an array, because the two choruses differ in their words. Both voices
        // get the same text, or they would sing different words at once. It uses band, which
        // therefore has to be filled before the first call.
        Part[] Together(string words) =>
            [
                choir.First.Sings(Chorus, words),
                choir.Second.Follows(Chorus, words),
                marimba.Rolls("1.3.2.4."),
                strings.Comps("x-------"),
                .. band,
            ];
        // Sections with the band are given as one collection, since the spread works only inside
        // of one; the others can list their parts one by one. In the bars of the bell each number
        // is spoken from the fifth of eight steps on, after the stroke on the first. The C7 of the
        // fourth stroke leads to the F with which the chorus begins.
        return new Score(120) { Loops = false, Room = Room.Parlour }
            .At(.75)
            .Then(
                "Intro",
                "C | G7 | Am7 | G7",
                [whistle.Plays(Tune), drums.Beats(Beat.Tick), marimba.Rolls("1...3...")]
            )
            .At(.8)
            .Then("Verse", VerseChords, [choir.First.Sings(Verse, VerseWords), .. band])
            .Then("Verse", VerseChords, [choir.Second.Sings(Verse, OtherWords), marimba.Rolls("..3...4."), .. band])
            .At(.95)
            .Then("Chorus", ChorusChords, Together(ChorusWords))
            .At(.8)
            .Then("Verse", VerseChords, [choir.First.Sings(Verse, PigeonWords), marimba.Rolls("..3...4."), .. band])
            .At(.75)
            .Then(
                "Strikes",
                "C | C | Am7 | C7",
                bell.Plays("c5 - - - - - - -"),
                choir.First.Speaks("....xx.. | ....x... | ....xx.. | ....xx..", "いち / に / さん / よん？"),
                drums.Beats(Beat.Tick)
            )
            .At(1)
            .Then("Chorus", ChorusChords, Together(MeetingWords))
            .At(.75)
            .Then(
                "End",
                "C | G7 | Am7 | C",
                whistle.Plays(Tune),
                choir.First.Speaks("........ | ........ | ........ | .xxxx...", "おまたせ"),
                choir.Second.Speaks("........ | ........ | ........ | .xxxx...", "おまたせ"),
                guitar.Comps("..x...x. | ..x...x. | ..x...x. | x-------"),
                bass.Walks("1...5... | 1...5... | 1...5... | 1-------"),
                drums.Beats(Beat.Tick)
            );
    }
}
