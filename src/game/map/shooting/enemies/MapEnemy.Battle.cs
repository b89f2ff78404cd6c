/*
 * Takes an enemy from the robot's touch to the moment it comes out to fight. An ordinary touch
 * marks it as being fought, announces the hit and turns the camera to it.
 * OnSuccessRequestBattleStart then takes the server's enemies, loads the first one's model, raises
 * it to fighting height and dispatches LoadEnd; the PlayOpening methods need that model. A boss of
 * the story goes another way: SetupGyroPell stores the enemies, LoadStoryBoss loads the first, and
 * StartFocusStoryBoss turns the camera.
 */
using Brevant;
using Brevant.Net;

// From the robot's touch to the first shot.
public partial class MapEnemy
{
    const string FrontEffect = "Map/Effect/EnemyAppearance_FrontEffect";

    /// <summary>Seconds in which the enemy rises to where it is fought.</summary>
    protected const float RiseSeconds = 0.5f;
    const float OPENING_HEIGHT_DEFAULT = 3.75f;

    /// <summary>
    /// There are keys for three sizes only: ExtraSmall shares that of Small, ExtraLarge that of
    /// Large.
    /// </summary>
    static readonly Dictionary<GiftItemObjectSize, string> s_OpeningHeightKeys = new()
    {
        [GiftItemObjectSize.Small] = "EnemyOPHeight_S",
        [GiftItemObjectSize.Medium] = "EnemyOPHeight_M",
        [GiftItemObjectSize.Large] = "EnemyOPHeight_L",
        [GiftItemObjectSize.ExtraSmall] = "EnemyOPHeight_S",
        [GiftItemObjectSize.ExtraLarge] = "EnemyOPHeight_L",
    };

    static readonly NameId EncountEndState = "Encount_End",
        AppearState = "In",
        AppearBossState = "In_Boss";

    /// <summary>
    /// Models in the order they were loaded. CurrentTarget uses the number of defeated ones as
    /// index, held at the last: with 3 models, 1 defeated gives index 1, and 3 defeated give index
    /// 2.
    /// </summary>
    readonly List<MapEnemyMoveTarget> m_MoveTargets = [];

    [NonSerialized]
    SceneObject? m_BossPell,
        m_FrontEffect;

    /// <summary>
    /// For an opening enemy LoadMoveTarget takes the gift from here and not from the master data,
    /// so it must be set before the model is loaded.
    /// </summary>
    [NonSerialized]
    GiftItem? m_TutorialGift;
    Vector3 m_PreviousAngles;
    bool m_IsHit;

    /// <summary>The enemy is being fought.</summary>
    public bool IsShootingEnemy { get; private set; }

    /// <summary>The enemies of the battle; the server tells them when it begins.</summary>
    public Enemy[] Enemies { get; protected set; } = [];

    /// <summary>What a quick victory brings on top, when the enemy itself has asked for its battle.</summary>
    public BattleBonus[]? BattleBonuses { get; protected set; }

    // What the battle's screens call it.
    public string TypeCaption { get; private set; } = "";
    public string GiftName { get; private set; } = "";
    public int Level { get; private set; }
    public SceneObject? BackEffRef { get; protected set; }
    public SceneObject? ShootingStartUIEff => m_Param.ShootingStartUIEff;
    public SceneObject? EmergencyRef => m_Param.EmergencyRef;

    /// <summary>The enemy that stands in front now.</summary>
    public MapEnemyMoveTarget? CurrentTarget =>
        m_MoveTargets.Count == 0 ? null : m_MoveTargets[Math.Min(m_DefeatedTargets.Count, m_MoveTargets.Count - 1)];
    public int Rarity => CurrentTarget?.Rarity ?? 1;

    /// <summary>How large what is fought now stands there: a BOSS always has the greatest size, whatever its gift.</summary>
    public GiftItemObjectSize TargetSize =>
        ContainBoss ? GiftItemObjectSize.ExtraLarge : CurrentTarget?.Size ?? GiftItemObjectSize.Small;
    public bool IsContainRegional => Enemies.Any(enemy => enemy.EnemyCategory == EnemyCategory.Local);

    /// <summary>
    /// An id that isn't among the enemies gives false.
    /// </summary>
    public bool IsLocalEnemy(int giftItemId) =>
        Array.Find(Enemies, enemy => enemy.GiftItemId == giftItemId)?.EnemyCategory == EnemyCategory.Local;

    /// <summary>World units above the ground at which the enemy's middle is fought.</summary>
    public static float OpeningHeight(GiftItemObjectSize size) =>
        MasterDataManager.I is { } master
        && s_OpeningHeightKeys.TryGetValue(size, out var key)
        && master.TryGetvalueTmpDataFromKey(key, out var height)
            ? height
            : OPENING_HEIGHT_DEFAULT;

    public void OnHitEvent()
    {
        m_TerrainController?.Disable();
        m_IsHit = true;
        Owner.Dispatcher.Dispatch(Event.EventHit);
        DestInfo!.HideMarker();
        if (!IsEpisodeEnemy)
        {
            EnemyHitAction(Pos);
            return;
        }
        // A boss of the story only reports its touch here; camera and model follow through
        // StartFocusStoryBoss and LoadStoryBoss. An id that isn't a number is sent as episode 0.
        IsShootingEnemy = true;
        Owner.Dispatcher.Dispatch(
            Event.StoryBossEnemyHit,
            new BossHitInfo(int.TryParse(UniqueID, out var episode) ? episode : 0, Pos, this)
        );
    }

    protected virtual void EnemyHitAction(Vector3 hitPlayerPos)
    {
        // Set before the events go out, so their handlers already see the enemy as being fought.
        IsShootingEnemy = true;
        TellHit(hitPlayerPos);
        // Only enemies of the Normal type take their environment from the place of the touch;
        // others keep the value they have.
        if (CreateType == CreateEnemyType.Normal)
            FieldEnvironmentType = GetFieldEnvironmentType(hitPlayerPos);
        PlayFocusEvent(hitPlayerPos, isVibrate: true);
    }

    /// <summary>
    /// The mountain height is multiplied by the map's vertical scale before it is handed over with
    /// the position.
    /// </summary>
    protected FieldEnvironmentType GetFieldEnvironmentType(Vector3 pos) =>
        Brevant.Net.Environment.GetFieldEnvironmentType(pos, Owner.MountainHeight * Map.MapScale.Y);

    void TellHit(Vector3 hitPlayerPos)
    {
        Owner.Dispatcher.Dispatch(Event.EnemyHit, new EnemyHitParam(this, hitPlayerPos));
        Owner.Dispatcher.Dispatch(Event.StopDiscoverAllEnemy);
    }

    /// <summary>Begins a battle in which the caller knows already whom the robot fights.</summary>
    public void BattleTargetEnemy(
        Enemy[] enemies,
        Vector3 hitPlayerPos,
        FieldEnvironmentType fieldEnvironmentType,
        UserConsumableItem? usedItem
    )
    {
        IsShootingEnemy = true;
        TellHit(hitPlayerPos);
        if (usedItem is not null)
            Owner.Dispatcher.Dispatch(Event.UsedItem, usedItem);
        FieldEnvironmentType = fieldEnvironmentType;
        PlayFocusEvent(hitPlayerPos, isVibrate: true);
        // The enemies are known, so loading begins in this same call and doesn't wait for an
        // answer.
        OnSuccessRequestBattleStart(enemies);
        DestInfo!.HideMarker();
    }

    /// <summary>The first battle of all, in the opening.</summary>
    public void WaitOpeningBattle(Enemy[] enemies, GiftItem giftItem)
    {
        m_TutorialGift = giftItem;
        // The model's path is made from the enemy's gift id, so the gift gets the same id to match
        // it.
        giftItem.Id = enemies[0].GiftItemId;
        PlayFocusEvent(default, isVibrate: false);
        OnSuccessRequestBattleStart(enemies);
    }

    void PlayFocusEvent(Vector3 hitPlayerPos, bool isVibrate)
    {
        // A disguised enemy drops its tree and shows its own shape before the camera turns to it.
        if (IsTree)
        {
            m_Tree?.ActiveSelf = false;
            m_IdlePell?.ActiveSelf = true;
        }
        PlaySymbolEffects(ShootingState);
        StartFocus(hitPlayerPos);
        Owner.OnOpening(this);
        if (isVibrate)
            VibrationUtil.HandHeldVibrate();
    }

    void PlaySymbolEffects(NameId state)
    {
        // Effects that lack the state are left as they are.
        foreach (var effect in m_SymbolEffects)
            if (effect.HasState(state))
                effect.Play(state);
    }

    void StartFocus(Vector3 hitPos)
    {
        FaceCamera();
        ModelsRoot!.Position = hitPos;
        m_Discover?.EncountAnim();
        ShowBossPell("Encount");
        // Without its collider the enemy can't be touched again while it is being fought.
        SetEnableCollider(false);
        m_Discover?.StopMove();
        // The camera looks 1.5 units above the touched place: a hit at (10, 0, 5) gives (10, 1.5,
        // 5).
        Owner.Dispatcher.Dispatch(Event.Focus, new ShootingFocusParam(this, hitPos + new Vector3(0, 1.5f, 0)));
    }

    void FaceCamera()
    {
        // Half a turn from the camera's yaw makes the enemy look back at it: 30 becomes 210. Pitch
        // and roll stay 0, so it stands upright.
        var yaw = Map.MainCamera.Transform.Angles.Y + 180;
        m_PreviousAngles = new Vector3(0, yaw, 0);
        Transform.LocalAngles = m_PreviousAngles;
    }

    void ShowBossPell(NameId state)
    {
        // An enemy without a boss shape keeps its idle model in sight, so callers needn't ask
        // first.
        if (m_BossPell is null)
            return;
        m_IdlePell?.ActiveSelf = false;
        m_BossPell.ActiveSelf = true;
        if (m_BossPell.GetInChildren<Animator>() is { } animator)
            animator.Play(state, 0);
    }

    /// <summary>The server has said who the enemy is.</summary>
    public void OnSuccessRequestBattleStart(Enemy[] enemies)
    {
        // Needs at least one enemy. Stored before loading, since OnModelLoaded and ContainBoss may
        // be asked as soon as the model is there.
        Enemies = enemies;
        LoadModel(enemies[0], OnModelLoaded);
    }

    void OnModelLoaded()
    {
        // The rarity is held between 1 and 5 to pick the effect: a 7 would get that of 5.
        if (!IsBoss)
            BackEffRef = Map.Effects.GetRarityEffectRef(Math.Clamp(Rarity, 1, 5));
        SetDispEnemyInfo(Enemies[0]);
        var place = new Vector3(0, OpeningHeight(TargetSize), 0);
        // The locator jumps to the fighting height at once, while the models glide there in
        // RiseSeconds.
        ModelRootEndLocator!.LocalPosition = place;
        foreach (var target in m_MoveTargets)
            target.Transform.MoveTo(place, RiseSeconds);
        // Sent last, so listeners find the names, the level and the back effect already set.
        Owner.Dispatcher.Dispatch(Event.LoadEnd, this);
    }

    public void SetDispEnemyInfo(Enemy enemy)
    {
        TypeCaption = enemy.EyeTypeLabel;
        GiftName = enemy.Name;
        Level = enemy.Level;
    }

    void LoadModel(Enemy enemy, Action onComplete)
    {
        // A model that is there already is kept. The callback still waits a frame, so it doesn't
        // run inside the caller's own call.
        if (m_MoveTargets.Count > 0)
            Run(NextFrame(onComplete));
        else if (ContainBoss)
            LoadFrontEffect(() => LoadMoveTarget(enemy, onComplete));
        else
            LoadMoveTarget(enemy, onComplete);
    }

    static System.Collections.IEnumerator NextFrame(Action action)
    {
        yield return null;
        action();
    }

    /// <summary>Loads the effect that plays in front of an appearing boss.</summary>
    void LoadFrontEffect(Action onComplete) =>
        ResourceManager
            .I.Load<SceneObject>(FrontEffect)
            .AddOwner(this)
            .ObserveSuccess(template =>
            {
                // A second load keeps the first copy. It stays hidden until PlayOpeningBoss shows
                // it.
                m_FrontEffect ??= template.Copy(ModelRootEndLocator!);
                m_FrontEffect.ActiveSelf = false;
                onComplete();
            });

    protected void LoadMoveTarget(Enemy enemy, Action onComplete) =>
        ResourceManager
            .I.Load<SceneObject>(ModelPath(enemy.GiftItemId))
            .AddOwner(this)
            .ObserveSuccess(template =>
            {
                // The enemy may have gone while its model was loading; then nothing is attached
                // and onComplete doesn't come.
                if (!this.Exists())
                    return;
                var gift = IsOpeningEnemy ? m_TutorialGift : MasterDataManager.I.FindGiftItem(enemy.GiftItemId);
                // If the models are loaded already, the callback comes before the enemy is in the list.
                bool isListed = false,
                    isComplete = false;
                m_MoveTargets.Add(
                    MapEnemyMoveTarget.Attach(
                        new SceneObject("ModelRoot", ModelsRoot!.Object),
                        new MapEnemyMoveTargetParam
                        {
                            MapEnemy = this,
                            ModelRef = template,
                            EnemyModel = enemy,
                            GiftItem = gift,
                            OnCompCreateWeakPoint = () =>
                            {
                                // Whichever comes second calls onComplete: this callback if the
                                // model is listed already, else the check after the listing.
                                // Either way CurrentTarget finds the model by then.
                                isComplete = true;
                                if (isListed)
                                    onComplete();
                            },
                        }
                    )
                );
                isListed = true;
                if (isComplete)
                    onComplete();
            });

    public static string ModelPath(int giftItemId) => $"Map/Enemy/{giftItemId}/Enemy";

    /// <summary>A boss stands on the map in a shape of its own.</summary>
    protected void SetUpBoss()
    {
        m_BossPell = m_Param.GyroPellModelBossRef?.Copy(ModelsRoot!);
        m_BossPell?.ActiveSelf = false;
    }

    /// <summary>The enemy comes out.</summary>
    public void PlayOpening(bool isOpeningBoss)
    {
        // Needs a loaded model, so it must not be called before LoadEnd.
        m_MoveTargets[0].PlayOpeningNormal(isOpeningBoss);
        m_IdleAnimator?.Play(EncountEndState, 0);
        Appear(IsBoss ? AppearBossState : AppearState);
    }

    public void PlayOpeningBoss()
    {
        m_MoveTargets[0].PlayOpeningStoryBoss();
        ShowBossPell(EncountEndState);
        // The effect was loaded only if the battle contains a boss, hence the null check.
        m_FrontEffect?.ActiveSelf = true;
        SoundManager.I.PlaySe(SoundId.SE.BattleBossAppearance);
        Appear(AppearBossState);
    }

    void Appear(NameId state)
    {
        StopShakeSound();
        m_ModelsRootAnim!.Play(state, 0);
        Owner.Dispatcher.Dispatch(Event.Appear, this);
    }

    // A boss of the story, beside whom a performer stands.

    public void SetupGyroPell(Enemy[] enemyModels, SpawnLocation spawnLocation)
    {
        // Must come before LoadStoryBoss, which takes the enemy to load from here.
        Enemies = enemyModels;
        m_Param.SpawnLocation = spawnLocation;
        m_DiscoverCollider?.Disactivate();
        SetUpBoss();
    }

    public void LoadStoryBoss(Action onComplete)
    {
        // Without enemies the caller may go on at once, and LoadEndStoryBoss isn't dispatched.
        if (Enemies.Length == 0)
        {
            onComplete();
            return;
        }
        LoadModel(Enemies[0], () =>
        {
            SetDispEnemyInfo(Enemies[0]);
            // Here a boss gets a back effect as well, while OnModelLoaded sets none for it. The
            // height isn't set yet; StartFocusStoryBoss does that.
            BackEffRef = ContainBoss
                ? Map.Effects.GetEffectRef(MapResourceEffect.Type.BossBackEffect)
                : Map.Effects.GetRarityEffectRef(Math.Clamp(Rarity, 1, 5));
            // `EnemyHit` names no enemy in a battle of the story: `LoadEndStoryBoss` tells which one it is.
            onComplete();
            Owner.Dispatcher.Dispatch(Event.LoadEndStoryBoss, this);
        });
    }

    public void StartFocusStoryBoss(Vector3 hitPos)
    {
        FaceCamera();
        ModelsRoot!.Position = hitPos;
        // Without a boss, TargetSize is Small until a model is loaded, so the height fits the
        // enemy only after LoadStoryBoss.
        var place = new Vector3(0, OpeningHeight(TargetSize), 0);
        ModelRootEndLocator!.LocalPosition = place;
        CurrentTarget?.Transform.MoveTo(place, RiseSeconds);
        ShowBossPell("Encount");
        Owner.Dispatcher.Dispatch(Event.EnemyHit, new EnemyHitParam(null, hitPos));
        // The camera looks at the height where the enemy is fought, not at the fixed 1.5 units of
        // StartFocus.
        Owner.Dispatcher.Dispatch(Event.Focus, new ShootingFocusParam(this, hitPos + place, IsPelloma: true));
        SetEnableCollider(false);
    }
}
