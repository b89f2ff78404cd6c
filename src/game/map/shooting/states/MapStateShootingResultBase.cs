/*
 * Plays the effect that announces a battle's end, reports that end to the server and lets the
 * derived class choose the next state. OnStart creates the effect and sends End after a victory or
 * Expire otherwise; only a victory waits for its answer. Update is the gate: it calls the abstract
 * End when the request is done and the animation has played or run out of time. A refused victory
 * bypasses End and leaves through OnRefused. Derived classes build the way on from Reward,
 * MainParam and GoToRestore.
 */
using Brevant;
using Brevant.Net;
using Quorix;

/// <summary>Announces how the battle has ended, and asks the server what it brought.</summary>
public abstract class MapStateShootingResultBase : MapState, IRequireParameter<MapStateShootingResultParam>
{
    public enum StoryEvent
    {
        StoryEnemyEnd = 0,
        Escape = 1,
    }

    public enum ResultEvent
    {
        ShowVictoryLogo = 0,

        /// <summary>With a `MapEpisodeEnemyResult`.</summary>
        SetFinishResult = 1,
        DefeatedLimitedBoss = 2,

        /// <summary>With the quest's id.</summary>
        ResetQuestDestination = 3,

        /// <summary>With the enemy: the server has counted the victory.</summary>
        Counted = 4,
    }

    /// <summary>Seconds after which an effect that doesn't end is taken as over.</summary>
    const float AnimLimitInterval = 15;
    const string ShootingBGAssetPath = "Textures/Map/Shooting/YellRestore_BG";

    static readonly string[] s_BossVoices = ["GeneralPraise_07_00"],
        s_SpeedyVoices = ["GeneralGoGo_07_00", "GeneralGoGo_07_01", "GeneralGoGo_07_02"];

    [NonSerialized]
    SceneObject? m_Effect;

    [NonSerialized]
    Animator? m_UIAnimator;

    [NonSerialized]
    Sprite? m_STResultBG;
    /// <summary>
    /// Advances only once the request is done, so a slow server doesn't use up AnimLimitInterval.
    /// </summary>
    float m_UIEffCheckTimer;
    /// <summary>
    /// The first opens the gate in Update, the second shuts it until the next OnStart.
    /// </summary>
    bool m_IsRequestEnd,
        m_IsEnd;

    public MapStateShootingResultParam Parameter { get; set; }

    /// <summary>What the victory brought; none before the server's answer, and when nothing was won.</summary>
    protected MapShootingReward? Reward { get; private set; }
    protected MapEnemy Enemy => Parameter.Enemy;
    protected bool IsClear => Parameter.ResultPattern == MapShootingManager.ResultPattern.Clear;

    protected override void OnStart()
    {
        Reward = null;
        m_IsEnd = false;
        m_UIEffCheckTimer = 0;
        CreateEffect();
        // A lost battle has no answer to wait for, so the gate opens at once. This stands before
        // the request, so that it can't overwrite what an immediate answer sets.
        m_IsRequestEnd = !IsClear;
        if (IsClear)
            MapShootingRequests.End(Enemy, Parameter.ClearBonus.BonusFlag, Parameter.BattleEndLog, OnReward, OnRefused);
        else
            MapShootingRequests.Expire(Enemy, Parameter.BattleEndLog);
    }

    void OnReward(MapShootingReward reward)
    {
        Reward = reward;
        if (reward.Result.User is { } user)
            UserManager.I.ApplyUser(user);
        // A new rank fills the battery. Without this the robot's own count would overwrite that before the new rank is announced.
        m_Dispatcher.Dispatch(MapPlayerStaminaController.ReceiveEvent.SyncStamina, reward.Result.UserDataSet?.Stamina);
        m_Dispatcher.Dispatch(ResultEvent.Counted, Enemy);
        // Without progress no result screen will follow, so its background isn't loaded. Otherwise
        // the gate opens only once the picture is there, because GoToRestore passes it on.
        if (reward.Drop.ProgressInfo is not { Length: > 0 })
        {
            m_IsRequestEnd = true;
            return;
        }
        ResourceManager
            .I.Load<Sprite>(ShootingBGAssetPath)
            .ObserveSuccess(picture =>
            {
                m_STResultBG = picture;
                m_IsRequestEnd = true;
            });
    }

    /// <summary>The server doesn't count the victory: the robot goes back to the town with empty hands, and who waited for it does so again.</summary>
    protected virtual void OnRefused()
    {
        // Shuts the gate in Update: this method dispatches the next transition itself, and End
        // must not add another.
        m_IsEnd = true;
        // The praise may not have come so far yet.
        ReturnCamera();
        Enemy.CancelBossShooting();
        if (Enemy.CanBattleUntilDefeating)
            m_Dispatcher.Dispatch(MapShootingManager.Event.AfterBossBattle, (Enemy, false));
        Manager.Dispatch(
            Transition.ShootingFinish,
            new MapStateShootingFinishParam { Enemy = Enemy, MainParam = MainParam }
        );
    }

    void CreateEffect()
    {
        m_Effect = Parameter.UICreator.Create(Parameter.UIEffect);
        m_UIAnimator = m_Effect.GetInChildren<Animator>();
        if (!IsClear)
        {
            UIMapEffectEscape.Attach(m_Effect, Enemy.TypeCaption, Enemy.GiftName, Enemy.Enemies.Length > 1);
            return;
        }
        // Takes the first Speed bonus among those promised; pieces stays null if there is none.
        var pieces = Parameter.BattleBonuses?.FirstOrDefault(bonus => bonus.Sloutly == BattleBonusType.Speed)?.Itather;
        // Each enemy's gift needs a registered book entry: with three enemies, one missing or
        // unregistered entry makes this false.
        var isWhole = Array.TrueForAll(Enemy.Enemies, enemy =>
            UserManager.I.GetBookByGiftId(enemy.GiftItemId) is { IsRegistered: true }
        );
        UIMapEffectSuccess.Attach(m_Effect, Parameter.ClearBonus.IsSpeedClear, isWhole, pieces);
        // The lost battle has returned above, so OnMoment runs only after a victory.
        m_UIAnimator?.Object.GetOrAdd<AnimEventReceiver>().SetTrigger(OnMoment);
    }

    void OnMoment(string moment)
    {
        if (moment == "MapVictoryLogo")
        {
            SoundManager.I.PlaySe(SoundId.SE.MapVictoryLogo);
            m_Dispatcher.Dispatch(ResultEvent.ShowVictoryLogo);
            // A boss's praise goes before the one for speed. An ordinary enemy beaten without the
            // speed bonus gets an empty list, and so no voice.
            var voices =
                Enemy.IsBoss ? s_BossVoices
                : Parameter.ClearBonus.IsSpeedClear ? s_SpeedyVoices
                : [];
            if (voices.Length > 0)
                SoundManager.I.PlayVoice(voices[Dice.Range(0, voices.Length)]);
        }
        else if (moment == "CameraReturnEnd")
            ReturnCamera();
    }

    /// <summary>
    /// Reached from the animation and from OnRefused. The action is cleared after its call, so
    /// whichever comes second does nothing.
    /// </summary>
    void ReturnCamera()
    {
        Parameter.OnCameraReturnAction?.Invoke();
        Parameter.OnCameraReturnAction = null;
    }

    protected override void Update()
    {
        base.Update();
        if (m_IsEnd || !m_IsRequestEnd)
            return;
        m_UIEffCheckTimer += Clock.Delta;
        // A normalised time of 1 is one full play, 0.5 is halfway. Without an animator there is
        // nothing to wait for.
        var hasPlayed = m_UIAnimator is null || m_UIAnimator.Current().NormalisedTime >= 1;
        // An animation stuck at 0.8 holds the state while the timer is at 15 or less; the first
        // frame beyond that logs an error and goes on.
        if (!hasPlayed && m_UIEffCheckTimer <= AnimLimitInterval)
            return;
        if (!hasPlayed)
            AppLog.Map.Error("撃破アニメーション限界:{0}:{1}", Parameter.ResultPattern, Enemy.Object.Name);
        // Set before End, which may wait for the server while Update keeps running and would
        // otherwise call it again each frame.
        m_IsEnd = true;
        End();
    }

    /// <summary>
    /// Must see to the next transition, at once or from a later answer, as Update doesn't come back
    /// to it. Reward is filled after a victory and null after a lost battle.
    /// </summary>
    protected abstract void End();

    /// <summary>
    /// Builds a new object on each read. Whoever wants to change it must keep it in a local and
    /// pass that on.
    /// </summary>
    protected MapStateMainParam MainParam =>
        new()
        {
            Drop = Reward?.Drop,
            MainEpisode = Reward?.NextEpisode,
            SideEpisode = Reward?.Result.UnlockedSideEpisodes,
            UserSideEpisode = Reward?.Result.UnlockedUserSideEpisodes,
            UserConsumableItem = Parameter.UserConsumableItem,
        };

    /// <summary>
    /// Takes main from the caller instead of reading MainParam, so that additions such as an
    /// episode's drops reach the next state.
    /// </summary>
    protected void GoToRestore(MapStateMainParam main, bool isStoryClear = false, bool isStoryResult = false) =>
        Manager.Dispatch(
            Transition.ShootingRestore,
            new MapStateShootingRestoreParam
            {
                Enemy = Enemy,
                MainParam = main,
                UICreator = Parameter.UICreator,
                UIStacker = Parameter.UIStacker,
                IsSpeedClear = Parameter.ClearBonus.IsSpeedClear,
                IsStoryClear = isStoryClear,
                IsStoryResult = isStoryResult,
                Episode = Parameter.Episode,
                Pelloma = Parameter.Pelloma,
                TimeLimBossClearParam = Reward?.LimitedBoss,
                ResultPattern = Parameter.ResultPattern,
                StoryBossClearRef = Parameter.StoryBossClearRef,
                ShootingResultBG = m_STResultBG,
                IsAR = Parameter.IsAR,
            }
        );

    protected override void OnFinish()
    {
        m_Effect?.Destroy();
        m_Effect = null;
        m_UIAnimator = null;
    }
}
