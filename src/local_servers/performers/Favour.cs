using System.Text.RegularExpressions;

namespace LocalServers.Performers;

/// <summary>Something that somebody in the audience did, for which a performer may thank him by name.</summary>
/// <param name="Kind">As `game_talk.csv` names it.</param>
/// <param name="Name">None when a gift doesn't say who sends it.</param>
/// <param name="What">The comment, the gift's id, the costume, or how often.</param>
/// <param name="PellomaId">For whom it was; 0 for all.</param>
sealed partial record Favour(string Kind, string UserId, string? Name, string What, int PellomaId = 0)
{
    public const string Come = "Come",
        Again = "Again",
        Gift = "Gift",
        Costume = "Costume",
        Comment = "Comment",
        Claps = "Claps";

    /// <summary>Who gives the bouquet with which the story begins. Its label says that it is for ミカン.</summary>
    public const string Anonymous = "名無しさん";

    /// <summary>Only those who really watch come and go; the people of the town are always there.</summary>
    public bool IsVisit => Kind is Come or Again;

    /// <summary>The line without the honorific after the blank for the name, when that name ends with one already, as 名無しさん does.</summary>
    public string WithOneHonorific(string line) =>
        Name?.EndsWith("さん") == true ? Honorific().Replace(line, "{name}") : line;

    [GeneratedRegex(@"\{name\}(さん|さま|どの|氏)")]
    private static partial Regex Honorific();
}
