namespace LocalServers.Assets.Recipes;

/// <summary>The texts of code and of errors: those of the program, until a newer table lies under `content/bundles/MessageData`.</summary>
sealed class MessageTables : IRecipe
{
    public IEnumerable<ContentFile> Files(ContentFolder content) =>
        new[]
        {
            content.BuiltIn("Message/Error.json", "MessageData/ErrorMessage.json"),
            content.BuiltIn("Message/MessageGeneratedData.json", "MessageData/MessageGeneratedData.json"),
        }.OfType<ContentFile>();
}
