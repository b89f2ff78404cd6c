public class MapEnemyManager
{
    public enum Event
    {
        ShootingOpening = 0,
        ShootingOpeningBoss = 1,
        ShootingOpeningContinuous = 2,
        CreateLimitedNamedAreaBossEnemy = 3,
        CreateEpisodeBoss = 4,
        CreateNamedAreaEnemy = 5,
        CreateEnemy = 6,
        RemoveEnemy = 7,
        DestroyAll = 8,
        OnResponse = 9,
    }

    public enum ReceiveEvent
    {
        CreateEnemy = 0,
        CreateQuestBoss = 1,
        OnCancel = 2,
    }
}
