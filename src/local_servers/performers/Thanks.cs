namespace LocalServers.Performers;

/// Whoever gives something is thanked at once, also in the middle of a song: the performer beams, and his name stands over her head.
sealed class Thanks(GameTexts texts, Func<Guestbook> guests)
{
    public const string Face = "Joy";

    /// Milliseconds after the gift was given: then it has landed.
    const int From = 1500,
        Until = 5000;

    /// What she says then, or none. Who really watches goes before the people of the town.
    /// <param name="speaksForAll">She thanks for what was given to nobody in particular.</param>
    public string? At(long tick, int pellomaId, bool speaksForAll = true)
    {
        var favour = guests()
            .FavoursBetween(tick - Until + 1, tick - From)
            .Where(favour => favour.Kind is Favour.Gift or Favour.Costume)
            .Where(favour => favour.PellomaId == pellomaId || favour.PellomaId == 0 && speaksForAll)
            .OrderBy(favour => guests().IsWatching(favour.UserId))
            .LastOrDefault();
        return favour == null
            ? null
            : texts
                .Choose(nameof(Reply), favour.PellomaId == 0 ? nameof(Thanks) : "Dressed", pellomaId, new Random(0))
                .Text.Replace("{name}", favour.Name);
    }
}
