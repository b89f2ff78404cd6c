namespace LocalServers.Assets.Recipes.Stories;

/// The light of a scene's people, by the hour at which it plays.
static class StoryHours
{
    public static readonly string[] All = ["Day", "Sunset", "Night"];

    public static string Of(string hour) =>
        hour switch
        {
            "evening" => "Sunset",
            "night" => "Night",
            _ => "Day",
        };

    public static string PathOf(string hour) => $"Tutorial/Objects/Hour{hour}";

    public static IEnumerable<ContentFile> Files =>
        All.Select(hour => StoryRecipe.Text($"{PathOf(hour)}.xml", $"<EventHour Daytime=\"{hour}\"/>"));
}
