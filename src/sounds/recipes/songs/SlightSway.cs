/*
 * Builds a slow march as a Score, in which sung verses and choruses alternate with spoken
 * announcements. The train array is the steady backing of piano, bass and drums for every section
 * except the end, which writes its own parts so that the motion can stop. Voices, brass and chime
 * are laid over it section by section. Some spoken rhythms are written at twice the fineness of
 * the tunes, so the number of marks in a bar has to be read per string.
 */
namespace Sounds;

/// <summary>A slow train of a march, announced as it goes. The handrail is your neighbour's hand.</summary>
static class SlightSway
{
    public static Score Score(Choir choir)
    {
        // Verse and chorus have eight bars each. Bar 7 of the chorus holds two chords, D7 G7,
        // without a bar mark between them. Splitting them with "|" would make nine bars of chords
        // against eight of tune. The second verse is sung to the first one's notes, so its lines
        // must keep the same number of beats.
        const string VerseChords = "C | C | F | C | C | Am7 | D7 | G7",
            Verse =
                """
                    g4 - a4 b4 c5 - . . | g4 c5 - b4 a4 - g4 . | f4 g4 a4 c5 a4 - . . | e4 f4 g4 a4 g4 e4 . . |
                    e5 d5 c5 d5 c5 a4 . . | g4 a4 - b4 c5 - a4 . | a4 a4 c5 b4 a4 f#4 . . | d4 g4 - a4 b4 - g4 .
                    """,
            VerseWords =
                "ご乗車(じょうしゃ) ありがとう / この歌(うた)は 各駅(かくえき)です / まどの外(そと)は はつ恋(こい)で / 一分(いっぷん)ほど 止(と)まります",
            AgainWords =
                "むこうで 手(て)をふる子(こ) / その子(こ)にも 手(て)をふります / 発車(はっしゃ)ベルが なる前(まえ)に / うれしいので おくれます",
            ChorusChords = "C | G7/B | Am | E7 | F | C/E | D7 G7 | C",
            Chorus =
                """
                    e4 a4 - g4 e4 f4 a4 g4 | d4 g4 - f4 b4 a4 g4 f4 | e4 g4 a4 a4 a4 b4 c5 d5 | b4 c5 d5 - e5 d5 b4 . |
                    a4 d5 - c5 a4 bb4 d5 c5 | g4 b4 c5 c5 c5 e5 d5 c5 | a4 c5 b4 a4 g4 a4 b4 d5 | c5 - - - c5 - - .
                    """,
            ChorusWords =
                "少(すこ)し ゆれます / 胸(むね)の あたりが / 手(て)すりは となりの / 人(ひと)の手(て)です / 少(すこ)し ゆれます / 思(おも)い出(で)の カーブ / 急(いそ)がず まいりましょう";
        // Brass has written tunes in the intro, the lift and the end, but plays short hits in the
        // last chorus. The chime is heard only in the intro and the end, and so frames the song.
        Musician brass =
                new(Brass, -7)
                {
                    Chorus = .4,
                    Pan = -.15,
                    Room = .3,
                },
            reeds = new(Melodica, -15) { Pan = .35, Chorus = .4 },
            piano = new(StruckBar.Piano, -14) { Pan = -.35 },
            chime = new(Vibraphone, -9) { Pan = .1, Room = .5 },
            strings = new(Strings, -16) { Chorus = .7, Room = .5 };
        Musician bass = new(UprightBass, -6) { LowCut = 35, Room = .05 };
        Drummer drums = new(-12) { LowCut = 30, Room = .15 };
        // OomPah leaves beats one and three to the bass, which Steps puts exactly there. Rails and
        // Clack are a pair: Rails has six marks in a bar and ゴトン three beats, so over the four
        // bars of the intro 4 x 6 = 24 marks take the eight words, 8 x 3 = 24. Lengthen the intro
        // or change the rhythm, and the count of words must follow.
        const string OomPah = "..x...x.",
            Steps = "1---5---",
            Rails = "x.xxx.xx",
            Clack = "ゴトン ゴトン ゴトン ゴトン ゴトン ゴトン ゴトン ゴトン";
        // The same three parts run from the intro to the last chorus. Sections add to them and
        // never replace one.
        Part[] train = [piano.Comps(OomPah), bass.Walks(Steps), drums.Beats(Beat.Train, Beat.Patter)];
        // In the intro the chime has the first two bars and brass the last two, with rests written
        // out to keep them apart. The lift speaks on sixteen marks to a bar: まもなく サビが まいります fills
        // bar 1 as 4, 3 and 5, bar 2 is left to the brass, and ごいっしょに takes five marks in bar 4.
        // The end sings the last two bars of Chorus once more from a copy, so the two must be
        // changed together. Its first bar has two chords, so piano, bass and kick strike twice, at
        // the start and halfway. In the third bar piano and bass only hold, and the chime has the
        // last notes.
        return new Score(108)
        {
            Key = -2,
            Loops = false,
            Room = Room.Parlour,
        }
            .At(.75)
            .Then(
                "Intro",
                "C | F | D7 G7 | C",
                [
                    chime.Plays("c5 - e5 - g5 - c5 - | a4 - - - f4 - - - | . . . . . . . . | . . . . . . . ."),
                    brass.Plays(". . . . . . . . | . . . . . . . . | a4 c5 a4 a4 g4 b4 d5 b4 | c5 - - - - - . ."),
                    choir.SecondBehind.Speaks(Rails, Clack),
                    choir.ThirdBehind.Speaks(Rails, Clack),
                    .. train,
                ]
            )
            .At(.8)
            .Then("Verse", VerseChords, [choir.First.Sings(Verse, VerseWords), reeds.Comps("x-------"), .. train])
            .At(.85)
            .Then(
                "Lift",
                "F | C/E | D7 | G7",
                [
                    choir.First.Speaks(
                        "xxxx.xxx.xxxxx.. | ................ | xxxxxxx.xxxxx... | x.x.x.x.x.......",
                        "まもなく サビが まいります / 黄色(きいろ)い線(せん)の 内側(うちがわ)で / ごいっしょに"
                    ),
                    brass.Plays(". . . . . . . . | g4 c5 - c5 e5 - c5 - | . . . . . . . . | . . . . . . d5 -"),
                    .. train,
                ]
            )
            .At(.95)
            .Then(
                "Chorus",
                ChorusChords,
                [
                    choir.First.Sings(Chorus, ChorusWords),
                    choir.SecondBehind.Follows(Chorus, ChorusWords),
                    strings.Comps("x-------"),
                    reeds.Comps("..x...x."),
                    .. train,
                ]
            )
            .At(.85)
            .Then("Verse", VerseChords, [choir.First.Sings(Verse, AgainWords), reeds.Comps("x-------"), .. train])
            .At(1, 1)
            .Then(
                "Chorus",
                ChorusChords,
                [
                    choir.First.Sings(Chorus, ChorusWords),
                    choir.SecondBehind.Follows(Chorus, ChorusWords),
                    choir.ThirdBehind.Sings(Chorus, ChorusWords),
                    strings.Comps("x-------"),
                    brass.Comps("x....... | ....x.x."),
                    .. train,
                ]
            )
            .Then(
                "End",
                "D7 G7 | C | C",
                choir.First.Sings(
                    "a4 c5 b4 a4 g4 a4 b4 d5 | c5 - - - c5 - - . | . . . . . . . .",
                    "急(いそ)がず まいりましょう"
                ),
                brass.Plays("a4 - - - b4 - - - | c5 - - - - - - . | . . . . . . . ."),
                chime.Plays(". . . . . . . . | . . . . . . . . | c5 - g4 - e4 - c5 -"),
                piano.Comps("x---x--- | x------- | --------"),
                bass.Walks("1---1--- | 1------- | --------"),
                drums.Beats(
                    "snare ooxoooxoooxoooxo x............... ................\nkick x.......x....... x............... ................"
                )
            );
    }
}
