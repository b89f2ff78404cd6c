public class MapEnemy : Component
{
    public enum Event
    {
        EventHit = 0,
        EnemyHit = 1,
        StoryBossEnemyHit = 2,
        LimitedBossEnemyHit = 3,
        NamedAreaBossEnemyHit = 4,
        Focus = 5,
        BossFocusLatter = 6,
        StopDiscoverAllEnemy = 7,
        ShootingStartAfterUI = 8,
        LoadEnd = 9,
        LoadEndStoryBoss = 10,
        LoadEndContinuousNext = 11,
        Appear = 12,
        RequestCreateTreeEnemy = 13,
        UsedItem = 14,
        CreateDeathEffect = 15,
        MoveFloatOrigin = 16,
        MovePosition = 17,
    }

    /// Beaten, or gone.
    public bool IsCleared => false;

    public float EnemyColliderRadius => 0;

    /// An enemy that wants to look like a tree.
    public class RequestTreeEnemyInfo
    {
        /// With the tree's template.
        public Action<SceneObject>? CreateTreeEnemy;
    }
}
