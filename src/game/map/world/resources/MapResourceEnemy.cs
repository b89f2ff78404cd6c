namespace Brevant;

/// Models and effects of the enemies.
public class MapResourceEnemy(bool isOpening) : MapResourceLoader(isOpening)
{
    public const string ShootingPrefabsPath = "Map/Shooting/Prefabs/";
    public const string EnemyPrefabsPath = "Map/Enemy/Prefabs/";
    public const string WeakPointsAnimationPrefabsPath = EnemyPrefabsPath + "WeakPoints/";
    public const string EyeEffPath = "Map/MapEnemy/Eye/Effect/Prefabs/";
    public const string EyeEffFile = "EnemyEyes_Glow";
    public const int EyesNum = 5;

    readonly MapAsset<SceneObject>[] m_Shooting = MapAsset<SceneObject>.All(
        ShootingPrefabsPath,
        [
            "MapEnemy_S1",
            "UIEffect_Opening",
            "GyroEnemyEscape",
            "GyroBossEscape",
            "GyroEnemyPreDeath",
            "GyroEnemyRarity_Pell_001",
            "GyroEnemyRarity_Pell_002",
            "GyroEnemyRarity_Pell_003",
            "EnemyShadow",
            "GyroEnemyRarity_Pell_Gotochi",
            "GyroEnemyRarity_Pell_000",
        ]
    );
    readonly MapAsset<SceneObject> m_Assault = new(EnemyPrefabsPath + "MapEnemyAssaultCollider");
    readonly MapAsset<SceneObject> m_Surprised = new(EnemyPrefabsPath + "MapEnemySurprised");
    readonly MapAsset<SceneObject> m_BossWeakPoint = new(EnemyPrefabsPath + "WeakPointsAnimation_Boss_001");
    readonly MapAsset<SceneObject>[] m_Defeat = Numbered(EnemyPrefabsPath + "GyroEnemyDeath_");
    readonly MapAsset<SceneObject>[] m_DefeatBoss = Numbered(EnemyPrefabsPath + "GyroBossDeath_");
    readonly MapAsset<SceneObject> m_Eye = new(EnemyPrefabsPath + "EnemyEyes_001");
    readonly MapAsset<SceneObject>[] m_WeakPointsS = WeakPoints(1);
    readonly MapAsset<SceneObject>[] m_WeakPointsM = WeakPoints(2);
    readonly MapAsset<SceneObject>[] m_WeakPointsL = WeakPoints(3);
    readonly MapAsset<SceneObject>[] m_WeakPointsXS = WeakPoints(4);
    readonly MapAsset<SceneObject>[] m_WeakPointsXL = WeakPoints(5);
    readonly MapAsset<SceneObject> m_EyeEffect = new(EyeEffPath + EyeEffFile);

    public SceneObject? MapEnemy_S1 => m_Shooting[0].Value;
    public SceneObject? StartShootingUIEffNormal => m_Shooting[1].Value;
    public SceneObject? EscapeEff => m_Shooting[2].Value;
    public SceneObject? EscapeBossEff => m_Shooting[3].Value;

    /// The opening has no other.
    public SceneObject? PreDeathEffRef => m_Shooting[m_IsOpening ? 7 : 4].Value;
    public SceneObject? Pell_000 => m_Shooting[10].Value;
    public SceneObject? Pell_001 => m_Shooting[5].Value;
    public SceneObject? Pell_002 => m_Shooting[6].Value;
    public SceneObject? Pell_003 => m_IsOpening ? null : m_Shooting[7].Value;
    public SceneObject? EnemyShadow => m_Shooting[8].Value;
    public SceneObject? Pell_Local => m_Shooting[9].Value;
    public SceneObject? AssaultCollider => m_Assault.Value;
    public SceneObject? SurprisedRef => m_Surprised.Value;
    public SceneObject? BossWeakPointAnimRef => m_BossWeakPoint.Value;
    public SceneObject? EnemyEye => m_Eye.Value;
    public SceneObject? EyeEffect => m_EyeEffect.Value;
    public SceneObject?[] DefeatEffRefs => Values(m_Defeat);
    public SceneObject?[] DefeatBossEffRefs => Values(m_DefeatBoss);

    // By the size of the enemy.
    public SceneObject?[] WeakPointsAnimRefs_S => Values(m_WeakPointsS);
    public SceneObject?[] WeakPointsAnimRefs_M => Values(m_WeakPointsM);
    public SceneObject?[] WeakPointsAnimRefs_L => Values(m_WeakPointsL);
    public SceneObject?[] WeakPointsAnimRefs_XS => Values(m_WeakPointsXS);
    public SceneObject?[] WeakPointsAnimRefs_XL => Values(m_WeakPointsXL);

    protected override IEnumerable<IMapAsset> Assets =>
        [
            .. m_Shooting,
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

    protected override IEnumerable<IMapAsset> OpeningAssets =>
        [
            m_Shooting[0],
            m_Shooting[7],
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

    static MapAsset<SceneObject>[] WeakPoints(int size) =>
        Numbered($"{WeakPointsAnimationPrefabsPath}WeakPointsAnimation_{size}_");

    static MapAsset<SceneObject>[] Numbered(string path) =>
        MapAsset<SceneObject>.All(path, Enumerable.Range(1, EyesNum).Select(number => $"{number:D3}"));

    static SceneObject?[] Values(MapAsset<SceneObject>[] assets) => Array.ConvertAll(assets, asset => asset.Value);
}
