namespace LocalServers.Assets.Recipes.Stories;

using Operation = Dictionary<string, object>;

/// What opens the scenes of a story: the script that the game asks for by the story's name. Those of several parts belong to the map.
static class StoryFrame
{
    const string Opening = "Opening";

    public static IReadOnlyList<Operation> Write(string name, IReadOnlyList<StoryPart> parts) =>
        [
            .. name == Opening ? (Operation[])[Scenes(StoryRecipe.Film)] : [],
            .. parts.Where(part => part.Name == "").Select(part => Scenes(StoryRecipe.NameOf(name, part))),
        ];

    static Operation Scenes(string story) => StoryScript.Op("SubEvent", ("m_EventName", story), ("m_IsControl", true));
}
