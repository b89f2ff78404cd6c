using Brevant;

namespace LocalServers.Assets.Recipes;

/// <summary>An empty atlas for each type without a file of its own, since scenes download the atlases of their screens by type.</summary>
sealed class Atlases : IRecipe
{
    public IEnumerable<ContentFile> Files(ContentFolder content) =>
        Enum.GetNames<AtlasType>()
            .Where(name => name != nameof(AtlasType.None))
            .Select(name =>
            {
                var text = $$"""{ "Tag": "{{name}}", "Sprites": {} }""";
                return ContentFile.Text($"Atlas/{name}/{name}.atlas", text);
            });
}
