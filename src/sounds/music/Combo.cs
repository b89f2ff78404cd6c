namespace Sounds;

/// <summary>
/// A small band with its own way of playing: give it a tune and its answer, each with chords, and it makes a piece of them.
/// First come both alone, then the tune with a second voice, and the answer by all.
/// </summary>
/// <param name="First">Plays the tune.</param>
/// <param name="Second">Plays the answer.</param>
/// <param name="Strum">The rhythm in which the hand plays the chords.</param>
/// <param name="Steps">The bass line.</param>
sealed record Combo(
    Instrument First,
    Instrument Second,
    Instrument Hand,
    string Strum,
    Instrument Bass,
    string Steps,
    string Beat
)
{
    public string Fill { get; init; } = Sounds.Beat.Patter;
    public int Beats { get; init; } = 4;
    public double Swing { get; init; }
    public Room Room { get; init; } = Room.Parlour;

    /// <summary>How loud the drums are.</summary>
    public double Drums { get; init; } = -8;

    /// <summary>By how many octaves the tune moves.</summary>
    public int FirstOctave { get; init; }

    public Score Plays(double tempo, string chords, string tune, string turn, string answer)
    {
        Musician first =
                new(First, -5)
                {
                    Octave = FirstOctave,
                    Room = .3,
                    Pan = -.1,
                },
            second = new(Second, -6) { Room = .35, Pan = .2 },
            hand = new(Hand, -11) { Pan = -.35, Chorus = .4 },
            bass = new(Bass, -7) { LowCut = 35, Room = .03 };
        Part[] below =
        [
            hand.Comps(Strum),
            bass.Walks(Steps),
            new Drummer(Drums) { LowCut = 30, Room = .15 }.Beats(Beat, Fill),
        ];
        return new Score(tempo)
        {
            Beats = Beats,
            Swing = Swing,
            Room = Room,
        }
            .At(.8)
            .Then(chords, [first.Plays(tune), .. below])
            .At(.85)
            .Then(turn, [second.Plays(answer), .. below])
            .At(.95)
            .Then(chords, [first.Plays(tune), second.Follows(tune), .. below])
            .At(1)
            .Then(turn, [second.Plays(answer), first.Follows(answer), .. below]);
    }
}
