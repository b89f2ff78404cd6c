using Brevant.Net;

/// <summary>What a victory brought, wherever it was won.</summary>
public record MapShootingReward(BattleResultResponse Result)
{
    /// <summary>How many battles count for the story's chapter by now.</summary>
    public int? BattleNum { get; init; }
    public MainEpisode? NextEpisode { get; init; }
    public UserMainEpisode? NextUserEpisode { get; init; }
    public Treasure[]? Treasures { get; init; }
    public TimeLimitedBossClearParam? LimitedBoss { get; init; }

    public MapPlayerDropController.DropParam Drop =>
        new()
        {
            DropItem = Result.TotalDropItems,
            BonusItem = Result.BonusDropItems,
            Level = Result.LevelUp,
            RankUpItem = Result.RankUpRewards,
            RankUpParameter = Result.RankUpParameters,
            ProgressInfo = Result.ProgressRateInfoList,
        };
}

/// <summary>How early the player was among all who beat the same boss.</summary>
public record TimeLimitedBossClearParam(string EventName, string LocationName, int MyRank);
