namespace LocalServers.Tables;

/// The constants with which the servers' rules count too.
sealed class RuleNumbers
{
    // Chapters of the story from which on something is open.
    public int MyRoomStartEpisodeNum,
        StationStartEpisodeNum,
        MileageStartEpisodeNum,
        TimeLimitedDungeonStartEpisodeNum;
    public int QuestIdForTutorial;
    public int BackpackBaseCapacity;

    /// A day.
    public int MaxNumOfWarps;
    public int MiniGameRacePrice;

    // Seconds of a battle.
    public float ShootingTimeCommon,
        ShootingTimeBoss,
        ShootingTimeContinuous;
}
