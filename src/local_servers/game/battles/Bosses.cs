using Brevant.Net;
using Country;

namespace LocalServers.Game;

/// <summary>Large parcels: a BOSS, or several enemies in a row. Some wait in the dungeons of quests; others stand among the enemies of the streets.</summary>
static class Bosses
{
    const string QuestSign = "quest-boss-";

    /// <summary>Share of BOSSES among the enemies in the streets.</summary>
    public const double Share = .06;

    /// <summary>Share of them who are several in a row.</summary>
    const double RowShare = .5;
    const int FewestInRow = 3,
        MostInRow = 5;

    /// <summary>False for newcomers, who learn from single enemies.</summary>
    public static bool AreAbout(Call call) => !Story.IsNewcomer(call);

    public static IEnumerable<SpawnLocation> OfQuests(Call call) =>
        from rule in Quests.Open(call)
        where rule.Deed == Deed.DefeatBoss
        let quest = Quests.For(call, rule)
        where quest.Latitude > 0
        select At(call, quest, QuestSign);

    /// <summary>The BOSS at a quest's destination; with `giant`, that gift as a giant.</summary>
    public static SpawnLocation At(Call call, Quest quest, string sign, int? giant = null) =>
        new()
        {
            UniqueId = $"{sign}{quest.QuestId}",
            QuestId = quest.QuestId,
            QuestCategory = quest.Category,
            GiftItemIdForAppearance = giant,
            SpawnRarity = giant is null ? SpawnRarity.Gold : SpawnRarity.Rainbow,
            AppearanceType = giant is null ? SpawnLocationAppearanceType.Boss : SpawnLocationAppearanceType.Enemy,
            Latitude = quest.Latitude,
            Longitude = quest.Longitude,
            AppearStartAt = call.Now.Date,
            AppearEndAt = call.Now.Date,
            ExpireAt = call.Now.AddDays(1),
        };

    /// <summary>The quest whose BOSS this is; empty for all others.</summary>
    public static string QuestOf(string battle) => battle.StartsWith(QuestSign) ? battle[QuestSign.Length..] : "";

    /// <summary>The BOSS of a quest; null when he was beaten.</summary>
    public static SpawnLocation? OfQuest(Call call, string id) =>
        OfQuests(call).FirstOrDefault(location => location.UniqueId == id);

    /// <summary>The enemies that come out of a large parcel.</summary>
    public static Enemy[] Of(Call call, SpawnLocation location)
    {
        if (location.GiftItemIdForAppearance is { } giant)
            return [Opponents.Boss(call, call.Master.FindGift(giant)!)];
        if (location.AppearanceType != SpawnLocationAppearanceType.Boss)
            return [Opponents.Of(call, location)];
        var dice = new Dice(Chance.Bits((int)(location.Latitude * 1e6), (int)(location.Longitude * 1e6), 1));
        if (location.QuestId is { } quest)
            return [Opponents.Boss(call, Quests.Rule(call, quest).Of, dice)];
        if (StoryRow.Is(location.UniqueId))
            return StoryRow.Next(call, dice);
        if (dice.Next() >= RowShare)
            return [Opponents.Boss(call, "", dice)];
        return Row(call, FewestInRow + dice.Next(MostInRow - FewestInRow + 1), dice);
    }

    static Enemy[] Row(Call call, int length, Dice dice)
    {
        var row = new Enemy[length];
        for (var i = 0; i < row.Length; i++)
            row[i] = Opponents.InRow(Opponents.Any(call, ref dice));
        return row;
    }
}
