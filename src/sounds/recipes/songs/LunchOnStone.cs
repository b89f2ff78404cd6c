/*
 * Builds a swing tune of 63 bars: Intro, two Verses, Bridge, Verse, Solo, Bridge, Verse, End. One
 * tune carries three texts, and the clarinet's Solo runs over the same chords. The list below
 * accompanies Intro, Verses and Solo, while the list bridge is a complete section of its own and
 * is used twice. Only the End writes its accompaniment out afresh, since the band has to stop
 * together there.
 */
namespace Sounds;

/// <summary>Proverbs last longer when they are remembered wrongly: a swing from the radio's kitchen.</summary>
static class LunchOnStone
{
    public static Score Score(Choir choir)
    {
        // Stone, Kappa and Last are all sung to Tune, so each needs 12, 11, 12 and 9 syllables:
        // "いしの うえにも おべんとう" is 3 + 4 + 5 = 12, for 7 + 5 notes. Bar 7 of Chords holds two chords,
        // Dm7 and G7, but is still one bar of eight steps. The bass notes of BridgeChords climb F,
        // F#, G, A, and the eb5 in bar 2 of Bridge belongs to F#dim7.
        const string Chords = "C6 | A7 | Dm7 | G7 | Em7 | A7 | Dm7 G7 | C6",
            BridgeChords = "F6 | F#dim7 | C/G | A7 | D7 | D7 | G7 | G7",
            Tune =
                """
                    e4 g4 f4 g4 a4 g4 e4 . | e4 g4 - a4 c#5 - b4 . | d4 e4 f4 a4 g4 f4 . . | d4 f4 - g4 b4 - a4 . |
                    g4 a4 b4 b4 d5 c5 b4 . | a4 c#5 - b4 b4 a4 - . | f4 g4 a4 a4 . g4 b4 a4 | g4 - e4 - . . . .
                    """,
            Stone =
                "石(いし)の上(うえ)にも おべんとう / すわる前(まえ)に ひろげよう / 三年(さんねん)たてば 石(いし)だって / おなかが すくころさ",
            Kappa =
                "犬(いぬ)も歩(ある)けば つかれるし / カッパだって うきわする / 花(はな)よりだんご だんごより / となりの きみがいい",
            Last =
                "石(いし)の上(うえ)にも おべんとう / いすも いつも もうひとつ / 終(お)わりよければ はじめもね / だいたい へいきだよ",
            Bridge =
                """
                    a4 c5 bb4 a4 . . . . | a4 - c5 - eb5 - . . | g4 c5 b4 g4 . . . . | a4 - c#5 - b4 - . . |
                    f#4 g4 a4 a4 c5 b4 a4 . | a4 b4 - c5 b4 - a4 . | g4 b4 a4 g4 b4 a4 g4 . | g4 a4 - b4 d5 - f5 .
                    """,
            BridgeWords =
                "急(いそ)がば おどれ / まよわば たべろ / ことわざなんか まちがえて / おぼえたほうが 長(なが)もちだ",
            Solo =
                """
                    g4 a4 c5 e5 - c5 a4 - | e5 - c#5 a4 - g4 a4 c#5 | d5 - f5 a5 - f5 d5 - | b4 d5 f5 - e5 d5 b4 - |
                    b4 - d5 g5 - e5 d5 b4 | c#5 - e5 - g5 - e5 - | f5 d5 a4 - b4 d5 f5 d5 | c5 - - - . . g4 -
                    """;
        Musician clarinet = new(Clarinet, -6) { Pan = .15, Room = .3 },
            piano = new(StruckBar.Piano, -12) { Pan = -.3 },
            guitar = new(Ukulele, -16) { Pan = .4 },
            horns = new(Brass, -15) { Chorus = .4, Pan = -.15 };
        Musician bass = new(UprightBass, -6) { LowCut = 35, Room = .04 };
        Drummer drums = new(-11) { LowCut = 30, Room = .15 };
        // Walk and Stabs are two bars long and Four is one, so they come out even in sections of
        // four or eight bars; the End, with three, cannot use them as they stand.
        const string Walk = "1-3-5-7- | 1-5-3-a-",
            Four = "x.x.x.x.",
            Stabs = "...x..x. | x.......";
        Part[] below = [piano.Comps(Stabs), guitar.Comps(Four), bass.Walks(Walk), drums.Beats(Beat.Swing, Beat.Patter)];
        // The horns have one bar written for each of the eight chords. In bars 1 and 3 they strike
        // steps 5 and 7, after the singer's four notes, and from bar 5 they hold long chords under
        // the tune. Moving a rest in Bridge means moving these strokes as well. The guitar plays
        // no part here.
        Part[] bridge =
        [
            choir.First.Sings(Bridge, BridgeWords),
            horns.Comps("....x.x. | ........ | ....x.x. | ........ | x------- | x------- | x------- | X-......"),
            piano.Comps("x.......|......x."),
            bass.Walks("1-3-5-3-"),
            drums.Beats(Beat.Swing, Beat.Skip),
        ];
        // Last is sung twice, and the final Verse differs by a third voice and by horns. The End
        // then repeats its closing words, "だいたい へいきだよ", to 7 + 2 notes. In the End's first bar
        // piano and horns strike steps 1 and 5, once for Dm7 and once for G7. In the second,
        // piano, horns and bass strike steps 5 and 7, which are steps 9 and 13 in the drums'
        // sixteen, just after the voices stop. The third bar is silent.
        return new Score(152)
        {
            Key = -2,
            Swing = .33,
            Loops = false,
            Room = Room.Parlour,
        }
            .At(.85)
            .Then(
                "Intro",
                "Dm7 | G7 | Em7 A7 | Dm7 G7",
                [
                    clarinet.Plays(
                        "a4 - c5 d5 - f5 d5 - | b4 - g4 - f5 - d5 - | e5 d5 b4 - c#5 - a4 - | f4 - a4 - b4 - . ."
                    ),
                    .. below,
                ]
            )
            .At(.8)
            .Then("Verse", Chords, [choir.First.Sings(Tune, Stone), .. below])
            .At(.85)
            .Then(
                "Verse",
                Chords,
                [choir.First.Sings(Tune, Kappa), clarinet.Rolls("........ | ......5. | ........ | ....3.5."), .. below]
            )
            .At(.92)
            .Then("Bridge", BridgeChords, bridge)
            .At(.9)
            .Then("Verse", Chords, [choir.First.Sings(Tune, Last), choir.SecondBehind.Follows(Tune, Last), .. below])
            .At(.95)
            .Then("Solo", Chords, [clarinet.Plays(Solo), horns.Comps("x------- | ......x."), .. below])
            .At(1)
            .Then("Bridge", BridgeChords, bridge)
            .Then(
                "Verse",
                Chords,
                [
                    choir.First.Sings(Tune, Last),
                    choir.SecondBehind.Follows(Tune, Last),
                    choir.ThirdBehind.Sings(Tune, Last),
                    horns.Comps("........ | ....x.x."),
                    .. below,
                ]
            )
            .Then(
                "End",
                "Dm7 G7 | C6 | C6",
                choir.First.Sings(
                    "f4 g4 a4 a4 . g4 a4 b4 | c5 - c5 - . . . . | . . . . . . . .",
                    "だいたい へいきだよ"
                ),
                choir.SecondBehind.Follows(
                    "f4 g4 a4 a4 . g4 a4 b4 | c5 - c5 - . . . . | . . . . . . . .",
                    "だいたい へいきだよ"
                ),
                piano.Comps("x...x... | ....x.X. | ........"),
                horns.Comps("x...x... | ....x.X. | ........"),
                bass.Walks("1-5-1-5- | 1...1.1. | ........"),
                drums.Beats(
                    "kick x.......x....... x.......x...X... ................\nsnare ................ ........x...X... ................"
                )
            );
    }
}
