/*
 * Runs fishing from the taking of the rod to its end, driven by events on the dispatcher.
 * StartFishing sets up rod and screen, ThrowRod starts the motion, LetGo and EndFishingThrow
 * follow from animations, and ThrowEnd offers the float to the fish. While Current is Stay,
 * ReplaceFish sees to it that a fish comes in time. PreInit must come before Init, and Init before
 * the first OnUpdate, which reads the map. CloseFishing ends one round, EndFishing the whole.
 */
using System.Collections;
using Brevant;
using Brevant.Net;
using Quorix.Pelloma.Media;
using Quorix.SimpleEvent;
using Effect = Brevant.MapResourceEffect.Type;
using SubState = MapStateMainFishing.SubState;

/// <summary>Fishing as a whole. Rod, bite, results and guidance have files of their own.</summary>
public partial class MapFishingManager : Component, IMapFishingListener
{
    public enum ReceiveEvent
    {
        /// <summary>With the rod.</summary>
        Start = 0,
        WaterLanding = 1,
        ShowFishingRod = 2,
        BreakFishingRod = 3,
    }

    public enum Event
    {
        /// <summary>With a `PlayerAnimParam`.</summary>
        PlayAnim = 0,

        /// <summary>With the float's transform, for the fish.</summary>
        SetTarget = 1,
        ResetTarget = 2,
        RemoveFish = 3,
        ResetPosY = 4,
        HideOtherUI = 5,
        ShowOtherUI = 6,
        ChangeState = 7,
        FirstTimeNearFish = 8,
        CompleteFirstTimeNearFish = 9,
    }

    public enum StateEvent
    {
        Start = 0,
        Ready = 1,
        Stay = 2,
        Result = 3,
        End = 4,
    }

    public enum PlayerAnimType
    {
        Idle = 0,
        Throw = 1,
        Stay = 2,
        Hit = 3,
        Success = 4,
        Fail = 5,
        Cancel = 6,
    }

    public record PlayerAnimParam(PlayerAnimType AnimType);

    /// <summary>Settings of float and bite, from the content.</summary>
    public class TmpFishingCursorSetting
    {
        /// <summary>
        /// Read from the constants when Init creates the object, so a later change of them has no
        /// effect on this map's settings.
        /// </summary>
        public int FishingActionCountMin = (int)MapConstant.Get("FishingActionCountMin", 1),
            FishingActionCountMax = (int)MapConstant.Get("FishingActionCountMax", 4);
        public float FishingActionIntervalMin = MapConstant.Get("FishingActionIntervalMin", 0.7f),
            FishingActionIntervalMax = MapConstant.Get("FishingActionIntervalMax", 2.2f),
            FishingCursorSpeed = MapConstant.Get("FishingCursorSpeed", 0.3f),
            FishingCursorInputMaxDistance = MapConstant.Get("FishingCursorInputMaxDistance", 40);
    }

    // Seconds.
    const float FISH_REPLACE_TIME = 3,
        FISHING_FIGHT_TIME_MIN = 2,
        FAIL_SPLASH_DELAY = 0.3f,
        DefaultHitTime = 1;

    /// <summary>Factor for the waiting time while fish are near but none sees the float.</summary>
    const float PatienceNearFish = 0.3f;
    /// <summary>
    /// The first two must equal the event names in the rod's animations, with which SetFishingRod
    /// compares them.
    /// </summary>
    const string CATCH_FISH_TRIGGER_NAME = "CatchFish",
        THROW_TRIGGER_NAME = "Throw",
        TMPDATA_HIT_TIME_FORMAT = "FishingHitTime_{0}_{1}";

    [NonSerialized]
    MapManager m_Map;

    [NonSerialized]
    MapFishingController m_FishingController;

    /// <summary>
    /// Stays set after CloseFishing, since the results and the message about a broken rod still
    /// need its ids.
    /// </summary>
    [NonSerialized]
    UserConsumableItem? m_UsedItem;

    /// <summary>
    /// A null m_FishingRod means that there is no rod in the hand, and makes Setup build one.
    /// Splashes and the breaking effect are children of m_SplashRoot.
    /// </summary>
    [NonSerialized]
    SceneObject? m_FishingRod,
        m_SplashRoot,
        m_SplashEffectObj;
    ISoundPlayContext? m_HitLoopSE;
    MapFish? m_BiteFish;
    Action? m_OnSuccess;
    bool m_IsAsking;
    float m_ReplaceTime,
        m_FightTime,
        m_RaderRadius;

    IDispatcher m_Dispatcher;

    /// <summary>True from the moment in which the player takes his rod to the end of fishing. Meanwhile notices wait, also between two catches.</summary>
    public bool DuringFishing
    {
        get;
        private set
        {
            // StartFishing sets true again after each catch. Without this check every round would
            // send another Pause, although just one Resume follows at the end.
            if (field == value)
                return;
            field = value;
            m_Dispatcher.Dispatch(value ? NoticeController.ReceiveEvent.Pause : NoticeController.ReceiveEvent.Resume);
        }
    }

    /// <summary>True from the bite until the player has pulled or missed it.</summary>
    internal bool IsHitting { get; private set; }

    public SubState Current { get; private set; }

    MapFishManager Fish => m_Map.EntityManager.FishManager;

    public void PreInit(IDispatcher dispatcher)
    {
        // Once bound, handlers can be called while m_Map and m_FishingController are still null.
        // SetRadarRadius allows for that.
        m_Dispatcher = dispatcher;
        m_Dispatcher.Bind(this);
    }

    public void Init(MapManager map)
    {
        m_Map = map;
        m_SplashRoot = new SceneObject("SplashRoot", Object);
        m_FishingController = MapFishingController.Attach(Object, map, new TmpFishingCursorSetting());
    }

    /// <summary>
    /// Stops a loop that is still playing when the map is left in the middle of a bite.
    /// </summary>
    protected override void OnDestroyed() => m_HitLoopSE?.Stop();

    public void OnUpdate()
    {
        CheckFishingLocation();
        UpdateHit();
        ReplaceFish();
        // May end slightly below zero, for example 0.01 - 0.016 = -0.006, and then stays there.
        // Compare it with <= 0, not with 0.
        if (m_FightTime > 0)
            m_FightTime -= Clock.Delta;
        SetFishingChat();
    }

    /// <summary>True while the fishing screen handles the back key itself.</summary>
    public bool CheckEscapeKey => m_FishingController?.UIFishing?.CheckEscapeKey == true;

    public void OnEscape() => m_FishingController.UIFishing?.OnEscape();

    [EventHandler(MapStateMainFishing.ReceiveEvent.ChangeSubState)]
    void SetCurrentState(MapStateMainFishing.SubStateParam param)
    {
        // Stored before the event goes out, so listeners that read Current see the new state.
        Current = param.SubState;
        m_Dispatcher.Dispatch(Event.ChangeState, Current);
    }

    void PlayAnim(PlayerAnimType type) => m_Dispatcher.Dispatch(Event.PlayAnim, new PlayerAnimParam(type));

    [EventHandler(ReceiveEvent.Start)]
    void StartFishing(UserConsumableItem rod)
    {
        // The page and Setup run side by side, so the screen may not exist yet when the player
        // confirms. Hence the null check.
        if (!IsTaught)
            ShowTutorialDialog(1, () => m_FishingController.UIFishing?.SetInteractive(true));
        m_UsedItem = rod;
        DuringFishing = true;
        Run(Setup(rod));
    }

    // From the throw until the float is in the water.

    [EventHandler(UIMapFishing.Event.Throw)]
    void ThrowRod()
    {
        // A missing rod is treated like a worn one: the throw doesn't begin, and confirming the
        // message ends fishing.
        if (m_UsedItem?.CanUsed != true)
        {
            UIManager.I.OpenOkDialog("", MessageId.MapData.FishingRodZeroDurabilityConfirm, BackFishing);
            return;
        }
        // No fish comes before the float is in the water and the player has read the instructions.
        m_ReplaceTime = float.PositiveInfinity;
        m_Dispatcher.Dispatch(StateEvent.Stay);
        PlayAnim(PlayerAnimType.Throw);
        m_FishingController.ThrowRod();
    }

    /// <summary>
    /// Called by the rod's animation and not by ThrowRod, so that sound and float match the motion
    /// of the arm.
    /// </summary>
    void LetGo()
    {
        SoundManager.I.PlaySe(SoundId.SE.MapFishingThrow);
        m_FishingController.LetGo();
    }

    [EventHandler(ReceiveEvent.WaterLanding)]
    void FloatWaterLanding()
    {
        Splash(Effect.FishingLandingEffect);
        SoundManager.I.PlaySe(SoundId.SE.MapFishingLanding);
    }

    [EventHandler(MapCharacter.TriggerEvent.EndFishingThrow)]
    void EndFishingThrow() => Run(ThrowEnd());

    IEnumerator ThrowEnd()
    {
        // The flag is requested on confirmation, so a player who leaves before that gets the
        // instructions again.
        if (!IsTaught)
            ShowTutorialDialog(2, () =>
                TutorialDividedFlagUp.Request(new() { Flag = DividedTutorialFlag.FirstFishing })
            );
        // Passes at once when no page is open.
        yield return WaitFor.While(() => m_IsShowTutorial);
        // The cursor may have gone during the wait. Then no fish is given a target, and the time
        // stays infinite.
        if (m_FishingController.Cursor is not { } cursor)
            yield break;
        m_Dispatcher.Dispatch(Event.SetTarget, cursor.Transform);
        m_FishingController.ThrowEnd();
        m_ReplaceTime = FISH_REPLACE_TIME;
    }

    /// <summary>Moves a fish to the float after a while when none sees it, and sooner when none is around.</summary>
    void ReplaceFish()
    {
        // Works just while the float lies in the water and nothing has bitten.
        if (Current != SubState.Stay || m_BiteFish is not null || m_FishingController.Cursor is not { } cursor)
            return;
        // A fish that is interested stops the clock without resetting it. If it loses interest,
        // the rest of the time runs on.
        if (Fish.IsExistTarget || Fish.IsAnySeeing)
            return;
        // With no fish near, 3 s pass in 3 s. With fish near they pass at 0.3 of the speed, so it
        // takes 10 s.
        m_ReplaceTime -= IsAnyFishNear ? Clock.Delta * PatienceNearFish : Clock.Delta;
        if (m_ReplaceTime > 0)
            return;
        // Adding instead of setting keeps the overshoot: from -0.02 the next wait is 2.98 s.
        m_ReplaceTime += FISH_REPLACE_TIME;
        m_Dispatcher.Dispatch(MapFishManager.ReceiveEvent.ReplaceFish, cursor.Transform.Position);
        // Sent again after the move, so that the fish now at the float learns of it too.
        m_Dispatcher.Dispatch(Event.SetTarget, cursor.Transform);
    }

    void Splash(Effect effect)
    {
        if (
            m_FishingController.Cursor is not { } cursor
            || m_Map.Resource.Effect.GetEffectRef(effect) is not { } template
        )
            return;
        // One splash at a time: the former one goes when the next begins. Without a cursor or a
        // template it is left alone.
        m_SplashEffectObj?.Destroy();
        m_SplashEffectObj = template.Copy(m_SplashRoot);
        m_SplashEffectObj.Transform.Position = cursor.Transform.Position;
    }

    // How fishing ends.

    void CloseFishing()
    {
        // Leaves DuringFishing and the rod as they are, because OnGetFish calls this between two
        // catches. Whoever ends fishing for good must see to both, as BackFishing does.
        m_FishingController.CloseFishing();
        m_SplashEffectObj?.Destroy();
        m_SplashEffectObj = null;
        StopFight();
        IsHitting = false;
        m_Dispatcher.Dispatch(StateEvent.End);
    }

    void BackMainSetting() => m_Dispatcher.Dispatch(Event.ShowOtherUI);

    void EndFishing()
    {
        DuringFishing = false;
        CloseFishing();
        BackMainSetting();
    }

    [EventHandler(UIMapFishing.Event.Back)]
    void BackFishing()
    {
        // The way out for the back button, for a rod that can't be thrown and for one that was
        // removed with a treasure. No breaking is shown.
        EndFishing();
        DestroyFishingRod();
    }
}
