using System.Text;

namespace LocalServers.Assets.Recipes.Stories;

/// <summary>What the player's robot does in stories: a controller for each pair of legs, which all move in ways of their own.</summary>
static class RobotTalk
{
    const string Idle = "idle";

    /// <summary>Each clip with the one that follows: itself when it goes on.</summary>
    static readonly (string Clip, string Then)[] States =
    [
        (Idle, Idle),
        ("look_round", Idle),
        ("wave", Idle),
        ("joy", Idle),
        ("dance", "dance"),
        ("item_get", "item_hold"),
        ("item_hold", "item_hold"),
        ("carry", "carry"),
        ("treasure", Idle),
    ];

    public static IEnumerable<string> Words => States.Select(state => state.Clip);

    public static IEnumerable<ContentFile> Files(ContentFolder content)
    {
        int[] legs = [.. content.Tables.Tables.Legs.Select(part => part.ModelId)];
        return legs.Select(leg => File($"OverrideAnimator/{leg:D7}", leg)).Prepend(File("TalkAnim_Player", legs[0]));
    }

    static ContentFile File(string name, int legs)
    {
        var text = new StringBuilder("<States>\n  <Layer name=\"Upper Layer\">\n");
        foreach (var (clip, then) in States)
        {
            var goesOn = then == clip ? "" : $" loops=\"false\" then=\"{then}\"";
            text.Append($"    <State name=\"{clip}\" motion=\"Map/Player/Motions/{legs:D7}:{clip}\"{goesOn}/>\n");
        }
        return ContentFile.Text($"Tutorial/Animations/{name}.xml", text.Append("  </Layer>\n</States>\n").ToString());
    }
}
