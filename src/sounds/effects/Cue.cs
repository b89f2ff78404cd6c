/*
 * Builds sound effects out of small recipes, each a loudness and a function that draws layers into
 * a Sketch. The factories draw nothing themselves: their numbers stay in the closure until Draw
 * runs. Then wraps two such functions in a third, so chains nest, and From turns finished cues
 * into numbered effects. Where a recipe scatters grains, it mostly seeds them from its own pitch,
 * which ties the pattern to the arguments.
 */
namespace Sounds;

/// <summary>What happens in a scene or a game, as a sound with the few numbers that matter. Cues can be laid over one another.</summary>
/// <param name="Loudness">Against other effects, in LU.</param>
sealed record Cue(double Loudness, Func<Sketch, Sketch> Draw)
{
    /// <summary>Both cues, the other one so many seconds later.</summary>
    public Cue Then(double seconds, Cue other) =>
        new(Math.Max(Loudness, other.Loudness), s => Draw(s).Add(other.Draw(new Sketch()).Done(), seconds));

    /// <summary>
    /// Replaces the loudness on a copy and leaves the drawing alone. Call it last in a chain, as
    /// Then keeps the larger value: Wind (-9) followed by a cue set to -12 is still -9.
    /// </summary>
    public Cue Loud(double loudness) => this with { Loudness = loudness };

    /// <summary>Effects with ids one after the other, whose names begin alike.</summary>
    public static IEnumerable<Effect> From(int id, string prefix, params (string Name, Cue Cue)[] cues) =>
        cues.Select((cue, i) => new Effect(Se, id + i, prefix + cue.Name, cue.Cue.Loudness, cue.Cue.Draw));

    // Air, water and ground
    public static Cue Wind(double hz, double seconds = 4) =>
        new(-9, s =>
            s.Add(Whoosh(seconds, hz * .7, hz * 1.2, .5, .8))
                .Add(Whoosh(seconds * .7, hz * 1.3, hz * .8, .4), seconds * .25, .5)
        );

    public static Cue Steam(double hz, double seconds) =>
        new(-5, s =>
            s.Add(Whoosh(seconds, hz, hz * .6, .08, .6)).Add(Slide(seconds, hz / 3, hz / 4, Wave.Sine), 0, .08)
        );

    /// <summary>
    /// The drops share .4 seconds however many there are, so 20 make a denser splash than 6, not a
    /// longer one.
    /// </summary>
    public static Cue Splash(double hz, int drops = 6) =>
        new(-3, s =>
            s.Add(Burst(.25, hz * 4, hz, 200))
                .Scatter(drops, .4, n => Pop(hz * (1 + .35 * n.Next())), .05, .5, seed: (uint)hz)
        );

    /// <summary>
    /// The count grows with the length and is cut to a whole number: 1.6 seconds give 14.4, so 14
    /// thuds.
    /// </summary>
    public static Cue Quake(double hz, double seconds) =>
        new(-1, s =>
            s.Add(Whoosh(seconds, hz, hz * 1.6, .3, .5))
                .Scatter(
                    (int)(seconds * 9),
                    seconds * .9,
                    n => Thud(hz * (1 + .2 * n.Next()), .2),
                    level: .5,
                    seed: (uint)hz
                )
        );

    // Things
    public static Cue Feet(int steps, double gap, double sole, double weight) => new(-6, s =>
        {
            // Odd steps are the other foot: 7 % higher and at .1 instead of -.1, so a sole of 620
            // alternates with 663.4.
            for (var i = 0; i < steps; i++)
                s.Add(Tap(sole * (1 + i % 2 * .07), .7), i * gap, .7, i % 2 * .2 - .1).Add(Thud(weight, .09), i * gap);
            // The loop drops what Add returns, so this relies on Add changing s itself.
            return s;
        });

    /// <summary>
    /// The gap is fixed at .07 seconds; only the order of the pitches tells a click that falls
    /// (520, 380) from one that rises (260, 680).
    /// </summary>
    public static Cue Click(double first, double second) =>
        new(-2, s => s.Add(Tap(first, .9)).Add(Tap(second, .8), .07));

    /// <summary>
    /// The seed is the sum of both pitches, so 180 to 260 and 240 to 200 both scatter with 440.
    /// </summary>
    public static Cue Servo(double from, double to, double seconds, int clicks = 3) =>
        new(-4, s =>
            s.Add(Slide(seconds, from, to, Wave.Square, 1, .01), 0, .25)
                .Scatter(clicks, seconds * .9, n => Tap(560 + 140 * n.Next(), .7), seed: (uint)(from + to))
        );

    public static Cue Crash(double hz, double seconds, int pieces = 8) =>
        new(1, s =>
            s.Add(Burst(seconds, 3000 + 15 * hz, 250, 45))
                .Add(Thud(hz, .3))
                .Scatter(pieces, seconds, n => Tap(hz * 7 * (1 + .35 * n.Next()), .7), .04, .5, seed: (uint)hz)
        );

    public static Cue Shards(double hz, int pieces, double seconds) =>
        new(0, s =>
            s.Scatter(pieces, seconds, n => Glass.Play(hz * (1 + .4 * n.Next()), .2, .7), level: .45, seed: (uint)hz)
                .Add(Burst(seconds * .7, 5000, 900, 300), 0, .6)
        );

    public static Cue Shot(double hz, double seconds, double light = 3500) =>
        new(0, s => s.Add(Pop(hz * 1.8)).Add(Burst(seconds, light, 500, 120), 0, .8).Add(Thud(hz, .14)));

    /// <summary>
    /// Only the spring takes the length. The thud lies an octave below hz and the tap an octave
    /// above: 280 gives 140 and 560.
    /// </summary>
    public static Cue Bounce(double hz, double seconds = .35) =>
        new(-1, s => s.Add(Spring(hz, seconds)).Add(Thud(hz / 2, .12)).Add(Tap(hz * 2, .8)));

    /// <summary>
    /// The landing comes at 95 % of the fall, while the slide still sounds, and is pitched from its
    /// end: 900 to 110 in 2.2 seconds lands at 2.09 with 55 and 165.
    /// </summary>
    public static Cue Drop(double from, double to, double seconds) =>
        new(-1, s =>
            s.Add(Slide(seconds, from, to, Wave.Pipe, 1.2, .01), 0, .5)
                .Add(Thud(to / 2, .25), seconds * .95)
                .Add(Tap(to * 1.5, .8), seconds * .95)
        );

    /// <summary>
    /// Nothing checks the direction: 900 to 300 slides down, and its air goes from 1350 to 600.
    /// </summary>
    public static Cue Rise(double from, double to, double seconds) =>
        new(-2, s =>
            s.Add(Slide(seconds, from, to, Wave.Pipe, .8, .01), 0, .5)
                .Add(Whoosh(seconds, from * 1.5, to * 2, .8), 0, .5)
        );

    public static Cue Beam(double from, double to, double seconds) =>
        new(1, s =>
            s.Add(Slide(seconds, from, to, Wave.Saw, .8, .04), 0, .4)
                .Add(Burst(seconds, 10 * from, 500), 0, .7)
                .Add(Thud(from / 5, .3))
        );

    // Wonders
    public static Cue Gate(string notes, double hz, bool opens = true) =>
        new(0, s =>
            s.Add(Whoosh(.9, opens ? hz : hz * 7, opens ? hz * 7 : hz, opens ? .6 : .25))
                .Notes(Vibraphone, notes, .1, .1, .55, 1.2)
                .Add(Thud(hz / 4.5, .45), .55)
                .In(Room.Hall, .35)
        );

    public static Cue Gaze(string notes, double hz) =>
        new(-3, s =>
            s.Notes(Glass, notes, .09, level: .6)
                .Add(Slide(.4, hz, hz * 1.5, Wave.Sine, 1, .02), 0, .3)
                .In(Room.Parlour, .25)
        );

    /// <summary>
    /// The sparks are pitched around 2300 whatever the notes are, and spread over .6 seconds.
    /// </summary>
    public static Cue Glitter(string notes, int sparks = 8) =>
        new(-1, s =>
            s.Notes(Vibraphone, notes, .08, hold: .8)
                .Scatter(sparks, .6, n => Glass.Play(2300 + 700 * n.Next(), .2, .5), .05, .3)
                .In(Room.Parlour, .25)
        );

    public static Cue Tune(Instrument instrument, string notes, double step = .08, double hold = .2) =>
        new(0, s => s.Notes(instrument, notes, step, hold: hold).In(Room.ToyBox, .2));

    public static Cue Says(double hz, double throat, string words) => new(-1, s => s.Add(
                    Speech
                        .Say(
                            new("Somebody")
                            {
                                Hz = hz,
                                Formants = throat,
                                Pace = .17,
                                Breath = .15,
                            },
                            words
                        )
                        .Sound
                )
                .In(Room.ToyBox, .2));
}
