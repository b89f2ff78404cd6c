using Brevant;
using Brevant.Net;

/// What a battle brought the current part of the story.
public class MapEpisodeEnemyResult
{
    public bool IsClear;

    /// What the part asked for is done.
    public bool IsRestore;
    public int KillCount;

    public void SetKillCount(MainEpisode? episode) => KillCount = episode?.KillCount() ?? 0;

    public static MapEpisodeEnemyResult GetClearBattleCount(int requireBattleNum, int battleNum) =>
        new() { IsRestore = battleNum >= requireBattleNum, KillCount = battleNum };

    /// `progress` is what the battle brought the gifts.
    public static MapEpisodeEnemyResult GetClearCompleteGiftItemResult(
        MainEpisode episode,
        Enemy[] enemies,
        ProgressRateInfo[]? progress
    )
    {
        var result = new MapEpisodeEnemyResult();
        if (!episode.IsExistTargetItem || enemies.Length == 0)
            return result;
        var gift = (int)episode.CollectGiftItemSetList[0].ItemId;
        var isOfGift = progress is { Length: > 0 } && enemies[0].GiftItemId == gift;
        if (isOfGift && progress![0] is { CurrentProgressRate: >= 100 } rate && rate.GiftItemId == gift)
            result.IsRestore = true;
        else if (UserManager.I.GetGiftAmount(gift) > 0)
            result.IsClear = true;
        else if (isOfGift)
            result.SetKillCount(episode);
        return result;
    }
}
