namespace LocalServers.Assets.Recipes;

/// <summary>What is embossed on the medals: a sign for each.</summary>
sealed class MedalRecipe : IRecipe
{
    public IEnumerable<ContentFile> Files(ContentFolder content) =>
        content
            .Table("medals")
            .Rows.Select(
                (row, i) =>
                    content.BuiltIn($"Icons/{row["icon"]}.svg", $"Textures/Pelloma/Achieve/{i + 1}.svg")
                    ?? throw new InvalidDataException($"{row.Place} has the icon {row["icon"]}, which doesn't exist")
            );
}
