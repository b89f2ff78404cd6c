using System.Text;

namespace LocalServers.Assets.Recipes;

/// What each performer does in the player's room: she looks around and waves now and then.
sealed class PerformerMotions : IRecipe
{
    public IEnumerable<ContentFile> Files(ContentFolder content) =>
        content.Tables.Performers.Select(performer =>
        {
            var states = States($"Character/Model/{performer.PellomaId}0001");
            return new ContentFile($"Profile/Animator/{performer.PellomaId}/Profile.xml", states, () =>
                Encoding.UTF8.GetBytes(states)
            );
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
