namespace LocalServers.Assets.Recipes.Stories;

using Operation = Dictionary<string, object>;

/// What opens the scenes of a story: the script that the game asks for by the story's name. Those of several parts belong to the map.
static class StoryFrame
{
    public static IReadOnlyList<Operation> Write(string name, IReadOnlyList<StoryPart> parts) =>
        [
            .. parts
                .Where(part => part.Name == "")
                .Select(part =>
                    StoryScript.Op("SubEvent", ("m_EventName", StoryRecipe.NameOf(name, part)), ("m_IsControl", true))
                ),
        ];
}
