namespace LocalServers.Performers;

/// Whoever gives something is thanked at once, also in the middle of a song: the performer beams, and his name stands over her head.
sealed class Thanks(GameTexts texts, Func<Guestbook> guests)
{
    public const string Face = "Joy";

    /// Milliseconds after the gift was given: then it has landed.
    const int From = 1500,
        Until = 5000;

    /// What she says then, or none. Who really watches goes before the people of the town.
    public string? At(long tick, int pellomaId)
    {
        var gift = guests()
            .GiftsUntil(tick - From)
            .Where(gift => gift.Tick > tick - Until)
            .OrderBy(gift => guests().IsWatching(gift.Notice.UserID))
            .LastOrDefault();
        return gift == null
            ? null
            : texts
                .Choose(nameof(Reply), nameof(Thanks), pellomaId, new Random(0))
                .Text.Replace("{name}", gift.Notice.Name);
    }
}
