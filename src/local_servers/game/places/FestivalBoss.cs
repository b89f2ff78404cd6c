using Brevant.Net;
using Country;

namespace LocalServers.Game;

/// <summary>A boss of a festival's dungeon, whom all players beat together: the common one, or the rare one that has to be earned.</summary>
sealed record FestivalBoss(Lying Dungeon, bool IsRare)
{
    /// <summary>How many of each one dungeon has for all players together.</summary>
    public const int Common = 24,
        Rare = 12;

    /// <summary>Seconds that a neighbour needs for one.</summary>
    const int Quickest = 18,
        Slowest = 44;

    public static (FestivalBoss Common, FestivalBoss Rare) In(Lying dungeon) =>
        (new(dungeon, false), new(dungeon, true));

    public string Id => $"{Dungeon.Id}_{(IsRare ? "rare" : "boss")}";

    Lying Lying => new(Id, Dungeon.At, Dungeon.Until, 0);

    public bool IsBeaten(Call call) => Taken.Of(call).Has(Lying);

    /// <summary>He is gone for this user, whose time is kept.</summary>
    public void Beat(Call call, int seconds)
    {
        Taken.Add(call, Lying);
        call.Save(new BossTime { Seconds = seconds }, Id);
    }

    /// <summary>With how many are left of him: neighbours beat most of them while the festival lasts.</summary>
    public LimitedEnemyLocation Location(Call call)
    {
        var total = IsRare ? Rare : Common;
        var passed = 1 - Math.Clamp((Dungeon.Until - call.Now) / Festivals.Lasts, 0, 1);
        return new LimitedEnemyLocation
        {
            Index = IsRare ? 1 : 0,
            RemainingNumber = new RemainingNumber { Total = total, Remaining = total - (int)(total * .8 * passed) },
        };
    }

    /// <summary>The gift that he holds, of a kind that the story has already introduced and doesn't keep for itself.</summary>
    public GiftItem Gift(Call call)
    {
        var dice = new Dice(Dungeon.Luck + (IsRare ? 1u : 0));
        var gifts = call
            .Master.Tables.GiftItemList.Where(gift => gift.AreaNameJapanese == "" && gift.Rarity > 2 == IsRare)
            .ToArray();
        string[] unknown = [.. Story.StillUnknown(call)];
        return gifts
            .Skip(dice.Next(gifts.Length))
            .Concat(gifts)
            .First(gift => !unknown.Contains(call.Master.KindOf(gift.Id).Name) && !Opponents.IsOnlyBoss(call, gift));
    }

    /// <summary>Who has beaten him, the quickest on top.</summary>
    public RankingUser[] Ranking(Call call)
    {
        var number = Location(call).RemainingNumber;
        var rows = call
            .Master.Neighbours.Take(number.Total - number.Remaining)
            .Select((user, i) => Fans.Row(user, NeighboursTime(i)));
        if (call.Find<BossTime>(Id) is { } mine)
            rows = rows.Append(Fans.Row(call.User, mine.Seconds));
        return Fans.Placed(rows.OrderBy(row => row.Score));
    }

    int NeighboursTime(int neighbour) =>
        Quickest + new Dice(Dungeon.Luck + (uint)(neighbour * 2 + (IsRare ? 1 : 0))).Next(Slowest - Quickest);

    /// <summary>How long the user needed for one.</summary>
    [Serializable]
    class BossTime
    {
        public int Seconds;
    }
}
