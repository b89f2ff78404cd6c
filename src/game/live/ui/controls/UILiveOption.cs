/*
 * Drives two panels, help and settings, and a small separate panel with the switch for calls.
 * Initialize must come first: it stores the dispatcher, closes the panels and connects the
 * controls. Each move between help and settings goes through Close, which waits for one panel to
 * hide before its follow-up opens the other. The back key is held from the opening of the help
 * until a panel closes with no follow-up. Values are read from the save data and user settings
 * when the settings open, and changes are applied straight away by the handlers.
 */
using Brevant.Net;
using Brevant.UI;
using Quorix;
using Quorix.FutureEx;
using Quorix.SimpleEvent;
using Quorix.UGUIExtension;
using Rendering;
using Settings = Rendering.Settings;

namespace Brevant.Live;

/// <summary>Help and settings inside a live. The button opens the help, from which the settings open. The back key returns step by step.</summary>
public class UILiveOption : Component
{
    public const string AssetPath = "UI/UILiveOption";
    /// <summary>
    /// The quality slider runs opposite to the quality index, so both directions convert with
    /// QualityCount - 1 - x. Index 0 stands at slider value 3, and index 3 at value 0.
    /// </summary>
    const int QualityCount = 4;

    static readonly string[] HelpSpritePath =
    [
        "Textures/Live/Help/live_help_001",
        "Textures/Live/Help/live_help_002",
        "Textures/Live/Help/live_help_003",
        "Textures/Live/Help/live_help_004",
    ];

    public enum ReceivedEvent
    {
        SetSettingButtonY = 0,
        ResetSettingPosition = 1,
        SetActiveVoice = 2,
        Close = 3,
        OpenApproveCallInstant = 4,
        CloseApproveCallInstant = 5,
        Hide = 6,
    }

    /// <summary>Payload: whether the show's camera comes back by itself.</summary>
    public enum Event
    {
        OnChangeTvBack = 0,
    }

    UITransitionBase m_Transition;
    Button m_OpenButton;
    Box m_OpenButtonTrans;
    Button m_ClearBack;
    Button m_ClearBackGroundButton;
    SwitchButton m_ApproveCallToggle;
    SceneObject m_ApproveCallRoot;
    SwitchButton m_ApproveCallInstantToggle;
    UITransitionBase m_ApproveCallInstantTransition;
    Slider m_qualitySlider;
    Slider m_framerateSlider;
    SwitchButton m_BackTvToggle;
    UIMenuOptionVolume m_BGMSlider,
        m_SESlider,
        m_VoiceSlider,
        m_GayaSlider;
    UITransitionBase m_HelpTransition;
    Button m_HelpBack;
    Button m_HelpBackBg;
    Button m_HelpToOption;
    ScrollArea m_HelpScrollRect;
    Image[] m_ContentList = [];

    IDispatcher? m_Dispatcher;
    /// <summary>
    /// The button's height as it was at Initialize, to which ResetSettingPosition returns.
    /// </summary>
    float m_DefaultSettingY;
    /// <summary>
    /// Mirrors whether the back key is held at the moment, so that it isn't requested or given back
    /// twice.
    /// </summary>
    bool m_IsActiveEscape,
        m_IsRealTimeLive;
    int m_LiveId = -1;

    /// <summary>
    /// Null while no save data is there. Callers then skip their work or fall back to a default.
    /// </summary>
    static OptionSaveData? Option => SaveData.IsValid() ? SaveData.I.Option : null;
    static UserSetting? UserSetting => MasterDataManager.IsValid() ? MasterDataManager.I.UserSetting : null;
    SceneObject Window => m_Transition.Object;
    SceneObject Help => m_HelpTransition.Object;

    public static IFuture<UILiveOption> Create(Transform parent, IDispatcher dispatcher, int liveId, bool isRealtime) =>
        UIManager
            .I.CreateUI<UILiveOption>(AssetPath, parent)
            .ObserveSuccess(option => option.Initialize(dispatcher, liveId, isRealtime));

    public void Initialize(IDispatcher dispatcher, int liveId, bool isRealtime)
    {
        m_Dispatcher = dispatcher;
        m_LiveId = liveId;
        m_IsRealTimeLive = isRealtime;
        dispatcher.Bind(this);
        // The panels must start inactive: OnEscape, OnClose and PlayChange read ActiveSelf to
        // learn what is open.
        Window.ActiveSelf = Help.ActiveSelf = m_ApproveCallInstantTransition.Object.ActiveSelf = false;
        MultiTouchBlockObject.Observe(Window);
        MultiTouchBlockObject.Observe(Help);
        m_OpenButton.Clicked += OpenHelp;
        m_HelpBack.Clicked += () => CloseHelp(false);
        m_HelpBackBg.Clicked += () => CloseHelp(false);
        m_HelpToOption.Clicked += () => CloseHelp(true);
        // Leaving the settings by a button leads back to the help, not out to the live.
        m_ClearBack.Clicked += () => CloseOption(true);
        m_ClearBackGroundButton.Clicked += () => CloseOption(true);
        // Zip stops at the shorter list, so an image without a path, or a path without an image,
        // is passed over.
        foreach (var (image, path) in m_ContentList.Zip(HelpSpritePath))
            ResourceManager.I.LoadSingle<Sprite>(path).ObserveSuccess(page => SetPage(image, page));
        m_DefaultSettingY = m_OpenButtonTrans.Anchored.Y;
        m_ApproveCallRoot.ActiveSelf = UserSetting is not null;
        if (UserSetting is { } setting)
        {
            // The switches show whether calls are accepted, the opposite of the stored
            // IsRejectCall.
            m_ApproveCallToggle.Setup(RequestSetRejectCall, !setting.IsRejectCall);
            m_ApproveCallInstantToggle.Setup(RequestSetRejectCall, !setting.IsRejectCall);
            // Carries a change of the switch in the settings over to the one in the small panel.
            // The other direction needs no link, since OpenOption reads the stored setting afresh.
            m_ApproveCallToggle.OnToggleStateChange = m_ApproveCallInstantToggle.ChangeState;
        }
        m_qualitySlider.Changed += OnGraphicChanged;
        m_framerateSlider.Changed += OnFramerateChanged;
        m_BackTvToggle.Setup(OnTvBackChanged, Option?.IsBackTVMode == true);
    }

    protected override void OnDestroyed() => SetActiveEscape(false);

    static void SetPage(Image image, Sprite page)
    {
        // The sprite arrives later, when the image may already have been destroyed with the panel.
        if (image.Exists())
            image.Sprite = page;
    }

    void OpenHelp()
    {
        // Sets the scroll place anew at each opening, so the help doesn't reappear where the
        // player last left it.
        m_HelpScrollRect.Place = Vector2.UnitY;
        Open(m_HelpTransition);
        // When the help opens again from the settings the key is still held, and this call changes
        // nothing.
        SetActiveEscape(true);
    }

    void CloseHelp(bool openOption) =>
        Close(m_HelpTransition, [m_HelpBack, m_HelpBackBg, m_HelpToOption], openOption ? OpenOption : null);

    void OpenOption()
    {
        // The values are set before the panel becomes active, which is what keeps PlayChange
        // silent meanwhile.
        if (Option is { } option)
        {
            m_BGMSlider.Setup(option.BgmVolume, OnVolumeChanged);
            m_SESlider.Setup(option.SeVolume, OnVolumeChanged);
            m_VoiceSlider.Setup(option.VoiceVolume, OnVolumeChanged);
            m_GayaSlider.Setup(option.GayaVolume, OnVolumeChanged);
            m_qualitySlider.Value = QualityCount - 1 - Settings.GetQualityIndex();
            m_framerateSlider.Value = option.IsHighFramerate ? 1 : 0;
        }
        if (UserSetting is { } setting)
            m_ApproveCallToggle.ChangeState(!setting.IsRejectCall);
        Open(m_Transition);
    }

    /// <summary>
    /// The open button is disabled along with the panel's own buttons, so that it can't open the
    /// help while the settings are still hiding.
    /// </summary>
    void CloseOption(bool openHelp) =>
        Close(m_Transition, [m_ClearBack, m_ClearBackGroundButton, m_OpenButton], openHelp ? OpenHelp : null);

    static void Open(UITransitionBase part)
    {
        part.Object.ActiveSelf = true;
        part.Show(null);
    }

    /// <summary>Disables the panel's buttons until it has closed.</summary>
    void Close(UITransitionBase part, Button[] buttons, Action? next)
    {
        SetUsable(false);
        // The follow-up runs after the panel is inactive and its buttons work again, so the next
        // panel doesn't open over one that is still hiding.
        part.Hide(() =>
        {
            part.Object.ActiveSelf = false;
            SetUsable(true);
            next?.Invoke();
        });
        // Decided at once, not when the animation ends. Back in the settings calls
        // CloseOption(true), whose follow-up is OpenHelp, so the key stays held; back in the help
        // calls CloseHelp(false), which has no follow-up, and the key is given back.
        if (next is null)
            SetActiveEscape(false);

        void SetUsable(bool isUsable)
        {
            foreach (var button in buttons)
                button.Enabled = isUsable;
        }
    }

    bool OnEscape()
    {
        // The settings are tested first; if they aren't active, the help is taken to be the open
        // panel.
        if (Window.ActiveSelf)
            CloseOption(true);
        else
            CloseHelp(false);
        return true;
    }

    void SetActiveEscape(bool isEnabled)
    {
        if (m_IsActiveEscape == isEnabled)
            return;
        m_IsActiveEscape = isEnabled;
        m_Dispatcher?.HandleBackKey(OnEscape, isEnabled);
    }

    [EventHandler(ReceivedEvent.Close)]
    void OnClose()
    {
        // Both panels close without a follow-up here, so closing the settings from outside doesn't
        // lead back to the help.
        if (Window.ActiveSelf)
            CloseOption(false);
        if (Help.ActiveSelf)
            CloseHelp(false);
    }

    [EventHandler(ReceivedEvent.Hide)]
    void HideButton()
    {
        m_OpenButton.Object.ActiveSelf = false;
        OnClose();
    }

    static void OnVolumeChanged(UIMenuOptionVolume.SoundType type, float volume)
    {
        // The last case serves Gaya and would also take a sound type not named above.
        Action<float> set = type switch
        {
            UIMenuOptionVolume.SoundType.VOICE => SoundManager.I.SetConfigVoiceVolume,
            UIMenuOptionVolume.SoundType.BGM => SoundManager.I.SetConfigBgmVolume,
            UIMenuOptionVolume.SoundType.SE => SoundManager.I.SetConfigSeVolume,
            _ => SoundManager.I.SetConfigGayaVolume,
        };
        set(volume);
    }

    void OnGraphicChanged(float value)
    {
        // The slider gives a float, so it is rounded before it is turned round. A value of 2.9
        // becomes 3, which gives index 0.
        Settings.SetQuality(GraphicsSettings.IndexToQuality(QualityCount - 1 - (int)MathF.Round(value)));
        PlayChange();
    }

    void OnFramerateChanged(float value)
    {
        if (Option is not { } option)
            return;
        // Exactly 1 means the high frame rate, matching the 1 or 0 that OpenOption sets. The
        // choice is saved first, and the rate then comes from the option itself.
        option.SetIsHighFramerate(value == 1);
        SaveData.I.Save();
        Clock.TargetFrameRate = option.GetFrameRate();
        PlayChange();
    }

    /// <summary>Sliders make no sound while their first values are set.</summary>
    void PlayChange()
    {
        if (Window.ActiveSelf)
            SoundManager.I.PlaySe(SoundId.SE.ButtonOk);
    }

    IFuture<bool> OnTvBackChanged(bool isBack)
    {
        // The argument is taken as the state before the press, so its opposite is sent, stored and
        // returned as the new state. If isBack is true, the listeners, the option and the switch
        // all get false.
        m_Dispatcher!.Dispatch(Event.OnChangeTvBack, !isBack);
        Option?.SetIsBackTVMode(!isBack);
        return FutureHelper.Success(!isBack);
    }

    /// <summary>Saves whether the player rejects calls.</summary>
    IFuture<bool> RequestSetRejectCall(bool isOn) => new RejectCallSetter().RequestRejectCall(isOn, m_LiveId, true);

    [EventHandler(ReceivedEvent.SetSettingButtonY)]
    void SetSettingButtonY(float y) => m_OpenButtonTrans.Anchored = m_OpenButtonTrans.Anchored with { Y = y };

    [EventHandler(ReceivedEvent.ResetSettingPosition)]
    void ResetSettingButtonPosition() => SetSettingButtonY(m_DefaultSettingY);

    [EventHandler(ReceivedEvent.SetActiveVoice)]
    void SetActiveCell(bool isActive) => m_VoiceSlider.Object.ActiveSelf = isActive;

    [EventHandler(ReceivedEvent.OpenApproveCallInstant)]
    void OpenApproveCallInstant()
    {
        // The small panel appears in realtime lives with user settings loaded, and is ignored
        // otherwise. Its switch is set from the stored value before it is shown. This panel
        // doesn't touch the back key.
        if (!m_IsRealTimeLive || UserSetting is not { } setting)
            return;
        m_ApproveCallInstantToggle.ChangeState(!setting.IsRejectCall);
        Open(m_ApproveCallInstantTransition);
    }

    [EventHandler(ReceivedEvent.CloseApproveCallInstant)]
    void CloseApproveCallInstant()
    {
        var panel = m_ApproveCallInstantTransition;
        // The close event also arrives when the panel was not opened, for example from rules that
        // are hidden or destroyed, so it must do nothing then.
        if (!panel.Object.ActiveSelf)
            return;
        panel.Hide(() => panel.Object.ActiveSelf = false);
    }
}
