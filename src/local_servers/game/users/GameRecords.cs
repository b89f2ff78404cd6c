/*
 * Keeps a user's running totals and turns them into a profile's record. Hear adds deeds to the
 * saved record by way of Count. Of starts from that record for a user in the store, or from
 * invented numbers for a neighbour, then sets what comes from the user himself.
 */
using Brevant.Net;

namespace LocalServers.Game;

/// <summary>What people have done in all, as their profiles tell it.</summary>
static class GameRecords
{
    const float MetresPerKilometre = 1000;

    public static void Count(Call call, Action<UserGameRecord> count)
    {
        var record = call.Find<UserGameRecord>() ?? new UserGameRecord();
        count(record);
        call.Save(record);
    }

    public static void Hear(Call call, Deed deed, string[] with, int times)
    {
        if (deed == Deed.Defeat)
            Count(call, record => record.TotalKillEnemyAmount += times);
        else if (deed == Deed.PickUp && with.Contains(nameof(MapItemAppearanceType.Default)))
            Count(call, record => record.TotalOpenCardboard += times);
    }

    /// <summary>The record as the profile shows it, a neighbour's too.</summary>
    public static UserGameRecord Of(UserStore store, User user)
    {
        var record = store.Find<User>(user.Id) is null ? OfNeighbour(user) : Kept(store, user);
        // Metres become kilometres with one decimal, so 12340 shows as 12.3. Saving this result
        // would have it divided again at the next reading.
        record.TotalMapRunningDistance = MathF.Round(record.TotalMapRunningDistance / MetresPerKilometre, 1);
        record.GameStartedAt = user.CreatedAt;
        record.UserRank = user.RankGauge.Level;
        return record;
    }

    static UserGameRecord Kept(UserStore store, User user)
    {
        var record = store.Find<UserGameRecord>(user.Id) ?? new UserGameRecord();
        // Counted afresh from the registered pages, whatever number the saved record holds.
        record.GiftItemBookAmount = store.All<UserGiftItemBook>(user.Id).Count(page => page.IsRegistered);
        return record;
    }

    /// <summary>Always the same for the same person: whoever has a higher rank has done more.</summary>
    public static UserGameRecord OfNeighbour(User neighbour)
    {
        // The letters give the seed, since a string's GetHashCode differs between runs. The draws
        // share one sequence, so their order decides each number.
        var lot = new Random(neighbour.Name.Sum(letter => letter));
        // Rank 10 with 12 for each gives 60 to 119.
        int Some(int each) => lot.Next(neighbour.RankGauge.Level * each / 2, neighbour.RankGauge.Level * each);
        return new UserGameRecord
        {
            TotalMapRunningDistance = Some(9000),
            TotalTouchStaminaPortalAmount = Some(6),
            MaxArrivalAltitude = Some(40),
            TotalKillEnemyAmount = Some(12),
            TotalSpeedClear = Some(6),
            GiftItemBookAmount = Some(3),
            TotalAcquireCoinAmount = Some(900),
            TotalCraftMyRoomObjectAmount = Some(3),
            TotalOpenCardboard = Some(15),
            TotalAcquireChipAmountByBetting = Some(40),
        };
    }
}
