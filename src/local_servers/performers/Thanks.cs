namespace LocalServers.Performers;

/// <summary>Whoever gives something is thanked at once, also in the middle of a song: the performer beams, and his name stands over her head.</summary>
sealed class Thanks(GameTexts texts, Func<Guestbook> guests)
{
    public const string Face = "Joy";

    /// <summary>Milliseconds after a gift was given between which she thanks for it: it has landed by then, and shown the giver's face.</summary>
    const int From = 3000,
        Until = 6500;

    /// <summary>A performer who is speaking gives thanks in her next pause that is long enough to read them, if that comes soon enough.</summary>
    const int ShortestPause = 2000,
        LongestWait = 14_000;

    /// <summary>What she says then, or null. Whoever really watches goes before the people of the town.</summary>
    /// <param name="speaksForAll">She thanks for what was given to nobody in particular.</param>
    public string? At(long tick, int pellomaId, bool speaksForAll = true) =>
        For(tick - Until, tick - From, pellomaId, speaksForAll);

    /// <summary>The same for somebody who is often busy: what lands meanwhile waits for her next pause.</summary>
    /// <param name="busy">From when until when, one after the other, as `time` counts.</param>
    public string? Between(
        IEnumerable<(int From, int Until)> busy,
        int time,
        long tick,
        int pellomaId,
        bool speaksForAll
    )
    {
        const int lasting = Until - From;
        var lastPause = -LongestWait;
        var (from, until) = (lastPause - lasting, int.MaxValue);
        foreach (var (begin, end) in busy)
        {
            if (begin - from >= ShortestPause)
            {
                until = begin;
                if (time < until)
                    break;
                lastPause = until;
            }
            from = end;
            until = int.MaxValue;
        }
        if (time < from)
            return null;
        // Of what has landed, all that came too late for the last pause and early enough for this one.
        var first = time < from + lasting ? Math.Max(lastPause - ShortestPause, time - LongestWait) : time - lasting;
        var last = Math.Min(time, until - ShortestPause);
        var zero = tick - time - From;
        return For(zero + first, zero + last, pellomaId, speaksForAll);
    }

    /// <summary>Thanks for what was given after `from` and before `until`.</summary>
    string? For(long from, long until, int pellomaId, bool speaksForAll)
    {
        var favour = guests()
            .FavoursBetween(from + 1, until)
            .Where(favour => favour.Kind is Favour.Gift or Favour.Bouquet or Favour.Costume)
            .Where(favour => favour.PellomaId == pellomaId || favour.PellomaId == 0 && speaksForAll)
            .OrderBy(favour => guests().IsWatching(favour.UserId))
            .LastOrDefault();
        if (favour is null)
            return null;
        var occasion = favour.Kind switch
        {
            Favour.Costume => "Dressed",
            Favour.Gift => nameof(Thanks),
            _ => favour.Kind,
        };
        var line = texts.Choose(nameof(Reply), occasion, pellomaId, new Random(0));
        return line.Text.Replace("{name}", favour.Name);
    }
}
