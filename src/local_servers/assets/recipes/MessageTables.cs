namespace LocalServers.Assets.Recipes;

/// The texts of code and of errors: those of the program, until a newer table lies under `content/bundles/MessageData`.
sealed class MessageTables : IRecipe
{
    public IEnumerable<ContentFile> Files(ContentFolder content) =>
        new[]
        {
            content.BuiltIn("Message/Error.json", "MessageData/ErrorMessage.json"),
            content.BuiltIn("Message/MessageGeneratedData.json", "MessageData/MessageGeneratedData.json"),
        }.OfType<ContentFile>();
}
