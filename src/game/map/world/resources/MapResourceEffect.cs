/*
 * Holds one `MapAsset` for each effect file and hands out what has arrived. The number of a `Type`
 * is the index into both `Files` and `m_ObjList`, so the named properties and `GetRarityEffectRef`
 * come down to one array access in `GetEffectRef`. The base class learns through `Assets` and
 * `OpeningAssets` which assets there are.
 */
namespace Brevant;

/// <summary>Effects that several areas of the map share.</summary>
public class MapResourceEffect(bool isOpening) : MapResourceLoader(isOpening)
{
    public const string DownloadPath = "Map/Effect/";

    /// <summary>In the order of `Type`.</summary>
    static readonly string[] Files =
    [
        "GetGyroRewardItemEffect",
        "InhaledGyroRewardItem",
        "InhaledItemAnimation",
        "MapItemGlowEffect",
        "ItemAppearanceInMap",
        "EnemyAppearanceInMap_1",
        "EnemyAppearanceInMap_2",
        "EnemyAppearanceInMap_3",
        "MapHideBuildingEffect",
        "MapDungeonDefaultEffect",
        "MapDungeonGlowEffect",
        "GyroBossAppearance_BackEffect",
        "GyroCharaAppearance_BackEffect",
        "GyroEnemyAppearance_BackEffect_1",
        "GyroEnemyAppearance_BackEffect_2",
        "GyroEnemyAppearance_BackEffect_3",
        "GyroEnemyAppearance_BackEffect_4",
        "GyroEnemyAppearance_BackEffect_5",
        "GyroEnemyAppearance_BackEffect",
        "EnemyExposureInBattle_1",
        "EnemyExposureInBattle_2",
        "EnemyExposureInBattle_3",
        "EnemyExposureInBattle_101",
        "EnemyAppearanceInMap_101",
        "FishingLandingEffect",
        "FishingFailureSplashEffect",
        "FishingHitSplashEffect",
        "FishingSuccessSplashEffect",
        "FishingRodDestroyEffect",
        "FishingHitRing",
        "MapActionRangeEffect",
        "QuestDungeonEffect",
    ];

    /// <summary>
    /// Made in the order of `Files`, with one entry for each name. Making them loads nothing yet.
    /// </summary>
    readonly MapAsset<SceneObject>[] m_ObjList = MapAsset<SceneObject>.All(DownloadPath, Files);

    /// <summary>
    /// A new effect needs its number here and its file at the same place in `Files`. For example,
    /// `SpownEnemy_101` is 23 and finds "EnemyAppearanceInMap_101". A name put in the middle of one
    /// list alone would shift the effects after it.
    /// </summary>
    public enum Type
    {
        ItemGet = 0,
        ItemInhaled01 = 1,
        ItemInhaled02 = 2,
        ItemGlow = 3,
        SpownEffect = 4,
        SpownEnemy_1 = 5,
        SpownEnemy_2 = 6,
        SpownEnemy_3 = 7,
        HideBuildingEffect = 8,
        DungeonDefaultEffect = 9,
        DungeonGlowEffect = 10,
        BossBackEffect = 11,
        CharaBackEffect = 12,
        /// <summary>
        /// The five numbers from here must stay in a row, since `GetRarityEffectRef` counts on from
        /// this one: rarity 3 gives 13 + 3 - 1 = 15, `EnemyBackEffect_3`. A rarity of 6 would give
        /// 18, the effect without a number.
        /// </summary>
        EnemyBackEffect_1 = 13,
        EnemyBackEffect_2 = 14,
        EnemyBackEffect_3 = 15,
        EnemyBackEffect_4 = 16,
        EnemyBackEffect_5 = 17,
        EnemyBackEffect = 18,
        ExposureInBattle_1 = 19,
        ExposureInBattle_2 = 20,
        ExposureInBattle_3 = 21,
        ExposureInBattle_101 = 22,
        SpownEnemy_101 = 23,
        FishingLandingEffect = 24,
        FishingFailureSplashEffect = 25,
        FishingHitSplashEffect = 26,
        FishingSuccessSplashEffect = 27,
        FishingRodDestroyEffect = 28,
        FishingHitRing = 29,
        MapActionRangeEffect = 30,
        QuestDungeonEffect = 31,
    }

    /// <summary>
    /// Like the other properties here, this is null until the asset has arrived, so callers must
    /// check it.
    /// </summary>
    public SceneObject? ItemGet => GetEffectRef(Type.ItemGet);
    public SceneObject? ItemInhaled01 => GetEffectRef(Type.ItemInhaled01);
    public SceneObject? ItemInhaled02 => GetEffectRef(Type.ItemInhaled02);
    public SceneObject? ItemGlow => GetEffectRef(Type.ItemGlow);
    public SceneObject? SpownEffect => GetEffectRef(Type.SpownEffect);
    public SceneObject? SpownEnemyEff_1 => GetEffectRef(Type.SpownEnemy_1);
    public SceneObject? SpownEnemyEff_2 => GetEffectRef(Type.SpownEnemy_2);
    public SceneObject? SpownEnemyEff_3 => GetEffectRef(Type.SpownEnemy_3);
    public SceneObject? SpownEnemyEff_101 => GetEffectRef(Type.SpownEnemy_101);
    public SceneObject? HideBuildingEff => GetEffectRef(Type.HideBuildingEffect);
    public SceneObject? DungeonDefaultEff => GetEffectRef(Type.DungeonDefaultEffect);
    public SceneObject? DungeonGlowEff => GetEffectRef(Type.DungeonGlowEffect);
    public SceneObject? MapActionRangeEffect => GetEffectRef(Type.MapActionRangeEffect);
    public SceneObject? QuestDungeonEffect => GetEffectRef(Type.QuestDungeonEffect);

    protected override IEnumerable<IMapAsset> Assets => m_ObjList;
    /// <summary>
    /// The same object as in `m_ObjList`, not a second asset, so `SpownEnemyEff_1` returns it here
    /// too once it has arrived.
    /// </summary>
    protected override IEnumerable<IMapAsset> OpeningAssets => [m_ObjList[(int)Type.SpownEnemy_1]];

    /// <summary>
    /// Null means that the effect hasn't arrived or has been forgotten. A number outside the list
    /// throws.
    /// </summary>
    public SceneObject? GetEffectRef(Type type) => m_ObjList[(int)type].Value;

    /// <summary>What shines behind an enemy of this rarity, 1 to 5.</summary>
    public SceneObject? GetRarityEffectRef(int rarity) => GetEffectRef(Type.EnemyBackEffect_1 + rarity - 1);
}
