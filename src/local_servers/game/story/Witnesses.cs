using Brevant.Net;
using LocalServers.Assets.Recipes;
using LocalServers.Tables;

namespace LocalServers.Game;

/// <summary>Where some quests lead, somebody stands at a sign and remembers, in place of a chest: one after the other, as the quest's page `witnesses/44` tells.</summary>
static class Witnesses
{
    /// <summary>Their signs have numbers above those of quests.</summary>
    const int SignsOfQuest = 1000;

    public static bool Has(Call call, QuestRule rule) => Words(call, rule.Quest.QuestId).Length > 0;

    static string[] Words(Call call, int quest) =>
        [.. call.Master.Pages[$"witnesses/{quest}"].Select(content => content.Text)];

    /// <summary>Those whom open quests ask for now.</summary>
    public static IEnumerable<Signboard> Signs(Call call) =>
        from rule in Quests.Open(call)
        where Has(call, rule)
        let quest = Quests.For(call, rule)
        select new Signboard
        {
            SignboardId = quest.QuestId * SignsOfQuest + quest.ProgressAmount,
            QuestId = quest.QuestId,
            Category = quest.Category,
            DifficultyLevel = quest.DifficultyLevel,
            Latitude = quest.Latitude,
            Longitude = quest.Longitude,
        };

    /// <summary>Lets the one at this sign speak, and shows where the next one is. False for the sign of a quest.</summary>
    public static bool Ask(Call call, int sign, SignboardShowResponse answer)
    {
        var (id, number) = Math.DivRem(sign, SignsOfQuest);
        if (id == 0 || Words(call, id) is not { Length: > 0 } words)
            return false;
        answer.Type = SignboardType.Image;
        // The quest may ask for more of them than the page has.
        var who = number % words.Length;
        answer.Text = words[who];
        var picture = $"Witness/{id}_{who + 1}";
        answer.AssetPath = StoryPictures.HasOfQuest(picture) ? picture : "";
        if (Signs(call).Any(one => one.SignboardId == sign))
            Quests.Hear(call, Deed.Reach, [$"{id}"], 1);
        answer.Signboards = [.. Signs(call).Where(one => one.QuestId == id)];
        if (answer.Signboards.Length > 0)
            answer.OpenQuestLocations = [Quests.Location(call, Quests.Rule(call, id))];
        return true;
    }
}
