/*
 * Builds a ska song as a Score, with a false start, two verses, a lift and two choruses. The
 * constants hold words and music, the players are made once, and the loud array holds the backing
 * that both choruses share. The other sections list their own parts, so a change to loud does not
 * reach them. The joke of the song depends on bars of silence: voice, brass and drums take turns
 * in the false start, and the same block count returns in the break to lead into the last chorus.
 */
namespace Sounds;

/// <summary>She counts everyone in, and jumps too early: a ska that has to begin three times.</summary>
static class ReadySteady
{
    public static Score Score(Choir choir)
    {
        // The verse and the lift have eight bars and the chorus sixteen, each with as many chords
        // as bars. The long mark ー takes a note of its own: せーので とぶはずが is nine beats, sung on the
        // seven notes of bar 1 and the two of bar 2. In the raw strings the line breaks stay in
        // the text, and the rows are still joined by a written "|" or "/". Keep that mark when
        // adding a row.
        const string VerseChords = "C | Am7 | Dm7 | G7 | C | Am7 | D7 | G7",
            Verse =
                """
                    e4 f4 g4 e4 . g4 a4 b4 | c5 - a4 - . . . . | d4 f4 e4 d4 c4 . a4 g4 | f4 - d4 - . . . . |
                    e4 f4 g4 a4 g4 . g4 a4 | c5 - b4 - . . . . | a4 b4 a4 f#4 . e4 f#4 g4 | a4 - g4 - . . . .
                    """,
            VerseWords = "せーので とぶはずが / ひとりだけ とんでた / はやすぎた ごめんね / くつだけ おいてきた",
            AgainWords =
                "となりと 手(て)をにぎり / 右(みぎ)からの せーので / 左(ひだり)から たおれて / みんなが わらってた",
            LiftChords = "F | G | Em7 | Am7 | F | G | Dm7 | G7",
            Lift =
                """
                    f4 g4 a4 g4 f4 - . . | g4 a4 b4 a4 g4 - . . | g4 a4 b4 b4 b4 - . . | c5 b4 a4 c5 a4 - . . |
                    a4 b4 c5 b4 a4 - . . | d5 c5 b4 d5 b4 - . . | c5 d5 c5 b4 a4 - . . | d5 c5 b4 a4 g4 - . .
                    """,
            LiftWords =
                "だいじょうぶ だいじょうぶ / 本番(ほんばん)は まだだから / そろわない ほうがほら / にぎやかで いいでしょう",
            ChorusChords = "C | E7 | Am | C7 | F | C/E | D7 | G7 | C | E7 | Am | C7 | F | G7 | C | C",
            Chorus =
                """
                    g4 - a4 e5 - d5 . c5 | b4 b4 d5 c5 b4 g#4 - . | g4 - a4 e5 - d5 . e5 | d5 c5 e5 d5 c5 d5 c5 . |
                    a4 b4 c5 c5 c5 d5 c5 a4 | g4 a4 b4 c5 d5 e5 - . | d5 c5 a4 . d5 c5 b4 a4 | b4 - g4 a4 - b4 - . |
                    g4 - a4 e5 - d5 . c5 | b4 b4 d5 c5 b4 g#4 - . | g4 - a4 e5 - d5 . e5 | d5 c5 d5 e5 d5 d5 c5 . |
                    a4 c5 . d5 c5 d5 e5 . | d5 f5 e5 f5 e5 d5 d5 b4 | c5 b4 c5 d5 e5 - . . | g4 a4 c5 - - - . .
                    """,
            ChorusWords =
                """
                    せーので みんな ばらばら / せーので 空(そら)が 近(ちか)くなる / うまれてこのかた 練習中(れんしゅうちゅう) / きょうも いい音(おと)で ころぶ /
                    せーので 声(こえ)は ばらばら / せーので なぜか 歌(うた)になる / いち にのさん つぎは 何(なん)だっけ / もういちど せーの
                    """,
            Horns = "g4 - a4 e5 - d5 . c5 | b4 - c5 b4 - g#4 - . | a4 - b4 e5 - d5 . c5 | b4 - d5 f5 - d5 - .";
        // Two brass players are kept because they do different work. The first, set louder, has
        // the intro tune, the opening hits and the choruses, while stabs only pricks the second
        // verse from the other side.
        Musician brass = new(Brass, -6) { Chorus = .4, Pan = -.15 },
            stabs = new(Brass, -12) { Pan = .3 },
            guitar = new(CutGuitar, -10) { Pan = .45 },
            organ = new(Organ, -13) { Pan = -.35, Chorus = .5 };
        Musician bass = new(ElectricBass, -6) { LowCut = 35, Room = .02 };
        Drummer drums = new(-5) { LowCut = 30, Room = .1 };
        // Call is used once, in the lift, where the audience comes in on the seventh of eight
        // slots, the last beat of the bar. Up strikes the even slots, halfway between the beats,
        // which gives the ska its lift. A mark moved by one slot would put the guitar on the beat.
        // Line is the bass figure for intro, verses and choruses.
        const string Call = ". . . . . . c5 -",
            Up = ".x.x.x.x",
            Line = "1.3.5.8a";
        // Used in both choruses, after the singers. The brass pattern is two bars long and the
        // others here are one.
        Part[] loud =
        [
            brass.Comps("x....... | ....x.x."),
            guitar.Comps(Up),
            organ.Comps("x-------"),
            bass.Walks(Line),
            drums.Beats(Beat.Skank, Beat.Tumble, true),
        ];
        // The false start is four bars of turns. In bar 1 the voice calls いくよ せーの on six marks, in
        // bar 2 brass and drums crash in, in bar 3 the voice excuses it on eight marks, and in bar
        // 4 the block alone counts toward the intro. A part moved by a bar would cover the next
        // one's turn. The drum strings have sixteen marks to a bar, twice the voice's eight, so a
        // brass hit at slot 4 meets a drum hit at mark 7. In the break the bass drops out for bar
        // 4, while the hat and block go on counting. The last chorus differs from the first only
        // by the third voice. The ending has its line in bar 2, between two hits of the band, so
        // those parts rest there.
        return new Score(168) { Loops = false, Room = Room.Parlour }
            .Then(
                "False start",
                "C | C | C | G7",
                choir.First.Speaks(
                    "xxx.xxx- | ........ | xxxxxxxx | ........",
                    "いくよ せーの！ / いまのは 練習(れんしゅう)"
                ),
                brass.Comps("........ | X.oX.... | ........ | ........"),
                drums.Beats(
                    "snare ................ X..x.X..X....... ................ ................\nkick ................ ..X....X........ ................ ................\nblock ................ ................ ................ x...x...x.x.x..."
                )
            )
            .Then(
                "Intro",
                "C | E7 | Am | G7",
                brass.Plays(Horns),
                guitar.Comps(Up),
                organ.Comps("x-------"),
                bass.Walks(Line),
                drums.Beats(Beat.Skank, Beat.Skip, true)
            )
            .At(.78)
            .Then(
                "Verse",
                VerseChords,
                choir.First.Sings(Verse, VerseWords),
                guitar.Comps(Up),
                bass.Walks(Line),
                drums.Beats(Beat.Skank, Beat.Skip)
            )
            .At(.84)
            .Then(
                "Verse",
                VerseChords,
                choir.First.Sings(Verse, AgainWords),
                stabs.Comps("........ | ....x.x."),
                guitar.Comps(Up),
                bass.Walks(Line),
                drums.Beats(Beat.Skank, Beat.Skip)
            )
            .At(.88)
            .Then(
                "Lift",
                LiftChords,
                choir.First.Sings(Lift, LiftWords),
                choir.SecondBehind.Follows(Lift, LiftWords),
                organ.Comps("x-------"),
                bass.Walks("1.1.1.1a"),
                drums.Beats(Beat.Halves, Beat.Build),
                Choir.Audience.Plays(Call)
            )
            .At(1)
            .Then(
                "Chorus",
                ChorusChords,
                [choir.First.Sings(Chorus, ChorusWords), choir.SecondBehind.Follows(Chorus, ChorusWords), .. loud]
            )
            .At(.8)
            .Then(
                "Break",
                "Am | F | D7 | G7",
                choir.First.Speaks("........ | xxxxxxx. | ........ | ........", "つぎが 本番(ほんばん)"),
                bass.Walks("1------- | 1------- | 1------- | ........"),
                organ.Comps("x-------"),
                drums.Beats("hat x...x...x...x...", "block x...x...x.x.x...")
            )
            .At(1, 2)
            .Then(
                "Chorus",
                ChorusChords,
                [
                    choir.First.Sings(Chorus, ChorusWords),
                    choir.SecondBehind.Follows(Chorus, ChorusWords),
                    choir.ThirdBehind.Sings(Chorus, ChorusWords),
                    .. loud,
                ]
            )
            .Then(
                "End",
                "C | C | C",
                choir.First.Speaks("........ | xxxxxxxx | ........", "いまのも 練習(れんしゅう)"),
                brass.Comps("X....... | ........ | X-......"),
                bass.Walks("1....... | ........ | 1-......"),
                drums.Beats(
                    "kick X............... ................ X...............\nsnare X............... ................ X...............\ncrash ................ ................ x..............."
                )
            );
    }
}
