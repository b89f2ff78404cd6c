/// <summary>
/// Base of both result states. Its enums both start at 0, so a number alone is ambiguous.
/// </summary>
public class MapStateShootingResultBase : MapState
{
    public enum StoryEvent
    {
        StoryEnemyEnd = 0,
        Escape = 1,
    }

    public enum ResultEvent
    {
        ShowVictoryLogo = 0,
        SetFinishResult = 1,
        DefeatedLimitedBoss = 2,
        ResetQuestDestination = 3,
    }
}
