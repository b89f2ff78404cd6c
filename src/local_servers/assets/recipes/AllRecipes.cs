namespace LocalServers.Assets.Recipes;

/// Everything that makes content.
static class AllRecipes
{
    public static IReadOnlyList<IRecipe> List { get; } = [new SoundRecipe()];
}
