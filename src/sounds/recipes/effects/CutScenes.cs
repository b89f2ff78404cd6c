/*
 * Holds the effects of the story's films as one table, built once when the class is first used.
 * Each block hands a first id, a name prefix and its cues to From, which numbers them by position
 * and joins prefix and name. The small methods above the table fix what makes a walker or a dark
 * gate recognisable, and leave open what differs by scene, such as steps, pace or pitch. They
 * build on Feet, Servo and Gate, so a change to those is heard in many scenes at once.
 */
using static Sounds.Cue;

namespace Sounds;

/// <summary>The story's films, scene by scene. Everyone walks in their own shoes: sole and weight say who comes.</summary>
static class CutScenes
{
    /// <summary>
    /// The sole of 620 alternates with 663.4 on odd steps, over a thud of 105. With the defaults
    /// the steps fall at 0, .4 and .8 seconds. The first scene asks for one to six steps, each as
    /// an effect of its own, so a change of sole, weight or default pace reaches all six. Other
    /// scenes pass their own pace, from .30 for a hurry to .48 for a stroll.
    /// </summary>
    static Cue Clay(int steps = 3, double pace = .40) => Feet(steps, pace, 620, 105);

    /// <summary>
    /// Lower and lighter in pitch than Clay: 420 and 449.4 over a thud of 88. The four default
    /// steps fall at 0, .34, .68 and 1.02 seconds; with a pace of .42, as in scene 009, the last
    /// one comes at 1.26. The pace is the time between two steps, so a larger number walks slower.
    /// </summary>
    static Cue Tamiro(int steps = 4, double pace = .34) => Feet(steps, pace, 420, 88);

    /// <summary>
    /// The highest sole of these walkers, 950 and 1016.5, over a thud of 120. The pace is fixed at
    /// .30, so the two runs in scene 004 call Feet themselves, with .17 and .15 seconds between
    /// steps. They repeat the sole and weight, the second run slightly raised to 990 and 124:
    /// change the numbers here and those runs have to be changed by hand.
    /// </summary>
    static Cue Zavo(int steps = 4) => Feet(steps, .30, 950, 120);

    /// <summary>
    /// The lowest sole, 300 and 321, and the slowest default walk: three steps at 0, .46 and .92
    /// seconds over a thud of 62. As with Zavo, the pace is fixed and the runs in scene 004 call
    /// Feet with their own numbers, .24 and .22 seconds a step, so they don't follow a change made
    /// here.
    /// </summary>
    static Cue Zodudo(int steps = 3) => Feet(steps, .46, 300, 62);

    /// <summary>
    /// Steps and motor start together, since the servo is laid on at 0. Then keeps the larger
    /// loudness, so the cue gets the servo's -4 and not the -6 of the feet. The servo lasts one
    /// second whatever the number of steps: six steps end at .95 and fit within it, while the last
    /// of eight falls at 1.33, after the motor has stopped.
    /// </summary>
    static Cue Robot(int steps = 6) => Feet(steps, .19, 760, 96).Then(0, Servo(170, 240, 1, 5));

    /// <summary>
    /// An opening gate whose notes stay the same in each scene; only hz moves. From d4 to ab4 is a
    /// tritone, where gates such as g4 d5 a5 stack fifths, and that sets the dark ones apart. The
    /// pitch steers the rush of air, from hz up to seven times hz, and the thud at hz / 4.5: 210
    /// sweeps to 1470 and lands near 47, 140 sweeps to 980 and lands near 31.
    /// </summary>
    static Cue Dark(double hz) => Gate("d4 ab4 db5", hz);

    /// <summary>
    /// Ids come from the place in a block, and the blocks join without a gap from 10000 to 10162:
    /// the first has 12 entries, 10000 to 10011, and the next starts at 10012. An entry put in or
    /// taken out therefore shifts the ids behind it in its block. One more before the first Wind
    /// would move that to 10012, which Wind1 already has. Reordering lines renumbers them too.
    /// Names such as Wind or RoidMotion1 return in several blocks and are told apart by the prefix
    /// alone.
    /// </summary>
    public static readonly Effect[] All =
    [
        .. From(
            10000,
            "StoryCutScene001_00_",
            ("Footstep1", Clay(1)),
            ("Footstep2", Clay(2)),
            ("Footstep3", Clay()),
            ("Footstep4", Clay(4)),
            ("PhonePush", Tune(Glass, "e6+b6", hold: .1).Loud(-5)),
            ("PhoneEffect1", Tune(Lead, "a5 a5 . a5 a5", .11, .08).Loud(-6)),
            ("PhoneEffect2", Tune(Lead, "e5 a5 e6", .07, .06).Loud(-6)),
            ("PellGateOpen1", Gate("g4 d5 a5", 260)),
            ("PellGateOpen2", Gate("a4 e5 b5 e6", 330)),
            ("Footstep5", Clay(5)),
            ("Footstep6", Clay(6)),
            ("Wind", Wind(420))
        ),
        .. From(
            10012,
            "StoryCutScene000_00_",
            ("Wind1", Wind(300, 6)),
            ("Footsteps1", Feet(6, .5, 540, 80)),
            ("HangUpThePhone", Click(520, 380)),
            ("Wind2", Wind(360, 5)),
            ("OpenTheMetalDoor", Servo(90, 190, .9, 2).Then(.8, Crash(70, .3, 3)).Loud(-1)),
            ("Debris1", Crash(60, .8, 16)),
            ("PellGate1", Gate("c4 g4 d5", 220)),
            ("EyesAppearance", Gaze("d5 a5", 220)),
            ("RoidDrug", Feet(4, .28, 240, 70).Then(0, Servo(90, 80, 1.1))),
            ("Wind3", Wind(260, 6)),
            ("EyesAttach", Gaze("a5 d6", 440).Then(.2, Click(700, 900))),
            ("EyesFloat", Gaze("e5 b5 e5 b5", 330)),
            ("ClayDrone1", Servo(220, 330, 1.2, 2)),
            ("ClayDrone2", Servo(330, 200, 1.1, 4)),
            ("ClayRoidMotorThrow", Rise(300, 520, .35)),
            ("RoidMotorCatch", Click(310, 460).Loud(0)),
            ("RoidMotorIn", Click(260, 680).Then(.15, Servo(120, 260, .5))),
            ("RoidStart_up", Servo(70, 420, 1.3, 6).Then(1.1, Tune(Kalimba, "d5 a5"))),
            ("RoidStartPellGate", Gate("d4 a4 e5 a5", 240)),
            ("RoidEyeLight", Gaze("a5 e6", 520)),
            ("RoidSensor", Tune(Glass, "e6 . e6 . e6", .12, .08).Loud(-5)),
            ("RoidCanonOpen", Servo(140, 90, .6, 5).Then(.55, Click(380, 560)))
        ),
        .. From(
            10034,
            "StoryCutScene000_01_",
            ("EyesDisappearance", Gaze("a5 d5", 300)),
            ("SpaceStationFall1", Drop(900, 110, 2.2).Loud(1)),
            ("SpaceStationFall2", Drop(600, 70, 2.8).Then(2.6, Crash(45, 1.4, 18))),
            ("ManyPellGate", Gate("g4 d5", 260).Then(.3, Gate("a4 e5", 300)).Then(.6, Gate("b4 f#5", 340))),
            ("EyesAppearance", Gaze("e5 b5", 250)),
            ("PellGateComeBack", Gate("a5 e5 a4", 280, false)),
            ("RoidMotion1", Servo(180, 260, .45)),
            ("RoidMotion2", Servo(240, 200, .5, 4)),
            ("PellGateDisappear", Gate("e5 b4 e4", 240, false))
        ),
        .. From(10043, "StoryCutScene", ("PellGateOpen", Gate("g4 d5 a5 d6", 290))),
        .. From(
            10044,
            "StoryCutScene001_01_",
            ("Wind", Wind(480, 5)),
            ("YellFall1", Drop(1300, 420, .9)),
            ("RoidEyeLight", Gaze("b5 f#6", 560)),
            ("RoidBellyOpen1", Servo(200, 300, .4, 2).Then(.35, Click(420, 640))),
            ("RoidBellyOpen2", Servo(230, 360, .5, 3)),
            ("YellFall2", Drop(1500, 500, .8)),
            ("RoidBellyInHole", Drop(700, 260, .35)),
            ("RoidBellyClose", Servo(330, 210, .4, 2).Then(.35, Click(560, 330))),
            ("RoidShake", Servo(190, 210, .8, 12)),
            ("RoidYellComplete", Glitter("d5 g5 b5 d6"))
        ),
        .. From(
            10054,
            "StoryCutScene003_00_",
            ("Wind", Wind(340, 5)),
            ("EnemyPellGate", Dark(210)),
            ("EnemyFlying", Rise(160, 260, 1.1)),
            ("EnemyAttach", Bounce(210, .4)),
            ("EnemyGyoroEyes", Bounce(420, .25).Then(.25, Bounce(330, .25))),
            ("EnemyIntimidating", Beam(190, 120, .8).Loud(-1))
        ),
        .. From(
            10060,
            "StoryCutScene004_00_",
            ("Wind", Wind(520, 4)),
            ("TamiroJump", Rise(260, 620, .3)),
            ("TamiroWalk", Tamiro()),
            ("TamiroFalldown", Drop(520, 150, .5)),
            ("RoidRun", Robot()),
            ("RoidMotion1", Servo(160, 300, .4)),
            ("RoidMotion2", Servo(280, 170, .4, 5)),
            ("ZavoRun1", Feet(7, .17, 950, 120)),
            ("ZavoRun2", Feet(9, .15, 990, 124)),
            ("ZodudoRun1", Feet(5, .24, 300, 62)),
            ("ZodudoRun2", Feet(7, .22, 320, 66)),
            ("RoidMotion3", Servo(210, 330, .6, 2))
        ),
        .. From(
            10072,
            "StoryCutScene005_00_",
            ("Wind", Wind(230, 6)),
            ("DarkPellGate", Dark(170)),
            ("EmetoCubeMotion", Gaze("c5 g5 c6", 240)),
            ("DarkEggAppearance", Dark(140).Then(.5, Bounce(130, .5))),
            ("DarkEgg4Beam1", Beam(420, 260, .5)),
            ("DarkEgg4Beam2", Beam(480, 300, .5)),
            ("DarkEggBigBeam", Beam(260, 110, 1.6).Loud(2)),
            ("EmetoCubeBigBeam", Beam(620, 880, 1.5).Loud(2)),
            ("BigBeamCrash", Crash(48, 1.5, 20).Loud(3)),
            ("DarkEggBigBeamWin", Beam(240, 80, 1.9).Loud(2)),
            ("EmetoCubeDamage", Shards(1100, 6, .3)),
            ("EmetoCubeBreak1", Shards(900, 14, .6)),
            ("EmetoCubeBreak2", Shards(1400, 24, .9).Then(.1, Crash(80, .5))),
            ("EmetoCubeFlyaway", Rise(500, 1500, 1)),
            ("DarkEgg", Bounce(100, .7))
        ),
        .. From(
            10087,
            "StoryCutScene009_00_",
            ("RoidRun", Robot(8)),
            ("ZavoFootsteps", Zavo()),
            ("ZodudoFootsteps", Zodudo()),
            ("TamiroFootsteps", Tamiro(4, .42)),
            ("BigEggCharge", Rise(70, 420, 1.8)),
            ("RoidCanonOpen", Servo(150, 80, .7, 6).Then(.65, Click(340, 520))),
            ("RoidCanonShot", Shot(85, .4, 4500).Loud(2)),
            ("BigEggHit", Crash(58, .8).Then(0, Bounce(120, .6)).Loud(2)),
            ("HitGlitter", Glitter("e5 a5 c#6", 14)),
            ("BigEggLight", Glitter("c5 g5 d6 e6", 10)),
            ("BigDackUp", Rise(110, 330, 1.2)),
            ("BigDackBirth", Shards(700, 10, .5).Then(.4, Says(140, .8, "くわー"))),
            ("BigDackWarp", Gate("c5 f5 bb5", 300)),
            ("Wind", Wind(390, 5))
        ),
        .. From(
            10101,
            "StoryCutScene010_01_",
            ("Wind", Wind(310, 5)),
            ("DackInjection", Shot(120, .5, 2500)),
            ("DackRestore", Glitter("f4 c5 f5 a5")),
            ("DackGlitter", Glitter("a5 c6 f6", 16)),
            ("RoidAbsorption", Rise(900, 300, .9)),
            ("RoidClose", Servo(300, 180, .5, 2).Then(.45, Click(500, 300))),
            ("RoidShake", Servo(220, 240, .7, 14)),
            ("RoidEyeLight", Gaze("g5 d6", 480)),
            ("RoidMotion", Servo(200, 290, .5, 4))
        ),
        .. From(
            10110,
            "StoryCutScene010_00_",
            ("Wind", Wind(210, 7)),
            ("PellGate", Gate("f4 c5 g5", 230)),
            ("BlackTamiroFootsteps", Feet(5, .5, 260, 54)),
            ("PellGateClose", Gate("g5 c5 f4", 230, false)),
            ("DarkPellGateNoise", Quake(70, 1.6).Loud(-4)),
            ("DarkPellGateOpen", Dark(150)),
            ("End", Tune(Vibraphone, "a4 e4 a3", .3, 1.2))
        ),
        .. From(
            10117,
            "StoryCutSceneFirstLive_",
            (
                "Cheer",
                Says(330, 1.1, "わああー！")
                    .Then(.05, Says(260, 1, "わああー！"))
                    .Then(.1, Says(390, 1.15, "きゃああー！"))
            ),
            ("RoidRun", Robot(7)),
            ("ClayFootsteps", Clay(4, .34)),
            ("MachineButton", Click(880, 620)),
            ("MachineStart", Servo(60, 180, 1.2, 8)),
            ("MachineWater", Splash(420, 14)),
            ("ClayGlass", Tune(Glass, "b6", hold: .2).Loud(-4)),
            ("ClayLab", Splash(700, 18).Loud(-9)),
            ("GanbarouMotion", Rise(280, 560, .3).Then(.3, Tune(Marimba, "c5 g5")))
        ),
        .. From(
            10126,
            "StoryCutSceneLocalEyes_00_",
            ("Wind", Wind(440, 5)),
            ("TamiroFootsteps1", Tamiro(3)),
            ("TamiroFootsteps2", Tamiro(5)),
            ("ZodudoFootsteps", Zodudo(4)),
            ("ZavoFootsteps", Zavo(5)),
            ("Quake", Quake(52, 1.8)),
            ("DarkPellGate", Dark(190)),
            ("Eyes1", Gaze("d5 ab5", 200)),
            ("Eyes2", Gaze("eb5 a5", 230)),
            ("PellGate", Gate("a4 d5 g5", 270)),
            ("ClayFootsteps1", Clay(3, .48)),
            ("ClayFootsteps2", Clay(6, .30)),
            ("RoidMotion", Servo(230, 310, .5, 3))
        ),
        .. From(
            10139,
            "StoryCutSceneLocalEyes_01_",
            ("Wind", Wind(560, 4)),
            ("TamiroFootsteps", Tamiro(6)),
            ("Quake", Quake(58, 1.4)),
            ("Eyes", Gaze("e5 bb5", 260))
        ),
        .. From(
            10143,
            "StoryCutSceneLocalEyes_02_",
            ("Wind", Wind(280, 5)),
            ("Quake", Quake(46, 2.2)),
            ("Eyes", Gaze("c5 f#5", 180))
        ),
        .. From(
            10146,
            "StoryCutSceneLocalEyes_03_",
            ("Wind", Wind(640, 4)),
            ("Quake", Quake(64, 1.2)),
            ("Eyes", Gaze("f5 b5", 290)),
            ("ZodudoPunch", Crash(75, .25, 2)),
            ("ZavoTsukkomi", Click(1100, 700).Then(0, Bounce(380, .3))),
            ("ZodudoSwingHead", Rise(200, 140, .5).Then(.5, Rise(220, 150, .5)))
        ),
        .. From(
            10152,
            "StoryCutSceneQuestOrb_01_",
            ("OrbRevival", Glitter("d4 a4 d5 a5")),
            ("OrbAppear", Glitter("e5 a5 e6", 6)),
            ("OrbCombine", Gaze("d5 a5 d6", 300).Then(.35, Glitter("d5+f#5+a5"))),
            ("WrappedInLight", Rise(300, 1200, 1.6).Then(.8, Glitter("a5 d6 f#6", 14))),
            ("OrbFloating", Gaze("a4 e5 a4 e5", 220)),
            ("RoidMotion1", Servo(190, 250, .4, 2)),
            ("RoidMotion2", Servo(260, 180, .5, 3)),
            ("RoidMotion3", Servo(220, 350, .6, 5))
        ),
        .. From(
            10160,
            "StoryCutSceneQuestOrb_00_",
            ("ShrineEnvironmental", Wind(700, 6).Then(1.5, Tune(Bell, "d5", hold: 1).Loud(-12)).Loud(-11)),
            ("DragonPedestal1", Quake(80, .9).Then(.8, Crash(66, .3, 4))),
            ("DragonPedestal2", Quake(68, 1.3).Then(1.2, Glitter("d4 a4 d5")))
        ),
    ];
}
