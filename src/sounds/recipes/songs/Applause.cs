/*
 * Builds a tango of 48 bars as one Score: Intro, Verse, Chorus, Verse, Chorus, Chorus, End.
 * Chords, tunes and words are constant text; the choir and the musicians turn them into parts, and
 * each Then adds a section from a chord line and its parts. Bars are split by "|", and a pattern
 * shorter than its chord line goes round again. The parts in band and chorus are made once and
 * shared, so a change to one is heard in several sections.
 */
namespace Sounds;

/// <summary>A tango with a hole in it: what she begs for is never said, only clapped.</summary>
static class Applause
{
    public static Score Score(Choir choir)
    {
        // Notes and syllables must agree phrase by phrase, since "/" in the words follows the
        // tune's phrases. "まくが あがる いきを のむ" has 11 syllables, and the first two bars of Verse have
        // 6 + 5 notes; "-" and "." take none. Count the kana in brackets, with じゃ as one and っ as
        // one of its own. AgainWords is sung to the same Verse, so both texts keep 11, 13, 12 and
        // 11.
        const string VerseChords = "Dm | Dm | Gm | A7 | Dm | D7 | Gm | A7",
            Verse =
                """
                    d4 f4 e4 . d4 e4 f4 . | a4 - g4 f4 g4 - f4 - | d4 f4 g4 a4 bb4 a4 g4 f4 | c#5 - bb4 a4 g4 - e4 - |
                    d4 f4 a4 g4 f4 e4 f4 g4 | a4 c5 - bb4 a4 - . . | g4 a4 bb4 a4 g4 bb4 bb4 a4 | c#5 - a4 - g4 - . .
                    """,
            VerseWords =
                "幕(まく)が 上(あ)がる 息(いき)を のむ / わたしに ふるのは 雨(あめ)じゃなく / 花(はな)たばの ほかに ほしいの / お金(かね)なら もっと いいわ",
            AgainWords =
                "幕(まく)が おりる くつを ぬぐ / 耳(みみ)には いまでも 鳴(な)りやまず / 目(め)をとじて 聞(き)けば にている / 天(てん)ぷらの 音(おと)も 好(す)きよ",
            ChorusChords = "Bb | A7 | Dm | D7 | Gm | Dm/F | E7 | A7",
            Chorus =
                """
                    f4 g4 bb4 g4 bb4 c5 d5 c5 | . . . . . . . . | a4 g4 f4 e4 d4 f4 e4 . | f#4 a4 g4 e4 f#4 - . . |
                    g4 a4 bb4 a4 bb4 c5 d5 c5 | . . . . . . . . | e4 b4 a4 g#4 g#4 b4 a4 g#4 | e4 g4 a4 bb4 a4 - - .
                    """,
            ChorusWords =
                "ください ください / 両手(りょうて)が あれば できること / ください ください / ひとりでも 鳴(な)れば 満員(まんいん)よ",
            Claps = ". . . . . . . . | c5 - - - - - . . | . . . . . . . . | . . . . . . . .",
            Bow = "a4 - - g4 f4 e4 d4 - | a4 - d5 - f5 - e5 d5 | d5 - bb4 - g4 - bb4 - | a4 - c#5 - e5 - . .";
        // Chorus = .5 in the braces sets a property of the musician; it has nothing to do with the
        // tune held in the constant Chorus.
        Musician reeds =
                new(Melodica, -7)
                {
                    Pan = .2,
                    Chorus = .5,
                    Room = .35,
                },
            piano = new(StruckBar.Piano, -10) { Pan = -.3 },
            strings = new(Strings, -13) { Chorus = .6, Room = .5 },
            plucks = new(Pizzicato, -12) { Pan = .4 };
        Musician bass = new(UprightBass, -6) { LowCut = 35, Room = .05 };
        Drummer drums = new(-12) { LowCut = 30, Room = .2 };
        Part[] band = [piano.Comps("X..xx.x."), bass.Walks("1..51.5."), drums.Beats(Beat.Tango)];
        // Claps has four bars under eight chords, so its one long sound comes in bars 2 and 6.
        // Those are the bars the tune leaves empty: move either and the clap covers the words.
        Part[] chorus =
        [
            choir.First.Sings(Chorus, ChorusWords),
            Choir.Hands.Plays(Claps),
            strings.Comps("X--x--x-"),
            reeds.Comps("x-------"),
            .. band,
        ];
        // The End leaves out band, so the drums are gone and only its first bar has piano, strings
        // and bass. "もっと" takes steps 4 to 6 of bars 2 and 4, and the last clap waits for step 8
        // of bar 4.
        return new Score(116) { Loops = false, Room = Room.Hall }
            .At(.85)
            .Then("Intro", "Dm | Dm | Gm | A7", [reeds.Plays(Bow), .. band])
            .At(.78)
            .Then("Verse", VerseChords, [choir.First.Sings(Verse, VerseWords), plucks.Comps("..x...x."), .. band])
            .At(.95)
            .Then("Chorus", ChorusChords, chorus)
            .At(.82)
            .Then(
                "Verse",
                VerseChords,
                [
                    choir.First.Sings(Verse, AgainWords),
                    plucks.Comps("..x...x."),
                    reeds.Rolls("........ | ....5-4- | ........ | ....4-3-"),
                    .. band,
                ]
            )
            .At(1)
            .Then("Chorus", ChorusChords, [choir.SecondBehind.Follows(Chorus, ChorusWords), .. chorus])
            .At(1, 1)
            .Then("Chorus", ChorusChords, [choir.SecondBehind.Follows(Chorus, ChorusWords), .. chorus])
            .At(1, 1)
            .Then(
                "End",
                "Dm | Dm | Dm | Dm",
                choir.First.Speaks("........ | ...xxx.. | ........ | ...xxx..", "（もっと） / （もっと）"),
                piano.Comps("X-..X-.. | ........ | ........ | ........"),
                strings.Comps("X-..X-.. | ........ | ........ | ........"),
                bass.Walks("1-..1-.. | ........ | ........ | ........"),
                Choir.Hands.Plays(". . . . c5 - - - | . . . . . . . . | c5 - - - - - - - | . . . . . . . c5")
            );
    }
}
