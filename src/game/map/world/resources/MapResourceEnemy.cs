/*
 * Ties each scene object of the map's enemies, from defeat effects to eyes and weak points, to its
 * path and hands it out once it is loaded. The inherited `Load` starts what is in `Assets`, or in
 * the opening only what is in `OpeningAssets`, and `Wait` runs until those have arrived. The
 * getters read the value at the moment of the call, so they are meant for the time after `Wait`. A
 * new asset needs a place in the right list as well as a field, because a getter loads nothing.
 */
namespace Brevant;

/// <summary>Models and effects of the enemies.</summary>
public class MapResourceEnemy(bool isOpening) : MapResourceLoader(isOpening)
{
    public const string ShootingPrefabsPath = "Map/Shooting/Prefabs/";
    public const string EnemyPrefabsPath = "Map/Enemy/Prefabs/";
    public const string WeakPointsAnimationPrefabsPath = EnemyPrefabsPath + "WeakPoints/";
    public const string EyeEffPath = "Map/MapEnemy/Eye/Effect/Prefabs/";
    public const string EyeEffFile = "EnemyEyes_Glow";
    /// <summary>
    /// Length of each numbered set, not just of eyes: `Numbered` counts from 1 to this, so both
    /// kinds of defeat effect and each size of weak points need files 001 to 005. A higher number
    /// needs the files to exist, since `Wait` doesn't end for an asset that fails.
    /// </summary>
    public const int EyesNum = 5;

    readonly MapAsset<SceneObject> m_EnemyS1 = new(ShootingPrefabsPath + "MapEnemy_S1");
    readonly MapAsset<SceneObject> m_Opening = new(ShootingPrefabsPath + "UIEffect_Opening");
    readonly MapAsset<SceneObject> m_Escape = new(ShootingPrefabsPath + "GyroEnemyEscape");
    readonly MapAsset<SceneObject> m_EscapeBoss = new(ShootingPrefabsPath + "GyroBossEscape");
    readonly MapAsset<SceneObject> m_PreDeath = new(ShootingPrefabsPath + "GyroEnemyPreDeath");
    readonly MapAsset<SceneObject> m_Pell1 = new(ShootingPrefabsPath + "GyroEnemyRarity_Pell_001");
    readonly MapAsset<SceneObject> m_Pell2 = new(ShootingPrefabsPath + "GyroEnemyRarity_Pell_002");
    readonly MapAsset<SceneObject> m_Pell3 = new(ShootingPrefabsPath + "GyroEnemyRarity_Pell_003");
    readonly MapAsset<SceneObject> m_Shadow = new(ShootingPrefabsPath + "EnemyShadow");
    readonly MapAsset<SceneObject> m_PellLocal = new(ShootingPrefabsPath + "GyroEnemyRarity_Pell_Gotochi");
    readonly MapAsset<SceneObject> m_Pell0 = new(ShootingPrefabsPath + "GyroEnemyRarity_Pell_000");
    readonly MapAsset<SceneObject> m_Assault = new(EnemyPrefabsPath + "MapEnemyAssaultCollider");
    readonly MapAsset<SceneObject> m_Surprised = new(EnemyPrefabsPath + "MapEnemySurprised");
    readonly MapAsset<SceneObject> m_BossWeakPoint = new(EnemyPrefabsPath + "WeakPointsAnimation_Boss_001");
    /// <summary>
    /// Index 0 is `GyroEnemyDeath_001`, index 4 is `GyroEnemyDeath_005`.
    /// </summary>
    readonly MapAsset<SceneObject>[] m_Defeat = Numbered(EnemyPrefabsPath + "GyroEnemyDeath_");
    readonly MapAsset<SceneObject>[] m_DefeatBoss = Numbered(EnemyPrefabsPath + "GyroBossDeath_");
    readonly MapAsset<SceneObject> m_Eye = new(EnemyPrefabsPath + "EnemyEyes_001");
    /// <summary>
    /// The numbers are those in the file names and don't rise with the size: XS is 4, after L with
    /// 3.
    /// </summary>
    readonly MapAsset<SceneObject>[] m_WeakPointsS = WeakPoints(1);
    readonly MapAsset<SceneObject>[] m_WeakPointsM = WeakPoints(2);
    readonly MapAsset<SceneObject>[] m_WeakPointsL = WeakPoints(3);
    readonly MapAsset<SceneObject>[] m_WeakPointsXS = WeakPoints(4);
    readonly MapAsset<SceneObject>[] m_WeakPointsXL = WeakPoints(5);
    readonly MapAsset<SceneObject> m_EyeEffect = new(EyeEffPath + EyeEffFile);

    public SceneObject? MapEnemy_S1 => m_EnemyS1.Value;
    public SceneObject? StartShootingUIEffNormal => m_Opening.Value;
    public SceneObject? EscapeEff => m_Escape.Value;
    public SceneObject? EscapeBossEff => m_EscapeBoss.Value;

    /// <summary>The opening has no other.</summary>
    public SceneObject? PreDeathEffRef => (m_IsOpening ? m_Pell3 : m_PreDeath).Value;
    public SceneObject? Pell_000 => m_Pell0.Value;
    public SceneObject? Pell_001 => m_Pell1.Value;
    public SceneObject? Pell_002 => m_Pell2.Value;
    /// <summary>
    /// Null in the opening even though the asset is loaded there, because `PreDeathEffRef` then
    /// gives it out as the effect before death.
    /// </summary>
    public SceneObject? Pell_003 => m_IsOpening ? null : m_Pell3.Value;
    public SceneObject? EnemyShadow => m_Shadow.Value;
    public SceneObject? Pell_Local => m_PellLocal.Value;
    public SceneObject? AssaultCollider => m_Assault.Value;
    public SceneObject? SurprisedRef => m_Surprised.Value;
    public SceneObject? BossWeakPointAnimRef => m_BossWeakPoint.Value;
    public SceneObject? EnemyEye => m_Eye.Value;
    public SceneObject? EyeEffect => m_EyeEffect.Value;
    /// <summary>
    /// Builds a new array of five at each call. In the opening this loader fetches only index 0, so
    /// code that runs there can't count on the rest.
    /// </summary>
    public SceneObject?[] DefeatEffRefs => Values(m_Defeat);
    public SceneObject?[] DefeatBossEffRefs => Values(m_DefeatBoss);

    // By the size of the enemy.
    public SceneObject?[] WeakPointsAnimRefs_S => Values(m_WeakPointsS);
    public SceneObject?[] WeakPointsAnimRefs_M => Values(m_WeakPointsM);
    public SceneObject?[] WeakPointsAnimRefs_L => Values(m_WeakPointsL);
    /// <summary>
    /// XS and XL are not loaded for the opening, unlike S, M and L.
    /// </summary>
    public SceneObject?[] WeakPointsAnimRefs_XS => Values(m_WeakPointsXS);
    public SceneObject?[] WeakPointsAnimRefs_XL => Values(m_WeakPointsXL);

    /// <summary>
    /// `Dispose` goes through this list in the opening too, so whatever `OpeningAssets` names must
    /// also stand here to be forgotten.
    /// </summary>
    protected override IEnumerable<IMapAsset> Assets =>
        [
            m_EnemyS1,
            m_Opening,
            m_Escape,
            m_EscapeBoss,
            m_PreDeath,
            m_Pell1,
            m_Pell2,
            m_Pell3,
            m_Shadow,
            m_PellLocal,
            m_Pell0,
            m_Assault,
            m_Surprised,
            m_BossWeakPoint,
            .. m_Defeat,
            .. m_DefeatBoss,
            m_Eye,
            .. m_WeakPointsS,
            .. m_WeakPointsM,
            .. m_WeakPointsL,
            .. m_WeakPointsXS,
            .. m_WeakPointsXL,
            m_EyeEffect,
        ];

    /// <summary>
    /// Takes 23 of the 51 assets. `m_Pell3` is here for `PreDeathEffRef`, and one defeat effect of
    /// each kind is enough.
    /// </summary>
    protected override IEnumerable<IMapAsset> OpeningAssets =>
        [
            m_EnemyS1,
            m_Pell3,
            m_Assault,
            m_Surprised,
            m_Defeat[0],
            m_DefeatBoss[0],
            m_Eye,
            .. m_WeakPointsS,
            .. m_WeakPointsM,
            .. m_WeakPointsL,
            m_EyeEffect,
        ];

    /// <summary>
    /// For size 2 the names run from `WeakPointsAnimation_2_001` to `WeakPointsAnimation_2_005`.
    /// </summary>
    static MapAsset<SceneObject>[] WeakPoints(int size) =>
        Numbered($"{WeakPointsAnimationPrefabsPath}WeakPointsAnimation_{size}_");

    /// <summary>
    /// `D3` pads the number to three digits, as in the file names; counting starts at 1, so the
    /// index is the number less one.
    /// </summary>
    static MapAsset<SceneObject>[] Numbered(string path) =>
        MapAsset<SceneObject>.All(path, Enumerable.Range(1, EyesNum).Select(number => $"{number:D3}"));

    /// <summary>
    /// Keeps length and order, so an asset without a value leaves a null in its place rather than
    /// moving the others.
    /// </summary>
    static SceneObject?[] Values(MapAsset<SceneObject>[] assets) => Array.ConvertAll(assets, asset => asset.Value);
}
