/*
 * Builds a slow waltz of 64 bars: Intro, Verse, Chorus, a Verse of half the length, Chorus, End.
 * Piano, guitar and bass are the band, and the chorus list adds voices, strings and drums to it,
 * so the drums are heard only in the Choruses. Each bar has three beats, written as six steps, and
 * patterns, tunes and chord lines must all agree on that.
 */
namespace Sounds;

/// <summary>The light of the last station stays on: a slow waltz for whoever comes late.</summary>
static class LastStop
{
    public static Score Score(Choir choir)
    {
        // Phrases here cover four bars, and long notes make the count easy to miss: "しゅうてんの ひが
        // みえます" has 11 syllables for 5 + 2 + 3 + 1 notes. Again is a tune of its own with eight
        // bars, so AgainWords has two phrases where VerseWords has four. AgainChords ends on F7,
        // which pulls towards the Bb that opens the Chorus. The db5 in Chorus belongs to Bbm6.
        const string VerseChords = "F | Dm7 | Gm7 | C7 | F | Dm7 | Gm7 | C7 | Bb | C7 | Am7 | Dm7 | Gm7 | C7 | F | F",
            Verse =
                """
                    c4 - d4 f4 g4 f4 | a4 - g4 - . . | f4 - g4 - a4 - | g4 - - - - . | a4 - c5 - a4 - | g4 - a4 - a4 - | f4 - g4 - g4 - | a4 - g4 - - . |
                    bb4 - c5 c5 d5 - | bb4 - c5 - bb4 - | g4 - a4 - c5 - | a4 - g4 - - . | d4 - g4 - f4 - | a4 - g4 - g4 e4 | f4 - g4 - a4 - | g4 - f4 - - .
                    """,
            VerseWords =
                "終点(しゅうてん)の 灯(ひ)が 見(み)えます / おりる人(ひと)は あわてずに / ねむった方(かた)は そのままで / ゆめの 駅(えき)まで まいります",
            AgainChords = "F | Dm7 | Gm7 | C7 | F | Dm7 | Gm7 | F7",
            Again =
                "f4 - g4 a4 a4 - | f4 - a4 - g4 - | bb4 - a4 - g4 - | g4 - - - - . | a4 - g4 - f4 - | f4 f4 g4 - a4 - | f4 - g4 - a4 - | c5 - - - - .",
            AgainWords = "線路(せんろ)の 先(さき)は 海(うみ)です / 波(なみ)が きっぷを 切(き)ります",
            ChorusChords = "Bb | Bb | F | F | Gm7 | C7 | F | F7 | Bb | Bbm6 | F/C | D7 | Gm7 | C7 | F | F",
            Chorus =
                """
                    d5 - - - c5 - | bb4 - c5 - bb4 g4 | f4 - g4 - a4 - | c5 - a4 - - . | g4 - a4 - bb4 - | g4 - a4 - bb4 g4 | a4 - c5 - c5 - | eb5 - d5 - - . |
                    f4 bb4 - c5 bb4 - | bb4 - db5 - c5 bb4 | f4 - g4 - a4 - | a4 - - - - . | d4 f4 g4 a4 g4 - | e4 - g4 - a4 - | f4 - g4 - a4 g4 | f4 - - - - .
                    """,
            ChorusWords =
                "灯(ひ)を けさずに おきましょう / おそい人(ひと)ほど 遠(とお)くから / ただいまの 声(こえ)が するまで / わたくしは ここで 歌(うた)います";
        Musician piano = new(FeltPiano, -8) { Pan = -.2, Room = .4 },
            reeds =
                new(Melodica, -10)
                {
                    Pan = .25,
                    Chorus = .5,
                    Room = .4,
                },
            strings = new(Strings, -14) { Chorus = .8, Room = .6 },
            guitar = new(Guitar, -12) { Pan = .35, Room = .35 };
        Musician bass = new(UprightBass, -8) { LowCut = 35, Room = .06 };
        Drummer drums = new(-16) { LowCut = 30, Room = .3 };
        // Bass and piano make the waltz between them: the bass takes step 1, the piano steps 3 and
        // 5, which are beats two and three.
        Part[] band = [piano.Comps("..x.x."), guitar.Rolls("1.3.4."), bass.Walks("1-----")];
        // Spreading band copies its parts into this list, and the second Chorus spreads this list
        // in turn beneath reeds and a third voice. An instrument added to band is thus heard in
        // both Choruses too, but not in the End.
        Part[] chorus =
        [
            choir.First.Sings(Chorus, ChorusWords),
            choir.SecondBehind.Follows(Chorus, ChorusWords),
            strings.Comps("x-----"),
            drums.Beats(Beat.Waltz),
            .. band,
        ];
        // Beats = 3 is what makes six steps a full bar. The End takes up the reeds' first two bars
        // from the Intro, over the same Bb and Bbm6. "ただいま" is spoken in bar 3 and answered in bar
        // 4; that answer is written in twelve steps a bar, twice as fine, so its seven syllables
        // fit with room to spare.
        return new Score(108)
        {
            Beats = 3,
            Key = -1,
            Loops = false,
            Room = Room.Hall,
        }
            .At(.7)
            .Then(
                "Intro",
                "Bb | Bbm6 | F/C | C7",
                [reeds.Plays("d5 - c5 - bb4 - | db5 - c5 - bb4 - | c5 - a4 - f4 - | g4 - - - - ."), .. band]
            )
            .At(.75)
            .Then("Verse", VerseChords, [choir.First.Sings(Verse, VerseWords), .. band])
            .At(.92)
            .Then("Chorus", ChorusChords, chorus)
            .At(.8)
            .Then("Verse", AgainChords, [choir.First.Sings(Again, AgainWords), reeds.Comps("x-----"), .. band])
            .At(1)
            .Then(
                "Chorus",
                ChorusChords,
                [reeds.Comps("x-----"), choir.ThirdBehind.Sings(Chorus, ChorusWords), .. chorus]
            )
            .At(.6)
            .Then(
                "End",
                "Bb | Bbm6 | F | F",
                choir.Second.Speaks("...... | ...... | ..xxxx | ......", "ただいま"),
                choir.First.Speaks("............ | . | . | .xxxxxxx....", "おかえりなさい"),
                reeds.Plays("d5 - c5 - bb4 - | db5 - c5 - bb4 - | a4 - - - - - | . . . . . ."),
                piano.Comps("x-----"),
                bass.Walks("1-----")
            );
    }
}
