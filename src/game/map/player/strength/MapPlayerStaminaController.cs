/*
 * Recharges the battery over time and starts what its charge calls for. AddMovementDistance drains
 * it and then calls CheckStaminaEvent, which picks one of three paths: RunOut at zero, the quick
 * charge lesson below the caution rate, or another lesson below one half. A lesson plays a story,
 * has its tutorial flag raised at the server and then sends BackState. m_BlockTutorial keeps
 * further checks out while a story plays, and m_IsStopAutoRecovery pauses the recharge for the
 * quick charge lesson. When the tent's panel opens, ShowPanelAfterStory waits for a pending flag
 * request before it shows the buttons.
 */
using System.Collections;
using Brevant;
using Brevant.Net;
using Quorix.SimpleEvent;
using static Map.Controller.CharacterMoveInput;

/// <summary>Reacts to the battery's charge: offers help when it is low, explains that once, and sends the robot to rest when it is empty.</summary>
public class MapPlayerStaminaController : IDisposable
{
    public enum Event
    {
        ToTutorialState = 0,
        BackState = 1,

        /// <summary>A lesson about the tent's panel begins or ends. With whether it goes on.</summary>
        ExplainTent = 2,

        /// <summary>The server refuses a rest.</summary>
        RestRefused = 3,
    }

    public enum ReceiveEvent
    {
        SyncStamina = 0,
    }

    const string EventFolder = "Tutorial/Scripts/OtherTalkEvent/";
    const string EmptyEventPathFirst = EventFolder + "LowBattery_Empty",
        EmptyEventPathSecond = EventFolder + "LowBattery_Empty_Event_01",
        HalfEventPath = EventFolder + "LowBattery_Half",
        QuickChargeEventPath = EventFolder + "LowBattery_30Percent";
    /// <summary>
    /// The lesson at half charge has room only while CautionRate is lower than this, because the
    /// caution branch is tested first.
    /// </summary>
    const float m_HalfTutorialRate = 0.5f;

    readonly MapPlayerManager m_Mgr;
    readonly MapPlayerStaminaManager m_StaminaMgr;
    bool m_BlockTutorial,
        m_IsStopAutoRecovery;

    /// <summary>The first time that the battery is empty, a story follows. `m_WaitOutOfStaminaFlagUp` is true while the server is told, and `m_ShowOutOfStaminaEvent` until the story has begun.</summary>
    bool m_WaitOutOfStaminaFlagUp,
        m_ShowOutOfStaminaEvent;

    public MapPlayerStamina PlayerStamina { get; }

    /// <summary>Keeps the button for a quick charge on the screen.</summary>
    public bool IsLockQuickCharge { get; set; }

    IDispatcher Dispatcher => m_Mgr.Dispatcher;

    public MapPlayerStaminaController(MapPlayerManager manager, MapPlayerStaminaManager staminaManager)
    {
        m_Mgr = manager;
        m_StaminaMgr = staminaManager;
        PlayerStamina = new MapPlayerStamina(staminaManager.MovementController);
        Dispatcher.Bind(this);
    }

    public void Dispose() => Dispatcher.Unbind(this);

    /// <summary>Fills the battery by whole intervals, as the server does.</summary>
    public void OnUpdate()
    {
        var (interval, amount) = (
            m_Mgr.PlayerSetting.StaminaAutoRecoveryIntervalSeconds,
            m_Mgr.PlayerSetting.StaminaAutoRecoveryAmount
        );
        if (m_IsStopAutoRecovery || interval <= 0)
            return;
        // With an interval of 300 seconds, an amount of 1 and 750 seconds gone, this gives 2. The
        // charge rises by 2, the start moves on by 600 seconds, and the other 150 count towards
        // the next interval.
        var intervals = Math.Floor((TimeManager.I.CurrentTime - PlayerStamina.RecoveryStartAt).TotalSeconds / interval);
        if (intervals < 1)
            return;
        PlayerStamina.AddStaminaAmount((int)(amount * intervals));
        // Moves on even when the battery is full, so time spent at the limit isn't saved up for
        // later.
        PlayerStamina.RecoveryStartAt += TimeSpan.FromSeconds(interval * intervals);
    }

    public void AddMovementDistance(AddUserMovementParam step)
    {
        PlayerStamina.AddMovementDistance(step);
        CheckStaminaEvent(false);
    }

    public void CheckStaminaEvent(bool forceOutOfMainState)
    {
        // A running story blocks everything, even running out. The argument lifts only the
        // condition on the main state.
        if (m_BlockTutorial || !forceOutOfMainState && !m_Mgr.IsMainState)
            return;
        if (PlayerStamina.Amount <= 0)
        {
            RunOut();
            return;
        }
        if (!m_Mgr.IsOnWalk)
            return;
        // Limit is above zero here, since Amount is above zero and can't exceed it. With a limit
        // of 100 and a caution rate of 0.3, a charge of 29 starts the quick charge lesson and 45
        // the half lesson. Once the former is done, 29 starts neither.
        var share = PlayerStamina.Amount / PlayerStamina.Limit;
        if (share < PlayerStamina.CautionRate.Value)
        {
            if (!IsDone(DividedTutorialFlag.Consume70PercentOfStamina))
                PlayQuickChargeTutorial();
        }
        else if (share < m_HalfTutorialRate && !IsDone(DividedTutorialFlag.ConsumeHalfStamina))
            PlayHalfTutorial();
    }

    static bool IsDone(DividedTutorialFlag flag) => UserManager.I.IsEndDividedTutorial(flag);

    internal void RunOut()
    {
        var param = new MapNetworkRunOutOfStaminaParam();
        param.Tell(m_Mgr.SendLocationData, Dispatcher);
        param.OnSuccess = _ =>
        {
            // MapPlayerTent.Begin reads the same flag to recognise the very first rest, so the
            // flag is raised only after this call.
            m_Mgr.Rest.GoTent();
            if (IsDone(DividedTutorialFlag.OutOfStamina))
                return;
            m_WaitOutOfStaminaFlagUp = true;
            // The callback runs even if the request fails, so the wait for the flag in
            // ShowPanelAfterStory ends and the story still plays.
            RaiseFlag(DividedTutorialFlag.OutOfStamina, () =>
                (m_WaitOutOfStaminaFlagUp, m_ShowOutOfStaminaEvent) = (false, true)
            );
        };
        param.OnNotification = () => Dispatcher.Dispatch(Event.RestRefused);
        m_Mgr.StopMove();
        MapNetworkRunOutOfStamina.Request(param);
        // Follows Tell, which needs the counted way. Without it, the next request would report the
        // same way again.
        m_StaminaMgr.Clear();
    }

    void PlayQuickChargeTutorial()
    {
        Dispatcher.Dispatch(Event.ToTutorialState);
        Dispatcher.Dispatch(MapPlayerManager.ReceiveEvent.DisableMove);
        m_BlockTutorial = IsLockQuickCharge = true;
        // The answer may come after the story has ended. m_BlockTutorial is false by then, so
        // copying it keeps a late answer from pausing the recharge again.
        MapNetworkStopAutoRecovery.Request(new() { OnSuccess = _ => m_IsStopAutoRecovery = m_BlockTutorial });
        PlayEvent(QuickChargeEventPath, () =>
        {
            m_BlockTutorial = false;
            // A player who skips the tutorial gets its snack all the same.
            OnMapEnergyQuickChargeItemStart();
            // A tap on the tutorial's button may have raised this flag during the story, through
            // OnClickQuickChargeTutorialBtn.
            if (IsDone(DividedTutorialFlag.Consume70PercentOfStamina))
                LeaveTutorial();
            else
                RaiseFlag(DividedTutorialFlag.Consume70PercentOfStamina, LeaveTutorial);
        });
        m_Mgr.Rest.ShowChargeButtonByTutorial();
    }

    void PlayHalfTutorial()
    {
        Dispatcher.Dispatch(Event.ToTutorialState);
        Dispatcher.Dispatch(MapPlayerManager.ReceiveEvent.DisableMove);
        m_BlockTutorial = true;
        PlayEvent(HalfEventPath, () =>
        {
            m_BlockTutorial = false;
            RaiseFlag(DividedTutorialFlag.ConsumeHalfStamina, LeaveTutorial);
        });
    }

    void LeaveTutorial() => Dispatcher.Dispatch(Event.BackState);

    void PlayEvent(string path, Action onFinish) =>
        Dispatcher.Dispatch(
            MapCommonEventManager.ReceiveEvent.PlayEvent,
            new MapCommonEventManager.EventParam(path, onFinish, isMoveBlock: true)
        );

    /// <summary>`onComplete` is called even if the request fails, so that the tutorial goes on.</summary>
    void RaiseFlag(
        DividedTutorialFlag flag,
        Action? onComplete,
        Action<TutorialDividedFlagUpResponse>? onSuccess = null
    )
    {
        Dispatcher.Dispatch(MapPlayerManager.ReceiveEvent.DisableMove);
        Dispatcher.Dispatch(UIMapMoveButton.ReceiveEvent.Clear);
        TutorialDividedFlagUp.Request(
            new()
            {
                Flag = flag,
                OnSuccess = onSuccess,
                OnOver = onComplete,
            }
        );
    }

    /// <summary>Called when the panel over the tent has opened. `onPopUI` shows its buttons, the first time only after a story.</summary>
    [EventHandler(UIMapEnergyCharge.Event.EndAnim)]
    public void OnUIEnergyChargeEndAnim(Action onPopUI) => m_Mgr.Run(ShowPanelAfterStory(onPopUI));

    IEnumerator ShowPanelAfterStory(Action onPopUI)
    {
        // The story points at the panel, which other screens hide.
        while (m_WaitOutOfStaminaFlagUp || !m_Mgr.CanSleep)
            yield return null;
        if (!m_ShowOutOfStaminaEvent)
        {
            onPopUI();
            yield break;
        }
        // Cleared before the story starts, so a panel that opens later shows its buttons at once.
        // The buttons appear between the two stories, and the explanation spans the second.
        m_ShowOutOfStaminaEvent = false;
        PlayEvent(EmptyEventPathFirst, () =>
        {
            onPopUI();
            ExplainTent(true);
            PlayEvent(EmptyEventPathSecond, () => ExplainTent(false));
        });

        void ExplainTent(bool isOn) => Dispatcher.Dispatch(Event.ExplainTent, isOn);
    }

    public void OnStartEventEndComplete()
    {
        // The first flag without the second means that the lesson stopped halfway, so its last
        // step is made up here. Otherwise the charge is checked even outside the main state.
        if (
            IsDone(DividedTutorialFlag.Consume70PercentOfStamina)
            && !IsDone(DividedTutorialFlag.UseTutorialRecoveryItem)
        )
            OnMapEnergyQuickChargeItemStart();
        else
            CheckStaminaEvent(true);
    }

    [EventHandler(MapUIQuickChargeController.Event.MapEnergyQuickChargeItemStart)]
    void OnMapEnergyQuickChargeItemStart() =>
        RaiseFlag(
            DividedTutorialFlag.UseTutorialRecoveryItem,
            () => m_IsStopAutoRecovery = false,
            response =>
            {
                // The start time stood still during the pause. Without the server's value,
                // OnUpdate would credit the whole pause as charging time.
                if (response.UserDataSet?.Stamina is { } stamina)
                    PlayerStamina.RecoveryStartAt = stamina.RecoveryStartedAt;
            }
        );

    /// <summary>
    /// The charge opens once the request is over, even if it failed, so the tap isn't lost.
    /// </summary>
    [EventHandler(UIMapMain.Event.OnClickQuickChargeTutorialBtn)]
    void OnClickQuickChargeTutorialBtn(Action openCharge) =>
        RaiseFlag(DividedTutorialFlag.Consume70PercentOfStamina, openCharge);

    [EventHandler(ReceiveEvent.SyncStamina)]
    void OnSyncStamina(Stamina? stamina) => PlayerStamina.SyncStamina(stamina);
}
