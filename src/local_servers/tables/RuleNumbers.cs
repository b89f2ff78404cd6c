namespace LocalServers.Tables;

/// <summary>The constants with which the servers' rules count too.</summary>
sealed class RuleNumbers
{
    // Chapters of the story from which on something is open.
    public int MyRoomStartEpisodeNum,
        StationStartEpisodeNum,
        MileageStartEpisodeNum,
        TimeLimitedDungeonStartEpisodeNum;
    public int QuestIdForTutorial;
    public int BackpackBaseCapacity;

    /// <summary>The most jumps a day.</summary>
    public int MaxNumOfWarps;
    public int MiniGameRacePrice;

    // Seconds of a battle.
    public float ShootingTimeCommon,
        ShootingTimeBoss,
        ShootingTimeContinuous;
}
