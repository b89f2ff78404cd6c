/*
 * Holds the moves for singing, talking, showing a feeling and playing, each as key poses on beats,
 * and gathers them in All. New, Long, Song and Holding begin a move and settle its length, its
 * mood and what follows it; a chain of Add, Hit, Sway and Twice then fills in the poses. These
 * come from Legs and Arms, or from the fields at the end, which several keys share. The chains
 * count on each call on a pose giving back a new one, so that a shared pose can be varied twice in
 * the same move.
 */
using static Figures.Arms;
using static Figures.Legs;

namespace Figures;

/// <summary>What performers do while they sing, talk and play.</summary>
static class Gestures
{
    /// <summary>
    /// Builds all moves anew at each read, while the poses and arms in the fields below are made
    /// once. A name is the word that a row of Evening writes to get the move. It therefore can't
    /// hold a space, a star or a "~", nor begin with a minus, and "mic", "look", "go" and "turn"
    /// are taken, because Evening reads those before it looks for a move.
    /// </summary>
    public static Move[] All => [.. Singing, .. Talk, .. Feelings, .. Games];

    /// <summary>
    /// Unlike its namesake in Dances, this doesn't set Then: a gesture is made once, and one that
    /// should be repeated or held has to say so for itself. Evening goes on with "wait" after any
    /// move that asks for neither. Many gestures therefore end on a quiet Home pose shortly before
    /// their beats are over, as "hello" does on 3.4 of 4, and the next move starts from rest.
    /// </summary>
    static Move New(string name, float beats = 4, string mood = "Smile") => new(name, beats) { Mood = mood };

    /// <summary>
    /// For what a performer may go on doing for any time. The 8 beats are meant for a Sway of four
    /// poses, 2 beats apart: they fall on 0, 2, 4 and 6, and the repeat on 8 comes just where a
    /// fifth would, so no seam shows. With another distance or number of poses, see that the
    /// product is still 8.
    /// </summary>
    static Move Long(string name, string mood = "Smile") => new(name, 8) { Mood = mood, Then = Then.Again };

    /// <summary>Looks at what is held, so many degrees down, and up again.</summary>
    static Move Holding(string name, Arm arm, float down) =>
        Long(name)
            .Sway(
                0,
                2,
                4,
                Home.Arms(arm).Head(down, 0, 0),
                Ease.Arms(arm).Head(down + 2, 8, 4),
                Home.Arms(arm).Head(-4, 0, 0),
                Ease.Mirror().Arms(arm).Head(down + 2, -8, -4)
            );

    /// <summary>
    /// Sings tells Evening that the poses already have the microphone in the right hand. It then
    /// notes the microphone for the move, but doesn't send the poses through OneHanded, which would
    /// put the right arm at rest. So each pose here has to place the right arm itself, mostly with
    /// Microphone; "yours" leaves it on purpose, to hold the microphone out. Then.Again lets one
    /// word carry a whole verse.
    /// </summary>
    static Move Song(string name, string mood = "Smile") =>
        new(name, 4)
        {
            Mood = mood,
            Then = Then.Again,
            Sings = true,
        };

    /// <summary>With the microphone in the right hand; the left one tells the story.</summary>
    static Move[] Singing =>
        [
            Song("sing")
                .Add(0, Left.Arms(Open, Microphone).Head(-2, 0, 4))
                .Add(1.2f, Left.Shift(.03f, -.02f).Arms(Slant, Microphone).Head(2, 4, 6))
                .Twice(2),
            Song("ballad", "Blink")
                .Sway(
                    0,
                    2,
                    2,
                    Home.Arms(Both, Microphone).Head(4, 0, 6),
                    Home.Shift(.06f, -.02f).Chest(-3, 0, 6).Arms(Both, Microphone).Head(-2, 0, 8)
                ),
            Song("offer")
                .Hit(0, Left.Arms(Heart, Microphone))
                .Add(1.3f, Lunge.Arms(Reach, Microphone).Head(0, 8, 0), .3f)
                .Add(2.6f, Lunge.Shift(0, -.03f).Arms(Slant, Microphone))
                .Add(3.4f, Apart.Arms(Open, Microphone)),
            Song("rock", "Joy")
                .Sway(
                    0,
                    .5f,
                    3,
                    Lunge.Arms(High, Microphone).Head(8, 0, 0),
                    Lunge.Shift(0, .05f).Arms(Flex, Microphone)
                )
                .Add(1.5f, Apart.Arms(Flex, Microphone))
                .Twice(2),
            Song("long", "Blink")
                .Add(0, Apart.Arms(Low, Microphone).Head(4, 0, 0))
                .Add(2, Left.Chest(-8, 0, 0).Arms(Side, Microphone).Head(-4, 0, 4), 1)
                .Add(3.4f, Left.Chest(-12, 0, 0).Arms(High, Microphone).Head(-6, 0, 6)),
            Song("yours", "Joy")
                .Hit(0, Left.Arms(OnHip, Microphone))
                .Hit(1, Lunge.Chest(6, -14, 0).Head(0, -18, 6).Arms(Ear, Yours), 2.3f),
        ];

    /// <summary>
    /// "wait" must keep its name: Evening asks for it when a row has no words left and the last
    /// move is neither repeated nor held, and throws if it isn't found. Sway takes the first beat,
    /// the distance, the number of keys and the poses in turn. "applaud" has 8 keys half a beat
    /// apart, so the hands meet on .5, 1.5, 2.5 and 3.5. A single pose is simply held: "bow" stays
    /// down from 1.2 to 2.3. "that" and "both" are made directly, because they stay.
    /// </summary>
    static Move[] Talk =>
        [
            New("wait", 8)
                .Sway(
                    0,
                    2,
                    4,
                    Home.Arms(Down),
                    Ease.Head(-2, 6, 3).Arms(Down, Loose),
                    Home.Head(0, -4, 0).Arms(Down),
                    Ease.Mirror().Head(-2, 2, -3).Arms(Loose, Down)
                ),
            New("hello", 4, "Joy")
                .Sway(0, .5f, 6, Ease.Arms(Down, Square).Head(0, 0, 8), Ease.Arms(Down, Raised).Head(0, 0, 11))
                .Add(3.4f, Home.Arms(Down)),
            New("bye", 4, "Joy")
                .Sway(0, .7f, 5, Home.Chest(0, 0, 8).Arms(Raised), Home.Chest(0, 0, -8).Arms(Square))
                .Add(3.5f, Home.Arms(Down)),
            New("bow")
                .Add(0, Home.Arms(At(.034f, .635f, .170f)))
                .Sway(1.2f, 1.1f, 2, Bowed.Arms(At(.034f, .640f, .215f)))
                .Add(3.5f, Home.Arms(Down)),
            New("thanks")
                .Add(0, Home.Head(6, 0, 4).Arms(Heart, OnHeart))
                .Sway(1.4f, 1, 2, Bowed.Shift(0, 0, .04f).Hip(-14, 0, 0).Arms(Heart, OnHeart))
                .Add(3.4f, Home.Arms(Open)),
            New("tell")
                .Add(0, Ease.Arms(Tucked, Open).Head(0, -4, 4))
                .Add(1, Ease.Mirror().Arms(Open, Palms).Head(0, 8, -4))
                .Add(2.2f, Ease.Arms(Palms, Open).Head(4, -6, 4))
                .Add(3.4f, Home.Arms(Open, Down)),
            New("you", 4, "Joy")
                .Hit(0, Ease.Arms(OnHip, Heart))
                .Hit(1, Forward.Chest(4, -4, 0).Head(0, 0, 6).Arms(OnHip, Reach), 2.2f),
            // fingers at somebody, of one hand or of both, until all have seen it
            new Move("that", 2) { Mood = "Joy", Then = Then.Stay }
                .Hit(0, Ease.Arms(OnHip, Heart))
                .Add(.7f, Forward.Chest(6, -8, 0).Arms(OnHip, Reach), .2f),
            new Move("both", 2) { Mood = "Joy", Then = Then.Stay }
                .Hit(0, Ease.Arms(Heart))
                .Add(.7f, Forward.Chest(6, 0, 0).Arms(Reach), .2f),
            New("come", 4, "Joy")
                .Sway(
                    0,
                    .6f,
                    5,
                    Ease.Arms(Down, Reach).Head(0, 0, 6),
                    Ease.Chest(-4, 0, 0).Arms(Down, Guard).Head(-4, 0, 6)
                )
                .Add(3.4f, Home.Arms(Down)),
            New("listen")
                .Sway(
                    0,
                    1.7f,
                    3,
                    Ease.Chest(10, -18, 6).Head(0, -18, 12).Arms(OnHip, Ear),
                    Ease.Shift(0, -.02f).Chest(14, -20, 8).Head(0, -20, 14).Arms(OnHip, Ear)
                ),
            New("count")
                .Hit(0, Ease.Head(4, 10, 4).Arms(Counted, Counts(0)))
                .Hit(1, Ease.Head(8, 10, 4).Arms(Counted, Counts(1)))
                .Hit(2, Ease.Head(4, 10, 4).Arms(Counted, Counts(2)))
                .Hit(3, Ease.Head(-4, 0, 8).Arms(Counted, Finger)),
            New("yes", 2).Sway(0, .5f, 4, Home.Head(16, 0, 0).Arms(Down), Home.Head(-4, 0, 0).Arms(Down)),
            New("far")
                .Sway(0, 1.3f, 2, Home.Chest(4, 24, 0).Head(-4, 14, 0).Arms(OnHip, Brow))
                .Sway(2.3f, 1.2f, 2, Home.Chest(4, -20, 0).Head(-4, -14, 0).Arms(OnHip, Brow)),
            New("there", 4, "").Hit(.2f, Ease.Chest(0, 10, 0).Head(-4, 8, 0).Arms(OnHip, There), 2.6f),
            New("remember", 8, "")
                .Sway(
                    0,
                    2.6f,
                    3,
                    Ease.Head(-6, 14, 8).Arms(Heart, OnHeart),
                    Ease.Shift(-.02f, 0).Head(-2, 20, 12).Arms(Heart, OnHeart)
                ),
            New("applaud", 4, "Joy").Sway(0, .5f, 8, Home.Arms(Ready), Home.Shift(0, -.01f).Arms(Clap)),
        ];

    /// <summary>
    /// Gestures that come back to rest do so on 3.5 at the latest, and for a reason: Evening leaves
    /// out keys in the last .3 of a beat before a row ends. In a row of 4 beats, 3.5 is kept and
    /// 3.8 would be lost, with the performer stuck in the pose before. An odd number of keys in a
    /// Sway of two poses ends on the first one: "laugh" has 7, from 0 to 2.4, and so leans back
    /// once more before it calms down.
    /// </summary>
    static Move[] Feelings =>
        [
            New("laugh", 4, "Joy")
                .Sway(
                    0,
                    .4f,
                    7,
                    Laughs.Chest(-6, 0, 0).Head(-8, 0, 5),
                    Laughs.Shift(0, -.04f).Chest(13, 0, 0).Head(5, 0, 5)
                )
                .Add(3.5f, Home.Arms(Down)),
            New("think", 4, "")
                .Sway(
                    0,
                    1.7f,
                    3,
                    Thinks.Head(0, 6, 8),
                    Thinks.Head(-10, 18, 12),
                    Thinks.Shift(-.03f, 0).Head(-8, -14, 10)
                ),
            New("idea", 2, "Surprise")
                .Add(0, Home.Shift(0, -.05f).Chest(6, 0, 0).Head(6, 0, 0).Arms(Down, Chin))
                .Hit(.6f, Home.Head(-10, 0, 4).Arms(Wing, Finger), .8f),
            New("refuse", 4, "Angry")
                .Add(0, No.Arms(Barred, Stop))
                .Sway(.5f, .5f, 4, No.Head(0, 18, 0), No.Head(0, -18, 0))
                .Add(2.5f, No.Arms(Barred, Stop))
                .Sway(3, .5f, 2, Home.Chest(-4, 10, 0).Head(-6, 18, 0).Arms(OnHip)),
            New("cheer", 2, "Joy")
                .Add(0, Home.Shift(0, -.14f).Hip(8, 0, 0).Arms(Fist))
                .Add(.5f, Air.Shift(0, -.16f).Arms(Raised), .2f)
                .Add(1, Home.Shift(0, -.12f).Hip(6, 0, 0).Arms(Flex))
                .Add(1.5f, Home.Arms(Raised)),
            New("cry", 4, "Sad")
                .Sway(
                    0,
                    .6f,
                    5,
                    Cries.Shift(0, -.05f).Chest(4, 0, 3).Head(4, 0, 4),
                    Cries.Shift(0, -.02f).Chest(0, 0, -3).Head(0, 0, -4)
                )
                .Add(3.3f, Cries.Arms(Down, Eyes)),
            New("sneeze", 4, "Surprise")
                .Add(0, Home.Chest(-4, 0, 0).Head(-6, 0, 4).Arms(Down, Mouth))
                .Add(2, Home.Chest(-12, 0, 0).Head(-14, 0, 4).Arms(Down, Mouth))
                .Hit(2.6f, Home.Shift(0, -.10f).Hip(8, 0, 0).Chest(18, 0, 0).Head(14, 0, 0).Arms(Back, Mouth), .4f)
                .Add(3.5f, Home.Arms(Down)),
            New("surprise", 2, "Surprise").Hit(.3f, Startled.Chest(-12, 0, 0).Head(-4, 0, 0).Arms(Square, Cheek), 1.1f),
            New("shrug", 4, "")
                .Hit(.2f, Home.Shift(0, -.03f).Chest(0, 0, 4).Head(4, 0, 14).Arms(Palms), 1.8f)
                .Add(3.3f, Home.Arms(Down)),
            New("please", 4, "Sad")
                .Sway(
                    0,
                    1.1f,
                    4,
                    Home.Shift(0, -.05f).Chest(6, 0, 0).Head(-4, 0, 9).Arms(Beg),
                    Home.Shift(0, -.08f).Chest(12, 0, 0).Head(2, 0, -9).Arms(Beg)
                ),
            New("shy")
                .Sway(0, 2, 2, Shy.Chest(4, 14, 0).Head(10, 10, 8), Shy.Chest(4, -10, 0).Head(12, -12, 8))
                .Add(3.5f, Home.Arms(Down)),
            New("sleepy", 4, "Blink")
                .Add(0, Home.Head(14, 0, 8).Arms(Down))
                .Sway(1.4f, .9f, 2, Home.Chest(-12, 0, 0).Head(-14, 0, 0).Arms(Raised, Mouth))
                .Add(3.5f, Home.Shift(0, -.03f).Head(12, 0, 10).Arms(Down)),
        ];

    /// <summary>
    /// "run" doubles its keys with each Twice: the two on 0 and .3 become 4 within a beat, 8 within
    /// two and 16 within four, so the distances have to be .5, 1 and 2 in this order. "throw" gives
    /// Sway one pose for 0 and .8, which holds the wind-up until the arm comes over on 1.6.
    /// "ready", "run" and "aim" are repeated for as long as a game needs them, while "hand" stays
    /// as it is.
    /// </summary>
    static Move[] Games =>
        [
            new Move("ready", 2) { Then = Then.Again }.Sway(
                0,
                1,
                2,
                Deep.Shift(.06f, .05f).Arms(Guard),
                Deep.Shift(-.06f, .05f).Arms(Guard)
            ),
            New("throw", 4, "Joy")
                .Sway(
                    0,
                    .8f,
                    2,
                    Throws
                        .Shift(-.08f, -.10f, -.08f)
                        .Hip(8, -14, 0)
                        .Chest(10, -26, 8)
                        .Head(-8, 26, 0)
                        .Arms(Arms.Ahead, Back)
                )
                .Add(
                    1.6f,
                    Throws.Shift(.02f, .02f, .14f).Hip(0, 10, 0).Chest(-6, 16, -6).Head(-8, -10, 0).Arms(Back, Raised),
                    .2f
                )
                .Hit(
                    2,
                    Throws.Shift(.03f, 0, .15f).Hip(0, 10, 0).Chest(-4, 20, -6).Head(-8, -12, 0).Arms(Back, Raised),
                    .8f
                )
                .Add(3.4f, Home.Arms(Fist)),
            New("catch", 4, "Surprise")
                .Add(0, Apart.Head(-12, 0, 0).Arms(Square))
                .Add(.9f, Apart.Shift(.06f, -.05f).Head(-14, 8, 0).Arms(Stop))
                .Add(1.5f, Deep.Chest(10, 0, 0).Arms(Held))
                .Add(2.3f, Deep.Shift(0, .08f).Arms(Held))
                .Add(3.5f, Home.Head(-4, 0, 6).Arms(Held)),
            New("push", 2)
                .Add(0, Home.Chest(-6, -14, 0).Arms(Down, Square))
                .Sway(
                    .6f,
                    .4f,
                    2,
                    Forward.Shift(0, -.05f).Hip(12, 0, 0).Chest(18, 18, 0).Head(0, -10, 0).Arms(Wing, Press)
                )
                .Add(1.5f, Home.Arms(Down, Fist)),
            new Move("run", 4) { Mood = "Joy", Then = Then.Again }
                .Add(0, Runs, .3f)
                .Add(.3f, Runs.Shift(0, .06f), .3f)
                .Twice(.5f)
                .Twice(1)
                .Twice(2),
            New("pull", 2, "Angry")
                .Add(0, Lunge.Mirror().Chest(10, 0, 0).Arms(Rope(.29f), Rope(.21f)))
                .Add(.9f, Lunge.Shift(0, -.06f, -.10f).Chest(-16, 0, 0).Arms(Rope(.23f), Rope(.15f)))
                .Add(1.5f, Apart.Arms(Rope(.27f), Rope(.19f))),
            New("dodge", 2, "Surprise")
                .Hit(0, Lunge.Shift(.04f, -.10f).Chest(0, 0, -22).Head(0, -14, -6).Arms(Square, Guard), .9f)
                .Add(1.5f, Apart.Arms(Guard)),
            // a big hand that shows rock, paper or scissors; a ball out of a machine; a letter; a lamp in the dark
            // what the hand shows stays up until all have seen it
            new Move("hand", 4) { Mood = "Joy", Then = Then.Stay }
                .Sway(0, .5f, 2, Apart.Chest(0, -8, 0).Arms(OnHip, Fist), Deep.Chest(0, -8, 0).Arms(OnHip, Guard))
                .Hit(1.4f, Left.Mirror().Arms(OnHip, Raised).Head(-4, 0, 0), 2),
            New("draw")
                .Sway(0, .6f, 4, Reaches.Chest(0, 10, 0), Reaches.Chest(0, -10, 0))
                .Hit(2.6f, Home.Arms(OnHip, Raised).Head(-4, -14, 0), .9f),
            Holding("read", Sheet, 12),
            // a stick, a handle, some flowers
            Holding("grip", Grip, 4),
            Long("search", "")
                .Sway(
                    0,
                    2,
                    4,
                    Creeps.Chest(0, 30, 0).Head(0, 20, 0),
                    Creeps.Head(6, 0, 0),
                    Creeps.Chest(0, -30, 0).Head(0, -20, 0),
                    Creeps.Head(-6, 0, 6)
                ),
            Long("phone")
                .Sway(
                    0,
                    2,
                    4,
                    Ease.Arms(OnHip, Phone).Head(0, 0, 6),
                    Ease.Arms(Open, Phone).Head(8, 8, 8),
                    Home.Arms(Palms, Phone).Head(-4, 0, 4),
                    Home.Arms(OnHip, Phone).Head(6, -6, 8)
                ),
            new Move("aim", 4) { Mood = "Angry", Then = Then.Again }
                .Sway(0, 1, 2, Aims, Aims.Shift(0, -.03f).Chest(0, 8, 0))
                .Add(2, Aims)
                .Add(2.3f, Aims.Shift(0, 0, -.05f).Chest(-8, 0, 0))
                .Add(3, Aims),
            New("eat", 4, "Joy").Sway(0, .5f, 7, Home.Arms(Bite).Head(8, 0, 0), Home.Arms(Bite).Head(0, 0, 4)),
            New("win", 4, "Joy")
                .Add(0, Deep.Arms(Fist))
                .Add(.6f, Star.Arms(Raised))
                .Add(1.1f, Deep.Arms(Flex))
                .Hit(1.8f, Left.Arms(Raised, OnHip).Head(-8, 0, 6), 1.6f),
            New("lose", 4, "Sad")
                .Sway(0, .8f, 2, Apart.Chest(-6, 0, 0).Head(-10, 0, 0).Arms(Cheek))
                .Sway(1.8f, 1.6f, 2, Deep.Shift(0, .06f).Hip(8, 0, 0).Chest(16, 0, 0).Head(22, 0, 0).Arms(Limp)),
        ];

    /// <summary>
    /// Arms that no other class needs. At takes the distance from the middle, the height and the
    /// distance ahead, the first counted outwards for either hand, so one arm can serve both sides:
    /// Held at .070 puts the hands .14 apart, and -1 in Palm turns them to each other. A negative
    /// distance, as in Barred, reaches across the middle. Firm also counts in Evening.OneHanded,
    /// where the left arm takes over the right one's pose only if the right one isn't firm; look
    /// there before changing it on There.
    /// </summary>
    static readonly Arm Barred = At(-.030f, .985f, .225f, 1, -1, -.4f),
        Counted = At(.070f, .870f, .225f).Palm(0, .3f, -1),
        Held = At(.070f, .800f, .230f).Palm(-1, .3f, 0),
        There = To(.55f, .45f, 1) with { Firm = true },
        Press = At(.060f, .700f, .280f).Palm(0, -1, .2f),
        Sheet = At(.095f, .880f, .250f).Palm(-1, 0, .2f),
        Grip = At(.028f, .840f, .240f).Palm(-1, 0, 0),
        Phone = At(.225f, 1.075f, .130f, 1, -.7f).Palm(-1, 0, 0),
        Lamp = At(.070f, .860f, .330f).Thumb(0, .3f, 1),
        Bite = At(.070f, .990f, .260f).Palm(-1, 0, -.4f);

    /// <summary>
    /// These have to stay below the arms: static fields are set in the order of the text, and No,
    /// Reaches and Creeps would otherwise be built from arms that aren't there yet. In No the left
    /// hand is .225 ahead and the right one .320, so that one arm passes before the other. Keys
    /// that start from the same pose also share its feet: all of "throw" stands on those of Throws,
    /// with the left foot .22 ahead, and the body moves above them.
    /// </summary>
    static readonly Pose
        // both arms cross before the chin
        No = Home.Chest(-4, 0, 0).Arms(Barred, At(-.030f, .975f, .320f, 1, -.8f, .5f)),
        Laughs = Home.Arms(Tucked, Mouth),
        Thinks = Ease.Arms(Tucked, Chin),
        Cries = Home.Chest(8, 0, 0).Head(9, 0, 0).Arms(Eyes),
        Startled = (Home with { RightFoot = new(.10f, -.34f, 0, 12, 24) }).Shift(0, -.06f, -.10f),
        Shy = (Home with { RightFoot = new(-.02f, .05f, 0, -12, 30) }).Shift(.05f, -.02f).Arms(Behind, Cheek),
        Reaches = Forward.Shift(0, -.05f).Hip(12, 0, 0).Chest(16, 0, 0).Head(-4, 0, 0).Arms(OnHip, Press),
        Creeps = Deep.Shift(0, .07f).Arms(Wing, Lamp),
        Aims = Lunge.Chest(4, 0, -4).Arms(At(.010f, .880f, .300f), At(.040f, .880f, .215f)),
        Throws = Home with { LeftFoot = new(.10f, .22f, 0, 6), RightFoot = new(.03f, 0, 0, 9, 30) },
        Runs = (Knee with { RightFoot = new(-.02f, .10f, .30f, 2, 26) })
            .Hip(10, 0, 0)
            .Chest(6, 10, 0)
            .Head(-8, 0, 0)
            .Arms(Fist, Wing);

    /// <summary>The right hand touches one finger of the left after the other.</summary>
    static Arm Counts(int finger) => At(-.010f, .880f + finger * .02f, .262f, 1, -.4f);

    /// <summary>
    /// Side and height are fixed, so the hands travel along one straight line. In "pull" the left
    /// hand goes from .29 to .23 and back to .27, the right one from .21 to .15 and .19. They stay
    /// .08 apart, as hands do that have closed round a rope; keep this difference when the numbers
    /// change, or one hand seems to slip.
    /// </summary>
    static Arm Rope(float ahead) => At(.020f, .800f, ahead);
}
