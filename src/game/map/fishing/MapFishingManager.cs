using System.Collections;
using Brevant;
using Brevant.Net;
using Quorix.Pelloma.Media;
using Quorix.SimpleEvent;
using Effect = Brevant.MapResourceEffect.Type;
using SubState = MapStateMainFishing.SubState;

/// Fishing, from the rod to the fish. What a catch brings stands in `MapFishingManager.Results`, where one can fish in `MapFishingManager.Guidance`.
public partial class MapFishingManager : Component, IMapFishingListener
{
    public enum ReceiveEvent
    {
        /// With the rod.
        Start = 0,
        WaterLanding = 1,
        ShowFishingRod = 2,
        BreakFishingRod = 3,
    }

    public enum Event
    {
        /// With a `PlayerAnimParam`.
        PlayAnim = 0,

        /// The float's place, for the fish.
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

    /// A designer's numbers for float and bite.
    public class TmpFishingCursorSetting
    {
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

    /// Of the time that a player waits, when fish swim around and none of them sees the float.
    const float PatienceNearFish = 0.3f;
    const string CATCH_FISH_TRIGGER_NAME = "CatchFish",
        THROW_TRIGGER_NAME = "Throw",
        TMPDATA_HIT_TIME_FORMAT = "FishingHitTime_{0}_{1}";

    [NonSerialized]
    MapManager m_Map;

    [NonSerialized]
    MapFishingController m_FishingController;

    [NonSerialized]
    UserConsumableItem? m_UsedItem;

    [NonSerialized]
    SceneObject? m_FishingRod,
        m_SplashRoot,
        m_SplashEffectObj;
    ISoundPlayContext? m_HitLoopSE;
    MapFish? m_BiteFish;
    Action? m_OnSuccess;
    bool m_IsHitting;
    float m_ReplaceTime,
        m_FightTime,
        m_RaderRadius;

    IDispatcher m_Dispatcher;

    public bool DuringFishing { get; private set; }
    public SubState Current { get; private set; }

    MapFishManager Fish => m_Map.EntityManager.FishManager;

    public void PreInit(IDispatcher dispatcher)
    {
        m_Dispatcher = dispatcher;
        m_Dispatcher.Bind(this);
    }

    public void Init(MapManager map)
    {
        m_Map = map;
        m_SplashRoot = new SceneObject("SplashRoot", Object);
        m_FishingController = MapFishingController.Attach(Object, map, new TmpFishingCursorSetting());
    }

    protected override void OnDestroyed()
    {
        m_HitLoopSE?.Stop();
        m_Dispatcher?.Unbind(this);
    }

    public void OnUpdate()
    {
        CheckFishingLocation();
        UpdateHit();
        ReplaceFish();
        if (m_FightTime > 0)
            m_FightTime -= Clock.Delta;
        SetFishingChat();
    }

    /// Whether the back key is its own.
    public bool CheckEscapeKey => m_FishingController?.UIFishing?.CheckEscapeKey == true;

    public void OnEscape() => m_FishingController.UIFishing?.OnEscape();

    [EventHandler(MapStateMainFishing.ReceiveEvent.ChangeSubState)]
    void SetCurrentState(MapStateMainFishing.SubStateParam param)
    {
        Current = param.SubState;
        m_Dispatcher.Dispatch(Event.ChangeState, Current);
    }

    void PlayAnim(PlayerAnimType type) => m_Dispatcher.Dispatch(Event.PlayAnim, new PlayerAnimParam(type));

    // The rod.

    [EventHandler(ReceiveEvent.Start)]
    void StartFishing(UserConsumableItem rod)
    {
        if (!IsTaught)
            ShowTutorialDialog(1, () => m_FishingController.UIFishing?.SetInteractive(true));
        m_UsedItem = rod;
        DuringFishing = true;
        Run(Setup(rod));
    }

    IEnumerator Setup(UserConsumableItem rod)
    {
        if (m_FishingRod == null)
            yield return SetFishingRod(rod);
        ShowFishingRod(true);
        m_FishingController.CreateUI(rod, m_FishingRod?.GetAllInChildren<Transform>().FirstOrDefault(IsTip), cursor =>
        {
            m_FishingController.SetRaderRadius(m_RaderRadius);
            m_Dispatcher.Dispatch(Event.HideOtherUI);
            m_Dispatcher.Dispatch(MapState.BaseEvent.ShowUI);
            m_Dispatcher.Dispatch(
                MapStateMain.ReceiveEvent.PushSubState,
                new MapStateMain.GoSubTransitionParam { SubTransition = MapStateMain.SubTransition.Fishing }
            );
            PlayAnim(PlayerAnimType.Idle);
        });

        static bool IsTip(Transform part) => part.Object.Name == "Tip";
    }

    /// Each rod has its own colours.
    IEnumerator SetFishingRod(UserConsumableItem rod)
    {
        if (m_Map.Resource.Fishing.FishingRod is not { } template)
            yield break;
        var load = ResourceManager.I.Load<Material>($"Map/Fishing/Materials/{rod.ConsumableItemId}");
        load.IgnoreError();
        var paint = load.ToFuture();
        yield return WaitFor.Until(() => paint.Completed);
        m_FishingRod = template.Copy(Object);
        m_FishingRod
            .GetInChildren<AnimEventReceiver>()!
            .SetTrigger(name =>
            {
                if (name == CATCH_FISH_TRIGGER_NAME)
                    CatchFish();
                else if (name == THROW_TRIGGER_NAME)
                    LetGo();
            });
        if (paint.Succeeded)
            foreach (var part in m_FishingRod.GetAllInChildren<MeshRenderer>().Where(part => part.Object.Name == "Rod"))
                part.Material = paint.Value;
        m_Dispatcher.Dispatch(
            MapPlayerManager.ReceiveEvent.SetAttachment,
            new RoboController.AttachmentParam(RoboController.PartsLocatorType.RightHand, m_FishingRod)
        );
    }

    [EventHandler(ReceiveEvent.ShowFishingRod)]
    void ShowFishingRod(bool isShow) =>
        m_Dispatcher.Dispatch(
            MapPlayerManager.ReceiveEvent.ActivateAttachment,
            new RoboController.ActivateAttachmentParam(RoboController.PartsLocatorType.RightHand, isShow)
        );

    void DestroyFishingRod()
    {
        if (m_FishingRod == null)
            return;
        m_FishingRod = null;
        m_Dispatcher.Dispatch(
            MapPlayerManager.ReceiveEvent.DestroyAttachment,
            RoboController.PartsLocatorType.RightHand
        );
    }

    // The throw.

    [EventHandler(UIMapFishing.Event.Throw)]
    void ThrowRod()
    {
        if (m_UsedItem?.CanUsed != true)
        {
            UIManager.I.OpenOkDialog(
                "",
                MessageDataManager.I.GetMessage(MessageId.MapData.FishingRodZeroDurabilityConfirm),
                BackFishing
            );
            return;
        }
        m_Dispatcher.Dispatch(StateEvent.Stay);
        PlayAnim(PlayerAnimType.Throw);
        m_FishingController.ThrowRod();
    }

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
        if (!IsTaught)
            ShowTutorialDialog(2, () =>
                TutorialDividedFlagUp.Request(new() { Flag = DividedTutorialFlag.FirstFishing })
            );
        yield return WaitFor.While(() => m_IsShowTutorial);
        if (m_FishingController.Cursor is not { } cursor)
            yield break;
        m_Dispatcher.Dispatch(Event.SetTarget, cursor.Transform);
        m_FishingController.ThrowEnd();
        m_ReplaceTime = FISH_REPLACE_TIME;
    }

    /// Nobody waits for ever: when none sees the float, one comes; sooner when there are none around.
    void ReplaceFish()
    {
        if (Current != SubState.Stay || m_BiteFish != null || m_FishingController.Cursor is not { } cursor)
            return;
        if (Fish.IsExistTarget || Fish.IsAnySeeing)
            return;
        m_ReplaceTime -= IsAnyFishNear ? Clock.Delta * PatienceNearFish : Clock.Delta;
        if (m_ReplaceTime > 0)
            return;
        m_ReplaceTime += FISH_REPLACE_TIME;
        m_Dispatcher.Dispatch(MapFishManager.ReceiveEvent.ReplaceFish, cursor.Transform.Position);
        m_Dispatcher.Dispatch(Event.SetTarget, cursor.Transform);
    }

    // The bite.

    [EventHandler(MapFish.Event.Touch)]
    void FishTouch(MapFish fish)
    {
        m_BiteFish = fish;
        m_FishingController.Cursor?.ActionReactionRing(HitTime(fish));
    }

    /// Seconds in which the player has to pull.
    float HitTime(MapFish fish) =>
        MapConstant.Get(
            string.Format(TMPDATA_HIT_TIME_FORMAT, m_UsedItem?.ConsumableItemId, (int)fish.ShadowSize),
            DefaultHitTime
        );

    [EventHandler(MapFishingCursor.Event.FishPeck)]
    void FishPeck()
    {
        m_FishingController.FishPeck();
        VibrationUtil.PlayShortVibration();
        SoundManager.I.PlaySe(SoundId.SE.MapFishingFloatPoke);
    }

    [EventHandler(MapFishingCursor.Event.FishHit)]
    void FishHit()
    {
        m_IsHitting = true;
        m_FishingController.UIFishing?.FishHit();
        UpdateHit();
        m_FishingController.FishHit();
        SoundManager.I.PlaySe(SoundId.SE.MapEnemyNotice);
        VibrationUtil.HandHeldVibrate();
    }

    void UpdateHit()
    {
        if (m_IsHitting && m_FishingController is { UIFishing: { } screen, Cursor: { } cursor })
            screen.UpdateHit(m_Map.MainCamera, cursor.Transform.Position, m_Map.PlayerManager.PlayerPos);
    }

    [EventHandler(MapFishingCursor.Event.MissFish)]
    void MissFish()
    {
        m_Dispatcher.Dispatch(StateEvent.Result);
        Tell(MessageId.MapData.FishingMissFishMessage, 0);
        SoundManager.I.PlaySe(SoundId.SE.MapFishingMiss);
        m_FishingController.PullInRod(isFight: false);
        FishingResult();
        LostFish();
        PlayAnim(PlayerAnimType.Fail);
        RequestFishingFail();
        Tween.Call(FAIL_SPLASH_DELAY, Reel, this);
    }

    void Tell(MessageId.MapData message, int item) =>
        m_Dispatcher.Dispatch(
            UIMapMain.ReceiveEvent.SetMessage,
            new UIMapMessage.Param
            {
                Message = MessageDataManager.I.GetMessage(message),
                IsFishing = item == 0,
                ConsumeItemId = item,
            }
        );

    // The pull.

    [EventHandler(UIMapFishing.Event.PullIn)]
    void PullInRod()
    {
        if (Current != SubState.Stay || m_FishingController.Cursor is not { } cursor)
            return;
        var isCaught = cursor.IsInsideArea;
        m_Dispatcher.Dispatch(StateEvent.Result);
        m_FishingController.PullInRod(isCaught);
        if (isCaught)
        {
            OnFishingSuccess();
            return;
        }
        m_BiteFish = null;
        FishingResult();
        PlayAnim(PlayerAnimType.Cancel);
        OnNoFish();
        Reel();
    }

    void Reel()
    {
        Splash(Effect.FishingFailureSplashEffect);
        SoundManager.I.PlaySe(SoundId.SE.MapFishingReelFishingRod);
    }

    void FishingResult()
    {
        m_IsHitting = false;
        m_Dispatcher.Dispatch(Event.ResetTarget);
        m_FishingController.UIFishing?.HideHit();
    }

    void OnNoFish()
    {
        if (m_UsedItem?.CanUsed == true)
            m_Dispatcher.Dispatch(StateEvent.Ready);
    }

    void OnFishingSuccess()
    {
        PlayAnim(PlayerAnimType.Hit);
        m_FightTime = FISHING_FIGHT_TIME_MIN;
        RequestFishingPull();
        Splash(Effect.FishingHitSplashEffect);
        m_HitLoopSE?.Stop();
        m_HitLoopSE = SoundManager.I.PlaySe(SoundId.SE.MapFishingFighting, loop: true);
        LostFish();
    }

    void LostFish()
    {
        if (m_BiteFish.Exists())
            m_Dispatcher.Dispatch(Event.RemoveFish, m_BiteFish);
        m_BiteFish = null;
    }

    /// The fish pulls for a while, and at least until the server has said what it is. Refused, it got away.
    IEnumerator FishingFight(FishingPullResponse? response)
    {
        yield return WaitFor.While(() => m_FightTime > 0);
        FishingResult();
        if (response == null)
        {
            StopFight();
            PlayAnim(PlayerAnimType.Fail);
            OnNoFish();
            yield break;
        }
        m_OnSuccess = () => OnGetFish(response);
        PlayAnim(PlayerAnimType.Success);
    }

    void StopFight()
    {
        m_HitLoopSE?.Stop();
        m_HitLoopSE = null;
        m_FishingController.HideFloat();
    }

    /// It flies out of the water.
    void CatchFish()
    {
        StopFight();
        SoundManager.I.PlaySe(SoundId.SE.MapFishingCatchFish);
        Splash(Effect.FishingSuccessSplashEffect);
    }

    [EventHandler(MapCharacter.TriggerEvent.EndFishingCancel)]
    [EventHandler(MapCharacter.TriggerEvent.EndFishingSuccess)]
    [EventHandler(MapCharacter.TriggerEvent.EndFishingFail)]
    void PullInEnd()
    {
        if (m_OnSuccess is { } onSuccess)
        {
            m_OnSuccess = null;
            onSuccess();
        }
        else if (m_UsedItem?.CanUsed == true)
            m_FishingController.PullInEnd();
        else if (DuringFishing)
            BreakFishingRod(EndFishing);
    }

    // The server.

    void RequestFishingPull()
    {
        FishingPullResponse? answer = null;
        FishingNetworkPull.Request(
            new()
            {
                UserConsumableItemId = m_UsedItem!.UserConsumableItemId,
                FishShadowSize = m_BiteFish.Exists() ? m_BiteFish.ShadowSize : FishShadowSize.Small,
                PlayerLatLng = m_Map.PlayerManager.PlayerPosToLatLng,
                Altitude = m_Map.PlayerManager.PlayerAltitude,
                OnSuccess = response => answer = response,
                OnComplete = _ => Run(FishingFight(answer)),
            }
        );
    }

    void RequestFishingFail() =>
        FishingNetworkFail.Request(
            new()
            {
                UserConsumableItemId = m_UsedItem!.UserConsumableItemId,
                PlayerLatLng = m_Map.PlayerManager.PlayerPosToLatLng,
                OnSuccess = response =>
                {
                    CreateAdditionalFish(response.FishSpawnInfoList);
                    ApplyRod(response.UserDataSet);
                },
                OnComplete = _ => OnNoFish(),
            }
        );

    /// The server counts what a rod can still do.
    void ApplyRod(UserDataSet? news)
    {
        if (news?.UserConsumableItems?.FirstOrDefault() is { } rod)
            m_UsedItem = rod;
        m_FishingController.UIFishing?.ApplyDurability(m_UsedItem);
    }

    void Splash(Effect effect)
    {
        if (
            m_FishingController.Cursor is not { } cursor
            || m_Map.Resource.Effect.GetEffectRef(effect) is not { } template
        )
            return;
        m_SplashEffectObj?.Destroy();
        m_SplashEffectObj = template.Copy(m_SplashRoot!);
        m_SplashEffectObj.Transform.Position = cursor.Transform.Position;
    }

    // The end.

    void CloseFishing()
    {
        m_FishingController.CloseFishing();
        m_SplashEffectObj?.Destroy();
        m_SplashEffectObj = null;
        StopFight();
        m_IsHitting = false;
        m_Dispatcher.Dispatch(StateEvent.End);
    }

    void BackMainSetting()
    {
        m_Dispatcher.Dispatch(Event.ShowOtherUI);
        m_Dispatcher.Dispatch(MapPlayerManager.ReceiveEvent.ActivateNavi, true);
    }

    void EndFishing()
    {
        DuringFishing = false;
        CloseFishing();
        BackMainSetting();
    }

    [EventHandler(UIMapFishing.Event.Back)]
    void BackFishing()
    {
        EndFishing();
        DestroyFishingRod();
    }
}
