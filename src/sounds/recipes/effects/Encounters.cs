/*
 * Lists effects for encounters, travel and the robot's equipment in one table, built once when the
 * class is first used. Runs of neighbouring ids with a common prefix go through From, which counts
 * the ids up; single effects go through Of, which borrows From for a list of one. Most cues come
 * from the shared factories, joined by Then, and one is drawn directly on a Sketch.
 */
using static Sounds.Cue;

namespace Sounds;

/// <summary>What happens on the way: rescues, ranks, crows at dusk, and things that the robot carries.</summary>
static class Encounters
{
    /// <summary>
    /// The whole name is passed as the prefix and the entry's own name is empty, so the joined name
    /// is just the name. The only entry has index 0, which leaves the id as given.
    /// </summary>
    static Effect Of(int id, string name, Cue cue) => From(id, name, ("", cue)).First();

    /// <summary>
    /// The ids have gaps and aren't in order here (1199 stands before 1191), so check the whole
    /// list before taking a number. A block claims one id for each entry: the one at 1146 reaches
    /// 1150, and a sixth crow would take 1151. Blocks with the same prefix are split where an id is
    /// skipped, as 1005 is between the first two. FlyingGoldDragon loops after one second: its two
    /// half-second sweeps go from 250 to 700 and back, so the end meets the start, and four note
    /// places of .25 fill the same second.
    /// </summary>
    public static readonly Effect[] All =
    [
        .. From(
            1003,
            "Shoothing",
            ("RescueStart", Tune(Clarinet, "a4 e5 a5", .1)),
            ("RescueSuccess", Tune(Marimba, "a4 c#5 e5 a5", .07).Then(.25, Glitter("a5", 5)))
        ),
        .. From(
            1006,
            "Shoothing",
            ("CageBreak", Shards(1100, 8, .3).Then(0, Crash(130, .3, 5))),
            ("CreatureAppear", Bounce(280).Then(.2, Says(440, 1.3, "ぴ！")))
        ),
        .. From(
            1023,
            "MapBattle",
            ("ShootingItem", Rise(300, 760, .2).Then(.15, Click(700, 900))),
            ("Finish", Tune(Brass, "a4+c#5 e5+a5", .16, .3)),
            ("Escape", Feet(7, .09, 700, 110).Then(.1, Rise(400, 800, .5))),
            ("LostCoin", Shards(2500, 6, .4).Then(.1, Drop(700, 300, .4)))
        ),
        Of(1091, "MileagePointFIreworks", Rise(500, 1300, .5).Then(.5, Crash(90, .6, 16))),
        Of(1114, "BattleBossDefeat", Drop(500, 60, 1.1).Then(1, Crash(46, 1.3, 18)).Loud(3)),
        Of(1125, "MapChangePartsLegHorse", Feet(4, .12, 460, 90).Then(.5, Says(300, .9, "ひひーん"))),
        .. From(
            1141,
            "RankupRelease",
            ("1", Tune(Vibraphone, "d5 a5", .09, .6)),
            ("2", Tune(Vibraphone, "e5 b5 e6", .09, .6)),
            ("3", Tune(Vibraphone, "f#5 c#6 f#6", .09, .6)),
            ("4", Tune(Vibraphone, "g5 d6 g6 b6", .08, .8).Then(.3, Glitter("d6", 8)))
        ),
        .. From(
            1146,
            "MapEnvironmentSunsetCrow",
            ("1", Says(410, 1.05, "かあ").Loud(-4)),
            ("2", Says(390, 1.05, "かあ、かあ").Loud(-4)),
            ("3", Says(440, 1.1, "くわあ").Loud(-5)),
            ("4", Says(370, 1, "かあー").Loud(-5)),
            ("5", Says(420, 1.05, "あほー").Loud(-4))
        ),
        .. From(
            1184,
            "",
            ("MapPellGateInStoryVersion", Gate("a4 d5 a5 d6", 340)),
            ("StoryMeanwhileTelop", Rise(700, 1900, .3).Then(.2, Tune(Kalimba, "d5 g5 a5", .1)))
        ),
        Of(1187, "StoryEmetoCubeGet", Glitter("c5 g5 c6 e6 g6", 12)),
        Of(1199, "StoryEmetoCubeFragmentGet", Glitter("g5 c6", 5)),
        Of(1191, "MapItemEquipmentYokumieru", Rise(600, 1500, .4).Then(.3, Gaze("e6 b6", 700))),
        .. From(
            1194,
            "RoboMotionJet",
            ("Ski", Steam(700, 1).Then(0, Splash(500, 12))),
            ("Turn", Rise(320, 480, .3).Then(0, Splash(650, 6)))
        ),
        Of(1196, "MapMoveLegBipedalWalking", Feet(2, .26, 400, 90)),
        .. From(
            1197,
            "MapItem",
            ("EquipmentYobiyoseru", Tune(Bell, "e5 a5 e5 a5", .14)),
            ("YobiyoseruSteam", Steam(1400, .6).Then(0, Tune(Whistle, "e6", hold: .4)))
        ),
        Of(1203, "MapItemEquipmentYobiyoseruSteam", Steam(1100, .9).Then(.1, Tune(Whistle, "b5 e6", .2))),
        Of(1201, "BattleBuildingHit", Crash(84, .45, 9)),
        Of(1202, "ChangePartsLegSteam", Steam(1800, .5).Then(.4, Click(340, 480))),
        .. From(
            1205,
            "MapMoveLeg",
            ("EquipmentGoldDragon", Shards(1500, 8, .4).Then(.2, Says(110, .75, "がおー"))),
            (
                "FlyingGoldDragon",
                new(-8, s =>
                    s.Add(Whoosh(.5, 250, 700))
                        .Add(Whoosh(.5, 700, 250), .5, .7)
                        .Notes(Glass, "d6 . a5 .", .25, level: .1)
                        .Loop(1)
                )
            )
        ),
        .. From(
            1207,
            "Map",
            ("Distress", Tune(Lead, "a5 a5 a5 . a5", .1, .08)),
            ("Submerged", Drop(500, 120, .8).Then(.3, Splash(240, 20)))
        ),
        Of(1233, "DungeonStoneBoardEstablish", Quake(60, .9).Then(.8, Crash(58, .4, 3)).Then(1, Glitter("a4 e5 a5"))),
        Of(1235, "StorySwitchScene", Click(480, 620).Then(.05, Rise(500, 1100, .25))),
        Of(1240, "StoryEDNoise", Steam(3000, 1.6).Loud(-10)),
    ];
}
