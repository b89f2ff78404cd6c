/*
 * Builds the table of sound effects for the small games, pairing ids and names with cues that are
 * put together from a few numbers and short strings of notes. Everything ends in All: single
 * effects go through Of, runs that share a first id and a prefix go straight to From, and Panel
 * and Count give the comic pages and some of the countdowns a common shape. The class keeps no
 * state but that array, which is filled once, when the type is initialised. A recipe that throws
 * at that moment therefore makes the whole class unusable, not just its own effect.
 */
using static Sounds.Cue;

namespace Sounds;

/// <summary>The games inside lives and in the town's halls, each with its own material.</summary>
static class Games
{
    /// <summary>
    /// Wraps the cue in a list of one, so that a lone effect is built by the same From as the long
    /// runs, and then takes it out again. The whole name goes in as the prefix and the suffix stays
    /// empty: HalRound asks for a run that begins at 42202 and has a single entry. First throws on
    /// an empty sequence, so this relies on one entry in giving at least one effect out. In All the
    /// result stands as a plain element, while a run from From needs the two dots that spread it
    /// into the array.
    /// </summary>
    static Effect Of(int id, string name, Cue cue) => From(id, name, ("", cue)).First();

    /// <summary>Comics turn their pages to a drum.</summary>
    static Cue Panel(string notes) =>
        new(0, s => s.Add(Burst(.08, 4500, 1300, 600)).Add(Thud(90, .2), .05).Notes(Brass, notes, .09, .06, .5, .18));

    /// <summary>
    /// Lays one marimba note over a tap that is the same for all counts, so the pitch alone tells
    /// them apart. The kingdom steps down with it: Countdown01 has bb5, Countdown02 f5, Countdown03
    /// d5 and CountdownCommon bb4. The shinobi game takes eb5 for ShowSec and a4 for CountDown.
    /// Naming hold sets just that value and leaves the other optional ones of Notes at their
    /// defaults, where Panel writes its numbers out. A change here is heard in both games, but not
    /// in the race, whose CountDown is a Tune of its own.
    /// </summary>
    static Cue Count(string note) => new(-1, s => s.Add(Tap(560, .9)).Notes(Marimba, note, hold: .12));

    /// <summary>
    /// Entries in a run carry a suffix and a cue but no id, so mind their order and the gap to the
    /// next run. The twelve roulette patterns start at 43421 and the next run at 43433, exactly
    /// twelve on, with no number to spare. Their suffixes come from i + 1: "bb4 f5" has index 0 and
    /// gets "1", the last pattern has index 11 and gets "12". Loud acts on what its dot follows: in
    /// Win it sits inside Then and touches the shards alone, in BardCageCageClose it comes after
    /// Then and takes the click and the shards together.
    /// </summary>
    public static readonly Effect[] All =
    [
        Of(40001, "OPLive_GlowIcon", Glitter("e5 b5", 5)),
        Of(40002, "OPLive_TheScreenDisappears", Drop(900, 120, .5)),
        Of(40003, "OPLive_Noise", Steam(2400, .9)),
        Of(40303, "WatchNotJust", Tune(Clarinet, "e5 eb5", .12)),
        // Zombies: planks, cages and a machine with capsules
        .. From(
            41100,
            "",
            ("ZombieMenVoice", Says(95, .8, "ううー")),
            ("Block", Crash(110, .15, 3).Loud(-2)),
            ("BardCageCageClose", Click(1300, 900).Then(.1, Shards(1800, 3, .1)).Loud(-1)),
            ("BardCageMove", Servo(260, 250, .8, 7)),
            ("BardCageArrival", Bounce(260, .2)),
            ("BardCageOpen", Click(900, 1300).Then(.1, Says(520, 1.4, "ぴぴ"))),
            ("GachaAppear", Bounce(190).Then(.2, Tune(Marimba, "c5 g5"))),
            ("GachaHandle", Servo(130, 150, .6, 9)),
            ("GachaCapsel", Drop(620, 340, .3).Then(.3, Click(700, 800)))
        ),
        .. From(
            41111,
            "ZombieComicPanel_0",
            ("1", Panel("a3+e4")),
            ("2", Panel("c4+g4")),
            ("3", Panel("d4+ab4")),
            ("4", Panel("f4+b4")),
            ("5", Panel("e4+g#4+d5"))
        ),
        Of(41116, "ZombieEscapeSucceeded", Tune(Brass, "e4+a4 a4+c#5 c#5+e5", .12)),
        Of(41117, "ZombieHeal", Rise(320, 640, .4).Then(.2, Tune(Kalimba, "a5 e6"))),
        .. From(
            41150,
            "",
            ("HandGunShot", Shot(150, .1)),
            ("EmptyShot", Click(1500, 1200).Loud(-5)),
            ("ShotGunShot", Shot(90, .28, 5000).Then(.3, Click(500, 380))),
            ("MachineGunShot", Shot(180, .06).Then(.07, Shot(190, .06)).Then(.14, Shot(175, .06))),
            ("RocketLauncherShot", Rise(200, 900, .5).Then(0, Shot(70, .4))),
            ("FramethrowerShot", Steam(900, .8).Loud(-1)),
            ("Granede", Crash(62, .9, 14).Loud(2))
        ),
        // Shinobi: bamboo, flutes and temple drums
        .. From(
            41502,
            "Shinobi",
            ("Success", Tune(Whistle, "a5 d6 e6", .1)),
            ("Failed", Tune(Whistle, "e5 eb5 a4", .14))
        ),
        .. From(
            41505,
            "Shinobi",
            ("ShowSec", Count("eb5")),
            ("GameStart", Quake(70, .2).Then(.1, Tune(Guitar, "d5 eb5 a5", .07))),
            ("GameEnd", Tune(Guitar, "a5 eb5 d5", .1).Then(.3, Quake(64, .3))),
            ("CountDown", Count("a4")),
            ("ShowRound", Crash(95, .12, 1).Then(.1, Tune(Guitar, "a4+d5")))
        ),
        // The kingdom: brass, stones and crowds of small hands
        .. From(
            41602,
            "Kingdom",
            ("Start", Tune(Brass, "bb4 bb4 f5", .11)),
            ("GameOver", Tune(Brass, "f4 eb4 db4 bb3", .2, .19)),
            ("Appear01", Rise(190, 400, .3).Then(.25, Click(330, 440))),
            ("Work01", Click(620, 620).Then(.18, Click(640, 600))),
            ("Appear02", Rise(260, 560, .3).Then(.25, Click(440, 590))),
            ("Work02", Click(980, 900).Then(.15, Click(940, 990))),
            ("Gauge", Rise(260, 780, .6)),
            ("PointGet", Tune(Kalimba, "f5 bb5", .05)),
            ("Delete", Drop(500, 200, .25)),
            ("Ready", Tune(Brass, "f4+bb4", hold: .3)),
            ("End", Tune(Brass, "bb4+d5+f5 . f4+bb4+d5", .16, .25)),
            ("Comic02", Panel("bb3+f4")),
            ("Comic03", Panel("eb4+bb4")),
            ("Comic04", Panel("f4+c5+eb5")),
            ("Countdown01", Count("bb5")),
            ("Countdown02", Count("f5")),
            ("Countdown03", Count("d5")),
            ("CountdownCommon", Count("bb4"))
        ),
        // Saucers and the animals that they fetch
        .. From(41701, "UFO", ("Open", Gaze("c5 e5 g#5", 260)), ("Grow", Rise(180, 720, .7))),
        Of(41704, "UFOClose", Gaze("g#5 e5 c5", 200)),
        .. From(
            41709,
            "UFO",
            ("MoveOut", Rise(420, 1400, .8)),
            ("MoveIn", Drop(1400, 420, .8)),
            ("ChickenBeguin", Says(480, 1.35, "こっこ")),
            ("ChickenEnd", Says(520, 1.35, "こけー！")),
            ("CowBeguin", Says(120, .8, "もお？")),
            ("CowEnd", Says(135, .8, "もおーー")),
            ("PigBeguin", Says(230, 1, "ぶぅ")),
            ("PigEnd", Says(260, 1, "ぶひー！")),
            ("Wave", Gaze("c5 g#4 e5 c5", 300))
        ),
        // Letters: paper, stamps and a music box; the silly ones have a clarinet
        .. From(
            41900,
            "Letter",
            ("ShowGift", Glitter("g5 b5 d6", 5)),
            ("GiftPresentation", Tune(Vibraphone, "d5 g5 b5 d6", .1, .8)),
            ("ShowName", Click(420, 700).Then(.05, Tune(MusicBox, "g5 d6"))),
            ("ShowMain", Rise(500, 900, .2).Then(.15, Tune(MusicBox, "b5 g5 d6"))),
            ("NormalStart", Tune(MusicBox, "d5 g5 b5 a5 d6", .13, .5)),
            ("NormalTheme", Tune(MusicBox, "g5 d5 b5", .16, .5)),
            ("OtabokeStart", Tune(Clarinet, "c5 e5 g5 f#5 g5", .11)),
            ("OtabokeTheme", Tune(Clarinet, "g5 c5 . f#5", .12))
        ),
        // One sound or two for each of the small ones
        Of(42001, "JackOpen", Bounce(260, .6).Then(.1, Click(500, 300))),
        Of(42002, "JackMove", Servo(180, 200, .5, 8)),
        Of(42202, "HalRound", Tune(Vibraphone, "f5 a5 c6", .09, .5)),
        .. From(
            42401,
            "Meteo",
            ("Break", Crash(72, .6, 12)),
            ("Damage", Crash(105, .25, 4)),
            ("Start", Drop(1500, 300, .6)),
            ("Finish", Tune(Brass, "a4+e5 b4+g5 c5+a5", .14))
        ),
        .. From(
            42501,
            "Rocket",
            ("WallHitJingle", Bounce(170).Then(.25, Tune(Melodica, "f4 e4 eb4", .12))),
            ("ObstacleHitJingle", Crash(120, .2, 5).Then(.2, Tune(Melodica, "a4 f4", .12))),
            ("Fire", Steam(600, .7).Loud(-1)),
            ("TapTurning", Rise(360, 520, .12)),
            ("PointCount", Tune(Lead, "g5 c6", .05, .05).Loud(-5))
        ),
        .. From(
            42601,
            "Burger",
            ("Eat", Click(280, 240).Then(.12, Says(220, 1.1, "もぐ"))),
            ("Miss", Drop(420, 180, .25).Then(.25, Splash(260, 3))),
            ("Wave", Tune(Organ, "g4+c5 a4+d5 b4+e5", .11))
        ),
        .. From(
            43001,
            "Penguin",
            ("CharacterHit", Bounce(330, .2).Then(0, Says(420, 1.3, "くわ"))),
            ("ObstacleHit", Shards(1600, 5, .2)),
            ("Fall", Drop(900, 250, .5).Then(.5, Splash(380, 10)))
        ),
        .. From(43101, "Fruits", ("Stand", Bounce(300, .15).Loud(-4)), ("Throw", Rise(260, 700, .22))),
        .. From(
            43201,
            "HoneyBear",
            ("Shot", Shot(240, .08, 2200).Loud(-2)),
            ("BlockHit", Click(360, 420)),
            ("100Point", Tune(Marimba, "f5 a5", .06)),
            ("200Point", Tune(Marimba, "f5 a5 c6", .06)),
            ("300Point", Tune(Marimba, "f5 a5 c6 f6", .06).Then(.2, Glitter("f6", 6)))
        ),
        // Roulette: chips are clay, the wheel is brass, each pattern of a win has its notes
        .. From(
            43401,
            "MapMiniGameCasino",
            ("SelectChip", Click(1250, 1400).Loud(-5)),
            ("Put", Click(900, 820).Loud(-4)),
            ("Start", Servo(220, 260, 1, 14)),
            ("Bell", Tune(Bell, "a5", hold: .4))
        ),
        .. From(
            43406,
            "MapMiniGameCasino",
            ("Flash", Tune(Kalimba, "f6 bb6", .06).Loud(-5)),
            ("Win", Tune(Brass, "bb4+d5 d5+f5 f5+bb5", .11).Then(.3, Shards(2400, 14, .6).Loud(-4))),
            ("Lose", Tune(Clarinet, "d5 db5 c5 a4", .15))
        ),
        .. From(
            43412,
            "MapMiniGameCasino",
            ("Reset", Shards(1900, 6, .25).Loud(-4)),
            ("End", Tune(Vibraphone, "f5 d5 bb4", .13, .6)),
            ("GetChip", Click(1200, 1300).Then(.08, Click(1350, 1250)).Then(.16, Click(1280, 1420))),
            ("BuyCount", Tune(Kalimba, "d6", hold: .06).Loud(-6)),
            ("BuyEnd", Tune(Kalimba, "bb5 f6", .06))
        ),
        .. From(
            43421,
            "MapMiniGameCasinoPattern",
            [
                .. "bb4 f5|c5 f5|d5 f5|bb4 d5 f5|c5 eb5 g5|d5 f5 a5|f5 bb5 f5|g5 eb5 g5|a5 f5 c6|bb4 d5 f5 bb5|c5 eb5 g5 c6|d5 f5 bb5 d6 f6"
                    .Split('|')
                    .Select((notes, i) => ($"{i + 1}", Tune(Vibraphone, notes, .07, .4))),
            ]
        ),
        .. From(
            43433,
            "MapMiniGameCasino",
            ("WinRefresh", Rise(400, 1000, .3).Then(.2, Tune(Vibraphone, "f5+bb5"))),
            ("LoseRefresh", Drop(600, 300, .3))
        ),
        // The race, out of an old machine
        .. From(
            43501,
            "MapMiniGameRace",
            ("CountDown", Tune(Lead, "e5", hold: .15)),
            ("CarShift", Servo(110, 190, .25, 2)),
            ("GetCoin", Tune(Lead, "b5 e6", .06, .12)),
            ("Title", Tune(Lead, "e5 e5 g#5 b5 g#5 e6", .1, .09)),
            ("InsertCoin", Click(1500, 1100).Then(.12, Tune(Lead, "e6 b6", .06, .06))),
            ("Start", Tune(Lead, "e6", hold: .5)),
            ("Explosion", Crash(55, .8, 6).Then(0, Beam(300, 60, .6))),
            ("Siren", Tune(Organ, "a5 e5 a5 e5", .22, .21)),
            ("Drive", new(-8, s => s.Add(Motor(1, 74, 800, .5, 12)).Loop(1))),
            ("RetryCount9", Tune(Lead, "e5+b5", hold: .12)),
            ("RetryCount8", Tune(Lead, "d5+a5", hold: .12)),
            ("RetryCount7654", Tune(Lead, "c#5+g#5", hold: .12)),
            ("RetryCount321", Tune(Lead, "b4+f#5", hold: .1).Then(.12, Tune(Lead, "b4+f#5", hold: .1))),
            ("RetryCount0", Tune(Lead, "e4 b3", .2, .19)),
            ("NewRecord", Tune(Lead, "e5 g#5 b5 e6 b5 e6", .08, .08).Then(.4, Glitter("e6 g#6", 8))),
            ("Score", Tune(Lead, "g#5 b5", .05, .05).Loud(-5))
        ),
    ];
}
