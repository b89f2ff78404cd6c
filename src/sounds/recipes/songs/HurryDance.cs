/*
 * Builds a march of 50 bars in which the singers call and answer: Intro, Verse, Chorus, a thin
 * second Verse, Chorus, Solo, Chorus, End. Tuba, horns and drums make up the shared band, and the
 * chorus list adds the voices, trumpets and bells to it. Both lists are made once and spread or
 * passed into the chain of Then calls. The second Verse and the End name their parts one by one,
 * because they need less than the band or other patterns.
 */
namespace Sounds;

/// <summary>The street band marches, answers, tires on the hill and tiptoes past those who sleep.</summary>
static class HurryDance
{
    public static Score Score(Choir choir)
    {
        // Answer is cut to fit the holes in Chorus: in bars 1, 2, 5 and 6 the tune sings four
        // notes and rests for four steps, and the answer has its three notes in that second half.
        // Each shout, such as "おどれ", is three syllables for those three notes. Both must keep
        // eight bars, or call and answer drift into each other.
        const string VerseChords = "F | C7 | F | F7 | Bb | F/C | G7 | C7",
            Verse =
                """
                    c4 - f4 g4 a4 - f4 - | bb4 - a4 g4 bb4 - g4 - | c4 f4 g4 f4 f4 g4 a4 f4 | f4 - a4 bb4 d5 - c5 - |
                    f4 - a4 bb4 c5 - bb4 - | f4 - a4 g4 f4 - f4 - | g4 g4 b4 a4 b4 a4 g4 f4 | e4 - e4 g4 a4 - c5 -
                    """,
            VerseWords =
                "信号(しんごう)が 赤(あか)ならば / その場(ば)で 足(あし)ぶみ いちにさん / 坂道(さかみち)で つかれたら / ゆっくり ふくのも ラッパです",
            AgainWords =
                "かみなりが 鳴(な)ったなら / たいこの ひとりと 数(かぞ)えます / ねむる子(こ)が いる町(まち)は / 小声(こごえ)で にぎやか しのび足(あし)",
            ChorusChords = "F | Gm7 | C7 | F | F | Gm7 | G7 | C7",
            Chorus =
                """
                    a4 d5 c5 a4 . . . . | g4 d5 c5 bb4 . . . . | bb4 a4 g4 e4 g4 a4 g4 . | f4 g4 a4 g4 f4 - . . |
                    a4 d5 c5 a4 . . . . | g4 d5 c5 bb4 . . . . | g4 b4 a4 g4 d5 c5 b4 . | e4 g4 a4 bb4 c5 - . .
                    """,
            ChorusWords =
                "急(いそ)がば / おそけりゃ / ついた ところが 目的地(もくてきち) / 急(いそ)がば / ころべば / 近道(ちかみち)よりも 回(まわ)り道(みち)",
            Answer =
                """
                    . . . . f4 a4 c5 . | . . . . g4 bb4 d5 . | . . . . . . . . | . . . . . . . . |
                    . . . . f4 a4 c5 . | . . . . g4 bb4 d5 . | . . . . . . . . | . . . . . . . .
                    """,
            AnswerWords = "おどれ！ / うたえ！ / おどれ！ / わらえ！";
        // Trumpets, tuba and horns are all the same Brass, told apart only by their settings and
        // by the patterns they are given.
        Musician trumpets =
                new(Brass, -6)
                {
                    Chorus = .3,
                    Pan = -.15,
                    Room = .3,
                },
            tuba =
                new(Brass, -5)
                {
                    LowCut = 40,
                    Octave = 1,
                    Hold = .7,
                    Room = .1,
                },
            reeds = new(Clarinet, -11) { Pan = .35, Octave = 1 },
            horns = new(Brass, -14) { Pan = .3, Hold = .5 },
            bells =
                new(Glockenspiel, -16)
                {
                    Octave = 1,
                    Pan = -.35,
                    Room = .35,
                };
        Drummer drums = new(-9) { LowCut = 30, Room = .2 };
        // Tuba and After share the bar between them: the tuba has steps 1 and 5, the horns steps 3
        // and 7, so no step is struck by both. Fanfare is written for F, Gm7, C7 and F, and the
        // Intro and the Solo must both keep those chords.
        const string Tuba = "1...5...",
            After = "..x...x.",
            Fanfare = "f4 - c5 - a4 c5 f5 - | d5 - bb4 - g4 - bb4 - | c5 - g4 - e5 - c5 - | f5 - c5 - f5 - . .";
        Part[] band = [tuba.Walks(Tuba), horns.Comps(After), drums.Beats(Beat.March, Beat.Skip)];
        // The trumpets' four bars go round twice, silent in bars 1, 2, 5 and 6, so they stay out
        // of the call and answer and play only under the longer lines.
        Part[] chorus =
        [
            choir.First.Sings(Chorus, ChorusWords),
            choir.Second.Sings(Answer, AnswerWords),
            choir.Third.Sings(Answer, AnswerWords),
            trumpets.Rolls("........ | ........ | 1.3.4.3. | 4---...."),
            bells.Rolls("1.3.2.4."),
            .. band,
        ];
        // The second Verse has the lowest number given to At, .55, and drops horns and reeds for
        // bells and a rim beat, to suit words about a town asleep. In the End the last blow must
        // fall together: step 7 of eight for trumpets, tuba and horns is step 13 of sixteen for
        // kick, snare and crash. Its second bar is empty in each part.
        return new Score(120) { Loops = false, Room = Room.Parlour }
            .Then("Intro", "F | Gm7 | C7 | F", [trumpets.Plays(Fanfare), reeds.Follows(Fanfare), .. band])
            .At(.82)
            .Then(
                "Verse",
                VerseChords,
                [choir.First.Sings(Verse, VerseWords), reeds.Rolls("......5. | 4......."), .. band]
            )
            .At(1)
            .Then("Chorus", ChorusChords, chorus)
            .At(.55)
            .Then(
                "Verse",
                VerseChords,
                choir.First.Sings(Verse, AgainWords),
                bells.Rolls("1.3.2.3."),
                tuba.Walks(Tuba),
                drums.Beats("rim x...x...x...x.o.")
            )
            .At(.9)
            .Then("Chorus", ChorusChords, chorus)
            .Then(
                "Solo",
                "F | Gm7 | C7 | F",
                [trumpets.Plays(Fanfare), reeds.Follows(Fanfare), bells.Rolls("1.3.2.4."), .. band]
            )
            .At(1, 2)
            .Then("Chorus", ChorusChords, chorus)
            .Then(
                "End",
                "F | F",
                trumpets.Plays("f4 a4 c5 f5 - . f5 - | . . . . . . . ."),
                tuba.Walks("1.5.1.1. | ........"),
                horns.Comps("x.x.x.X. | ........"),
                drums.Beats(
                    "kick x...x...x...X... ................\nsnare x.x.xxxxx...X... ................\ncrash ............x... ................"
                )
            );
    }
}
