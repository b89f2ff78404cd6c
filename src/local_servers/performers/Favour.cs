namespace LocalServers.Performers;

/// Something that somebody in the audience did, for which a performer may thank him by name.
/// <param name="Kind">As `game_talk.csv` names it.</param>
/// <param name="What">The comment, the gift's id, or how often.</param>
sealed record Favour(string Kind, string UserId, string Name, string What)
{
    public const string Come = "Come",
        Again = "Again",
        Gift = "Gift",
        Comment = "Comment",
        Claps = "Claps";

    /// Only those who really watch come and go; the people of the town are always there.
    public bool IsVisit => Kind is Come or Again;
}
