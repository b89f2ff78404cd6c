/*
 * Makes the talking animations of each performer in the cast: a controller with all his states, a
 * table that leads from a state's name to its asset, and for each state a motion and a small
 * controller that points to it. The public method groups the wanted moves by person, and the
 * private one turns each group into files. State names and paths must agree across all of these,
 * so they come from one list and from PathOf.
 */
using System.Globalization;
using System.Text;
using System.Text.Json;
using Figures;

namespace LocalServers.Assets.Recipes.Stories;

/// <summary>What performers do while they talk: one controller with a state for each move, and a file for each, of which an event loads only those that it needs.</summary>
static class StoryMotions
{
    const string AnimationPath = "Tutorial/Animations/",
        MotionPath = "Tutorial/Motions/",
        Idle = "idle",
        Waiting = "wait";

    public static IEnumerable<ContentFile> Files(StoryPerson[] cast, IEnumerable<(StoryPerson Who, string Move)> moves)
    {
        // A lookup gives an empty group for a missing key, so a performer without moves still gets
        // his idle state. Repeated moves aren't removed here: the caller must pass distinct pairs,
        // or two files would have one path.
        var known = moves.ToLookup(move => move.Who, move => move.Move);
        return cast.Where(who => who.IsPerformer).SelectMany(who => Files(who, [.. known[who].Order()]));
    }

    static IEnumerable<ContentFile> Files(StoryPerson who, string[] moves)
    {
        (string State, string Move)[] states = [(Idle, Waiting), .. moves.Select(move => (move, move))];
        var speed = (TalkMotions.Pace / 60).ToString("0.###", CultureInfo.InvariantCulture);
        var text = new StringBuilder(
            "<States>\n  <Parameter name=\"LookAt\" kind=\"Float\"/>\n  <Parameter name=\"LookAt_Up-Down\" kind=\"Float\"/>\n"
        );
        foreach (var (state, move) in states)
        {
            // Repeats is asked about the move, not the state, since the idle state plays the move
            // "wait". What doesn't loop falls back to idle.
            var goesOn = TalkMotions.Repeats(move) ? " loops=\"true\"" : $" then=\"{Idle}\"";
            // The file's own motion comes in the place of this empty one.
            text.Append($"  <State name=\"{state}\" seconds=\"1\" speed=\"{speed}\"{goesOn}/>\n");
        }
        yield return ContentFile.Text($"{AnimationPath}TalkAnim_{who.Code}.xml", text.Append("</States>\n").ToString());
        yield return ContentFile.Text(
            $"{AnimationPath}TalkAnimSetting_{who.Code}.json",
            JsonSerializer.Serialize(
                new
                {
                    StateGroupList = states.Select(state => new
                    {
                        Name = state.State,
                        ClipList = new[] { new { Name = state.State, AssetPath = PathOf(who, state.State) } },
                    }),
                }
            )
        );
        foreach (var (state, move) in states)
        {
            var path = PathOf(who, state);
            yield return ContentFile.Made($"{path}.glb", typeof(TalkMotions), () =>
                TalkMotions.File(who.PellomaId, move, state)
            );
            // The part after the colon is the state's name, as given to TalkMotions.File above:
            // the idle state is found as "idle", though its move is "wait".
            yield return ContentFile.Text(
                $"{path}.xml",
                $"<States><State name=\"{state}\" motion=\"{path}:{state}\"/></States>"
            );
        }
    }

    static string PathOf(StoryPerson who, string state) => $"{MotionPath}{who.Code}/{state}";
}
