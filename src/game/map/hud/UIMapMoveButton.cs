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

    [NonSerialized]
    MapPlayerManager m_Player;
    IDispatcher? m_Dispatcher;
    bool m_IsAuto,
        m_IsPrevKeeping;
    readonly List<SceneObject> m_Under = [];

    /// <summary>The finger that holds the stick, by its number.</summary>
    int? m_Finger;

    /// <summary>True while a button is open over the robot's head, which the player would miss if the robot ran on by itself.</summary>
    bool m_IsIgnoreAuto;

    public Vector2 CurrentPos => Box.Anchored;
    public Vector2 LockPos => new(0, Reach);
    public bool IsThere => m_UIMain.HasStick;
    public bool IsTouched => m_Finger is not null;
    public bool IsKeepMoving => m_IsAuto && !IsTouched;
    public bool IsPrevKeeping => m_IsPrevKeeping;

    public void Init(UIMapMain main, MapManager map)
    {
        m_UIMain = main;
        m_Player = map.PlayerManager;
        m_Dispatcher = map.Dispatcher;
        m_Dispatcher.Bind(this);
    }

    protected override void OnDisabled()
    {
        m_Finger = null;
        Center();
        ShowAuto(false);
    }

    public void Center() => Box.Anchored = default;

    /// <summary>A finger that comes down on the stick's place, whatever lies over it then, holds the stick until it is up, as long as the robot can be steered.</summary>
    protected override void OnFrame()
    {
        if (!m_Player.CanSteer)
        {
            if (IsTouched || m_IsAuto)
                Stop();
            return;
        }
        foreach (var finger in Input.Touches)
            if (IsTouched ? finger.Id == m_Finger : !finger.IsOver && CameDownHere(finger))
            {
                Follow(finger);
                return;
            }
    }

    bool CameDownHere(Touch finger)
    {
        Pointer.Find(finger.Start, m_Under);
        return m_Under.FirstOrDefault()?.GetInParents<UIMapMoveButton>() == this;
    }

    void Follow(Touch finger)
    {
        if (finger.IsOver)
        {
            PointerUp();
            return;
        }
        if (!IsTouched)
        {
            m_Finger = finger.Id;
            PointerDown();
        }
        var ground = Object.Parent!.Get<Box>()!;
        if (!ground.ScreenToLocal(finger.Position, out var at))
            return;
        var pull = at - ground.Rect.Center;
        Box.Anchored = pull.Length() > Reach ? Vector2.Normalize(pull) * Reach : pull;
        ShowAuto(IsPulledToLock());
    }

    bool IsPulledToLock()
    {
        var knob = Box.Anchored;
        return !m_IsIgnoreAuto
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
        m_Dispatcher?.Dispatch(Event.Operated, true);
        m_Dispatcher?.Dispatch(Event.PointerDown);
        m_IsPrevKeeping |= m_IsAuto;
        ShowAuto(false);
    }

    public void PointerUp()
    {
        m_Finger = null;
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

    /// <summary>Releases the stick, which stops the robot.</summary>
    [EventHandler(UIMapOverhead.Event.OnClickFacilityShop)]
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
        m_Finger = null;
        m_IsPrevKeeping = false;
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
}
