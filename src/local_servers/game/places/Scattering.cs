using System.Globalization;
using Country;

namespace LocalServers.Game;

/// <summary>One thing of a scattering, for as long as it lies there. Whatever is to be decided about it comes from its luck.</summary>
sealed record Lying(string Id, Spot At, DateTime Until, uint Luck)
{
    public Dice Dice => new(Luck);
}

/// <summary>
/// Things of one kind, all over the country. No table lists them: the square of a grid, the span of time and the kind decide what lies where, and the id carries them.
/// So every answer about a place is the same, from wherever it is asked and after a restart.
/// `place` finds a place in a square, or none; a tile has `inRow` squares in a row.
/// </summary>
sealed class Scattering
{
    /// <summary>Units around the player that an answer covers: more than he sees, since the client removes at once whatever an answer doesn't list.</summary>
    public const double Reach = 800;

    /// <summary>How old a client's news may be.</summary>
    static readonly TimeSpan Late = TimeSpan.FromMinutes(10);

    const int PlotsKept = 50000;

    readonly char sign;
    readonly double side;
    readonly TimeSpan stays;
    readonly Cache<(int X, int Y, long Span), Lying?> known;

    readonly bool isTogether;

    public Scattering(char sign, int inRow, TimeSpan stays, Func<Plot, Spot?> place, bool isTogether = false)
    {
        this.sign = sign;
        this.stays = stays;
        this.isTogether = isTogether;
        side = new Tile(0, 0).Side / inRow;
        known = new(PlotsKept, key =>
        {
            var plot = new Plot(new(key.X * side, key.Y * side), side, Seed(key.X, key.Y, key.Span));
            return place(plot) is { } at
                ? new($"{sign}{key.Span}_{key.X}_{key.Y}", at, End(key.X, key.Y, key.Span), plot.Dice.Bits())
                : null;
        });
    }

    public IEnumerable<Lying> Around(Spot at, DateTime now, double reach = Reach)
    {
        for (var y = Index(at.Y - reach); y <= Index(at.Y + reach); y++)
        for (var x = Index(at.X - reach); x <= Index(at.X + reach); x++)
            if (known[(x, y, SpanAt(x, y, now))] is { } lying && (lying.At - at).Length < reach)
                yield return lying;
    }

    /// <summary>What an id from a client stands for, if it lies there now or did when the player took it.</summary>
    public Lying? Find(string? id, DateTime now)
    {
        if (id is not { Length: > 1 } || id[0] != sign)
            return null;
        var parts = id[1..].Split('_');
        return
            parts.Length == 3
            && long.TryParse(parts[0], CultureInfo.InvariantCulture, out var span)
            && int.TryParse(parts[1], CultureInfo.InvariantCulture, out var x)
            && int.TryParse(parts[2], CultureInfo.InvariantCulture, out var y)
            && (span == SpanAt(x, y, now) || span == SpanAt(x, y, now - Late))
            ? known[(x, y, span)]
            : null;
    }

    int Index(double at) => (int)Math.Floor(at / side);

    uint Seed(int x, int y, long span) => Chance.Bits(x, y, (int)span * 31 + sign);

    // Each square changes at an hour of its own, so that never all is new at once, unless it belongs together.
    TimeSpan Shift(int x, int y) => isTogether ? TimeSpan.Zero : stays * Chance.Share(x, y, sign);

    long SpanAt(int x, int y, DateTime now) => (now + Shift(x, y)).Ticks / stays.Ticks;

    DateTime End(int x, int y, long span) => new DateTime((span + 1) * stays.Ticks, DateTimeKind.Local) - Shift(x, y);
}
