/*
 * Writes out one complete song as data and returns it as a Score. The method first fixes chords,
 * tunes and words as constants, then makes the players, then groups their parts into arrays, and
 * last chains the sections in order with Then. The band array goes whole into the intro, the
 * verses and, by way of the chorus array, the choruses, so a change there is heard in nearly the
 * whole song. The stops are built apart by Bow, which leaves band out so that the groove can break
 * off.
 */
namespace Sounds;

/// <summary>A twist that ends three times, and means it only once.</summary>
static class NotTheEnd
{
    public static Score Score(Choir choir)
    {
        // Chords, tune and answer run to the same twelve bars, with eight slots to a bar. A name
        // starts a note, "-" holds it and "." rests. The words need one note per kana beat, small
        // っ included: あっても takes four, and the third line has 13 beats for the 7 + 6 notes of bars
        // 9 and 10. Answer plays just where Verse rests, in bars 3, 4, 7, 8, 11 and 12, so moving
        // a phrase in one means moving it in the other.
        const string VerseChords = "A7 | A7 | A7 | A7 | D7 | D7 | A7 | A7 | E7 | D7 | A7 | E7",
            Verse =
                """
                    e4 g4 e4 c5 a4 g4 a4 . | g4 a4 - a4 e4 - . . | . . . . . . . . | . . . . . . . . |
                    d4 f4 f#4 a4 f#4 . . . | c5 b4 a4 a4 f#4 a4 a4 f#4 | . . . . . . . . | . . . . . . . . |
                    d5 c#5 b4 b4 c#5 b4 a4 . | c5 c5 a4 b4 c5 a4 - . | . . . . . . . . | . . . . . . . .
                    """,
            VerseWords =
                "つぎが 最後(さいご)の 曲(きょく)です / その つぎも 最後(さいご)の 曲(きょく)です / 最後(さいご)は いくつ あっても いい",
            AgainWords = "帰(かえ)りの くつを はいたら / その くつで もどって おいでよ / とびらは いつも あいてるから",
            ChorusChords = "D | E7 | A | F#m7 | D | E7 | A | A7 | D | D#dim7 | E7 | E7",
            Chorus =
                """
                    a4 b4 c#5 c#5 d5 - . . | e5 - d5 - c#5 - b4 . | a4 b4 c#5 d5 e5 - . . | f#5 - e5 - c#5 - a4 . |
                    f#4 a4 a4 g4 a4 b4 a4 . | d5 d5 b4 c#5 b4 - . . | a4 b4 c#5 d5 e5 - . . | e5 - c#5 - b4 a4 g4 . |
                    d5 c#5 d5 d5 b4 a4 . . | f#4 a4 b4 c5 c5 - . . | d5 - c#5 - b4 - . . | . . . . . . . .
                    """,
            ChorusWords =
                "おしまいじゃ ないほう / おしまいじゃ ないほう / 右(みぎ)と 左(ひだり)が あったなら / おしまいじゃ ないほうへ / 手(て)を ふったら / はじまりの 合図(あいず)",
            Answer =
                """
                    . . . . . . . . | . . . . . . . . | a4 c5 c#5 e5 - c#5 a4 - | g4 - a4 - . . . . | . . . . . . . . | . . . . . . . . |
                    a4 c5 c#5 e5 - c#5 a4 - | g4 - a4 - . . . . | . . . . . . . . | . . . . . . . . | a4 - g4 e4 g4 - a4 - | b4 - g#4 - e4 - . .
                    """;
        // Brass plays the written tune in the intro and verses but only short hits in the choruses
        // and stops, all through this one player. Pan sets brass and piano on one side and organ
        // and guitar on the other.
        Musician brass = new(Brass, -9) { Chorus = .4, Pan = -.2 },
            organ = new(Organ, -14) { Pan = .35, Chorus = .5 },
            guitar = new(CutGuitar, -12) { Pan = .45 },
            piano = new(StruckBar.Piano, -13) { Pan = -.35 };
        Musician bass = new(ElectricBass, -6) { LowCut = 35, Room = .02 };
        Drummer drums = new(-7) { LowCut = 30, Room = .1 };
        // Two bars long, climbing and then coming back down. It is written in digits, not note
        // names, so the same line can serve under A7, D7 and E7.
        const string Boogie = "1.3.5.7. | 8.7.5.3.";
        // Spread into the sections with "..", so these same part objects are reused, not rebuilt.
        Part[] band =
        [
            piano.Comps("x.xxx.xx"),
            guitar.Comps("..x...x."),
            bass.Walks(Boogie),
            drums.Beats(Beat.Twist, Beat.Tumble, true),
        ];
        // Holds band as its last element, so a section that takes chorus must not add band again
        // or the rhythm parts would be doubled. The audience comes from the Choir type itself, not
        // from the choir passed in, and has a single note in the last slot of its two bars.
        Part[] chorus =
        [
            choir.First.Sings(Chorus, ChorusWords),
            choir.SecondBehind.Follows(Chorus, ChorusWords),
            organ.Comps("x-------"),
            brass.Comps("........ | ......xx"),
            Choir.Audience.Plays(". . . . . . . . | . . . . . . . c5"),
            .. band,
        ];
        // The whole band stops, bows, and thinks better of it.
        Part[] Bow(string rhythm, string words) =>
            [
                choir.First.Speaks(rhythm, words),
                brass.Comps("X-...... | ........"),
                piano.Comps("X-...... | ........"),
                bass.Walks("1-...... | ........"),
                drums.Beats(
                    "kick X............... ................\ncrash x............... ................\nsnare X............... ........x.x.xxxx"
                ),
            ];
        // Sections are chained in order, and the intro comes before the first At. A Bow follows
        // each of the first two choruses with no At between, while the third chorus runs straight
        // into the end. The marks in a Bow's rhythm must match its words: と、見せかけて has six beats
        // for "xxxxxx", and so has と、もう ひとつ. Its drums are written sixteen to the bar, and the
        // snare starts up again halfway through the second bar to lead into what follows.
        return new Score(172)
        {
            Key = -1,
            Loops = false,
            Room = Room.Parlour,
        }
            .Then(
                "Intro",
                "A7 | A7 | D7 | E7",
                [
                    brass.Plays(
                        "a4 c5 c#5 e5 - c#5 a4 - | g4 - a4 - . . . . | a4 c5 d5 f#5 - d5 a4 - | g#4 - b4 - e5 - . ."
                    ),
                    .. band,
                ]
            )
            .At(.82)
            .Then("Verse", VerseChords, [choir.First.Sings(Verse, VerseWords), brass.Plays(Answer), .. band])
            .At(1)
            .Then("Chorus", ChorusChords, chorus)
            .Then("Bow", "A | A", Bow("........ | xxxxxx..", "と、見(み)せかけて！"))
            .At(.86)
            .Then(
                "Verse",
                VerseChords,
                [choir.First.Sings(Verse, AgainWords), brass.Plays(Answer), organ.Comps("x-------"), .. band]
            )
            .At(1)
            .Then("Chorus", ChorusChords, chorus)
            .Then("Bow", "A | E7", Bow("........ | xxxxxx..", "と、もう ひとつ！"))
            .At(1, 2)
            .Then("Chorus", ChorusChords, [choir.ThirdBehind.Sings(Chorus, ChorusWords), .. chorus])
            .Then(
                "End",
                "A | A | A",
                [
                    choir.First.Speaks("........ | ..xxxx.. | ........", "おしまい"),
                    brass.Comps("X-...... | ........ | X-......"),
                    piano.Comps("X-...... | ........ | X-......"),
                    bass.Walks("1-...... | ........ | 1-......"),
                    drums.Beats(
                        "kick X............... ................ X...............\ncrash x............... ................ x...............\nsnare X............... ................ X..............."
                    ),
                ]
            );
    }
}
