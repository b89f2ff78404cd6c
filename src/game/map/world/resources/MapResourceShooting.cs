/*
 * Ties the effects, arm, bullets and timer digits of a battle to their paths and gives them out
 * once loaded. The inherited `Load` and `Wait` work through `Assets`, or through the much shorter
 * `OpeningAssets` in the opening. Most getters read one asset, but `BulletHitRoadEff` chooses by
 * the opening flag and `ShootingTimerFonts` gathers 22 sprites into one object. Both lists must
 * agree with what the getters are asked for in their mode.
 */
namespace Brevant;

/// <summary>What a battle shows besides the enemy.</summary>
public class MapResourceShooting(bool isOpening) : MapResourceLoader(isOpening)
{
    /// <summary>
    /// The same folder as `ShootingPrefabsPath` of `MapResourceEnemy`, so the two must change
    /// together.
    /// </summary>
    public const string PrefabsPath = "Map/Shooting/Prefabs/";
    public const string PlayerArmPath = "Map/Shooting/PlayerArm/";
    public const string BulletsPath = PlayerArmPath + "Balls/";
    public const string TimerFontsPath = "Map/Shooting/TimerFonts/";

    readonly MapAsset<SceneObject> m_Success = new(PrefabsPath + "UIEffect_Success");
    readonly MapAsset<SceneObject> m_SuccessBoss = new(PrefabsPath + "UIEffect_Success_Boss");
    readonly MapAsset<SceneObject> m_Escape = new(PrefabsPath + "UIEffect_Escape");
    readonly MapAsset<SceneObject> m_Hit = new(PrefabsPath + "GyroEnemyHit");
    readonly MapAsset<SceneObject> m_NoEscapeBoss = new(PrefabsPath + "UIEffect_NoEscape_Boss");
    readonly MapAsset<SceneObject> m_FailedBoss = new(PrefabsPath + "UIEffect_Failed_Boss");
    readonly MapAsset<SceneObject> m_AttackOmen = new(PrefabsPath + "UIEffect_Attack_Omen");
    readonly MapAsset<SceneObject> m_NoAction = new(PrefabsPath + "UIEffect_NoAction");
    readonly MapAsset<SceneObject> m_HitWater = new(PrefabsPath + "BulletHitWaterEff");
    readonly MapAsset<SceneObject> m_HitRoad = new(PrefabsPath + "BulletHitRoadEff");
    readonly MapAsset<SceneObject> m_HitTree = new(PrefabsPath + "BulletHitTreeEff");
    readonly MapAsset<SceneObject> m_HitSand = new(PrefabsPath + "BulletHitSandEff");
    readonly MapAsset<SceneObject> m_ClearStoryBoss = new(PrefabsPath + "UIEffect_Clear_StoryBoss");
    readonly MapAsset<SceneObject> m_Arm = new(PlayerArmPath + "PlayerArms");
    readonly MapAsset<AnimatorController> m_ArmController = new(PlayerArmPath + "PlayerArmsAnim");
    /// <summary>
    /// An array with one entry, so `BulletRefs` has only index 0.
    /// </summary>
    readonly MapAsset<SceneObject>[] m_Bullets = [new(BulletsPath + "MapShootingBullet")];
    /// <summary>
    /// The index is the digit itself: `m_Digits[7]` is `Count_7` and `m_GlowingDigits[7]` is
    /// `Count_Glow_7`.
    /// </summary>
    readonly MapAsset<Sprite>[] m_Digits = Digits("Count_"),
        m_GlowingDigits = Digits("Count_Glow_");
    readonly MapAsset<Sprite> m_Dot = new(TimerFontsPath + "Count_dot"),
        m_GlowingDot = new(TimerFontsPath + "Count_Glow_dot");

    /// <summary>
    /// Counts from 0, unlike the enemies' numbered files, and without padding, so the ten names end
    /// in 0 to 9.
    /// </summary>
    static MapAsset<Sprite>[] Digits(string name) =>
        MapAsset<Sprite>.All(TimerFontsPath, Enumerable.Range(0, 10).Select(digit => $"{name}{digit}"));

    public SceneObject? UIShootingSuccess => m_Success.Value;
    public SceneObject? UIShootingSuccessStory => m_SuccessBoss.Value;
    public SceneObject? UIShootingEscape => m_Escape.Value;
    public SceneObject? HitEffectRef => m_Hit.Value;
    public SceneObject? UIShootingBossNoEscape => m_NoEscapeBoss.Value;
    public SceneObject? UIShootingBossFailed => m_FailedBoss.Value;
    public SceneObject? UIShootingBossBeforeAttack => m_AttackOmen.Value;
    public SceneObject? UIShootingBossDamaged => m_NoAction.Value;
    public SceneObject? BulletHitWaterEff => m_HitWater.Value;

    /// <summary>
    /// The opening loads the sand effect and not the road one, so the choice here must follow the
    /// two lists.
    /// </summary>
    public SceneObject? BulletHitRoadEff => (m_IsOpening ? m_HitSand : m_HitRoad).Value;
    public SceneObject? BulletHitTreeEff => m_HitTree.Value;
    public SceneObject? UIStoryBossClear => m_ClearStoryBoss.Value;
    public SceneObject? ShootingArm => m_Arm.Value;
    public AnimatorController? ArmController => m_ArmController.Value;
    /// <summary>
    /// A new array at each call, with the values of that moment; an entry can be null.
    /// </summary>
    public SceneObject?[] BulletRefs => Array.ConvertAll(m_Bullets, bullet => bullet.Value);

    /// <summary>Not in the opening, where no time runs.</summary>
    public ShootingTimerFonts ShootingTimerFonts =>
        new()
        {
            TimerFonts = Array.ConvertAll(m_Digits, digit => digit.Value!),
            TimerFontsEffs = Array.ConvertAll(m_GlowingDigits, digit => digit.Value!),
            TimerDotFont = m_Dot.Value!,
            TimerDotEffFont = m_GlowingDot.Value!,
        };

    /// <summary>
    /// The base class loads and waits in this order outside the opening, and takes the paths for
    /// the download from here. An asset left out would have a getter but never be loaded by this
    /// class.
    /// </summary>
    protected override IEnumerable<IMapAsset> Assets =>
        [
            m_Success,
            m_SuccessBoss,
            m_Escape,
            m_Hit,
            m_NoEscapeBoss,
            m_FailedBoss,
            m_AttackOmen,
            m_NoAction,
            m_HitWater,
            m_HitRoad,
            m_HitTree,
            m_ClearStoryBoss,
            m_Arm,
            m_ArmController,
            .. m_Digits,
            .. m_GlowingDigits,
            m_Dot,
            m_GlowingDot,
            .. m_Bullets,
        ];

    /// <summary>
    /// Has no timer sprites and no result effects, so those getters are not for use in the opening.
    /// </summary>
    protected override IEnumerable<IMapAsset> OpeningAssets => [m_Hit, m_HitSand, m_Arm, m_ArmController, .. m_Bullets];
}

/// <summary>The digits 0 to 9 and the dot of a battle's timer, plain and glowing.</summary>
public class ShootingTimerFonts
{
    /// <summary>
    /// Ten sprites with the digit as index, in the same order as `TimerFontsEffs`, so one digit
    /// finds both its plain and its glowing sprite.
    /// </summary>
    public required Sprite[] TimerFonts { get; init; }
    public required Sprite[] TimerFontsEffs { get; init; }
    public required Sprite TimerDotFont { get; init; }
    public required Sprite TimerDotEffFont { get; init; }
}
