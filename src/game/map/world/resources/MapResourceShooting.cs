namespace Brevant;

/// What a battle shows besides the enemy.
public class MapResourceShooting(bool isOpening) : MapResourceLoader(isOpening)
{
    public const string PrefabsPath = "Map/Shooting/Prefabs/";
    public const string PlayerArmPath = "Map/Shooting/PlayerArm/";
    public const string BulletsPath = PlayerArmPath + "Balls/";

    readonly MapAsset<SceneObject>[] m_Effects = MapAsset<SceneObject>.All(
        PrefabsPath,
        [
            "UIEffect_Success",
            "UIEffect_Success_Boss",
            "UIEffect_Escape",
            "GyroEnemyHit",
            "UIEffect_NoEscape_Boss",
            "UIEffect_Failed_Boss",
            "UIEffect_Attack_Omen",
            "UIEffect_NoAction",
            "BulletHitWaterEff",
            "BulletHitRoadEff",
            "BulletHitTreeEff",
            "UIEffect_Clear_StoryBoss",
        ]
    );
    readonly MapAsset<SceneObject> m_Arm = new(PlayerArmPath + "PlayerArms");
    readonly MapAsset<AnimatorController> m_ArmController = new(PlayerArmPath + "PlayerArmsAnim");
    readonly MapAsset<SceneObject>[] m_Bullets = [new(BulletsPath + "MapShootingBullet")];

    public SceneObject? UIShootingSuccess => m_Effects[0].Value;
    public SceneObject? UIShootingSuccessStory => m_Effects[1].Value;
    public SceneObject? UIShootingEscape => m_Effects[2].Value;
    public SceneObject? HitEffectRef => m_Effects[3].Value;
    public SceneObject? UIShootingBossNoEscape => m_Effects[4].Value;
    public SceneObject? UIShootingBossFailed => m_Effects[5].Value;
    public SceneObject? UIShootingBossBeforeAttack => m_Effects[6].Value;
    public SceneObject? UIShootingBossDamaged => m_Effects[7].Value;
    public SceneObject? BulletHitWaterEff => m_Effects[8].Value;

    /// The opening has no other.
    public SceneObject? BulletHitRoadEff => m_Effects[m_IsOpening ? 10 : 9].Value;
    public SceneObject? BulletHitTreeEff => m_IsOpening ? null : m_Effects[10].Value;
    public SceneObject? UIStoryBossClear => m_Effects[11].Value;
    public SceneObject? ShootingArm => m_Arm.Value;
    public AnimatorController? ArmController => m_ArmController.Value;
    public SceneObject?[] BulletRefs => Array.ConvertAll(m_Bullets, bullet => bullet.Value);

    protected override IEnumerable<IMapAsset> Assets => [.. m_Effects, m_Arm, m_ArmController, .. m_Bullets];

    protected override IEnumerable<IMapAsset> OpeningAssets =>
        [m_Effects[3], m_Effects[10], m_Arm, m_ArmController, .. m_Bullets];
}
