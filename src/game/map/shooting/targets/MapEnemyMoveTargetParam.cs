using Brevant.Net;

/// What an enemy's body is made of.
public class MapEnemyMoveTargetParam
{
    public required MapEnemy MapEnemy { get; init; }
    public required SceneObject ModelRef { get; init; }
    public required Enemy EnemyModel { get; set; }

    /// The gift that the enemy once was.
    public required GiftItem? GiftItem { get; init; }

    /// Called when the enemy can be shot at.
    public required Action OnCompCreateWeakPoint { get; init; }

    public bool IsBoss => EnemyModel.BehaviorType == EnemyBehaviorType.Boss;
}
