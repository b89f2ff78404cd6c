/*
 * Handles the header's buttons for AR and for the camera change, which share one sliding column.
 * InitRightSideButtons hooks up the clicks and SetUpSlides the locks during motion. Clicks do not
 * alter the icons directly: they send events or toggle the camera, and the handlers of the
 * resulting events set the icons. The TV button gives way to AR, and m_isTVDisable records whether
 * it may return once AR is off.
 */
using Quorix.SimpleEvent;

namespace Brevant.Live;

/// <summary>The buttons at the right, for the choice of the camera and for AR.</summary>
public partial class UILiveHeader
{
    CanvasGroup m_RightButtonsCanvasGroup;
    UILiveComponent m_RightSideButtonsRoot;
    UILiveComponent m_ARButtonRoot;
    Button m_ARButton_On,
        m_ARButton_Off;
    Slider m_ARSlider;
    Button m_ARResetButton;
    SceneObject m_ARObj;
    Button m_ARCameraButton;
    UILiveComponent m_TVButtonRoot;
    Button m_TVButton_On,
        m_TVButton_Off;
    float m_RightSideButtonsRootDefaultPosY;
    bool m_isTVDisable;

    void InitRightSideButtons()
    {
        // Must be read before SetRightSideButtonsY moves the column, as ResetRightSideButtonsY
        // returns to it.
        m_RightSideButtonsRootDefaultPosY = m_RightSideButtonsRoot.Box.Anchored.Y;
        SetActiveAR(false);
        m_ARSlider.Object.ActiveSelf = false;
        HideARCamera();
        m_ARButton_On.Clicked += () => SwitchAR(Event.AROn, true);
        m_ARButton_Off.Clicked += () => SwitchAR(Event.AROff, false);
        m_ARSlider.Changed += value => m_Dispatcher!.Dispatch(Event.ARScale, value);
        m_ARResetButton.Clicked += () => m_Dispatcher!.Dispatch(Event.ARReset);
        m_ARCameraButton.Clicked += OnClickARCamera;
        m_TVButton_On.Clicked += OnClickCameraModeChangeButton;
        m_TVButton_Off.Clicked += OnClickCameraModeChangeButton;
    }

    /// <summary>Disables the buttons while they slide.</summary>
    void SetUpSlides()
    {
        // The AR and TV buttons belong to the column and to a part of their own, so the motion of
        // either locks them.
        SetUp(m_RightSideButtonsRoot, [m_ARButton_On, m_ARButton_Off, m_TVButton_On, m_TVButton_Off]);
        SetUp(m_ARButtonRoot, [m_ARButton_On, m_ARButton_Off]);
        SetUp(m_TVButtonRoot, [m_TVButton_On, m_TVButton_Off]);

        static void SetUp(UILiveComponent slide, Button[] buttons)
        {
            void Enable(bool isEnabled)
            {
                foreach (var button in buttons)
                    button.Enabled = isEnabled;
            }
            slide.Setup(() => Enable(false), () => Enable(true), () => Enable(false));
        }
    }

    void SwitchAR(Event name, bool isOn)
    {
        m_Dispatcher!.Dispatch(name);
        m_Dispatcher.Dispatch(Event.SwitchARMode, isOn);
    }

    void OnClickARCamera()
    {
        m_Dispatcher!.Dispatch(Event.ARCamera);
        SoundManager.I.PlaySe(SoundId.SE.MyRoomCameraPhoto);
    }

    void OnClickCameraModeChangeButton()
    {
        if (LiveCameraManager.IsValid())
            LiveCameraManager.I.ToggleCamera();
        // The user's change of camera ends AR; ShowAROff hears this event and sets the buttons.
        m_Dispatcher!.Dispatch(Event.AROff);
    }

    [EventHandler(ARController.Event.AROn)]
    void ShowAROn()
    {
        // The icon waits for ARController's event, while the way back in ShowAROff follows the
        // header's own.
        m_ARButton_On.Object.ActiveSelf = false;
        m_ARButton_Off.Object.ActiveSelf = true;
        m_TVButtonRoot.HideImmediately();
    }

    [EventHandler(Event.AROff)]
    void ShowAROff()
    {
        m_ARButton_On.Object.ActiveSelf = true;
        m_ARButton_Off.Object.ActiveSelf = false;
        HideARCamera();
        // If SetActiveTVButton has switched the TV button off, the end of AR does not bring it
        // back.
        if (!m_isTVDisable)
            m_TVButtonRoot.ShowImmediately();
    }

    [EventHandler(ARShareController.Event.OnShowUICamera)]
    public void ShowARCamera() => m_ARCameraButton.Object.ActiveSelf = true;

    [EventHandler(ARShareController.Event.OnHideUICamera)]
    public void HideARCamera() => m_ARCameraButton.Object.ActiveSelf = false;

    [EventHandler(ARController.Event.Object)]
    void SetActiveAR(bool isActive)
    {
        m_ARObj.ActiveSelf = isActive;
    }

    /// <summary>
    /// A value from outside is held to the slider's range: with limits of 0.5 and 2, a 3 is sent as
    /// 2.
    /// </summary>
    [EventHandler(ARController.Event.Scale)]
    void SetARScale(float value) =>
        m_Dispatcher!.Dispatch(Event.ARScale, Math.Clamp(value, m_ARSlider.Minimum, m_ARSlider.Maximum));

    [EventHandler(LiveCameraManager.CameraMode.RuravazoCamera)]
    void ShowTVModeOnIcon()
    {
        m_TVButton_On.Object.ActiveSelf = true;
        m_TVButton_Off.Object.ActiveSelf = false;
    }

    [EventHandler(LiveCameraManager.CameraMode.UserCamera)]
    void ShowTVModeOffIcon()
    {
        m_TVButton_On.Object.ActiveSelf = false;
        m_TVButton_Off.Object.ActiveSelf = true;
    }

    [EventHandler(ReceivedEvent.SetActiveARButton)]
    void SetActiveARButton(bool isActive) => Slide(m_ARButtonRoot, isActive);

    [EventHandler(ReceivedEvent.SetActiveTVButton)]
    void SetActiveTVButton(bool isActive)
    {
        // This button shows while AR is off.
        if (!isActive || m_ARButton_On.Object.ActiveSelf)
            Slide(m_TVButtonRoot, isActive);
        // Noted even when nothing slides: if the button is allowed during AR, it stays hidden, and
        // ShowAROff shows it later.
        m_isTVDisable = !isActive;
    }

    /// <summary>
    /// Interactable is apart from the Enabled that the slides switch, so the end of a slide does
    /// not lift this lock.
    /// </summary>
    [EventHandler(ReceivedEvent.SetInteractiveARButton)]
    void SetInteractieARButton(bool isInteractive) =>
        m_ARButton_On.Interactable = m_ARButton_Off.Interactable = isInteractive;

    [EventHandler(ReceivedEvent.SetActiveRightButtons)]
    void SetActiveRightButtons(bool isActive) => Slide(m_RightSideButtonsRoot, isActive);

    [EventHandler(ReceivedEvent.SetRightSideButtonsY)]
    void SetRightSideButtonsY(float y)
    {
        // Only the height changes; the column keeps its X.
        m_RightSideButtonsRoot.Box.Anchored = m_RightSideButtonsRoot.Box.Anchored with { Y = y };
        m_RightSideButtonsRoot.ResetPosition();
    }

    [EventHandler(ReceivedEvent.ResetRightSideButtonsY)]
    void ResetRightSideButtonsY() => SetRightSideButtonsY(m_RightSideButtonsRootDefaultPosY);

    [EventHandler(LiveTransition.Event.SetInteractive)]
    void SetInteractive(bool isInteractive) => m_RightButtonsCanvasGroup.Interactable = isInteractive;

    /// <summary>
    /// The column comes with the skip button and goes when a present opens.
    /// </summary>
    [EventHandler(UILiveAGiftSkip.ReceiveEvent.SetActive)]
    void OnSetActiveRightButtons() => m_RightSideButtonsRoot.ShowImmediately();

    [EventHandler(UIAGiftMessagePresent.Event.Open)]
    void OnOpenPresent() => m_RightSideButtonsRoot.Hide();

    static void Slide(UILiveComponent part, bool isShown)
    {
        // A part on its way out turns back; one that is already visible is left alone, so its
        // motion does not begin again.
        if (isShown && (part.IsHide || part.IsHiding))
            part.Show();
        if (!isShown && part.IsShow)
            part.Hide();
    }
}
