namespace LocalServers.Assets.Recipes.Stories;

using Operation = Dictionary<string, object>;

/// What opens the scenes of a story: the script that the game asks for by the story's name.
static class StoryFrame
{
    public static IReadOnlyList<Operation> Write(string name, IReadOnlyList<StoryPart> parts) =>
        [
            .. parts
                .Where(part => part.Scenes.Count > 0)
                .Select(part =>
                    StoryScript.Op(
                        "SubEvent",
                        ("m_EventName", StoryRecipe.NameOf(name, part)),
                        ("m_IsControl", true)
                    )
                ),
        ];
}
