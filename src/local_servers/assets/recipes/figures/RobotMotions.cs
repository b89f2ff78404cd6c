/*
 * Writes the animator of the player's robot as XML, one file for each pair of legs. For turns the
 * number of the legs into the path of their clips, and Controller joins the pieces: parameters,
 * the States table, the fixed ways in Others, the ways between standing and going worked out from
 * Paces, and the upper layers. The tables hold names that refer to each other as text, so a
 * renamed state must be changed in States, Paces, Others and the constants alike.
 */
using System.Text;

namespace LocalServers.Assets.Recipes;

/// <summary>
/// What the player's robot does on the map, on each pair of legs. States that the game plays or waits for by name are called as it calls them.
/// `Speed` (metres a second), `Slope` (degrees, above 0 uphill) and `Wades` choose how it goes while `Move` is on.
/// </summary>
static class RobotMotions
{
    /// <summary>All clips on a pair of legs.</summary>
    public const string Path = "Map/Player/Motions/{0:D7}";

    /// <summary>
    /// Stays stands in the Then column for a state that plays once and has no successor. It is not
    /// the same as null there, which lets the state loop.
    /// </summary>
    const string Idle = "HumanoidIdle",
        Tired = "broken_idle",
        Stays = "";

    /// <summary>The number of the duck's feet, which glide over water instead of wading.</summary>
    const int Gliding = 2000005;

    /// <summary>While it stands it says something now and then.</summary>
    const string Chirp = """<Event at="2" name="PlaySE" text="0,0,0,0,0,0,0,0,0,1158,1159"/>""";

    /// <summary>Each state with its clip and what follows: the same again, if nothing is said. Some tell the game when they end.</summary>
    static readonly (string Name, string Clip, string? Then, float Seconds, string Event)[] States =
    [
        On(Idle, "idle"),
        On(Tired, "broken_idle"),
        On("LookRound", "look_round", Idle),
        On("Walk", "walk"),
        On("Run", "run"),
        On("Dash", "dash"),
        On("Trudge", "trudge"),
        On("Wade", "wade"),
        On("Climb", "climb"),
        On("Descend", "descend"),
        On("Swim", "swim"),
        On("Sink", "sink"),
        On("FallAsleep", "fall_asleep", "Asleep"),
        On("Asleep", "asleep"),
        On("Wake", "wake", Idle),
        On("Charge", "charge"),
        On("Charged", "charged", Idle),
        On("Slip", "slip"),
        On("Slide", "slide"),
        On("run_downhill", "run_downhill"),
        On("Fall", "fall"),
        On("Land", "land", Idle),
        On("Hurt", "hurt", Idle),
        On("LegBreak", "leg_break", "Broken"),
        On("Broken", "broken"),
        On("Refuse", "refuse", Idle),
        On("Wave", "wave", Idle),
        On("Dance", "dance"),
        On("ItemGet", "item_get", "ItemHold"),
        On("ItemHold", "item_hold"),
        On("Treasure", "treasure", Stays, 3, "EndTreasureOpen"),
        On("QuestResult", "joy", Idle),
        On("StationRelease", "station", Idle),
        On("ArmOut", "arm_out", "ArmAim"),
        On("ArmAim", "arm_aim"),
        On("ArmShot", "arm_shot", "ArmAim"),
        On("ArmIn", "arm_in", Idle, .7f, "EndArmTransformEnd"),
        On("jetpack", "jetpack", Stays),
        On("Fly", "fly"),
        On("jetpack_landing", "jetpack_landing", Idle),
        On("appearance", "appearance", Idle),
        On("exit", "exit", Stays),
        On("GoIn", "go_in", Stays),
        On("GoOut", "go_out", Idle),
        On("not_fishing_idle", "not_fishing_idle"),
        On("fishing_throw", "fishing_throw", Stays, 1.5f, "EndFishingThrow"),
        On("fishing_idle", "fishing_idle"),
        On("fishing_nibble", "fishing_nibble"),
        On("fishing_bite", "fishing_bite"),
        On("fishing_success", "fishing_success", Stays, 2.4f, "EndFishingSuccess"),
        On("fishing_fail", "fishing_fail", Stays, 2.8f, "EndFishingFail"),
        On("fishing_cancel", "fishing_cancel", Stays, 1.3f, "EndFishingCancel"),
    ];

    /// <summary>
    /// Level ground ends at 8 degrees, but climbing starts only above 9 and descending below -9. At
    /// 8.5 neither condition holds, so a climbing robot goes on climbing and a walking one walks
    /// on, instead of flickering between the two.
    /// </summary>
    const string Even = "Wades = false, Tired = false, Slope > -8, Slope < 8";

    /// <summary>Between two paces lies a gap in which the robot keeps the one it has.</summary>
    static readonly (string Name, string When)[] Paces =
    [
        ("Wade", "Wades = true"),
        ("Trudge", "Wades = false, Tired = true"),
        ("Climb", "Wades = false, Tired = false, Slope > 9"),
        ("Descend", "Wades = false, Tired = false, Slope < -9"),
        ("Walk", Even + ", Speed < 3.2"),
        ("Run", Even + ", Speed > 3.8, Speed < 7.6"),
        ("Dash", Even + ", Speed > 8.4"),
    ];

    /// <summary>
    /// This text is added as it stands, so it spells out HumanoidIdle and broken_idle, which must
    /// match Idle and Tired. SlipStage leads through a slip: 2 starts it from any state, 3 turns
    /// Slip into Slide, and 0 brings each of the slipping states back to standing.
    /// </summary>
    const string Others = """
          <Go from="*" to="FallAsleep" when="Sleep" fade="0.2"/>
          <Go from="*" to="Treasure" when="Treasure" fade="0.1"/>
          <Go from="*" to="QuestResult" when="QuestResult" fade="0.1"/>
          <Go from="*" to="StationRelease" when="StationRelease" fade="0.1"/>
          <Go from="*" to="ArmIn" when="Transform_end"/>
          <Go from="*" to="jetpack" when="JetPack" fade="0.1"/>
          <Go from="*" to="jetpack_landing" when="JetPackOff"/>
          <Go from="*" to="Slip" when="SlipStage = 2" fade="0.15"/>
          <Go from="Slip" to="Slide" when="SlipStage = 3" fade="0.15"/>
          <Go from="Slip" to="HumanoidIdle" when="SlipStage = 0" fade="0.2"/>
          <Go from="Slide" to="HumanoidIdle" when="SlipStage = 0" fade="0.2"/>
          <Go from="run_downhill" to="HumanoidIdle" when="SlipStage = 0" fade="0.2"/>
          <Go from="GoOut" to="HumanoidIdle" when="Move = true" fade="0.1"/>
          <Go from="Wake" to="HumanoidIdle" when="Move = true" fade="0.1"/>
          <Go from="FallAsleep" to="Wake" when="Tired = false" fade="0.2"/>
          <Go from="Asleep" to="Wake" when="Tired = false" fade="0.1"/>
          <Go from="ItemHold" to="HumanoidIdle" when="ItemGet = false" fade="0.2"/>
          <Go from="fishing_throw" to="fishing_idle" when="ThrowEnd"/>
          <Go from="HumanoidIdle" to="broken_idle" when="Tired = true" fade="0.3"/>
          <Go from="broken_idle" to="HumanoidIdle" when="Tired = false" fade="0.3"/>
        """;

    /// <summary>Each loop of a pace begins when the left foot touches the ground; the right one follows after half of it.</summary>
    const string Feet = """<Event at="0" name="OnFoot"/><Event at="50%" name="OnFoot"/>""";

    /// <summary>The game also plays its states on the upper layer, where nothing moves.</summary>
    const string Rest = """
          <Layer name="Lean">
            <State name="Upright" motion="{0}:lean_none"/>
            <State name="Left" motion="{0}:lean_left">{1}</State>
            <State name="Right" motion="{0}:lean_right">{1}</State>
            <Go from="*" to="Left" when="Move = true, TurnAngle &lt; -12" fade="0.3"/>
            <Go from="*" to="Right" when="Move = true, TurnAngle &gt; 12" fade="0.3"/>
            <Go from="Left" to="Upright" when="TurnAngle &gt; -8" fade="0.3"/>
            <Go from="Right" to="Upright" when="TurnAngle &lt; 8" fade="0.3"/>
            <Go from="*" to="Upright" when="Move = false" fade="0.2"/>
          </Layer>
        """;

    /// <summary>
    /// The number is padded to seven digits both in the clips' path and in the file's name. Only
    /// the gliding legs get other events; states and ways are the same for all.
    /// </summary>
    public static ContentFile For(int legs)
    {
        var states = Controller(string.Format(Path, legs), legs == Gliding);
        return ContentFile.Text($"Map/Player/Animator/MapPlayerAnim_{legs:D7}.xml", states);
    }

    /// <summary>
    /// Lets a row of States leave out what it doesn't need: by default a state loops and tells
    /// nothing. A time matters only together with an event's name, as Controller writes the two as
    /// one.
    /// </summary>
    static (string, string, string?, float, string) On(
        string name,
        string clip,
        string? then = null,
        float seconds = 0,
        string told = ""
    ) => (name, clip, then, seconds, told);

    /// <summary>
    /// The order of the text matters: a way may rely on standing before a looser one, and layers
    /// follow the base states.
    /// </summary>
    static string Controller(string motions, bool isGliding)
    {
        var text = new StringBuilder("<States>\n");
        foreach (var flag in (string[])["Move", "Tired", "ItemGet", "Stay", "Wades"])
            text.Append($"  <Parameter name=\"{flag}\" kind=\"Bool\"/>\n");
        // Speed starts at 6, which lies in the range of Run, 3.8 to 7.6, so a robot whose speed
        // nobody has set runs on level ground.
        text.Append(
            "  <Parameter name=\"SlipStage\" kind=\"Int\"/>\n  <Parameter name=\"TurnAngle\" kind=\"Float\"/>\n  <Parameter name=\"Slope\" kind=\"Float\"/>\n  <Parameter name=\"Speed\" kind=\"Float\" value=\"6\"/>\n"
        );
        foreach (var (name, clip, then, seconds, told) in States)
        {
            // Null writes no attribute, Stays stops the loop and names no successor, and any other
            // text is the name of the state that follows.
            var follows =
                then is null ? ""
                : then == Stays ? " loops=\"false\""
                : $" loops=\"false\" then=\"{then}\"";
            // The first case that fits wins, so each state gets events from one source only. The
            // gliding Wade must be tested before the paces, or it would get footsteps, and an
            // event given in States to a pace or to Idle would not be written. The invariant
            // format keeps .7 from becoming "0,7".
            var events =
                name == Idle ? Chirp
                : name == "Wade" && isGliding ? """<Event at="0.1" name="PlayJetSkiAnimSE"/>"""
                : Array.Exists(Paces, pace => pace.Name == name) ? Feet
                : told == "" ? ""
                : FormattableString.Invariant($"<Event at=\"{seconds}\" name=\"{told}\"/>");
            text.Append($"  <State name=\"{name}\" motion=\"{motions}:{clip}\"{follows}>{events}</State>\n");
        }
        text.Append(Others).Append('\n');
        string[] standing = [Idle, Tired],
            going = [.. Paces.Select(pace => pace.Name)];
        // When the robot stops tired, both conditions hold, so the stricter way to Tired is
        // written before the plain one to Idle. From each of the seven paces there are eight ways:
        // these two and one to each other pace, but none to itself, which would start its loop
        // again.
        foreach (var from in going)
        {
            text.Append(Go(from, Tired, "Move = false, Tired = true")).Append(Go(from, Idle, "Move = false"));
            // Move is not asked here, as the robot is already going. At a speed of 3.5 neither
            // Walk nor Run fits, so it keeps its pace.
            foreach (var (to, when) in Paces)
                if (to != from)
                    text.Append(Go(from, to, when));
        }
        foreach (var from in standing)
        {
            // From standing there is no pace to keep, so a value in a gap, such as a speed of 3.5,
            // would leave the robot gliding along in its idle state. The plain way to Walk catches
            // this, and it comes last so that a fitting pace is written first.
            foreach (var (to, when) in Paces)
                text.Append(Go(from, to, "Move = true, " + when));
            text.Append(Go(from, "Walk", "Move = true"));
        }
        // Every state appears again by name, without clip or events, so that an event is written
        // on the base layer only. As the names come from States, a new row shows up in both.
        text.Append("  <Layer name=\"Upper Layer\">\n");
        foreach (var state in States)
            text.Append($"    <State name=\"{state.Name}\"/>\n");
        // Replace fills in the marks, and {1} becomes empty for legs that do not glide, so only
        // gliding legs tell of a turn when they lean.
        return text.Append("  </Layer>\n")
            .Append(Rest.Replace("{0}", motions).Replace("{1}", isGliding ? """<Event at="0.1" name="Turn"/>""" : ""))
            .Append("\n</States>\n")
            .ToString();
    }

    /// <summary>
    /// Conditions come in with plain &lt; and &gt; and are made fit for an XML attribute here.
    /// Texts that don't pass through this method, such as Rest, have to write &amp;lt; and &amp;gt;
    /// themselves.
    /// </summary>
    static string Go(string from, string to, string when) =>
        $"  <Go from=\"{from}\" to=\"{to}\" when=\"{when.Replace("<", "&lt;").Replace(">", "&gt;")}\" fade=\"0.15\"/>\n";
}
