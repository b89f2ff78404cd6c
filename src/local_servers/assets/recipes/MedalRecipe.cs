/*
 * Gives each row of the medals table its built-in icon under the number of its deed plus one, and
 * stops with the row's place when that icon doesn't exist.
 */
using LocalServers.Game;

namespace LocalServers.Assets.Recipes;

/// <summary>What is embossed on the medals: a sign for each.</summary>
sealed class MedalRecipe : IRecipe
{
    public IEnumerable<ContentFile> Files(ContentFolder content) =>
        content
            .Table("medals")
            .Rows.Select(row =>
                content.BuiltIn(
                    $"Icons/{row["icon"]}.svg",
                    $"Textures/Pelloma/Achieve/{1 + (int)row.Name<Medals.Deed>("deed")}.svg"
                ) ?? throw new InvalidDataException($"{row.Place} has the icon {row["icon"]}, which doesn't exist")
            );
}
