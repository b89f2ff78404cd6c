using System.Text;
using Brevant;

namespace LocalServers.Assets.Recipes;

/// <summary>Scenes download the atlases of their screens by their types, so there is one for each; without a file it has no sprites yet.</summary>
sealed class Atlases : IRecipe
{
    public IEnumerable<ContentFile> Files(ContentFolder content) =>
        Enum.GetNames<AtlasType>()
            .Where(name => name != nameof(AtlasType.None))
            .Select(name =>
            {
                var text = $$"""{ "Tag": "{{name}}", "Sprites": {} }""";
                return new ContentFile($"Atlas/{name}/{name}.atlas", text, () => Encoding.UTF8.GetBytes(text));
            });
}
