using Brevant;

/// What a battle brought.
public class MapStateShootingResultGyro : MapStateShootingResultBase
{
    protected override void End()
    {
        if (Reward?.LimitedBoss != null)
            m_Dispatcher.Dispatch(ResultEvent.DefeatedLimitedBoss);
        var quests = Reward?.ClearedQuests is { Length: > 0 } cleared ? cleared : null;
        var main = MainParam;
        main.ClearedQuests = quests;
        main.NamedAreaTreasures = Reward?.Treasures;
        main.IsEscapeNamedArea = Enemy is { IsNamedAreaBoss: true, IsQuestTutorialBoss: false };
        GoToRestore(main);
        if (Enemy.SpawnLocation.QuestId is { } quest and > 0)
            m_Dispatcher.Dispatch(ResultEvent.ResetQuestDestination, quest);
        if (quests != null && !Enemy.IsNamedAreaBoss)
            m_Dispatcher.Dispatch(MapPlayerManager.ReceiveEvent.OnDefeatFieldQuestEnemy);
    }
}
