/*
 * Connects the sticks and buttons on the screen with the code that moves the fighter. Setup binds
 * it to a dispatcher, whose events then change its icon, texts and visibility. In the other
 * direction the sticks are read through GetStickLeft and GetStickRight, while clicks are passed to
 * actions that may be unset. In each frame the keys push the left stick, so both kinds of input
 * come out of the same knob.
 */
using Brevant.Live.Service.FieldBattle.DramaticEffect;
using Quorix.SimpleEvent;

namespace Brevant.Live.Service;

/// <summary>
/// How a fighter is moved: the left stick walks, the right one turns and aims, and a tap on it throws.
/// The gamepad on the screen. With a keyboard, WASD or the arrow keys walk and the space bar throws, because the pad needs two fingers and a mouse is only one.
/// </summary>
public sealed class UiGamepadTpsVertical : Component, IFighterPad
{
    public const string AssetPath = "UI/FieldBattle/UiGamepadTpsVertical";

    static readonly Vector2 ShakeWidth = new(0.25f, 1);
    const float ShakeHeight = 100;

    SceneObject m_Root;
    public UiDragObject stickLeft,
        stickRight;
    public SceneObject rightActionInfoRoot;
    public Text rightActionInfoNum;
    public Button btnMidRight1;
    public Button? btnStickLeft,
        btnStickRight;
    Sprite[] m_sprites = [];
    Image m_MiddleIcon;
    public Action? actionOnClickStickLeft,
        actionOnClickStickRight,
        actionOnClickBtnMidRight1;
    IDispatcher? m_Dispatcher;

    public enum Event
    {
        SetActive = 0,
        Shake = 1,
        RightActionInfo_SetActive = 2,
        SetRightActionInfo = 3,
        BtnMidRight1_SetActive = 4,
        BtnMidRight1_SetText = 5,
        BtnMidRight1_SelectImage = 6,
    }

    /// <summary>
    /// The values are indexes into `m_sprites`, so the sprites must be in this order.
    /// </summary>
    public enum SpriteType
    {
        Btn_Return = 0,
        Btn_Snipe = 1,
    }

    public void Setup(IDispatcher dispatcher)
    {
        // A second call must not subscribe again, or one click would run its action twice. The
        // first dispatcher stays in use.
        if (m_Dispatcher is null)
        {
            (m_Dispatcher = dispatcher).Bind(this);
            btnMidRight1.Clicked += OnClickBtnMidRight1;
            btnStickLeft?.Clicked += OnClickStickLeft;
            btnStickRight?.Clicked += OnClickStickRight;
        }
        // Hidden at each setup, until an event such as the one for a sniper rifle shows it.
        OnActivateMiddle(false);
    }

    public Vector3 GetStickLeft() => Object.Active ? stickLeft.Get() : default;

    public Vector3 GetStickRight() => stickRight.Get();

    /// <summary>
    /// D and W together give (1, 1), longer than 1; the stick cuts that to its circle if it has a
    /// limit.
    /// </summary>
    static Vector3 Keys() => new(Way(Key.A, Key.Left, Key.D, Key.Right), Way(Key.S, Key.Down, Key.W, Key.Up), 0);

    /// <summary>
    /// Opposite keys cancel out to 0, and two keys for the same way count once.
    /// </summary>
    static float Way(Key back, Key backToo, Key on, Key onToo) =>
        (Input.Held(on) || Input.Held(onToo) ? 1 : 0) - (Input.Held(back) || Input.Held(backToo) ? 1 : 0);

    protected override void OnFrame()
    {
        // Called without keys too: a push of zero brings the knob back to the middle. The stick
        // ignores it while a finger holds it.
        stickLeft.Lean(Keys());
        if (Input.Pressed(Key.Space))
            OnClickStickRight();
    }

    public void OnClickStickLeft() => actionOnClickStickLeft?.Invoke();

    public void OnClickStickRight() => actionOnClickStickRight?.Invoke();

    public void OnClickBtnMidRight1() => actionOnClickBtnMidRight1?.Invoke();

    [EventHandler(Event.SetActive)]
    void OnActivate(bool active) => Object.ActiveSelf = active;

    [EventHandler(Event.Shake)]
    void OnShake()
    {
        // Reuses the component, so repeated shakes restart the settings instead of piling up
        // components.
        var shaking = m_Root.GetOrAdd<ShakeRectPosition>();
        (shaking.Shake.X, shaking.Shake.Y) = (ShakeWidth.X, ShakeWidth.Y);
        shaking.ShakeSize.Y = ShakeHeight;
        shaking.TimeBias = 1;
        shaking.SinBias = 1;
    }

    [EventHandler(Event.RightActionInfo_SetActive)]
    void OnActivateInfo(bool active) => rightActionInfoRoot.ActiveSelf = active;

    [EventHandler(Event.SetRightActionInfo)]
    void OnInfo(string text) => rightActionInfoNum.Value = text;

    [EventHandler(Event.BtnMidRight1_SetActive)]
    void OnActivateMiddle(bool active) => btnMidRight1.Object.ActiveSelf = active;

    [EventHandler(Event.BtnMidRight1_SetText)]
    void OnMiddleText(string? text)
    {
        // The search must include inactive labels, because an empty text hides the label below and
        // a later one has to find it again.
        if (btnMidRight1.Object.GetInChildren<Text>(inactiveToo: true) is not { } label)
            return;
        label.Object.ActiveSelf = !string.IsNullOrEmpty(text);
        label.Value = text ?? "";
    }

    [EventHandler(Event.BtnMidRight1_SelectImage)]
    void OnMiddleImage(int type)
    {
        // An unknown number leaves the icon as it is.
        if (type >= 0 && type < m_sprites.Length)
            m_MiddleIcon.Sprite = m_sprites[type];
    }
}
