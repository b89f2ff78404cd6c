using Brevant;
using Quorix.SimpleEvent;

/// <summary>The stick that steers the robot. Pulled straight up to its rim and released, it locks, and the robot runs on by itself.</summary>
public class UIMapMoveButton : Component, IUIMoveButton
{
    public enum Event
    {
        /// <summary>With true while a finger holds the stick.</summary>
        Operated = 0,
        RequestCameraEnable = 1,
        PointerDown = 2,
        PointerUp = 3,
    }

    public enum ReceiveEvent
    {
        ResetButton = 0,
        ResetMoveButton = 1,
        Clear = 2,
    }

    /// <summary>How far the knob can be pulled.</summary>
    const float Reach = 40;

    /// <summary>The stick locks when it is within this many degrees from straight up.</summary>
    const float AutoMoveAngleThreshold = 10;

    Image m_MoveBtnImg;
    Image m_AutoMoveBtnImg;
    Image m_AutoMoveText;

    [NonSerialized]
    UIMapMain m_UIMain;
    IDispatcher? m_Dispatcher;
    bool m_IsAuto,
        m_IsTouched,
        m_IsPrevKeeping;
    readonly List<SceneObject> m_Under = [];

    /// <summary>True while a button is open over the robot's head, which the player would miss if the robot ran on by itself.</summary>
    bool m_IsIgnoreAuto;

    public Vector2 CurrentPos => Box.Anchored;
    public Vector2 LockPos => new(0, Reach);
    public bool IsKeepMoving => m_IsAuto && !m_IsTouched;
    public bool IsPrevKeeping => m_IsPrevKeeping;

    public void Init(UIMapMain main, IDispatcher dispatcher)
    {
        m_UIMain = main;
        m_Dispatcher = dispatcher;
        m_Dispatcher.Bind(this);
    }

    protected override void OnDisabled() => Center();

    public void Center() => Box.Anchored = default;

    protected override void OnFrame()
    {
        if (m_UIMain.IsBlocked || !InputManager.I.CurrentInfo.IsMousePress)
            return;
        if (!m_IsTouched && IsUnderFinger())
            PointerDown();
        if (!m_IsTouched)
            return;
        Box.Anchored = Pull() is var pull && pull.Length() > Reach ? Vector2.Normalize(pull) * Reach : pull;
        ShowAuto(IsPulledToLock());
    }

    /// <summary>True for a finger that came down on the stick's place, whatever lay over it then. The stick takes it as soon as it can.</summary>
    bool IsUnderFinger()
    {
        var start = InputManager.I.CurrentInfo.PressStartPosition;
        Pointer.Find(new Vector2(start.X, start.Y), m_Under);
        return m_Under.FirstOrDefault()?.GetInParents<UIMapMoveButton>() == this;
    }

    /// <summary>The finger's offset from the middle of the stick's base.</summary>
    Vector2 Pull()
    {
        var finger = InputManager.I.CurrentInfo.InputPosition;
        var ground = Object.Parent!.Get<Box>()!;
        return ground.ScreenToLocal(new Vector2(finger.X, finger.Y), out var at) ? at - ground.Rect.Center : default;
    }

    bool IsPulledToLock()
    {
        var knob = Box.Anchored;
        return !m_UIMain.IsBlocked
            && !m_IsIgnoreAuto
            && knob.Length() >= Reach - 0.01f
            && float.RadiansToDegrees(MathF.Abs(MathF.Atan2(knob.X, knob.Y))) <= AutoMoveAngleThreshold;
    }

    void ShowAuto(bool isAuto)
    {
        if (m_IsAuto == isAuto)
            return;
        m_IsAuto = isAuto;
        m_MoveBtnImg.Color = m_MoveBtnImg.Color with { A = isAuto ? 0 : 1 };
        m_AutoMoveBtnImg.Enabled = m_AutoMoveText.Enabled = isAuto;
    }

    public void PointerDown()
    {
        m_IsTouched = true;
        EnableCamera(false);
        m_Dispatcher?.Dispatch(Event.Operated, true);
        m_Dispatcher?.Dispatch(Event.PointerDown);
        m_IsPrevKeeping |= m_IsAuto;
        ShowAuto(false);
    }

    [EventHandler(ReceiveEvent.ResetMoveButton)]
    public void PointerUp()
    {
        m_IsTouched = false;
        EnableCamera(true);
        if (IsPulledToLock())
        {
            ShowAuto(true);
            Center();
            VibrationUtil.PlayShortVibration();
        }
        else
            Stop();
        m_Dispatcher?.Dispatch(Event.PointerUp);
    }

    void EnableCamera(bool isEnable) => m_Dispatcher?.Dispatch(MapCameraManager.ReceiveEvent.EnableUpdate, isEnable);

    /// <summary>Releases the stick, which stops the robot.</summary>
    [EventHandler(UIMapOverhead.Event.OnClickFacilityShop)]
    [EventHandler(MapCommonEventManager.Event.MoveBlock)]
    [EventHandler(MapStateMain.Event.EndMain)]
    [EventHandler(MapEnemy.Event.EventHit)]
    [EventHandler(MapFishingManager.Event.FirstTimeNearFish)]
    [EventHandler(MapHeliportManager.Event.FirstNearHeliport)]
    public void Stop()
    {
        m_Dispatcher?.Dispatch(Event.Operated, false);
        ResetInput();
    }

    [EventHandler(ReceiveEvent.Clear)]
    [EventHandler(FixedDispatch.DispatchEvent.DisableMoveInput)]
    public void ResetInput()
    {
        Center();
        ShowAuto(false);
        m_UIMain.ToClear(false);
        m_IsTouched = m_IsPrevKeeping = false;
    }

    [EventHandler(UIMapOverhead.Event.OnClickStationRelease)]
    [EventHandler(MapDungeonManager.Event.StartEnterWait)]
    [EventHandler(MapFacilityManager.Event.StartEnterWait)]
    [EventHandler(MapQuestManager.Event.LoadFirstEnterPrefecture)]
    [EventHandler(MapStateMainRankUp.Event.Start)]
    [EventHandler(MapStateStoryClear.Event.StartRankUp)]
    [EventHandler(MapStateMainUIPopUp.Event.Start)]
    public void HideUI()
    {
        EnableCamera(false);
        Stop();
    }

    /// <summary>Lets the robot's manager decide whether the camera can be turned, since the robot may be resting.</summary>
    [EventHandler(MapStateMainUIPopUp.Event.Finish)]
    [EventHandler(MapTalkEventManager.Event.EndAllEvent)]
    public void ShowUI() => m_Dispatcher?.Dispatch(Event.RequestCameraEnable);

    [EventHandler(MapTreasureBoxManager.Event.EndTreasureBox)]
    [EventHandler(MapTreasureBoxManager.Event.OnOpenTreasureNotificationError)]
    [EventHandler(UIMapStationRelease.Event.Hide)]
    [EventHandler(MapTransportationManager.Event.OnVisitStationNotificationError)]
    [EventHandler(MapStateMainRankUp.Event.Finish)]
    [EventHandler(MapStateStoryClear.Event.FinishRankUp)]
    void ReleaseCamera() => EnableCamera(true);

    [EventHandler(UIMapOverhead.Event.OnClickTreasureOpen)]
    void HoldCamera() => EnableCamera(false);

    /// <summary>A talk stops the robot. Afterwards it runs on by itself, if it did before.</summary>
    [EventHandler(MapTalkEventManager.Event.PlayEvent)]
    void OnTalk()
    {
        m_IsTouched = false;
        EnableCamera(false);
        m_Dispatcher?.Dispatch(Event.Operated, false);
        Center();
    }

    [EventHandler(ReceiveEvent.ResetButton)]
    void OnResetButton() => Center();

    [EventHandler(UIMapOverhead.Event.OpenColliderAreaOverhead)]
    void OnPromptOpen()
    {
        if (IsKeepMoving)
            Stop();
        m_IsIgnoreAuto = true;
    }

    [EventHandler(UIMapOverhead.Event.CloseAll)]
    void OnPromptClose() => m_IsIgnoreAuto = false;

    [EventHandler(MapStateMain.Event.ChangeSubTransition)]
    void OnSubTransition(MapStateMain.SubTransition sub)
    {
        if (!MapStateMain.IsDefaultorRegionChange(sub))
            Stop();
    }
}
