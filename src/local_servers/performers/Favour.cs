namespace LocalServers.Performers;

/// <summary>Something that somebody in the audience did, for which a performer may thank him by name.</summary>
/// <param name="Kind">As `game_talk.csv` names it.</param>
/// <param name="Name">None when a gift doesn't say who sends it.</param>
/// <param name="What">The comment, the gift's id, the costume, or how often.</param>
/// <param name="PellomaId">For whom it was; 0 for all.</param>
sealed record Favour(string Kind, string UserId, string? Name, string What, int PellomaId = 0)
{
    public const string Come = "Come",
        Again = "Again",
        Gift = "Gift",
        Costume = "Costume",
        Comment = "Comment",
        Claps = "Claps";

    /// <summary>The gift with which the story begins. Performers read its label aloud, which says for whom it is, but not who sends it.</summary>
    public const string Bouquet = "Bouquet";

    /// <summary>Only those who really watch come and go; the people of the town are always there.</summary>
    public bool IsVisit => Kind is Come or Again;
}
