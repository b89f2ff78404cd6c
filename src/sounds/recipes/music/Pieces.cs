/*
 * Writes the background music out as text and turns it into tracks. A Combo names the instruments
 * and their patterns, its Plays joins them with a tempo and two pairs of chord and melody strings
 * into a Score, and a Track ties that score to an id and a name. The bands are shared starting
 * points: a track changes one through "with", which makes a copy and leaves the shared band as it
 * was. Corner, Clay and Late keep a tune apart from its band, so that two tracks can play it
 * differently. Static fields are set in written order, so the bands must stay above All, which
 * reads them.
 */
namespace Sounds;

/// <summary>Short pieces for shops, games, people and moments of the story. A "Mark2" is an earlier tune in other hands.</summary>
static class Pieces
{
    /// <summary>
    /// The arguments come in the order that the "with" blocks name: First, Second, Hand, Strum,
    /// Bass, Steps, Beat. Strum and Steps are both strings, so swapping them would still compile.
    /// Here they have eight characters, two for each beat of a four-beat bar: in Folk's "x--xx-x-"
    /// the hand plays on steps 1, 4, 5 and 7. A change to a band reaches the tracks that build on
    /// it, unless they set that value themselves. FirstOctave = -1 in Shadows goes with its
    /// clarinet lead; the tracks that put a Melodica or a Guitar first set it back to 0.
    /// </summary>
    static readonly Combo Folk = new(Whistle, Kalimba, Guitar, "x--xx-x-", UprightBass, "1--.5-.a", Beat.Stroll),
        Party =
            new(Xylophone, Brass, StruckBar.Piano, "..x...x.", SlapBass, "1..18.5a", Beat.Disco)
            {
                Drums = -5,
                Fill = Beat.Skip,
            },
        Arcade =
            new(Lead, Xylophone, CutGuitar, "xoxoxoxo", SawBass, "1.1.8.1a", Beat.Rush)
            {
                Drums = -4,
                Fill = Beat.Tumble,
            },
        Clowns = new(Clarinet, Xylophone, Pizzicato, "..x...x.", UprightBass, "1...5...", Beat.March) { Drums = -9 },
        Evening =
            new(FeltPiano, Clarinet, WarmPad, "x-------", UprightBass, "1---5--.", Beat.Tick)
            {
                Drums = -17,
                Room = Room.Hall,
            },
        Lounge =
            new(Vibraphone, ElectricPiano.Play, CutGuitar, "x..x..x.", UprightBass, "1-3-5-8a", Beat.Sway)
            {
                Swing = .25,
                Drums = -11,
            },
        Shadows =
            new(Clarinet, Strings, StruckBar.Piano, "x-------", RoundBass, "1.1.1.1a", Beat.Tick)
            {
                FirstOctave = -1,
                Room = Room.Hall,
                Drums = -13,
            };

    /// <summary>
    /// Drum patterns have a line for each voice, its name first and then four characters to the
    /// beat, twice as fine as the strum and bass strings. Tango has sixteen for a bar of four
    /// beats, with its thump on steps 1 and 9, which are beats one and three. Waltz has twelve for
    /// three: thump on step 1, snap on steps 5 and 9, which are beats two and three. It therefore
    /// belongs with Beats = 3, and Accessory, which uses it, also cuts its strum, bass and melody
    /// bars to six steps. StoryOmenTheme gives Heartbeat as both Beat and Fill, so the pulse goes
    /// on through the fills.
    /// </summary>
    const string Heartbeat = "thump x..x............",
        Waltz = "thump x...........\nsnap ....x...x...",
        Tango = "snare x.....x.x...x..x\nthump x.......x.......";

    /// <summary>
    /// Shared by StoryNormal4, with Evening at 80, and StoryNormal4Mark2, with Lounge at 96, so an
    /// edit to a note changes both. Chords and melody are matched bar by bar: four bars in each
    /// string, and eight steps in a melody bar, where a dash takes up a step without starting a
    /// note. Counted in beats a minute, the eight written bars are 32 beats, or 24 seconds at 80
    /// and 20 seconds at 96. The halves close on F7 and F7sus4, and both lead back to the opening
    /// BbM7, so keep that pull if the last bars are rewritten.
    /// </summary>
    static Score Corner(Combo band, double tempo) =>
        band.Plays(
            tempo,
            "BbM7 | Gm7 | EbM7 | F7",
            "f5 - d5 - bb4 - a4 - | bb4 - - - d5 - f5 - | g5 - eb5 - bb4 - d5 - | c5 - - - a4 - - -",
            "Dm7 | Gm7 | Cm7 | F7sus4",
            "a4 - d5 - f5 - a5 - | g5 - - - d5 - - - | eb5 - c5 - g4 - bb4 - | c5 - - - f5 - - -"
        );

    /// <summary>
    /// Played by StoryCrayTheme at 72 and StoryCrayThemeMark2 at 92. Both callers alter their band
    /// before they pass it in, so the tune knows nothing of instruments and has to suit Glass as
    /// well as Guitar. Its gait is three, three and two steps: "e5 - - b4 - - g4 -" starts notes on
    /// steps 1, 4 and 7, and the whole second half keeps to that. A slash names the bass note under
    /// a chord, so G, D/F# and C/E walk down from G through F# to E before B7. Both halves end on
    /// B7, which leads back to the opening Em.
    /// </summary>
    static Score Clay(Combo band, double tempo) =>
        band.Plays(
            tempo,
            "Em | C | Am | B7",
            "e5 - - b4 - - g4 - | e4 - g4 - c5 - - - | a4 - c5 - e5 - - d5 | d#5 - - - b4 - - -",
            "G | D/F# | C/E | B7",
            "d5 - - b4 - - g4 - | a4 - - d5 - - f#5 - | g5 - - e5 - - c5 - | b4 - - a4 - - f#4 -"
        );

    /// <summary>
    /// Played by StoryHurryMark2, with the plain Clowns at 150, and StoryHurryMark3, with an
    /// altered Arcade at 138. The haste is in the gaps as well as in the tempo: the first bar
    /// starts notes on steps 1, 4, 6, 7 and 8, and the second leaves its first two steps empty.
    /// Dots use up steps just as notes and dashes do, so taking one out leaves a bar short of its
    /// eight. E7 leads to A7 and A7 to the opening Dm7, which is why g#4 and c#5 turn up in the
    /// last two bars, although the other chords have no use for them.
    /// </summary>
    static Score Late(Combo band, double tempo) =>
        band.Plays(
            tempo,
            "Dm7 | G7 | Dm7 | A7",
            "d5 . . f5 . d5 c5 d5 | . . b4 . d5 - - . | d5 . . f5 . a5 g5 f5 | e5 . c#5 . a4 - - .",
            "Gm7 | Dm7 | E7 | A7",
            "bb4 . d5 . g5 . f5 d5 | a4 . c5 . f5 . d5 a4 | g#4 . b4 . e5 . d5 b4 | c#5 - e5 - a5 - . ."
        );

    /// <summary>
    /// Tracks are grouped by where they are heard, not sorted: index 0 holds id 1 and index 1 holds
    /// id 22, so a position is not an id. What a "with" block leaves out stays as in its band:
    /// Garage keeps Party's slap bass, fill and Drums = -5, while Private must set Swing = 0 to
    /// lose Lounge's .25. Two chords may share a bar, as in Bingo, where "Bb | F/A | Gm7 C7 | F"
    /// still makes four bars for four of melody. The last number of a track is optional, and
    /// Shooting goes without it. The final entry has a chord but no band or melody.
    /// </summary>
    public static readonly Track[] All =
    [
        // The town and its shops
        new(
            1,
            "MapOld",
            Folk.Plays(
                104,
                "G | C | D7 | G",
                "d5 - b4 g4 - a4 b4 - | c5 - e5 - d5 c5 b4 - | a4 - d5 - c5 a4 f#4 - | g4 - - - - - d5 -",
                "Em | Am | C | D7",
                "b4 - e5 - g5 - f#5 e5 | e5 - c5 - a4 - c5 - | e5 - d5 c5 - b4 a4 - | d5 - - - c5 - a4 -"
            ),
            -2
        ),
        new(
            22,
            "ConvinienceStore",
            (
                Party with
                {
                    First = Glockenspiel,
                    Second = ElectricPiano.Play,
                    Hand = Ukulele,
                    Bass = ElectricBass,
                    Beat = Beat.Pop,
                    Drums = -8,
                }
            ).Plays(
                126,
                "D | Bm7 | G | A7",
                "f#5 - a5 - d5 - f#5 - | d5 - f#5 - b4 - - - | g4 b4 d5 - g5 - f#5 e5 | e5 - c#5 - a4 - - -",
                "G | F#m7 | Em7 | A7",
                "b4 - d5 - g5 - b5 - | a5 - f#5 - c#5 - - - | g5 - e5 - b4 - d5 - | c#5 - e5 - a5 - - -"
            ),
            -2
        ),
        new(
            23,
            "Garage",
            (
                Party with
                {
                    First = Guitar,
                    Second = Organ,
                    Hand = CutGuitar,
                    Strum = "x.ox.ox.",
                    Beat = Beat.City,
                    Swing = .3,
                }
            ).Plays(
                108,
                "A7 | D7 | A7 | E7",
                "a4 . c#5 e5 - g5 e5 - | f#5 . d5 . c5 - a4 - | e5 . c#5 . a4 - c#5 - | b4 - g#4 - e4 - - -",
                "D7 | A7 | B7 | E7",
                "a5 - f#5 - d5 - c5 - | g5 - e5 - c#5 - a4 - | a5 - f#5 - d#5 - b4 - | d5 - b4 - g#4 - - -"
            ),
            -2
        ),
        new(
            24,
            "HomeCenter",
            (
                Folk with
                {
                    First = Marimba,
                    Second = Whistle,
                    Hand = Pizzicato,
                    Strum = "..x...xx",
                    Beat = Beat.Patter,
                    Swing = .2,
                }
            ).Plays(
                120,
                "F | C7 | F | Bb",
                "c5 . a4 . f4 . a4 c5 | bb4 . g4 . e4 . g4 bb4 | a4 . c5 . f5 . c5 a4 | d5 - bb4 - f4 - - -",
                "Bb | F/A | G7 | C7",
                "f5 . d5 . bb4 . d5 f5 | f5 . c5 . a4 . c5 f5 | f5 . d5 . b4 . d5 f5 | e5 - g5 - c5 - - -"
            ),
            -2
        ),
        new(
            25,
            "Accessory",
            (
                Folk with
                {
                    First = MusicBox,
                    Second = Vibraphone,
                    Hand = Pizzicato,
                    Strum = "..x.x.",
                    Steps = "1-----",
                    Beat = Waltz,
                    Fill = "",
                    Beats = 3,
                    Drums = -14,
                }
            ).Plays(
                138,
                "C | Am | Dm | G7 | C | Am | Dm G7 | C",
                "e5 - g5 - c6 - | a5 - e5 - c5 - | d5 - f5 - a5 - | g5 - f5 - d5 - | e5 - g5 - c6 - | c6 - a5 - e5 - | f5 - d5 b4 - d5 | c5 - - - - -",
                "F | Em | Dm7 | G7 | F | E7 | Am | G7",
                "a5 - f5 - c5 - | g5 - e5 - b4 - | f5 - d5 - a4 - | b4 - d5 - g5 - | a5 - f5 - c5 - | g#5 - e5 - b4 - | c5 - e5 - a5 - | g5 - - - - -"
            ),
            -3
        ),
        new(
            26,
            "PostOffice",
            (Folk with { First = Ocarina, Beat = Beat.Sway, Strum = "x...x.x." }).Plays(
                100,
                "G | Em7 | Am7 | D7",
                "g4 g4 - b4 - d5 - - | e5 e5 - d5 - b4 - - | c5 c5 - e5 - a4 - - | f#4 - a4 - d5 - - -",
                "C | Bm7 | Am7 | D7",
                "e5 - g5 e5 - c5 - - | d5 - f#5 d5 - b4 - - | c5 - e5 c5 - a4 - - | d5 - - - f#4 - a4 -"
            ),
            -2
        ),
        new(
            57,
            "MapShrineDungeon",
            (
                Evening with
                {
                    First = Whistle,
                    Second = Guitar,
                    Strum = "x---x---",
                    Steps = "1-------",
                    Beat = "thump x.......x.....o.\nblock ............x...",
                    Drums = -10,
                }
            ).Plays(
                84,
                "Dm | Eb | Gm | Dm",
                "d5 - - a4 - bb4 a4 - | g4 - bb4 - eb5 - d5 - | d5 - bb4 - g4 - a4 - | a4 - - - d5 - - -",
                "Gm | Cm | Eb | Dm",
                "d5 - g5 - f5 d5 - - | eb5 - c5 - g4 - - - | bb4 - eb5 - g5 - - - | f5 - d5 - a4 - - -"
            ),
            -3
        ),
        new(
            58,
            "MapRadioTalkBGM",
            Lounge.Plays(
                100,
                "AM7 | F#m7 | Bm7 | E7",
                "c#5 . e5 . g#5 - e5 - | a5 . e5 . c#5 - - - | d5 . f#5 . a5 - f#5 - | g#5 - e5 - b4 - - -",
                "DM7 | C#m7 | Bm7 | E7sus4",
                "f#5 - d5 - a4 . c#5 . | e5 - c#5 - g#4 . b4 . | d5 - b4 - f#4 . a4 . | b4 - - - e5 - . ."
            ),
            -4
        ),
        // Battles and games
        new(
            4,
            "Shooting",
            Arcade.Plays(
                160,
                "Em | C | D | B7",
                "e5 . e5 g5 . f#5 e5 . | g5 . e5 . c5 . e5 . | f#5 . d5 . a4 . d5 f#5 | d#5 - - - b4 - - -",
                "G | D/F# | Em | A",
                "b5 - g5 - d5 - g5 - | a5 - f#5 - d5 - - - | g5 - e5 - b4 - e5 g5 | a5 - - - e5 - c#5 -"
            )
        ),
        new(
            15,
            "MapShooting2",
            (Arcade with { First = Brass, Second = Lead, Beat = Beat.Chase }).Plays(
                156,
                "Cm | Ab | Bb | G7",
                "c5 c5 . eb5 . g5 - f5 | eb5 - c5 - ab4 - c5 - | d5 d5 . f5 . bb5 - a5 | b4 - d5 - g5 - - -",
                "Eb | Bb/D | Cm | F",
                "g5 - - eb5 - bb4 eb5 - | f5 - - d5 - bb4 d5 - | eb5 - - c5 - g4 c5 - | a5 - - f5 - c5 - -"
            )
        ),
        new(
            42,
            "SMapShootingBossIntro",
            (
                Arcade with
                {
                    First = Brass,
                    Second = Strings,
                    Hand = StruckBar.Piano,
                    Strum = "X..X..X.",
                    Beat = Beat.Build,
                    Room = Room.Hall,
                }
            ).Plays(
                160,
                "Dm | Bb | Gm | A7",
                "d5 - - - - - a4 - | f5 - - - d5 - - - | g5 - - - d5 - bb4 - | a5 - - - e5 - c#5 -",
                "Dm | C | Bb | A7",
                "f5 - - - d5 - a4 - | e5 - - - g5 - c5 - | d5 - - - f5 - bb5 - | a5 - - - - - - -"
            )
        ),
        new(
            5,
            "Zombie",
            (Clowns with { Beat = Beat.Halves, Strum = "x.x.x.x.", FirstOctave = -1, Drums = -7 }).Plays(
                118,
                "Dm | Gm | Bb | A7",
                "d5 . a4 . d5 - c#5 d5 | g4 . bb4 . d5 - c#5 d5 | f5 - d5 - bb4 - d5 - | c#5 - e5 - a4 - - -",
                "Gm | Dm | E7 | A7",
                "bb4 - g4 - d5 - - bb4 | a4 - f4 - d5 - - a4 | g#4 - b4 - e5 - d5 b4 | c#5 - - - g4 - a4 -"
            )
        ),
        new(
            31,
            "MapMiniGameRace",
            (Arcade with { Second = Brass, Steps = "11.11.1a" }).Plays(
                176,
                "E | C#m | A | B7",
                "e5 e5 - g#5 - b5 - g#5 | c#5 c#5 - e5 - g#5 - e5 | a4 a4 - c#5 - e5 - a5 | b5 - a5 - f#5 - d#5 -",
                "A | B | G#m7 | C#m",
                "c#6 - a5 - e5 - a5 - | b5 - f#5 - d#5 - f#5 - | b5 - g#5 - d#5 - f#5 - | e5 - g#5 - c#5 - - -"
            )
        ),
        new(
            21,
            "Casino",
            (
                Lounge with
                {
                    Second = Brass,
                    Hand = StruckBar.Piano,
                    Strum = ".x..x.x.",
                    Beat = Beat.Disco,
                    Swing = .33,
                    Drums = -9,
                }
            ).Plays(
                138,
                "Bb6 | Gm7 | Cm7 | F7",
                "d5 - f5 d5 - bb4 - g4 | bb4 - d5 - f5 - - d5 | eb5 - g5 eb5 - c5 - bb4 | a4 - c5 - eb5 - - -",
                "Eb | Edim7 | Bb/F | F7",
                "g5 - eb5 - bb4 - eb5 - | g5 - e5 - c#5 - e5 - | f5 - d5 - bb4 - d5 f5 | eb5 - c5 - a4 - - -"
            ),
            -1
        ),
        // Lives
        new(
            3,
            "Bingo",
            Party.Plays(
                148,
                "F | D7 | Gm7 | C7",
                "f4 a4 c5 - d5 c5 - a4 | f#4 - a4 - c5 - a4 - | bb4 - g4 bb4 - d5 - f5 | e5 - c5 - g4 - - -",
                "Bb | F/A | Gm7 C7 | F",
                "d5 d5 - f5 - d5 - bb4 | c5 c5 - f5 - c5 - a4 | bb4 - d5 - e5 - g4 - | a4 - - f4 - . . ."
            ),
            -1
        ),
        new(
            11,
            "Private",
            (
                Lounge with
                {
                    First = ElectricPiano.Play,
                    Second = Vibraphone,
                    Hand = Guitar,
                    Strum = "x--xx--x",
                    Swing = 0,
                }
            ).Plays(
                84,
                "CM7 | Em7 | Dm7 | G7",
                "g4 - b4 - e5 - - d5 | . . b4 - g4 - b4 - | a4 - c5 - f5 - - e5 | d5 - - - b4 - - -",
                "FM7 | Em7 | Dm7 | G7sus4",
                "c5 - e5 - a5 - - g5 | g5 - - - d5 - b4 - | c5 - f5 - e5 - c5 - | d5 - - - - - . ."
            ),
            -3
        ),
        new(
            14,
            "kingdom",
            (
                Clowns with
                {
                    First = Brass,
                    Second = Organ,
                    Hand = Strings,
                    Strum = "x---x---",
                    Steps = "1---5---",
                    Drums = -6,
                }
            ).Plays(
                112,
                "Bb | Eb | F | Bb",
                "bb4 - - bb4 d5 - f5 - | g5 - - f5 eb5 - bb4 - | c5 - - c5 f5 - a5 - | bb5 - - - f5 - - -",
                "Gm | Dm | Eb | F7",
                "d5 - - d5 g5 - bb5 - | a5 - - f5 d5 - a4 - | g4 - bb4 - eb5 - g5 - | f5 - - - c5 - a4 -"
            ),
            -1
        ),
        new(
            18,
            "LiveLetter",
            (Evening with { First = MusicBox, Second = Strings, Hand = FeltPiano, Strum = "x--x--o-" }).Plays(
                80,
                "GM7 | Em7 | CM7 | D7",
                "b4 - d5 - g5 - f#5 - | e5 - - - b4 - d5 - | e5 - g5 - e5 - c5 - | d5 - - - a4 - - -",
                "Bm7 | Em7 | Am7 | D7sus4",
                "d5 - f#5 - b5 - a5 - | g5 - - - e5 - b4 - | c5 - e5 - a5 - g5 - | g5 - - - d5 - - -"
            ),
            -4
        ),
        new(
            20,
            "LiveLetterBokete",
            (Clowns with { Swing = .25 }).Plays(
                128,
                "C | G7 | C | G7",
                "c5 . g4 . e5 . c5 . | d5 . b4 . f5 - d5 . | e5 . g5 . e5 . c5 . | b4 c5 b4 a4 g4 - . .",
                "F | C | D7 | G7",
                "a5 . f5 . c5 . f5 . | g5 . e5 . c5 . e5 . | f#5 . d5 . a4 . c5 . | b4 - d5 - g5 . . ."
            ),
            -3
        ),
        new(
            55,
            "StoryFirstLiveBGM",
            (Party with { First = Brass, Second = Lead, Hand = CutGuitar, Strum = "xoxoxoxo" }).Plays(
                124,
                "F | G | Em7 | Am7",
                "a4 c5 d5 f5 - a5 - f5 | g5 - - d5 - b4 - d5 | e5 - - b4 - g4 b4 d5 | c5 - - - e5 - - -",
                "Dm7 | G7 | C | C7",
                "f5 - e5 d5 - a4 - d5 | b4 - d5 - f5 - - - | e5 - g5 - c5 - e5 - | bb4 - - - g4 - c5 -"
            )
        ),
        // The story
        new(
            9,
            "StoryNormal2",
            (Folk with { First = Kalimba, Second = Clarinet, Hand = Ukulele, Strum = "x..x..xo" }).Plays(
                92,
                "FM7 | Dm7 | Gm7 | C7",
                "a4 - c5 - f5 - e5 - | d5 - - - a4 - c5 - | bb4 - d5 - f5 - d5 - | c5 - - - g4 - - -",
                "BbM7 | Am7 | Gm7 | C7sus4",
                "f5 - d5 - bb4 - d5 - | e5 - c5 - a4 - c5 - | d5 - bb4 - g4 - bb4 - | c5 - - - - - . ."
            ),
            -3
        ),
        new(
            35,
            "StoryNormal3",
            (Folk with { First = Clarinet, Second = Marimba, Hand = Pizzicato, Strum = "..x...x.", Swing = .2 }).Plays(
                108,
                "D | G | Em7 | A7",
                "a4 d5 f#5 - e5 d5 - a4 | b4 - d5 - g5 - d5 - | e5 g5 - e5 - b4 d5 - | c#5 - - - e5 - - -",
                "Bm7 | F#m7 | G | A7sus4 A7",
                "f#5 - d5 - b4 - d5 - | e5 - c#5 - a4 - c#5 - | d5 - b4 - g4 - b4 - | d5 - - - c#5 - - -"
            ),
            -3
        ),
        new(40, "StoryNormal4", Corner(Evening, 80), -3),
        new(45, "StoryNormal4Mark2", Corner(Lounge, 96), -3),
        new(
            36,
            "StoryTamiro",
            (Clowns with { First = Melodica, Second = Clarinet, Beat = Beat.Stroll, Swing = .3 }).Plays(
                112,
                "F | F#dim7 | Gm7 | C7",
                "c5 - a4 f4 - a4 c5 - | c5 - a4 f#4 - a4 c5 - | bb4 - g4 d5 - bb4 g4 - | e4 - g4 - c5 . f#4 .",
                "Bb | Bdim7 | F/C | C7",
                "d5 - f5 d5 - bb4 f4 - | d5 - f5 d5 - b4 ab4 - | c5 - f5 c5 - a4 f4 - | e4 - g4 - bb4 - c5 -"
            ),
            -3
        ),
        new(
            37,
            "StoryZavo",
            (
                Shadows with
                {
                    First = Melodica,
                    FirstOctave = 0,
                    Strum = "X..xx.X.",
                    Steps = "1..51.5.",
                    Beat = Tango,
                    Drums = -9,
                }
            ).Plays(
                116,
                "Dm | A7 | A7 | Dm",
                "d5 - - a4 - f4 - a4 | c#5 - - a4 - e4 - g4 | e5 - - c#5 - a4 - g4 | f4 - a4 - d5 - - -",
                "Gm | Dm | E7 | A7",
                "d5 - - bb4 - g4 - bb4 | a4 - - f4 - d4 - f4 | g#4 - - b4 - d5 - e5 | c#5 - - - a4 - - -"
            ),
            -3
        ),
        new(
            38,
            "StoryZodudo",
            (Clowns with { First = Kalimba, Second = Clarinet, Beat = Beat.Tick, Steps = "1..5...." }).Plays(
                96,
                "Caug | D7 | Caug | G7",
                "c5 . e5 . g#5 - - . | f#5 . d5 . a4 - - . | g#4 . c5 . e5 - - . | f5 . d5 . b4 - - .",
                "Am7 | D7 | Gm7 | C7",
                "e5 - c5 - a4 . g4 . | f#4 - a4 - c5 . d5 . | d5 - bb4 - g4 . f4 . | e4 - g4 - bb4 . . ."
            ),
            -3
        ),
        new(41, "StoryCrayTheme", Clay(Evening with { First = Glass, Second = Strings }, 72), -4),
        new(
            46,
            "StoryCrayThemeMark2",
            Clay(Shadows with { First = Guitar, FirstOctave = 0, Beat = Beat.Halves }, 92),
            -3
        ),
        new(43, "StoryHurryMark2", Late(Clowns, 150), -2),
        new(44, "StoryHurryMark3", Late(Arcade with { First = Organ, Second = Guitar }, 138), -2),
        new(
            52,
            "StoryHurryEpisode0",
            (Party with { First = Marimba, Second = Clarinet, Beat = Beat.Chase }).Plays(
                150,
                "Em7 | A7 | Em7 | B7",
                "e5 g5 . e5 . d5 e5 - | . c#5 . e5 . g5 e5 - | e5 g5 . b5 . a5 g5 - | f#5 - d#5 - b4 - . .",
                "C | G/B | Am | B7",
                "g5 . e5 . c5 . e5 g5 | d5 . b4 . g4 . b4 d5 | e5 . c5 . a4 . c5 e5 | d#5 - f#5 - b5 - . ."
            ),
            -2
        ),
        new(
            54,
            "StoryHurryEpisode9",
            (
                Arcade with
                {
                    First = StruckBar.Piano,
                    Second = Strings,
                    Hand = Guitar,
                    Strum = "x.xxx.xx",
                    Bass = ElectricBass,
                    Beat = Beat.Pop,
                    Drums = -7,
                }
            ).Plays(
                132,
                "Gm | Eb | Bb | F",
                "d5 - g5 - f5 d5 - bb4 | g4 - bb4 - eb5 - d5 - | f5 - d5 - bb4 - d5 f5 | c5 - a4 - f5 - - -",
                "Cm | Gm | Eb | D7",
                "eb5 - g5 - c5 - eb5 - | d5 - bb4 - g4 - bb4 - | eb5 - bb4 - g5 - eb5 - | d5 - - - f#5 - a5 -"
            ),
            -2
        ),
        new(
            48,
            "StoryTensionEpisode0",
            Shadows.Plays(
                90,
                "Am | F | Dm | E7",
                "a4 . . . c5 - b4 - | a4 . . . f5 - e5 - | d5 . . . f5 - a5 - | g#4 - - - b4 - - -",
                "Bbadd9 | Am | Bbadd9 | E7",
                "d5 - - - f5 - - - | e5 - - - c5 - - - | d5 - - - bb4 - - - | b4 - - - g#4 - - -"
            ),
            -3
        ),
        new(
            51,
            "StoryBattleTensionEpisode0",
            (
                Arcade with
                {
                    First = Strings,
                    Second = Brass,
                    Hand = StruckBar.Piano,
                    Strum = "X..X..X.",
                    Beat = Beat.Chase,
                    Room = Room.Hall,
                }
            ).Plays(
                140,
                "Cm | Bb | Ab | G7",
                "c5 . c5 . eb5 - d5 c5 | bb4 . bb4 . d5 - c5 bb4 | ab4 . ab4 . c5 - eb5 - | d5 - - - b4 - g4 -",
                "Fm | Cm | Db | G7",
                "f5 - ab5 - f5 - c5 - | eb5 - g5 - eb5 - c5 - | f5 - db5 - ab4 - db5 - | d5 - b4 - g5 - - -"
            ),
            -1
        ),
        new(
            50,
            "StoryMysteriousEpisode0",
            (Evening with { First = Glass, Second = Whistle, Steps = "1-------" }).Plays(
                66,
                "Em | Eb | Dm | Db",
                "g5 - - - b4 - - - | g5 - - - bb4 - - - | f5 - - - a4 - - - | f5 - - - ab4 - - -",
                "Am | Gm | F#m7b5 | B7",
                "c5 - - - e5 - - - | bb4 - - - d5 - - - | a4 - - - c5 - - - | b4 - - - d#5 - - -"
            ),
            -4
        ),
        new(
            59,
            "StoryMysteriousEpisodeQuestOrb",
            (Evening with { First = Vibraphone, Second = MusicBox, Hand = Strings }).Plays(
                76,
                "Dm | Am | Bb | C",
                "d5 - a4 - d5 - e5 - | e5 - c5 - a4 - - - | f5 - d5 - bb4 - d5 - | e5 - - - c5 - g4 -",
                "Gm | Dm | Eb | A7sus4 A7",
                "g4 - bb4 - d5 - g5 - | f5 - d5 - a4 - - - | g5 - eb5 - bb4 - - - | d5 - - - c#5 - - -"
            ),
            -4
        ),
        new(
            56,
            "StoryOmenTheme",
            (
                Shadows with
                {
                    Second = WarmPad,
                    Hand = Strings,
                    Steps = "1-------",
                    Beat = Heartbeat,
                    Fill = Heartbeat,
                    Drums = -8,
                }
            ).Plays(
                60,
                "Am | Bb | Am | Ab",
                "a4 - - - - - e5 - | f5 - - - d5 - - - | e5 - - - c5 - - - | eb5 - - - c5 - - -",
                "Fm | E | Dm | E7",
                "ab4 - - - c5 - - - | g#4 - - - b4 - - - | a4 - - - f5 - - - | e5 - - - b4 - - -"
            ),
            -4
        ),
        new(
            16,
            "ASystem",
            (
                Evening with
                {
                    First = Kalimba,
                    Second = Pad,
                    Hand = Organ,
                    Strum = "..x...x.",
                    Bass = RoundBass,
                    Steps = "1..1..1.",
                    Beat = Beat.City,
                    Drums = -12,
                }
            ).Plays(
                110,
                "Am9 | FM9 | Dm9 | Em7",
                "a4 e5 b4 e5 c5 e5 b4 e5 | a4 e5 g4 e5 c5 e5 g4 e5 | a4 d5 f5 d5 c5 d5 e5 d5 | b4 d5 e5 d5 g4 d5 b4 d5",
                "C | G/B | Am7 | F",
                "g5 - - - e5 - - - | d5 - - - b4 - - - | c5 - - - g4 - - - | a4 - - - c5 - - -"
            ),
            -3
        ),
        new(53, "StoryOPPianoVerEpisode4", Themes.TitleAtThePiano(), -3),
        // Asked for where music ends and nothing is to follow.
        new(49, "StoryFadeNoneSound", new Score(60).Then("C")),
    ];
}
