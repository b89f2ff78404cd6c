/*
 * Holds the dance moves as data: key poses on beats, grouped by what a dance needs them for and
 * gathered by All. New and Wild begin a move that may be repeated, while the closing moves are
 * made directly, because they have to be held instead. A chain then adds poses with Add, Hit and
 * Sway, travel with Go, and the other side with Twice, which stands behind the keys it repeats.
 * Poses start from Legs and get their arms from Arms. Walk builds the keys for those moves that
 * step on every beat, and serves callers outside this class too.
 */
using static Figures.Arms;
using static Figures.Legs;

namespace Figures;

/// <summary>The dance moves. Most are written for one side and come again for the other by <see cref="Move.Twice"/>.</summary>
static class Dances
{
    /// <summary>
    /// Builds all moves anew at each read, since the groups are properties and not fields. That
    /// keeps a caller who adds keys to a move from changing it for others, but it costs work, so
    /// keep the result when looking up many. The order of moves matters in one place: "tada" ends
    /// down on a knee, and Evening throws a FormatException unless the next move begins there, as
    /// "rise" does.
    /// </summary>
    public static Move[] All => [.. Steps, .. Pictures, .. Leaps, .. Ways, .. Ends];

    /// <summary>
    /// Then.Again makes Evening go on with the same move when a row has run out of words. The beats
    /// say when the next move begins, so each key has to lie before them: in a move of 4, a key on
    /// 4.5 would fall into the move that follows. They are counts rather than beats of the music:
    /// in a bar of three, Evening spreads 4 counts over 6 beats, or two bars.
    /// </summary>
    static Move New(string name, float beats = 4, string mood = "Smile") =>
        new(name, beats) { Mood = mood, Then = Then.Again };

    /// <summary>
    /// Goes through New, so a wild move is repeated like the calm ones and differs in its mood
    /// alone. Closing moves can't use either of the two, because Then.Again would start them over
    /// where they should be held.
    /// </summary>
    static Move Wild(string name, float beats = 4) => New(name, beats, "Joy");

    /// <summary>Simple moves, to carry a verse.</summary>
    static Move[] Steps =>
        [
            New("step").Hit(0, Left.Arms(Fist, Wing)).Hit(1, Tap.Arms(Guard)).Twice(2),
            New("sway")
                .Sway(
                    0,
                    .9f,
                    2,
                    Left.Arms(Loose, Open).Head(0, 0, 6),
                    Left.Shift(.03f, -.03f).Arms(Loose, Open).Head(0, 0, 9)
                )
                .Twice(2),
            // in a train: one hand stays where it is
            New("strap")
                .Sway(
                    0,
                    1,
                    4,
                    Left.Shift(.12f, -.02f).Chest(0, 0, 8).Arms(Strap, Down),
                    Left.Mirror().Shift(-.12f, -.02f).Chest(0, 0, -8).Arms(Strap, Loose)
                ),
            Wild("clap").Hit(0, Left.Arms(Ready)).Hit(1, Tap.Arms(Clap).Head(4, 0, 4), .2f).Twice(2),
            New("march").Hit(0, Knee.Arms(Guard, Wing), .3f).Twice(1).Twice(2),
            New("stroll").Hit(0, TapBack.Arms(Fist, Back).Head(0, 10, 0)).Hit(1, Left.Arms(Back, Fist)).Twice(2),
            New("tiptoe", 4, "")
                .Hit(0, Knee.Arms(Paw).Head(0, 12, 0), .8f)
                .Add(1.5f, Deep.Shift(.05f, .08f).Arms(Paw))
                .Twice(2),
            New("nod")
                .Hit(0, Deep.Arms(Fist).Head(14, 0, 0), .25f)
                .Add(.6f, Apart.Arms(Fist).Head(-4, 0, 0))
                .Twice(1)
                .Twice(2),
            Wild("twist").Hit(0, Deep.Hip(0, 26, 0).Chest(0, -38, 0).Head(0, 12, 0).Arms(Side, Hang)).Twice(1).Twice(2),
            Wild("shake").Sway(0, .5f, 8, Apart.Chest(4, 18, 5).Arms(Open), Apart.Chest(4, -18, -5).Arms(Open)),
            Wild("hop")
                .Add(0, Flick.Arms(High, OnHip), .3f)
                .Add(.45f, Flick.Shift(0, .05f).Arms(High, OnHip))
                .Twice(1)
                .Twice(2),
            // the face keeps its expression
            New("knees", 4, "").Sway(0, .5f, 7, Knock.Arms(Down), Knock.Mirror().Arms(Down)),
            New("tap").Hit(0, Left.Arms(OnHip).Head(0, 0, 8)).Hit(1, TapBack.Arms(OnHip).Head(0, 12, 4)).Twice(2),
        ];

    /// <summary>Pictures made with the arms: those that the audience copies.</summary>
    static Move[] Pictures =>
        [
            New("point")
                .Hit(0, Lunge.Arms(Slant, OnHip).Chest(0, 6, -4).Head(-6, 14, -6), .8f)
                .Add(1.4f, Deep.Arms(Fist))
                .Twice(2),
            New("wave")
                .Add(0, Left.Arms(Clock(1.6f), Clock(1.2f)).Chest(0, 0, -22).Head(0, 0, -4))
                .Add(.8f, Left.Shift(.04f, -.02f).Arms(Clock(2.1f), Clock(1.1f)).Chest(0, 0, -26).Head(0, 0, -6))
                .Twice(2),
            Wild("roll")
                .Add(0, Deep.Arms(Wheel(0), Wheel(6)), 1)
                .Add(.25f, Deep.Arms(Wheel(3), Wheel(9)), 1)
                .Add(.5f, Deep.Shift(0, .06f).Arms(Wheel(6), Wheel(0)), 1)
                .Add(.75f, Deep.Shift(0, .12f).Arms(Wheel(9), Wheel(3)), 1)
                .Add(1, Apart.Arms(Wheel(0), Wheel(6)))
                .Add(1.5f, Left.Arms(High, OnHip).Head(-6, 10, 0))
                .Twice(2),
            New("sunrise", 8)
                .Add(0, Deep.Arms(Down).Head(14, 0, 0))
                .Add(1, Deep.Shift(0, .10f).Arms(Low).Head(8, 0, 0), 1)
                .Add(2, Apart.Arms(Side), 1)
                .Add(3.2f, Apart.Shift(0, .06f).Arms(Up).Head(-12, 0, 0))
                .Add(4.2f, Apart.Arms(Up).Head(-12, 0, 0))
                .Add(5.2f, Left.Arms(Slant, Side).Chest(0, 0, 4), 1)
                .Add(6.4f, Left.Mirror().Arms(Side, Slant), 1)
                .Add(7.4f, Apart.Arms(Low)),
            New("open")
                .Hit(0, Deep.Arms(Clap).Head(8, 0, 0))
                .Add(1.3f, Deep.Shift(0, -.04f).Arms(Clap).Head(10, 0, 0))
                .Hit(2, Left.Arms(High, Slant).Head(-8, 0, 4), 1.3f),
            Wild("bloom")
                .Hit(0, Deep.Arms(Beg).Head(8, 0, 0))
                .Hit(1, Apart.Arms(Cheek).Head(0, 0, 8))
                .Hit(2, Left.Arms(Cheek).Head(0, 0, 12), 1.3f),
            Wild("twinkle")
                .Sway(
                    0,
                    .5f,
                    7,
                    Left.Arms(Raised, Square).Head(0, 6, 6),
                    Left.Mirror().Arms(Square, Raised).Head(0, -6, -6)
                ),
            // shutters closed, then open with somebody in them
            Wild("window")
                .Hit(0, Apart.Arms(Eyes).Head(8, 0, 0), .5f)
                .Hit(1.2f, Left.Arms(Square).Head(-4, 0, 8), .7f)
                .Add(2.8f, Left.Mirror().Arms(Square).Head(-4, 0, -8))
                .Add(3.5f, Apart.Arms(Guard)),
            // on a stone, with a lid to lift
            Wild("lunch")
                .Hit(0, Deep.Shift(0, -.12f).Arms(Over, Under).Head(16, 0, 0), .8f)
                .Hit(1.8f, Deep.Shift(0, -.08f).Arms(Raised, Under).Head(-2, 0, -6), 1.2f)
                .Add(3.5f, Apart.Arms(Guard)),
            New("trumpet")
                .Hit(0, Left.Arms(Horn, Valves).Chest(-4, 0, 0).Head(-6, 10, 0))
                .Add(1, Apart.Arms(Horn, Valves).Head(6, 0, 0))
                .Twice(2),
            // a lamp for whoever comes late, held up and swung
            New("lantern")
                .Add(0, Left.Arms(Low, OnHeart).Head(2, 6, 0))
                .Add(1, Left.Arms(Raised, OnHeart).Head(-6, 8, 0))
                .Sway(
                    2,
                    1,
                    2,
                    Left.Mirror().Chest(0, 0, 4).Arms(Raised, OnHeart).Head(-4, 0, 0),
                    Left.Chest(0, 0, -3).Arms(Raised, OnHeart).Head(-4, 4, 0)
                ),
            New("heart")
                .Hit(0, Left.Arms(Down, Heart).Head(4, 0, 6))
                .Add(1, Left.Shift(0, -.05f).Arms(Down, Heart).Chest(8, 0, 0))
                .Add(1.4f, Left.Arms(Down, Heart))
                .Hit(2.1f, Left.Mirror().Arms(Reach, Heart), 1.2f),
            Wild("signal")
                .Hit(0, Left.Arms(High, OnHip))
                .Hit(1, Left.Mirror().Arms(OnHip, High))
                .Hit(2, Deep.Arms(Flex), 1.3f),
            New("clock")
                .Hit(0, Left.Arms(Up, Side))
                .Hit(1, Left.Mirror().Arms(Side, Up))
                .Hit(2, Apart.Arms(Square, Hang))
                .Hit(3, Apart.Arms(Hang, Square)),
            New("toy", 4, "")
                .Hit(0, Apart.Arms(Square, Hang).Chest(0, 0, 12).Head(0, 0, -14), .6f)
                .Hit(1, Apart.Hip(0, 18, 0).Arms(Hang, Square).Head(0, 20, 10), .6f)
                .Twice(2),
            Wild("flap")
                .Sway(0, .5f, 4, Left.Arms(Slant), Tap.Arms(Wing), Tap.Arms(Slant), Tap.Shift(0, -.04f).Arms(Wing))
                .Twice(2),
            New("windmill")
                .Add(0, Left.Arms(Clock(5.5f), OnHip), 1)
                .Add(.5f, Left.Arms(Clock(3.2f), OnHip), 1)
                .Add(1, Left.Arms(Clock(1.4f), OnHip), 1)
                .Add(1.5f, Apart.Arms(Arms.Ahead, OnHip))
                .Twice(2),
            New("frame").Hit(0, Left.Arms(Brow, Chin).Head(0, 10, 6)).Hit(1, Deep.Arms(Cheek)).Twice(2),
            // under an umbrella, a hand out for the rain; then it is held over whoever may come
            New("shelter")
                .Hit(0, Left.Arms(Palms, Flex).Head(-8, 8, 4), 1.3f)
                .Hit(2, Left.Mirror().Arms(Heart, High).Chest(0, 0, -6).Head(0, -14, -4), 1.4f),
            Wild("guitar")
                .Sway(
                    0,
                    .5f,
                    7,
                    Lunge.Arms(Slant, Heart).Head(12, 6, 0),
                    Lunge.Shift(0, .05f).Arms(Slant, Tucked).Head(-4, 6, 0)
                ),
        ];

    /// <summary>Turns, jumps and kicks.</summary>
    static Move[] Leaps =>
        [
            Wild("kick").Hit(0, Deep.Arms(Guard), .3f).Hit(1, Kick.Arms(Wing, Slant), .2f).Twice(2),
            Wild("spin")
                .Add(0, Deep.Hip(0, -22, 0).Arms(Side, Hang).Head(0, 20, 0))
                .Go(0, 0, 100)
                .Add(1, Left.Arms(Guard))
                .Go(0, 0, 100)
                .Add(1.5f, Left.Mirror().Arms(Guard), .5f)
                .Go(0, 0, 100)
                .Add(2, Left.Arms(Guard), .5f)
                .Go(0, 0, 60)
                .Add(2.5f, Deep.Arms(Low))
                .Hit(3, Left.Arms(High, OnHip).Head(-6, 0, 4), .35f),
            Wild("jump")
                .Add(0, Apart.Arms(Fist))
                .Add(.9f, Deep.Shift(0, -.10f).Arms(Back).Head(-4, 0, 0))
                .Add(1.5f, Star.Arms(High), .2f)
                .Add(2, Deep.Arms(Side))
                .Hit(2.8f, Left.Arms(High, OnHip)),
            Wild("leap")
                .Add(0, Deep.Arms(Back))
                .Add(.6f, Air.Hip(0, 0, -8).Arms(Side, High))
                .Add(1.1f, Deep.Arms(Guard))
                .Add(1.5f, Apart.Arms(Guard))
                .Twice(2),
            Wild("pop")
                .Hit(0, Deep.Shift(0, -.16f).Arms(Folded, Tucked).Head(14, 0, 0), .8f)
                .Add(1.5f, Star.Shift(0, -.12f).Arms(Slant))
                .Add(2, Deep.Arms(Side))
                .Hit(2.7f, Apart.Arms(High).Head(-8, 0, 6), .7f),
            New("glide")
                .Add(0, Lunge.Arms(Under, Side).Head(0, 16, 0))
                .Add(1, Lunge.Shift(.02f, -.03f).Arms(Slant, Side).Head(-4, 10, 0), .5f)
                .Add(1.5f, Apart.Arms(Low))
                .Twice(2),
            Wild("cross").Hit(0, Left.Arms(Side)).Hit(1, Cross.Arms(Over, Under)).Twice(2),
        ];

    /// <summary>Moves that lead elsewhere: two of them are as far as three performers stand apart.</summary>
    static Move[] Ways =>
        [
            Walk(Wild("forward"), .60f, 0, 4, High, OnHip).Add(3.5f, Apart.Arms(Fist)),
            Walk(New("back"), -.60f, 0, 4, Guard, OnHip).Add(3.5f, Apart.Arms(Fist)),
            Walk(New("walk"), .60f, 0, 4, Loose, Arms.Back).Add(3.5f, Apart.Arms(Loose)),
            New("side")
                .Go(.375f, 0)
                .Add(0, Left.Arms(Side, Heart))
                .Add(1, Tap.Arms(Fist))
                .Go(.375f, 0)
                .Add(2, Left.Arms(Side, Heart))
                .Add(3, Tap.Arms(Clap))
                .Add(3.5f, Apart.Arms(Ready)),
            Walk(Wild("round", 8), 2.2f, 360, 8, Low, Flex).Add(7.5f, Apart.Arms(Fist)),
        ];

    /// <summary>Adds a step on every beat; on the way the performer turns evenly to the left.</summary>
    public static Move Walk(Move move, float way, float turn, int steps, Arm left, Arm right, float from = 0)
    {
        // Lengths are in legs, not metres: Evening divides places on the stage by Body.LegLength
        // before it compares them with where the performer is. So "forward" takes .60 / 4 = .15 of
        // a leg a step, "back" takes -.15 and "round" 2.2 / 8 = .275. The sign carries the
        // direction through all that follows.
        var step = way / steps;
        // The feet stand a whole step apart with the body half way between, and this keeps them
        // from sliding on a straight way. With steps of .15 the body is at .15 on the first key
        // and the left foot at .15 + .075 = .225. On the next key the body is at .30 and the same
        // foot, now the rear one, at .30 - .075 = .225 again. Change one half and the other has to
        // follow. Going forward, the rear heel lifts by 32; going back, this foot is the one in
        // front and stays nearly flat.
        Foot first = new(.10f, step / 2, Out: 8),
            second = new(.10f, -step / 2, Out: 6, Heel: way > 0 ? 32 : 6);
        // The copy made by `with` leaves the shared Left pose as it is, and replaces both of its
        // feet, so that nothing of its stance disturbs the length of the step. The arms are part
        // of the pose and change sides with it when it is mirrored: in "forward" the left arm is
        // high on the first beat and the right one on the second.
        var pose = (Left with { LeftFoot = first, RightFoot = second })
            .Shift(-.06f, .03f)
            .Chest(0, 6, -5)
            .Arms(left, right);
        // Steps are counted without a look at the length of the move, so the caller has to make
        // them fit: the last key falls on from + steps - 1, which is 3 for "forward" with its 4
        // beats and 7 for "round" with its 8. With 0 steps the move comes back unchanged.
        for (var i = 0; i < steps; i++)
        {
            // Go has to come before Add, because it counts for the keys that are added after it;
            // the first key is therefore already one step on. The ways add up from the start of
            // the move, so a walk of .60 that Evening cuts off after two keys has gone .30. The
            // turn is shared out likewise: 360 over 8 steps is 45 each, and "round" ends facing
            // where it began, so Evening has no turn left to correct.
            move.Go(0, step, turn / steps);
            // Even steps take the pose as it is and odd ones its mirror, which puts the other foot
            // in front. An even number of steps ends on the mirrored side, so that a repeated walk
            // goes on with the proper foot; with 3 steps the same foot would lead twice in a row.
            move.Add(from + i, i % 2 == 0 ? pose : pose.Mirror(), .3f);
        }
        // This is the move that was passed in, now with the steps in it, and not a copy. The
        // caller can chain a last key to it, as Ways does to bring the feet together half a beat
        // after the last step. Hand in a fresh move: one that has been through here before would
        // get its steps a second time.
        return move;
    }

    /// <summary>Last pictures, held until the light goes.</summary>
    static Move[] Ends =>
        [
            new Move("finish", 4) { Mood = "Joy", Then = Then.Stay }
                .Sway(0, .6f, 2, Deep.Arms(Guard))
                .Hit(1.2f, Lunge.Arms(High, OnHip).Head(-8, -4, 8), 2.2f),
            new Move("farewell", 4) { Mood = "Smile", Then = Then.Stay }
                .Add(0, Apart.Arms(Open))
                .Hit(2, Left.Arms(Raised, OnHeart).Chest(-4, 0, 0).Head(-8, 0, 6), 1.6f),
            new Move("salute", 4) { Mood = "Smile", Then = Then.Stay }
                .Add(0, Apart.Arms(Down))
                .Hit(1, Apart.Shift(0, .03f).Chest(-4, 0, 0).Arms(Down, Brow), 2.6f),
            new Move("dream", 4) { Mood = "Blink", Then = Then.Stay }
                .Add(0, Apart.Arms(Palms))
                .Hit(1.4f, Left.Arms(Pillow, Pillowed).Chest(0, 0, -8).Head(6, 0, -16), 2),
            new Move("tada", 4)
            {
                Mood = "Joy",
                Then = Then.Stay,
                Ends = Footing.Knee,
            }
                .Sway(0, .6f, 2, Deep.Arms(Clap))
                .Hit(1.4f, Kneeling.Arms(High).Head(-8, 0, 4), 2),
            // hands together before a meal
            new Move("grace", 4) { Then = Then.Stay }
                .Add(0, Home.Arms(Beg))
                .Hit(1, Home.Shift(0, -.01f, -.04f).Hip(8, 0, 0).Chest(10, 0, 0).Head(10, 0, 0).Arms(Beg), .9f)
                .Add(3, Home.Head(-2, 0, 5).Arms(Beg)),
            new Move("rise", 2) { Begins = Footing.Knee }
                .Add(.2f, Kneeling.Shift(.04f, .02f, .10f).Chest(12, 0, 0).Arms(Fist))
                .Add(1.4f, Apart.Arms(Fist)),
        ];
}
