namespace LocalServers.Assets.Recipes;

/// <summary>What each performer does in the player's room, and where the story leads: she looks around and waves now and then.</summary>
sealed class PerformerMotions : IRecipe
{
    /// <summary>No performer, but the story leads to her too.</summary>
    const int Fumi = 9;

    public IEnumerable<ContentFile> Files(ContentFolder content) =>
        content
            .Tables.Performers.Select(performer => performer.PellomaId)
            .Append(Fumi)
            .Select(id =>
            {
                var states = States($"Character/Model/{id}0001");
                return ContentFile.Text($"Profile/Animator/{id}/Profile.xml", states);
            });

    static string States(string model) =>
        $"""
            <States>
              <State name="Idle" motion="{model}:idle" loops="false" then="Look"/>
              <State name="Look" motion="{model}:idle" loops="false" then="Wave"/>
              <State name="Wave" motion="{model}:wave" loops="false" then="Idle"/>
            </States>
            """;
}
