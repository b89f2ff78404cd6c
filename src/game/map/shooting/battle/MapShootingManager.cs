/*
 * Takes a battle from its start to its result. Events from enemies choose Target beforehand; the
 * Start event then makes ShootingStart clear the tallies, pick a rule and push the screen, and
 * BeginPlaying sets things going once that screen exists. OnUpdate passes each frame to the enemy
 * and the controller and runs the clock. A battle ends in ShootingClear, OnTimeOut, OnClickCancel
 * or EndOpeningShooting, and the outcome goes out through the map's dispatcher. CurrentStatus is
 * the state that the manager, the controller and the enemy have in common.
 */
using Brevant;
using Brevant.Net;
using Quorix.SimpleEvent;

/// <summary>Runs a battle: its time, its bonuses, and how it ends.</summary>
public partial class MapShootingManager : Component
{
    public enum Event
    {
        /// <summary>With a `MapStateShootingResultParam`: won, or the enemy has gone.</summary>
        ShootingResult = 0,

        /// <summary>These with the `BattleEndLog`.</summary>
        Cancel = 1,
        /// <summary>
        /// Sent when a boss or a run outlasts the clock. Cancel follows at once with the same log.
        /// </summary>
        BossExpire = 2,

        /// <summary>With the boss, and whether the player left it.</summary>
        AfterBossBattle = 3,
        /// <summary>
        /// Carries nothing. Sent after the help pages have been asked for.
        /// </summary>
        StartOpeningShooting = 4,

        /// <summary>With the `BattleEndLog`.</summary>
        OnEscapeBoss = 5,
    }

    public enum ResultPattern
    {
        Cancel = 0,
        /// <summary>
        /// The enemy got away because time ran out. A player who leaves causes Event.Cancel instead
        /// of a result.
        /// </summary>
        Escape = 1,
        Clear = 2,
    }

    /// <summary>
    /// How fast the victory was; ShootingClear chooses it and hands it to the screen.
    /// </summary>
    public enum ClearType
    {
        SpeedClear = 0,
        NormalClear = 1,
        FewClear = 2,
    }

    public class Status
    {
        /// <summary>
        /// Stays true during intervals and dialogs, so code that must rest then has to check the
        /// other two flags as well.
        /// </summary>
        public bool IsPlaying;

        /// <summary>An enemy of a run has fallen, and the next one isn't there yet.</summary>
        public bool IsInterval;

        /// <summary>The player reads something that lies over the battle.</summary>
        public bool ExistDialog;
    }

    /// <summary>A victory with fewer seconds left is called a close one.</summary>
    const float FEW_CLEAR_TIME = 10;

    /// <summary>Seconds within which a victory counts as quick, unless the battle's data says otherwise.</summary>
    const float UsualSpeedClear = 5;
    /// <summary>
    /// Holds unless the master data has a MaxShotCount.
    /// </summary>
    const int UsualShotCount = 8;

    /// <summary>Seconds between the enemy's escape and the notice about it.</summary>
    const float EscapeDelay = 0.5f;
    const float HitEffectSeconds = 2;
    const int EscapeEpisodeNum = 2;
    const string VoiceOneLeft = "GeneralGoGo_07_00",
        VoiceGoOn = "GeneralGoGo_07_01";

    /// <summary>
    /// One entry for each marble, in the order of the Shot events, so that a marble's number is its
    /// index. It holds the seconds left at the launch and the sparks that the marble broke.
    /// </summary>
    readonly List<(float LeftTime, List<int> SparkIds)> m_ShotLogs = [];
    readonly ClearBonusFlag m_ClearBonus = new();
    /// <summary>
    /// In force from the enemy's Focus event until UnFocus or the end of this component.
    /// </summary>
    readonly Rendering.OwnSettings m_Settings = new("Settings/ShootingOverride");
    MapShootingManagerParam m_Map;
    MapShootingController m_Controller;
    /// <summary>
    /// Made anew for each battle. It gives the playing time and decides what follows when an enemy
    /// is defeated.
    /// </summary>
    MapShootingRule m_Rule;
    /// <summary>
    /// The first is the seconds left, not those gone by; the second is the limit for a quick
    /// victory.
    /// </summary>
    SecureFloat m_Time,
        m_SpeedClearInterval;
    SecureInt m_TotalBreakSparkCount;
    /// <summary>
    /// Stops the clock alone; enemy and arm go on. Each battle starts with it lowered.
    /// </summary>
    bool m_IsEventTimerStop;

    /// <summary>
    /// Null once PopScreen has run, though events may still come in after that.
    /// </summary>
    [NonSerialized]
    UIMapShootingGyro? m_UI;
    /// <summary>
    /// Goes into the result. It outlives the battle itself and is dropped in OnUnFocus.
    /// </summary>
    UserConsumableItem? m_UsedItem;

    public Status CurrentStatus { get; } = new();
    /// <summary>
    /// Has to be set before the Start event and is null again after UnFocus.
    /// </summary>
    public MapEnemy? Target { get; private set; }
    public int MaxShotCount { get; private set; } = UsualShotCount;

    /// <summary>The first battle of all: time stands still, and nobody gets away.</summary>
    public bool IsOpening { get; private set; }

    public static bool IsClear(ResultPattern pattern) => pattern == ResultPattern.Clear;

    /// <summary>
    /// RobotShell is a function, so the material is looked up when the arm is enabled and not now.
    /// Without a robot or its body part it gives null, and the arm keeps its own material.
    /// </summary>
    public void Init(MapManager map) =>
        Init(
            new MapShootingManagerParam
            {
                Dispatcher = map.Dispatcher,
                Stacker = map.UIManager,
                UICreator = map.UIManager,
                Resources = map.Resource.Shooting,
                MainCamera = map.MainCamera,
                Episodes = map.EpisodeManager,
                // The robot itself is hidden by now.
                RobotShell = () => map.PlayerManager.Robot?.GetPartsInfo(EquipmentType.Body)?.Renderers?[0].Material,
            }
        );

    public void Init(MapShootingManagerParam map)
    {
        m_Map = map;
        map.Dispatcher.Bind(this);
        // The cast drops a fraction: 8.9 gives 8.
        if (MasterDataManager.I.TryGetvalueTmpDataFromKey("MaxShotCount", out var count))
            MaxShotCount = (int)count;
        m_Controller = Object.Add<MapShootingController>();
        m_Controller.Init(this, map);
        m_LosingStreak = new MapBossLosingStreak(this, map.Episodes);
    }

    /// <summary>
    /// Has to come before the Start event, as ShootingStart reads it for the screen's timer and
    /// escape button.
    /// </summary>
    public void SetOpeningMode(bool isOpening) => IsOpening = isOpening;

    public void SetTargetEnemy(MapEnemy enemy) => Target = enemy;

    public void ForceArmTransformEnd() => m_Controller.ForceArmTransformEnd();

    public void EndOpeningShooting()
    {
        m_Map.Stacker.Pop();
        Reset();
    }

    /// <summary>
    /// With all three flags down OnUpdate goes no further than the enemy's own update.
    /// </summary>
    void Reset() => CurrentStatus.IsPlaying = CurrentStatus.IsInterval = CurrentStatus.ExistDialog = false;

    /// <summary>
    /// A hit that names no enemy keeps the present target.
    /// </summary>
    [EventHandler(MapEnemy.Event.EnemyHit)]
    void OnEnemyHit(MapEnemy.EnemyHitParam param) => Target = param.MapEnemy ?? Target;

    [EventHandler(MapEnemy.Event.StoryBossEnemyHit)]
    void OnStoryBossEnemyHit(MapEnemy.BossHitInfo info) => Target = info.BossEnemy;

    [EventHandler(MapEnemy.Event.LimitedBossEnemyHit)]
    [EventHandler(MapEnemy.Event.NamedAreaBossEnemyHit)]
    [EventHandler(MapEnemy.Event.LoadEndStoryBoss)]
    void OnBossHit(MapEnemy enemy) => Target = enemy;

    [EventHandler(MapEnemy.Event.UsedItem)]
    void OnUsedItem(UserConsumableItem item) => m_UsedItem = item;

    /// <summary>
    /// The arm is brought up before the battle starts; the opening state learns through OnComplete
    /// when it is ready.
    /// </summary>
    [EventHandler(MapStateShootingOpeningBase.Event.ArmTransform)]
    void ArmTransform(MapStateShootingOpeningBase.ArmTransform request) =>
        m_Controller.EnableShootingArm(request.OnComplete);

    [EventHandler(MapStateShootingBase.Event.Start)]
    void ShootingStart()
    {
        // Without a target no screen is pushed and the battle doesn't begin.
        if (Target is not { } target)
        {
            AppLog.Map.Error("Targetがnull");
            return;
        }
        m_TotalBreakSparkCount.Value = 0;
        m_ShotLogs.Clear();
        m_ClearBonus.Clear();
        m_IsEventTimerStop = false;
        // A run needs its own rule because one defeat needn't end the battle.
        m_Rule = target.IsContinuous
            ? new MapShootingRuleContinuous(this, m_Map, (MapEnemyContinuous)target)
            : new MapShootingRule(this, target);
        m_Time.Value = m_Rule.PlayTime;
        // A run adds up its enemies' times: 5, 4 and 6 make 15 seconds. A target without a list of
        // enemies gets the usual 5.
        m_SpeedClearInterval.Value =
            target.Enemies.Length > 0 ? target.Enemies.Sum(enemy => enemy.SpeedClearTime) : UsualSpeedClear;
        // Holds for the battle; OnEnd puts the player's own setting back.
        Clock.TargetFrameRate = 60;
        // Escape is barred in the opening battle and while its episode is locked. If there is no
        // episode manager the comparison is null == false, which is false, so escape stays open.
        // Play begins in the callback, when the screen is there.
        m_Map.Stacker.Push<UIMapShootingGyro>(
            UIMapShootingGyro.AssetPath,
            new UIMapShootingGyroParam
            {
                Dispatcher = m_Map.Dispatcher,
                MaxTime = m_Rule.PlayTime,
                SpeedClearTime = m_SpeedClearInterval.Value,
                IsDisableEscape = IsOpening || m_Map.Episodes?.CheckUnlockEpisode(EscapeEpisodeNum) == false,
                IsHideTimer = IsOpening,
                TimerFonts = IsOpening ? null : m_Map.Resources.ShootingTimerFonts,
                RemainBulletValue = MaxShotCount,
                Enemies = target.IsContinuous ? target.Enemies : null,
            },
            screen => BeginPlaying(screen!, target)
        );
    }

    void BeginPlaying(UIMapShootingGyro screen, MapEnemy target)
    {
        m_UI = screen;
        // Resets the controller while IsPlaying is still false, so no frame updates it half
        // prepared.
        m_Controller.SetUp(screen, target);
        screen.UpdateTimer(m_Time.Value);
        target.StartShooting();
        // Must come before ShowScrollDialogs below: BeginDialog refuses to open anything while
        // this is false.
        CurrentStatus.IsPlaying = true;
        if (target.IsBoss || target.IsContinuous)
            m_BossNotices = new MapBossNotices(m_Map.Resources, screen.Object);
        if (target.IsBoss)
            ShowHitPoint(screen.Object);
        if (!IsOpening)
            return;
        m_Controller.ShowScrollDialogs(null);
        m_Map.Dispatcher.Dispatch(Event.StartOpeningShooting);
    }

    /// <summary>Called in each frame, after all that moves.</summary>
    public void OnUpdate()
    {
        // Comes before the check, so the enemy is still updated when the battle is over, with the
        // status to tell it so.
        Target?.OnShootingUpdate(CurrentStatus);
        if (CurrentStatus is { IsPlaying: false, IsInterval: false })
            return;
        m_Controller.OnUpdate(CurrentStatus);
        FollowBoss();
        // Only the clock stops here; the controller has already had its frame, and sees for itself
        // whether a dialog is open.
        if (!CurrentStatus.IsPlaying || IsOpening || m_IsEventTimerStop || CurrentStatus.ExistDialog)
            return;
        if (CurrentStatus.IsInterval)
            return;
        // Stops at 0, so neither the screen nor the log shows a negative time.
        m_Time.Value = Math.Max(m_Time.Value - Clock.Delta, 0);
        m_UI!.UpdateTimer(m_Time.Value);
        if (m_Time.Value <= 0)
            OnTimeOut(Target!);
    }

    void OnTimeOut(MapEnemy target)
    {
        // Keeps OnUpdate from reporting the same time-out again in the next frame.
        CurrentStatus.IsPlaying = false;
        m_UI!.ActivateHelp(false);
        m_Controller.OnShootingClear();
        // Bosses and runs have a defeat of their own, with a notice and the losing streak, and
        // send no ShootingResult.
        if (target.IsBoss || target.IsContinuous)
        {
            OnLoseBoss(target);
            return;
        }
        target.PlayEscape();
        // Lets the escape be seen first. The result is built after the screen has gone, and the
        // delay runs in real time.
        Tween.Call(
            EscapeDelay,
            () =>
                PopScreen(() =>
                    m_Map.Dispatcher.Dispatch(
                        Event.ShootingResult,
                        Result(target, ResultPattern.Escape, m_Map.Resources.UIShootingEscape)
                    )
                ),
            Object,
            inRealTime: true
        );
    }

    void PopScreen(Action? onGone = null)
    {
        // Both belong to the screen that is about to go, so they are let go first and later events
        // find null.
        m_UI = null;
        m_HitPoint = null;
        m_Map.Stacker.Pop(onGone);
    }

    /// <summary>
    /// The episode is passed on just while it isn't cleared; without an episode manager it is null
    /// too.
    /// </summary>
    MapStateShootingResultParam Result(MapEnemy target, ResultPattern pattern, SceneObject? effect) =>
        new()
        {
            ResultPattern = pattern,
            UIEffect = effect!,
            Enemy = target,
            UICreator = m_Map.UICreator,
            UIStacker = m_Map.Stacker,
            UserConsumableItem = m_UsedItem,
            Episode = m_Map.Episodes is { IsCleared: false, MainEpisode: var episode } ? episode : null,
            ClearBonus = m_ClearBonus,
            BattleEndLog = GetBattleEndLog(),
            IsAR = m_Controller.IsAR,
        };

    /// <summary>
    /// Copies the tallies into new lists, so a later battle that clears them doesn't change a log
    /// already sent. They last until the next ShootingStart, so it can be called after Reset or
    /// PopScreen.
    /// </summary>
    BattleEndLog GetBattleEndLog() =>
        new()
        {
            Ancefuls = m_Time.Value,
            Harriblex = m_TotalBreakSparkCount.Value,
            Doallup = m_Controller.TotalShotCount,
            Comphoman =
            [
                .. m_ShotLogs.Select(shot => new ShotLog { Vanchr = shot.LeftTime, Specons = [.. shot.SparkIds] }),
            ],
        };

    /// <summary>
    /// Opens the marble's entry with no sparks; OnHitWeak adds them when it hits.
    /// </summary>
    [EventHandler(MapShootingController.Event.Shot)]
    void OnShot() => m_ShotLogs.Add((m_Time.Value, []));

    [EventHandler(MapEnemyMoveTarget.Event.HitWeak)]
    void OnHitWeak(MapEnemyMoveTarget.HitWeakParam hit)
    {
        // A hit with spark 0 isn't counted, but it still shows the effect and may still end the
        // fight.
        if (hit.SparkId != 0)
        {
            m_TotalBreakSparkCount.Value++;
            // The third marble has number 2 and needs three entries. A number beyond the log is
            // left out of it, though the spark counts in the total.
            if (hit.BulletId < m_ShotLogs.Count)
                m_ShotLogs[hit.BulletId].SparkIds.Add(hit.SparkId);
        }
        if (m_Map.Resources.HitEffectRef is { } template)
        {
            var effect = template.Copy(Object);
            effect.Transform.Position = hit.HitTransform.Position;
            effect.Transform.LookAt(m_Map.MainCamera.Transform.Position);
            effect.SetLayer(Layer.ShootingObject, true);
            effect.Destroy(HitEffectSeconds);
        }
        if (IsOpening)
            CheerOn(Target!.RemainWeakPoint);
        // Checked after the tallies, so that the log of a victory contains the last hit. What
        // defeat means is left to the rule.
        if (Target!.CheckDefeat)
            m_Rule.OnDefeat();
    }

    /// <summary>In the very first battle somebody speaks up when two points and when one are left.</summary>
    static void CheerOn(int remaining)
    {
        if (remaining is 1 or 2)
            SoundManager.I.PlayVoice(remaining == 1 ? VoiceOneLeft : VoiceGoOn);
    }

    /// <summary>The last pressure point was hit.</summary>
    public void ShootingClear()
    {
        var target = Target!;
        // Speed is tested first. With 60 seconds to play, 56 left and a limit of 5, 4 have gone
        // and it is a SpeedClear. Otherwise more than 10 seconds left make a NormalClear, and
        // exactly 10 a FewClear.
        var type =
            m_SpeedClearInterval.Value > m_Rule.PlayTime - m_Time.Value ? ClearType.SpeedClear
            : m_Time.Value > FEW_CLEAR_TIME ? ClearType.NormalClear
            : ClearType.FewClear;
        if (type == ClearType.SpeedClear)
            AddBonusFlag(BattleBonusType.Speed);
        m_UI!.ShootingClear(type, target.IsBoss);
        // The bar goes at once, while the rest of the screen stays until the camera has returned.
        m_HitPoint?.Object.Destroy();
        m_HitPoint = null;
        m_UI.ActivateHelp(false);
        // Lowered before the controller is told, so that a dialog still loading sees the battle as
        // over.
        CurrentStatus.IsPlaying = false;
        if (target.IsBoss)
            m_LosingStreak.End();
        m_Controller.OnShootingClear();
        target.Death();
        var result = Result(
            target,
            ResultPattern.Clear,
            target.IsBoss || target.IsContinuous
                ? m_Map.Resources.UIShootingSuccessStory
                : m_Map.Resources.UIShootingSuccess
        );
        result.StoryBossClearRef = m_Map.Resources.UIStoryBossClear;
        // The screen is popped by the result state through this action, not here.
        result.OnCameraReturnAction = () => PopScreen();
        m_Map.Dispatcher.Dispatch(Event.ShootingResult, result);
    }

    /// <summary>
    /// Called for a quick victory and, through the controller, for bonuses that marbles report.
    /// </summary>
    public void AddBonusFlag(BattleBonusType type) => m_ClearBonus.Add(type);

    [EventHandler(FixedDispatch.DispatchEvent.ShootingTimerPause)]
    void ShootingTimerPause() => m_IsEventTimerStop = true;

    [EventHandler(FixedDispatch.DispatchEvent.ShootingTimerResume)]
    void ShootingTimerResume() => m_IsEventTimerStop = false;

    /// <summary>Pauses the enemy while a picture or a page of help lies over the battle.</summary>
    public void ShowShootingDialog(bool isShow)
    {
        // This flag stops the clock and the arm's charge; the calls below hold the enemy and the
        // notices.
        CurrentStatus.ExistDialog = isShow;
        Target?.Hold(isShow);
        m_BossNotices?.Hold(isShow);
    }

    [EventHandler(UIMapShootingGyro.Event.OnClickEscape)]
    void OnClickCancel()
    {
        // Also refused just after a shot, until the reload interval has passed.
        if (
            CurrentStatus is not { IsPlaying: true, IsInterval: false, ExistDialog: false }
            || !m_Controller.CanEscape
            || Target is not { } target
        )
            return;
        // A boss outside the episodes can be left, with its own ending. An episode's boss or a run
        // just brings up the notice that there is no escape. Any other enemy is cancelled right
        // away.
        if (target is { IsBoss: true, IsEpisodeEnemy: false })
            EscapeBoss(target);
        else if (target.IsBoss || target.IsContinuous)
            m_BossNotices?.ShowNoEscape();
        else
        {
            Reset();
            PopScreen();
            m_Map.Dispatcher.Dispatch(Event.Cancel, GetBattleEndLog());
        }
    }

    [EventHandler(MapEnemy.Event.Focus)]
    void OnFocus() => m_Settings.Apply();

    /// <summary>
    /// Dropping the notices here makes later calls to them do nothing.
    /// </summary>
    [EventHandler(MapStateShootingBase.Event.End)]
    void OnEnd()
    {
        Clock.TargetFrameRate = SaveData.I.Option.GetFrameRate();
        m_BossNotices = null;
    }

    [EventHandler(MapState.BaseEvent.UnFocus)]
    void OnUnFocus()
    {
        // The enemy is told before it is let go. After this a new one must be chosen before
        // another battle can start.
        Target?.OnUnFocus();
        Target = null;
        m_UsedItem = null;
        m_Controller.DisableShootingArm();
        m_Settings.TakeBack();
        Reset();
    }

    /// <summary>
    /// For the case that the component goes without an UnFocus event, so that the battle's settings
    /// don't stay on.
    /// </summary>
    protected override void OnDestroyed() => m_Settings.TakeBack();
}
