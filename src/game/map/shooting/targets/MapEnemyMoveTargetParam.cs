using Brevant.Net;

/// <summary>Parameters for the body of an enemy in a battle.</summary>
public class MapEnemyMoveTargetParam
{
    public required MapEnemy MapEnemy { get; init; }
    public required SceneObject ModelRef { get; init; }
    public required Enemy EnemyModel { get; set; }

    /// <summary>The gift that the enemy once was.</summary>
    public required GiftItem? GiftItem { get; init; }

    /// <summary>Called once the enemy can be hit.</summary>
    public required Action OnCompCreateWeakPoint { get; init; }

    public bool IsBoss => EnemyModel.BehaviorType == EnemyBehaviorType.Boss;
}
