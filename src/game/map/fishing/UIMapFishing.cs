/*
 * Shows the controls for aiming, throwing and pulling, and turns touches into events on the
 * dispatcher without deciding what follows from them. Init must come first, since the handlers
 * need its dispatcher. ChangeFishingMode clears the screen for a new phase, and the Show methods
 * bring back what that phase needs. While the stick is held, OnFrame moves its knob; it also
 * watches for taps on the world, which count as a press of the pull button.
 */
using Brevant;
using Brevant.Net;
using Quorix.SimpleEvent;

/// <summary>The fishing screen: a stick to aim, a button to throw, another one to pull.</summary>
public class UIMapFishing : Component
{
    public const string AssetPath = "UI/UIMapFishing";

    public enum Event
    {
        Throw = 0,
        PullIn = 1,
        CursorDown = 2,
        CursorUp = 3,
        Back = 4,
    }

    public enum FishingMode
    {
        Ready = 0,
        Stay = 1,
        Hit = 2,
    }

    /// <summary>Units of the canvas.</summary>
    const float CURSOR_MOVE_DISTANCE = 40;

    /// <summary>The marks at the rod and the float stay at least this far below the upper edge, clear of the header.</summary>
    const float TopMargin = 310;

    SceneObject m_ButtonRoot;
    Animator m_RodButtonAnim;
    Button m_ThrowButton;
    Button m_PullInButton;
    SceneObject m_ButtonBlocker;
    Button m_BackButton;
    Box m_CursorRoot;
    PointerHandler m_CursorHandler;
    Box m_MarkRoot;
    Box m_HitMark;
    Box m_ExclamationMark;
    Text m_HintText;
    Text m_ItemNameText;
    ImageBundleHelper m_ItemIcon;
    UIMapItemDurability m_Durability;

    [NonSerialized]
    IDispatcher m_Dispatcher;
    /// <summary>
    /// m_IsCanMove holds while the finger is on the stick. m_IsTouchPullIn holds from a press on
    /// the world until its release, or until it turns out to be no tap.
    /// </summary>
    bool m_IsCanMove,
        m_IsInteractive = true,
        m_EnableBackButton = true,
        m_IsTouchPullIn;

    /// <summary>
    /// The back key follows the back button: it counts just while that is shown and can be pressed.
    /// </summary>
    public bool CheckEscapeKey => m_EnableBackButton && m_IsInteractive;

    public void Init(IDispatcher dispatcher, UserConsumableItem rod)
    {
        m_Dispatcher = dispatcher;
        // Call Init once for each screen. A second call would add the click handlers again, and
        // one click would send two events.
        m_CursorHandler.SetEvent(OnCursorDown, OnCursorUp);
        m_ThrowButton.Clicked += () => m_Dispatcher.Dispatch(Event.Throw);
        m_PullInButton.Clicked += OnClickPullInButton;
        m_BackButton.Clicked += OnEscape;
        // Must precede the Show calls, because it hides the very parts that they show.
        ChangeFishingMode(FishingMode.Ready);
        ShowRodButton();
        ShowCursor();
        ShowBackButton();
        HideHit();
        SetItemInfo(rod);
    }

    /// <summary>How far the finger has pulled the stick, in units of the canvas.</summary>
    public Vector2 Pull =>
        m_IsCanMove
        && m_IsInteractive
        && InputManager.I.CurrentInfo is { IsMousePress: true, InputPosition: var finger }
        && m_CursorRoot.ScreenToLocal(new Vector2(finger.X, finger.Y), out var at)
            ? at - m_CursorRoot.Rect.Center
            : default;

    void SetItemInfo(UserConsumableItem rod)
    {
        var master = MasterDataManager.I.FindConsumableItem(rod.ConsumableItemId);
        // An item that the master data doesn't know gets an empty name.
        m_ItemNameText.Value = master?.Name ?? "";
        m_ItemIcon.Load($"ConsumableItemIcon/{rod.ConsumableItemId}", "IconSmall");
        ApplyDurability(rod);
    }

    public void ApplyDurability(UserConsumableItem? rod) => m_Durability.Setup(rod);

    /// <summary>
    /// Also turns off the back key through CheckEscapeKey, and makes Pull zero even if the stick is
    /// held.
    /// </summary>
    public void SetInteractive(bool isInteractive) => m_BackButton.Interactable = m_IsInteractive = isInteractive;

    public void ChangeFishingMode(FishingMode mode)
    {
        m_ThrowButton.Object.ActiveSelf = mode == FishingMode.Ready;
        m_PullInButton.Object.ActiveSelf = mode == FishingMode.Stay;
        // Hidden in every mode, and the back key goes with them. The caller then shows what it
        // needs, as Init does.
        m_ButtonRoot.ActiveSelf =
            m_CursorRoot.Object.ActiveSelf =
            m_BackButton.Object.ActiveSelf =
            m_EnableBackButton =
                false;
        Hint(mode == FishingMode.Ready ? MessageId.MapData.FishingAim : MessageId.MapData.FishingWait);
    }

    /// <summary>Tells the player that the fish pulls too.</summary>
    public void ShowFight() => Hint(MessageId.MapData.FishingFight);

    void Hint(MessageId.MapData text) => m_HintText.Value = MessageDataManager.I.GetMessage(text);

    public void ShowRodButton() => m_ButtonRoot.ActiveSelf = true;

    public void ShowCursor() => m_CursorRoot.Object.ActiveSelf = true;

    /// <summary>
    /// Button and flag change together, so the key can't go back while the button is hidden.
    /// </summary>
    public void ShowBackButton() => m_BackButton.Object.ActiveSelf = m_EnableBackButton = true;

    /// <summary>Disables the throw button while there is no water under the cursor.</summary>
    public void ActivateButtonBlocker(bool isActive)
    {
        m_ButtonBlocker.ActiveSelf = isActive;
        m_ThrowButton.Interactable = !isActive;
    }

    public void FishHit()
    {
        // HideHit takes back the marks and the animation, but the hint stays until another one is
        // set.
        m_HitMark.Object.ActiveSelf = m_ExclamationMark.Object.ActiveSelf = true;
        m_RodButtonAnim.Play("Hit", 0);
        Hint(MessageId.MapData.FishingPull);
    }

    public void UpdateHit(Camera camera, Vector3 cursor, Vector3 robot)
    {
        Place(m_HitMark, camera, cursor);
        Place(m_ExclamationMark, camera, robot);
    }

    void Place(Box mark, Camera camera, Vector3 point)
    {
        // If the point can't be located, the mark keeps its last place. With an upper edge of 960
        // the limit is 960 - 310 = 650: a height of 800 becomes 650, and 400 stays.
        if (m_MarkRoot.Locate(point, camera, out var place))
            mark.LocalPosition = new Vector3(place with { Y = Math.Min(place.Y, m_MarkRoot.Rect.Top - TopMargin) }, 0);
    }

    public void HideHit()
    {
        m_HitMark.Object.ActiveSelf = m_ExclamationMark.Object.ActiveSelf = false;
        m_RodButtonAnim.Play("Idle", 0);
    }

    void OnCursorDown()
    {
        m_IsCanMove = true;
        m_Dispatcher.Dispatch(Event.CursorDown);
    }

    void OnCursorUp()
    {
        m_IsCanMove = false;
        // OnFrame no longer moves the knob once the flag is off, so it has to be put back to the
        // centre here.
        m_CursorHandler.Object.Get<Box>()!.Anchored = default;
        m_Dispatcher.Dispatch(Event.CursorUp);
    }

    void OnClickPullInButton() => m_Dispatcher.Dispatch(Event.PullIn);

    public void OnEscape() => m_Dispatcher.Dispatch(Event.Back);

    protected override void OnFrame()
    {
        if (!InputManager.IsValid())
            return;
        if (m_IsCanMove)
        {
            var pull = Pull;
            // The knob stays within 40 units: a pull of (60, 80) has length 100 and gives (24,
            // 32). Pull itself isn't shortened. A zero pull never reaches Normalize, which would
            // divide by its length.
            var knob = pull.Length() > CURSOR_MOVE_DISTANCE ? Vector2.Normalize(pull) * CURSOR_MOVE_DISTANCE : pull;
            m_CursorHandler.Object.Get<Box>()!.Anchored = knob;
        }
        CheckTouchPullIn(InputManager.I.CurrentInfo);
    }

    /// <summary>A tap anywhere on the world pulls too; a swipe or a pinch, which moves the camera, doesn't.</summary>
    void CheckTouchPullIn(InputInfo input)
    {
        // Checked first, so a press that becomes a swipe or a pinch is forgotten, as is one during
        // which the pull button disappears.
        if (input.IsPinch || input.DragDistance != default || !m_PullInButton.Object.Active)
            m_IsTouchPullIn = false;
        else if (input.IsMouseDown && !input.IsTouchStartOnUI && !input.IsEventSystemTouch)
            m_IsTouchPullIn = true;
        else if (m_IsTouchPullIn && input.IsMouseUp)
        {
            m_IsTouchPullIn = false;
            SoundManager.I.PlaySe(SoundId.SE.ButtonOk);
            OnClickPullInButton();
        }
    }
}
