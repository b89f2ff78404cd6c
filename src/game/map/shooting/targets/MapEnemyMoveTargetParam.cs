using Brevant.Net;

/// Parameters for the body of an enemy in a battle.
public class MapEnemyMoveTargetParam
{
    public required MapEnemy MapEnemy { get; init; }
    public required SceneObject ModelRef { get; init; }
    public required Enemy EnemyModel { get; set; }

    /// The gift that the enemy once was.
    public required GiftItem? GiftItem { get; init; }

    /// Called once the enemy can be hit.
    public required Action OnCompCreateWeakPoint { get; init; }

    public bool IsBoss => EnemyModel.BehaviorType == EnemyBehaviorType.Boss;
}
