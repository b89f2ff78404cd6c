/*
 * Builds map enemies from a spawn location, a story episode or a limited battle. A normal enemy is
 * ready on return, because its models are already at hand in the map's resources. The others go
 * through Make, which loads assets by path and answers with a future. Quest, dungeon and symbol
 * bosses get there by way of MakeBoss, which puts a shared list of assets before their own. Loaded
 * models are told apart only by their place in the list, so a list and the indexes that read it
 * must change together.
 */
using Brevant;
using Brevant.Net;
using Quorix;
using Quorix.FutureEx;

/// <summary>Builds enemies. Bosses come later, when their models have arrived.</summary>
public class MapEnemyCreator(MapEnemyManager owner)
{
    const string Folder = MapResourceEnemy.ShootingPrefabsPath;
    /// <summary>
    /// The number is padded to three digits: 1 gives a name that ends in Pell_001, 12 one that ends
    /// in Pell_012.
    /// </summary>
    public const string BossAssetNameFormat = Folder + "Gyro_Pell_{0:D3}";
    public const string IdleBossEmptyPellAssetName = Folder + "GyroEnemyRarity_Pell_Empty";
    public const string IdleBossPurplePellAssetName = Folder + "GyroEnemyRarity_Pell_Boss_001";
    public const string IdleBossOrangePellAssetName = Folder + "GyroEnemyRarity_Pell_UltraBoss_001";
    public const string GyroBossOrangePellAssetName = Folder + "Pell_Orange";
    const string StartShootingUIEffBoss = Folder + "UIEffect_Opening_StoryBoss",
        StartShootingUIEffContinuous = Folder + "UIEffect_Opening_Continuous",
        StartShootingUIEffLimitedBoss = Folder + "UIEffect_Opening_TimeLimitedBoss",
        StartShootingUIEffLimitedSpecialBoss = Folder + "UIEffect_Opening_TimeLimitedUltraBoss",
        StartShootingUIEmergency = Folder + "UIEffect_Emergency_Boss",
        StartShootingUIEmergencyContinuous = Folder + "UIEffect_Emergency_Continuous",
        SymbolRing = "Map/Effect/BossStandingPellGateInMap",
        SymbolPillar = "Map/Effect/BossStandingPillarInMap";

    /// <summary>
    /// MakeBoss reads these by index, 0 to 4 in this order, and takes whatever follows them as the
    /// boss's own models. A new entry belongs at the end, with a matching line in Param; anywhere
    /// else it shifts the meaning of those after it.
    /// </summary>
    static readonly string[] BossAssets =
    [
        string.Format(BossAssetNameFormat, 1),
        StartShootingUIEffBoss,
        StartShootingUIEffContinuous,
        StartShootingUIEmergency,
        StartShootingUIEmergencyContinuous,
    ];

    /// <summary>World units: the size of a giant, and the usual one for its gift. The server's constant with this key replaces the first.</summary>
    static readonly Dictionary<GiftItemObjectSize, (string Key, float Size, float Usual)> s_SymbolSizes = new()
    {
        [GiftItemObjectSize.Small] = ("SymbolEnemySize_S", 11, 11),
        [GiftItemObjectSize.Medium] = ("SymbolEnemySize_M", 18.314f, 18.314f),
        [GiftItemObjectSize.Large] = ("SymbolEnemySize_L", 55, 26),
        [GiftItemObjectSize.ExtraSmall] = ("SymbolEnemySize_XS", 11, 11),
        [GiftItemObjectSize.ExtraLarge] = ("SymbolEnemySize_XL", 55, 26),
    };

    MapResourceEnemy Resources => owner.Map.Enemies;

    /// <summary>The parcel of an enemy, which tells how rare it is.</summary>
    public SceneObject? GetPellModelRef(SpawnRarity rarity) =>
        rarity switch
        {
            SpawnRarity.Green => Resources.Pell_001,
            SpawnRarity.Silver => Resources.Pell_002,
            SpawnRarity.Gold => Resources.Pell_003,
            SpawnRarity.Rainbow => Resources.Pell_Local,
            _ => Resources.Pell_000,
        };

    /// <summary>
    /// The position is local to the owner's root object, under which the copy is placed. The
    /// template must have been loaded before the first call, as it is used without a null check.
    /// </summary>
    SceneObject NewRoot(string name, Vector3 position)
    {
        var root = Resources.MapEnemy_S1!.Copy(owner.RootObject);
        root.Name = name;
        root.Transform.LocalPosition = position;
        return root;
    }

    /// <summary>
    /// Needs no future, so the caller can use the enemy at once. createPos is where it stands;
    /// loadPos is only handed on in the parameters, and the manager passes the robot's position for
    /// it.
    /// </summary>
    public MapEnemy CreateNormalEnemy(
        Vector3 loadPos,
        SpawnLocation location,
        Vector3 createPos,
        MapEnemy.CreateEnemyType createType,
        bool isEpisodeEnemy = false
    )
    {
        var root = NewRoot("MapEnemy", createPos);
        // A random turn about the vertical axis keeps neighbours from all facing the same way.
        root.Transform.LocalAngles = new Vector3(0, Dice.Range(-180f, 180f), 0);
        return MapEnemy.Attach<MapEnemy>(
            root,
            new MapEnemyParam
            {
                Owner = owner,
                SpawnLocation = location,
                CreateType = createType,
                LoadPos = loadPos,
                IsEpisodeEnemy = isEpisodeEnemy,
                IdlePellModelRef = GetPellModelRef(location.SpawnRarity),
                ShootingStartUIEff = Resources.StartShootingUIEffNormal,
            }
        );
    }

    /// <summary>Makes the enemy of a story that ends in a battle.</summary>
    public IFuture<MapEnemy> CreateEpisodeEnemy(
        SpawnLocation location,
        Vector3 createPos,
        MapEnemy.CreateEnemyType createType,
        MainEpisode episode
    )
    {
        // This one flag picks the opening effect, the emergency effect and the story or continuous
        // mark, so that they can't disagree.
        var isContinuous = episode.BattleType == BattleType.Continuous;
        // The four paths match models[0] to models[3] below. The guide object id is raised to at
        // least 1 before it becomes a file number: 0 loads model 001, 7 loads model 007.
        var made = Make<MapEnemyContinuous>(
            "MapEnemyBoss",
            createPos,
            [
                IdleBossEmptyPellAssetName,
                string.Format(BossAssetNameFormat, Math.Max(episode.DestinationGuideObjectId, 1)),
                isContinuous ? StartShootingUIEffContinuous : StartShootingUIEffBoss,
                isContinuous ? StartShootingUIEmergencyContinuous : StartShootingUIEmergency,
            ],
            models => new MapEnemyParam
            {
                Owner = owner,
                SpawnLocation = location,
                CreateType = createType,
                IsEpisodeEnemy = true,
                IsStoryBoss = !isContinuous,
                IsContinuous = isContinuous,
                EpisodeEnemies = episode.Enemies,
                IdlePellModelRef = models[0],
                GyroPellModelBossRef = models[1],
                ShootingStartUIEff = models[2],
                EmergencyRef = models[3],
            }
        );
        // The bundles of the run can be loaded only once the enemy exists, because it becomes
        // their owner. The cast holds because Make was asked for a MapEnemyContinuous above.
        return isContinuous
            ? made.ObserveSuccess(enemy => ((MapEnemyContinuous)enemy).LoadAllEnemyBundle(episode.Enemies))
            : made;
    }

    /// <summary>Makes the boss at the end of a quest or a dungeon.</summary>
    public IFuture<MapEnemy> CreateBoss(
        SpawnLocation location,
        Vector3 createPos,
        MapEnemy.CreateEnemyType createType,
        bool isQuestTutorial = false
    ) =>
        MakeBoss(
            createType == MapEnemy.CreateEnemyType.Dungeon ? "NamedAreaBoss" : "MapEnemyQuestBoss",
            location,
            createPos,
            createType,
            [IdleBossPurplePellAssetName],
            (param, _) => param.IsQuestTutorialBoss = isQuestTutorial
        );

    /// <summary>Makes a boss. `models` begins with the one that stands on the map; `complete` sets what only this kind of boss has.</summary>
    IFuture<MapEnemy> MakeBoss(
        string name,
        SpawnLocation location,
        Vector3 createPos,
        MapEnemy.CreateEnemyType createType,
        string[] models,
        Action<MapEnemyParam, SceneObject[]> complete
    )
    {
        // Whatever isn't the dungeon type counts as a quest boss, both for the class attached and
        // for the two flags in Param.
        var isDungeon = createType == MapEnemy.CreateEnemyType.Dungeon;
        string[] assets = [.. BossAssets, .. models];
        return isDungeon
            ? Make<MapEnemyNamedAreaBoss>(name, createPos, assets, Param)
            : Make<MapEnemyQuestBoss>(name, createPos, assets, Param);

        // Runs only after all assets have arrived, when Make calls it with the models in the order
        // of `assets`.
        MapEnemyParam Param(SceneObject[] loaded)
        {
            // Cuts off the shared models. With five of them, own[0] is loaded[5], the first path
            // that the caller gave.
            var own = loaded[BossAssets.Length..];
            var param = new MapEnemyParam
            {
                Owner = owner,
                SpawnLocation = location,
                CreateType = createType,
                IsDungeonBoss = isDungeon,
                IsQuestBoss = !isDungeon,
                IdlePellModelRef = own[0],
                GyroPellModelBossRef = loaded[0],
                ShootingStartUIEff = loaded[1],
                ContinuousShootingStartUIEff = loaded[2],
                EmergencyRef = loaded[3],
                ContinuousEmergencyRef = loaded[4],
            };
            // Comes last, so that a kind of boss can also replace a value set above.
            complete(param, own);
            return param;
        }
    }

    /// <summary>Makes a giant that carries its gift for all to see; none without a gift.</summary>
    public IFuture<MapEnemy>? CreateSymbolEnemy(
        SpawnLocation location,
        Vector3 createPos,
        MapEnemy.CreateEnemyType createType
    )
    {
        // Without a gift the method itself returns null, not a future that yields null, so a
        // caller must check the result before observing it.
        if (location.GiftItemIdForAppearance is not { } gift)
            return null;
        // Goes the way of every boss: outside a dungeon the giant is a MapEnemyQuestBoss with
        // IsQuestBoss set, and differs only by the symbol values filled in below.
        return MakeBoss(
            "MapEnemySymbol",
            location,
            createPos,
            createType,
            [MapEnemy.ModelPath(gift), SymbolRing, SymbolPillar],
            (param, own) =>
            {
                param.SymbolEnemyGiftId = gift;
                (param.SymbolEnemyScaleFactor, param.SymbolEnemyDefaultScaleFactor) = SymbolSizes(gift);
                // own[0], the gift's model, has already become the idle model in MakeBoss; the
                // ring and the pillar follow it in the order of the list above.
                param.SymbolEnemyEffectRef = own[1];
                param.SymbolEnemyPillerEffectRef = own[2];
            }
        );
    }

    /// <summary>
    /// Gives the giant's size and the usual size for its gift. Only the first can come from master
    /// data: a large gift gives 55 and 26, but 40 and 26 if the constant there is 40.
    /// </summary>
    static (float Now, float Usual) SymbolSizes(int gift)
    {
        // Falls back to medium twice: here for a gift that master data doesn't know, and in the
        // next step for a size that the table lacks.
        var size = MasterDataManager.I.FindGiftItem(gift)?.ObjectSize ?? GiftItemObjectSize.Medium;
        var (key, now, usual) = s_SymbolSizes.GetValueOrDefault(size, s_SymbolSizes[GiftItemObjectSize.Medium]);
        return (MasterDataManager.I.TryGetvalueTmpDataFromKey(key, out var known) ? known : now, usual);
    }

    /// <summary>Makes a boss in a dungeon that is there for some days.</summary>
    public IFuture<MapEnemy> CreateLimitedNamedAreaBossEnemy(
        TimeLimitedNamedAreaBattleParam battle,
        Vector3 createPos
    ) =>
        Make<MapEnemyTimeLimitedBoss>(
            "LimitedNamedAreaBoss",
            createPos,
            battle.IsSpecial
                ?
                [
                    IdleBossOrangePellAssetName,
                    GyroBossOrangePellAssetName,
                    StartShootingUIEffLimitedSpecialBoss,
                    StartShootingUIEmergency,
                ]
                :
                [
                    IdleBossPurplePellAssetName,
                    string.Format(BossAssetNameFormat, 1),
                    StartShootingUIEffLimitedBoss,
                    StartShootingUIEmergency,
                ],
            models => new MapEnemyParam
            {
                Owner = owner,
                SpawnLocation = new SpawnLocation
                {
                    UniqueId =
                        $"LimitedBoss_{battle.TimeLimitedNamedArea.TimeLimitedNamedAreaLocationId}_{battle.IsSpecial}",
                    SpawnRarity = SpawnRarity.Gold,
                    AppearanceType = SpawnLocationAppearanceType.Default,
                    ExpireAt = battle.TimeLimitedNamedArea.ExpiredAt,
                },
                CreateType = MapEnemy.CreateEnemyType.Dungeon,
                IsLimitedBoss = true,
                TimeLimitedNamedAreaBossBattleParam = battle,
                IdlePellModelRef = models[0],
                GyroPellModelBossRef = models[1],
                ShootingStartUIEff = models[2],
                EmergencyRef = models[3],
            }
        );

    /// <summary>Makes an enemy from its models, which come in the order of `paths`.</summary>
    IFuture<MapEnemy> Make<T>(string name, Vector3 position, string[] paths, Func<SceneObject[], MapEnemyParam> param)
        where T : MapEnemy, new()
    {
        // Completed by hand, since the enemy is built only after the models have come.
        var made = new Future<MapEnemy>();
        // The world's origin may move while the models come.
        var place = owner.Map.Coord!.FromVector3ToLatLng(position, true);
        // Loading is tied to the manager as owner, not to the enemy, which doesn't exist yet.
        Future
            .Combine(paths.Select(path => ResourceManager.I.Load<SceneObject>(path).AddOwner(owner).ToFuture()))
            .ObserveSuccess(models =>
            {
                // The manager may be gone by the time the models arrive; then there is no root to
                // put the enemy under, and nothing is built.
                if (!owner.Exists())
                    return;
                // Turns the remembered place back into world units under the present origin. If
                // the origin moved 100 units along X meanwhile, an enemy meant for X 30 now
                // belongs at X -70. The height is taken from the request.
                var now = owner.Map.Coord.FromLatLngToVector3(place, true) with { Y = position.Y };
                // The parameters are built and the enemy attached before the future succeeds, so
                // observers get an enemy that is set up.
                made.Success(MapEnemy.Attach<T>(NewRoot(name, now), param(models)));
            });
        return made;
    }
}
