namespace LocalServers.Assets;

/// Everything that makes content.
static class Recipes
{
    public static IReadOnlyList<IRecipe> All { get; } = [new MessageTables()];
}
