using Brevant;
using Brevant.Net;
using Quorix.FutureEx;
using Quorix.SimpleEvent;

// What battles, the story and the player's wishes mean for the enemies.
public partial class MapEnemyManager
{
    public enum Event
    {
        /// <summary>These three with a `MapStateShootingOpeningParam`.</summary>
        ShootingOpening = 0,
        ShootingOpeningBoss = 1,
        ShootingOpeningContinuous = 2,

        /// <summary>The following with the enemy.</summary>
        CreateLimitedNamedAreaBossEnemy = 3,
        CreateEpisodeBoss = 4,
        CreateNamedAreaEnemy = 5,
        CreateEnemy = 6,
        RemoveEnemy = 7,
        DestroyAll = 8,
        OnResponse = 9,
    }

    public enum ReceiveEvent
    {
        /// <summary>With a `CreateEnemyParam`.</summary>
        CreateEnemy = 0,

        /// <summary>With the `SpawnLocation`.</summary>
        CreateQuestBoss = 1,

        /// <summary>A battle was left.</summary>
        OnCancel = 2,
    }

    /// <summary>World units: when the robot jumps, enemies this near to its goal stay.</summary>
    const float JumpKeepsWithin = 100;

    /// <summary>How large the story's enemy is in the player's room.</summary>
    const float ARScale = 0.4f;
    static readonly Vector3 m_ARStartOffset = new(0, -4, -7);

    [NonSerialized]
    MapEnemy? m_HitEnemy,
        m_TargetEnemy;

    [NonSerialized]
    UserConsumableItem? m_UsedItem;

    /// <summary>Where the story's enemy stood on the map, and its size there, while it is fought in the player's room.</summary>
    (Vector3 Position, Vector3 Scale)? m_PlaceOnMap;

    /// <summary>A battle runs, and nothing new is built.</summary>
    public bool IsShooting { get; private set; }

    /// <summary>An item shows all enemies.</summary>
    public bool IsSearchBoosted { get; private set; }
    public MapEnemy? EpisodeEnemy { get; private set; }

    /// <summary>The robot has touched an enemy: the battle begins.</summary>
    public void OnOpening(MapEnemy enemy)
    {
        m_HitEnemy = enemy;
        Dispatcher.Dispatch(
            enemy.IsBoss ? Event.ShootingOpeningBoss
                : enemy.IsContinuous ? Event.ShootingOpeningContinuous
                : Event.ShootingOpening,
            new MapStateShootingOpeningParam
            {
                Enemy = enemy,
                ExposureRef = ExposureEffect(enemy.SpawnLocation.SpawnRarity),
                OpeningRoot = Map.UIRoot,
                MainCameraTrans = Map.MainCamera.Transform,
                UIStacker = Map.Stacker!,
                UICreator = Map.UICreator!,
                PlayerListener = Map.Player,
                UserdItem = m_UsedItem,
            }
        );
        ActivateOtherEnemy(enemy, false);
    }

    SceneObject? ExposureEffect(SpawnRarity rarity) =>
        Map.Effects.GetEffectRef(
            rarity switch
            {
                SpawnRarity.Gold => MapResourceEffect.Type.ExposureInBattle_3,
                SpawnRarity.Silver => MapResourceEffect.Type.ExposureInBattle_2,
                SpawnRarity.Rainbow => MapResourceEffect.Type.ExposureInBattle_101,
                _ => MapResourceEffect.Type.ExposureInBattle_1,
            }
        );

    void ActivateOtherEnemy(MapEnemy target, bool isActive)
    {
        foreach (var enemy in m_Enemies.Values.Where(enemy => enemy != target).ToArray())
        {
            enemy.Object.ActiveSelf = isActive && IsAbout(enemy);
            if (!isActive)
                continue;
            if (enemy.SpawnLocation.ExpireAt < TimeManager.I.CurrentTime)
                DestroyEnemy(enemy.UniqueID);
            else
                enemy.ResetDiscover();
        }
    }

    /// <summary>False for an enemy of another time of day, until `CheckExpire` brings it, and for those outside while the robot is in a dungeon.</summary>
    bool IsAbout(MapEnemy enemy) => enemy.SpawnLocation.IsAppear && enemy.IsDungeonEnemy == IsDungeon;

    [EventHandler(MapPelloma.Event.DisableOtherEnemy)]
    void DisableOtherEnemy(MapEnemy target) => ActivateOtherEnemy(target, false);

    [EventHandler(MapEnemy.Event.Focus)]
    public void OnShootingFocus(ShootingFocusParam param) => m_TargetEnemy = param.Enemy ?? m_TargetEnemy;

    [EventHandler(MapState.BaseEvent.UnFocus)]
    void OnShootingUnFocus(MapEnemy? target)
    {
        ReturnFromAR();
        m_HitEnemy = null;
        if (!target.Exists())
            return;
        if (target.IsCleared || !target.CanBattleUntilDefeating)
            DestroyEnemy(target.UniqueID);
        // Who waits for the player comes back for the next try. The server may have told of him again since he was made.
        foreach (var place in m_ResponseLocations.Where(place => place.UniqueId == target.UniqueID))
            place.IgnoreCreate = !target.IsCleared;
        ActivateOtherEnemy(target, true);
        m_TargetEnemy = null;
        m_UsedItem = null;
    }

    [EventHandler(MapStateShootingBase.Event.Start)]
    void OnShootingStart() => IsShooting = true;

    [EventHandler(MapStateShootingBase.Event.End)]
    void OnShootingEnd()
    {
        IsShooting = false;
        m_HitEnemy = null;
        // Some may have been made during the battle, and stand there unseen.
        if (Map.Player is { } player)
            foreach (var enemy in m_Enemies.Values.Where(enemy => enemy != m_TargetEnemy))
                enemy.LoadEntity(player.PlayerPos);
    }

    [EventHandler(MapEnemy.Event.UsedItem)]
    void OnUsedItem(UserConsumableItem item) => m_UsedItem = item;

    [EventHandler(MapEnemy.Event.StopDiscoverAllEnemy)]
    [EventHandler(MapStateMain.Event.ResetDiscover)]
    void StopAssaultAllEnemy()
    {
        foreach (var enemy in m_Enemies.Values)
            enemy.ResetDiscover();
    }

    [EventHandler(GoogleMapManager.Event.ApplyGround)]
    void ApplyGround(GoogleMapManager.ApplyGroundParam param)
    {
        Situation = param.Data.Situation;
        foreach (var enemy in m_Enemies.Values)
            enemy.UpdateSituation(Situation);
    }

    public void ChangeRadar(float distance) => LoadDistance = distance;

    [EventHandler(MapStateMain.Event.PlayStory)]
    void PlayStory() => DestroyAll();

    [EventHandler(MapState.BaseEvent.OnChanged)]
    void StateOnChanged(string name) => m_EnemyCounter.IsMainState = name == nameof(MapStateMain);

    // The enemy to which the player wants to go.

    [EventHandler(MapPlayerManager.Event.SetDestEnemy)]
    void SetDestinationEnemy(int instanceId)
    {
        foreach (var enemy in m_Enemies.Values)
            enemy.DestInfo!.Check(instanceId);
    }

    [EventHandler(MapDestinationManager.Event.SetDestination)]
    void OnSetDestination(MapDestinationManager.SetDestinationParam param)
    {
        m_EnemyCounter.IsEnemyDestination = param.Destination?.IsEnemyTarget == true;
        if (param.Destination is not { IsEnemyTarget: false })
            return;
        foreach (var enemy in m_Enemies.Values)
            enemy.DestInfo!.DisactivateMarker();
    }

    [EventHandler(MapDestinationManager.Event.ResetDestination)]
    void ResetDestination()
    {
        m_EnemyCounter.IsEnemyDestination = false;
        foreach (var enemy in m_Enemies.Values)
            enemy.DestInfo!.HideMarker();
    }

    [EventHandler(RoboUsedItem.Event.LoadEnd)]
    void OnItemUsed(RoboUsedItem item)
    {
        if (item is not ISearchBoost)
            return;
        IsSearchBoosted = true;
        foreach (var enemy in m_Enemies.Values.Where(enemy => !enemy.IsBoss))
            enemy.Create();
    }

    [EventHandler(RoboUsedItem.Event.Expire)]
    void OnItemExpired(RoboUsedItem item) => IsSearchBoosted &= item is not ISearchBoost;

    // The story's enemy, which isn't in the list of the others.

    [EventHandler(MapEpisodeManager.Event.Load)]
    void EpisodeLoad(MapEpisodeManager.MapEpisodeParam param)
    {
        if (EpisodeEnemy.Exists() || param.MainEpisode is not { } episode)
            return;
        var place = Map.Coord!.FromVector3ToLatLng(param.Position, true);
        var location = new SpawnLocation
        {
            UniqueId = $"{episode.MainEpisodeId}",
            Latitude = place.Lat,
            Longitude = place.Lng,
            SpawnRarity = SpawnRarity.Gold,
            AppearanceType = SpawnLocationAppearanceType.Default,
            ExpireAt = DateTime.MaxValue,
        };
        var kind = param.IsDungeon ? MapEnemy.CreateEnemyType.Dungeon : MapEnemy.CreateEnemyType.Normal;
        if (param.IsDungeon)
            m_DungeonSpawnAmount++;
        m_EnemyCreator
            .CreateEpisodeEnemy(location, param.Position, kind, episode)
            .ObserveSuccess(enemy =>
            {
                EpisodeEnemy = enemy;
                enemy.SetupGyroPell(episode.Enemies ?? [], location);
                if (UniqueModelRadius is { } radius)
                    enemy.SetBossColliderRadius(radius);
                UniqueModelRadius = null;
                Dispatcher.Dispatch(Event.CreateEpisodeBoss, enemy);
                if (param.IsDungeon)
                    m_DungeonEnemyCreateAmount++;
            });
    }

    public void RemoveEpisodeEnemy()
    {
        EpisodeEnemy?.Object.Destroy();
        EpisodeEnemy = null;
    }

    public void ApplyUniqueModelRadius(float radius)
    {
        if (EpisodeEnemy.Exists())
            EpisodeEnemy.SetBossColliderRadius(radius);
        else
            UniqueModelRadius = radius;
    }

    /// <summary>In the player's room the story's enemy is smaller, and stands back from the mark.</summary>
    [EventHandler(MapARController.Event.AREnable)]
    void AREnable(Transform origin)
    {
        if (!EpisodeEnemy.Exists())
            return;
        var enemy = EpisodeEnemy.Transform;
        m_PlaceOnMap = (enemy.LocalPosition, enemy.LocalScale);
        enemy.LocalPosition = origin.Position + m_ARStartOffset;
        enemy.LocalScale *= ARScale;
        EpisodeEnemy.Object.ActiveSelf = true;
    }

    /// <summary>Puts the story's enemy back on the map after a battle in the player's room.</summary>
    [EventHandler(MapStateShootingResultBase.StoryEvent.StoryEnemyEnd)]
    internal void ReturnFromAR()
    {
        if (m_PlaceOnMap is { } place && EpisodeEnemy.Exists())
            (EpisodeEnemy.Transform.LocalPosition, EpisodeEnemy.Transform.LocalScale) = place;
        m_PlaceOnMap = null;
    }

    [EventHandler(MapJumpController.Event.MapJump)]
    void OnMapJump()
    {
        if (EpisodeEnemy.Exists())
            EpisodeEnemy.Object.ActiveSelf = false;
    }

    [EventHandler(GoogleMapManager.Event.MapJump)]
    void AfterMapJump()
    {
        if (!EpisodeEnemy.Exists())
            return;
        EpisodeEnemy.Object.ActiveSelf = true;
        EpisodeEnemy.MoveFloatOrigin(Map.Coord!);
    }

    /// <summary>Removes the enemies outside the square in which a story keeps the robot, since it can't reach them.</summary>
    [EventHandler(MapPlayerManager.Event.SetupMoveLimit)]
    void OnMoveLimit(MapPlayerManager.MoveLimitParam param)
    {
        m_MoveLimit = (param.Center, (param.Distance + EnemyLimitDistanceOffset) * Map.MapScale.X);
        foreach (var enemy in m_Enemies.Values.Where(enemy => IsBeyondLimit(enemy.Pos)).ToArray())
            DestroyEnemy(enemy.UniqueID);
    }

    [EventHandler(MapEpisodeManager.Event.CreateEvent)]
    void OnCreateEvent(bool isReload)
    {
        if (!isReload)
            m_MoveLimit = null;
    }

    /// <summary>The first enemy of all, which falls into the opening.</summary>
    public MapEnemy CreateOpeningEnemy(Enemy enemy, GiftItem giftItem)
    {
        var location = new SpawnLocation { UniqueId = OpeningEnemyUniqueID, SpawnRarity = SpawnRarity.Gold };
        var made = CreateNormalEnemy(default, location, default, MapEnemy.CreateEnemyType.Normal);
        made.WaitOpeningBattle([enemy], giftItem);
        return made;
    }
}
