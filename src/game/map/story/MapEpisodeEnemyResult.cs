/*
 * Judges a battle for the current part of the story, either by the number of battles or by the
 * gift that the part wants. Both factories return a new result, and a result with nothing set
 * means that the battle changed nothing.
 */
using Brevant;
using Brevant.Net;

/// <summary>What a battle brought the current part of the story.</summary>
public class MapEpisodeEnemyResult
{
    public bool IsClear;

    /// <summary>What the part asked for is done.</summary>
    public bool IsRestore;
    public int KillCount;

    public void SetKillCount(MainEpisode? episode) => KillCount = episode?.KillCount() ?? 0;

    /// <summary>
    /// With 3 battles required, a `battleNum` of 2 gives `IsRestore` false and `KillCount` 2; a
    /// `battleNum` of 3 makes it true.
    /// </summary>
    public static MapEpisodeEnemyResult GetClearBattleCount(int requireBattleNum, int battleNum) =>
        new() { IsRestore = battleNum >= requireBattleNum, KillCount = battleNum };

    /// <summary>`progress` is what the battle brought the gifts.</summary>
    public static MapEpisodeEnemyResult GetClearCompleteGiftItemResult(
        MainEpisode episode,
        Enemy[] enemies,
        ProgressRateInfo[]? progress
    )
    {
        var result = new MapEpisodeEnemyResult();
        if (!episode.IsExistTargetItem || enemies.Length == 0)
            return result;
        // Only the first gift of the list counts. The first matching case below wins: made whole
        // by this battle, already owned, or carried by an enemy.
        var gift = (int)episode.CollectGiftItemSetList[0].ItemId;
        if (progress?.Any(rate => rate.GiftItemId == gift && rate.CurrentProgressRate >= 100) == true)
            result.IsRestore = true;
        else if (UserManager.I.GetGiftAmount(gift) > 0)
            result.IsClear = true;
        else if (Array.Exists(enemies, enemy => enemy.GiftItemId == gift))
            result.SetKillCount(episode);
        return result;
    }
}
