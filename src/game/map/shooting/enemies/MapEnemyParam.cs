using Brevant.Net;

/// <summary>The parameters of one enemy. Those that all enemies share are in `MapEnemyManagerParam`.</summary>
public class MapEnemyParam
{
    public required MapEnemyManager Owner { get; init; }
    public required SpawnLocation SpawnLocation { get; set; }
    public MapEnemy.CreateEnemyType CreateType { get; init; }

    /// <summary>Where the robot was when the enemy was made.</summary>
    public Vector3 LoadPos { get; init; }

    /// <summary>The model that stands on the map.</summary>
    public SceneObject? IdlePellModelRef { get; init; }

    /// <summary>The model that a boss has from the robot's touch on.</summary>
    public SceneObject? GyroPellModelBossRef { get; init; }
    public SceneObject? ShootingStartUIEff { get; set; }
    public SceneObject? EmergencyRef { get; set; }

    // These take the place of the two above when several enemies are fought in a row.
    public SceneObject? ContinuousShootingStartUIEff { get; init; }
    public SceneObject? ContinuousEmergencyRef { get; init; }

    public bool IsEpisodeEnemy { get; init; }
    public bool IsStoryBoss { get; init; }
    public bool IsLimitedBoss { get; init; }
    public bool IsDungeonBoss { get; init; }
    public bool IsQuestBoss { get; init; }
    public bool IsQuestTutorialBoss { get; set; }

    /// <summary>Several are fought in a row.</summary>
    public bool IsContinuous { get; set; }

    /// <summary>A giant that is seen from afar: the gift that it carries.</summary>
    public int? SymbolEnemyGiftId { get; set; }
    public float SymbolEnemyScaleFactor { get; set; } = 1;

    /// <summary>What giants with a gift of that size usually measure.</summary>
    public float SymbolEnemyDefaultScaleFactor { get; set; } = 1;
    public SceneObject? SymbolEnemyEffectRef { get; set; }
    public SceneObject? SymbolEnemyPillerEffectRef { get; set; }

    public TimeLimitedNamedAreaBattleParam? TimeLimitedNamedAreaBossBattleParam { get; init; }

    /// <summary>The enemies of a story's battle, which are known before it begins.</summary>
    public Enemy[]? EpisodeEnemies { get; init; }
}
