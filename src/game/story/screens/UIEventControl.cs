using System.Collections;
using Brevant.UI;
using Quorix;
using Quorix.UGUIExtension;

namespace Brevant;

/// <summary>The bar with which the player goes on, back, past or out of a story. A tap brings it, and it goes by itself.</summary>
public class UIEventControl : AppStackableUI<UIEventControl.Param>
{
    public const string AssetPath = "UI/UIEventControl";
    const float HideDuration = 5,
        DragThreshold = 5,
        HastySeconds = 0.5f;

    /// <summary>Whoever has pressed something may press again within these seconds.</summary>
    const float ReadingOn = 3;
    static readonly NameId Clicked = "Clicked";

    public class Param : UIStacker.DefaultParam
    {
        public Action? OnSkip;
        public Action? OnNext;
        public Action? OnBack;
        public Action? OnRestart;
        public Action? OnPause;
        public Action? OnResume;
    }

    CanvasGroup m_CanvasGroup;
    Button m_NextButton;
    Button m_SkipButton;
    Button m_BackButton;
    Button m_RestartButton;
    Button m_PauseButton;
    Button m_ResumeButton;

    /// <summary>Darkens the story while it is paused.</summary>
    Image m_Black;
    UIFadeActivation m_Bottom;

    /// <summary>True while a button's animation plays; other buttons do nothing until it has ended.</summary>
    bool m_IsPushButton;
    EventControlClickHandler m_ClickHandler;
    float m_HideTimer;

    /// <summary>True when a tap follows another so closely that the player is tapping through the text: it must not press the pause button.</summary>
    bool m_IsHasty;
    double m_LastPress = double.NegativeInfinity;

    /// <summary>Nobody has told a newcomer yet that a tap brings the bar, so at first it comes by itself.</summary>
    bool m_ComesByItself = NetworkManager.IsValid() && !NetworkManager.I.IsAuthenticated;

    public bool IsShow => m_CanvasGroup.Interactable;

    /// <summary>The player can use it, or bring it with a tap.</summary>
    public bool IsAtHand => IsShow && m_ClickHandler.IsEnabled;

    /// <summary>The player has stopped the story.</summary>
    public bool IsStopped => m_ResumeButton.Enabled;

    protected override IEnumerator OnOpen(Param? param)
    {
        m_Param ??= new();
        Bind(m_NextButton, () => m_Param.OnNext?.Invoke(), () => m_IsPushButton = false);
        Bind(m_SkipButton, null, OnSkip);
        Bind(m_BackButton, () => m_Param.OnBack?.Invoke(), () => m_IsPushButton = false);
        Bind(m_RestartButton, () => m_Param.OnPause?.Invoke(), OnRestart);
        Bind(m_PauseButton, null, OnPause);
        Bind(m_ResumeButton, () => m_Param.OnResume?.Invoke(), OnResume);
        EnableResumeButton(false);
        SetShow(false);
        m_Black.Object.ActiveSelf = false;
        m_ClickHandler = new EventControlClickHandler(InputManager.I.CurrentInfo, OnBottomOpen, DragThreshold);
        yield break;
    }

    /// <summary>`onPress` comes at once, `onClicked` when the button has moved.</summary>
    void Bind(Button button, Action? onPress, Action onClicked)
    {
        button.Clicked += () =>
        {
            if (m_IsPushButton || !EnableButton() || IsBottomFading || m_IsHasty && button == m_PauseButton)
                return;
            m_IsPushButton = true;
            onPress?.Invoke();
            SetClicked(button);
        };
        button
            .Object.Get<AnimEventReceiver>()!
            .SetTrigger(_ =>
            {
                if (IsShow)
                    onClicked();
            });
    }

    /// <summary>A player who taps through the last line taps once more: that press must not reach the screen below.</summary>
    protected override void OnDestroyed()
    {
        if (Clock.RealTime - m_LastPress < ReadingOn && UIManager.IsValid() && InputManager.IsValid())
            UIManager.I.Run(KeepStill());
    }

    static IEnumerator KeepStill()
    {
        using (InputManager.I.UIBlocker.HandledLock())
            yield return WaitFor.RealSeconds(HastySeconds);
    }

    static void SetClicked(Button button) => button.Object.Get<Animator>()!.SetTrigger(Clicked);

    void OnSkip()
    {
        var skip = m_Param.OnSkip;
        m_Param.OnSkip = null;
        m_IsPushButton = false;
        skip?.Invoke();
    }

    /// <summary>A story that begins anew brings a bar of its own. This one stays if it can't begin anew now.</summary>
    void OnRestart()
    {
        m_IsPushButton = false;
        m_Param.OnRestart?.Invoke();
    }

    void OnPause()
    {
        EnablePauseButton(false);
        EnableResumeButton(true);
        if (Fade.IsOut())
        {
            // Resumes at once: a story that is paused during a fade would never uncover the screen.
            SetClicked(m_ResumeButton);
            return;
        }
        m_Black.Object.ActiveSelf = true;
        m_Param.OnPause?.Invoke();
        m_IsPushButton = false;
    }

    void OnResume()
    {
        EnablePauseButton(true);
        EnableResumeButton(false);
        m_Black.Object.ActiveSelf = false;
        m_IsPushButton = false;
    }

    protected override void OnFrame()
    {
        FollowTaps();
        if (!IsShow)
            return;
        UpdateHideTimer();
        if (m_PauseButton.Enabled && !m_IsPushButton)
            m_ClickHandler.Update();
    }

    void FollowTaps()
    {
        var info = InputManager.I.CurrentInfo;
        if (info.IsMouseDown)
            m_IsHasty = Clock.RealTime - m_LastPress < HastySeconds;
        if (info.IsMousePress)
            m_LastPress = Clock.RealTime;
    }

    void UpdateHideTimer()
    {
        if (IsBottomFading || !m_Bottom.IsActive || !m_PauseButton.Enabled)
            return;
        if (InputManager.I.CurrentInfo.IsMousePress)
            ResetBottomHideTimer();
        else if ((m_HideTimer -= Clock.Delta) < 0)
            m_Bottom.Hide(false);
    }

    public void SetShow(bool isShow)
    {
        m_CanvasGroup.Alpha = isShow ? 1 : 0;
        m_CanvasGroup.Interactable = m_CanvasGroup.BlocksPointers = isShow;
        m_IsPushButton = false;
        if (!isShow || !m_ComesByItself)
            return;
        m_ComesByItself = false;
        OnToggleBottomOpen(true);
    }

    /// <summary>Ends a pause as its button does.</summary>
    public void Resume() =>
        RunWithBottom(() =>
        {
            m_Param.OnResume?.Invoke();
            SetClicked(m_ResumeButton);
        });

    /// <summary>Sets what the next press of the skip button does. Each press clears it.</summary>
    public void LetSkip(Action onSkip) => m_Param.OnSkip = onSkip;

    /// <summary>The buttons as they are while the story goes on.</summary>
    public void SetResumeLook()
    {
        EnablePauseButton(true);
        EnableResumeButton(false);
        m_Black.Object.ActiveSelf = false;
        OnToggleBottomOpen(false);
    }

    public bool EnableButton() => !Fade.IsOut();

    public void EnablePauseButton(bool isEnable)
    {
        Enable(m_PauseButton, isEnable);
        Enable(m_ResumeButton, false);
    }

    public void EnableResumeButton(bool isEnable) => Enable(m_ResumeButton, isEnable);

    // The buttons lie on one another, so a disabled one doesn't show either.
    static void Enable(Button button, bool isEnable)
    {
        button.Enabled = isEnable;
        foreach (var part in button.Object.GetAllInChildren<Graphic>(inactiveToo: true))
            part.Enabled = isEnable;
    }

    public void ResetBottomHideTimer() => m_HideTimer = HideDuration;

    /// <summary>Hides the bar and prevents taps from showing it, or allows them again.</summary>
    public void EnableBottom(bool isEnable)
    {
        m_ClickHandler.SetEnable(isEnable);
        if (isEnable)
            return;
        // Hiding the bar cuts off the pressed button's animation, so nothing else would reset this.
        m_IsPushButton = false;
        m_Bottom.Hide(true);
    }

    public void OnBottomOpen() => OnToggleBottomOpen(!m_Bottom.IsActive);

    public void OnToggleBottomOpen(bool isOpen)
    {
        if (m_IsPushButton)
            return;
        m_Bottom.SetActive(isOpen);
        if (isOpen)
            ResetBottomHideTimer();
    }

    /// <summary>The back key: it stops the story, and lets it go on.</summary>
    protected override void OnBackKey()
    {
        if (!IsAtHand || m_IsPushButton || !EnableButton())
            return;
        RunWithBottom(() =>
        {
            if (!EnableButton())
                m_IsPushButton = false;
            else if (m_PauseButton.Enabled)
                SetClicked(m_PauseButton);
            else if (m_ResumeButton.Enabled)
            {
                m_Param.OnResume?.Invoke();
                SetClicked(m_ResumeButton);
            }
            else
                m_IsPushButton = false;
        });
    }

    bool IsBottomFading => m_Bottom.IsFading;

    void RunWithBottom(Action action)
    {
        m_IsPushButton = true;
        Run(AfterBottom(action));
    }

    IEnumerator AfterBottom(Action action)
    {
        // While the bar fades out its buttons are hidden, and the animation of a hidden button never ends: bring the bar back first.
        while (IsAtHand && (IsBottomFading || !m_Bottom.IsActive))
        {
            m_Bottom.Show();
            yield return null;
        }
        ResetBottomHideTimer();
        if (IsAtHand)
            action();
        else
            m_IsPushButton = false;
    }

    /// <summary>Detects taps anywhere but on buttons, also on overlays that block the screens below.</summary>
    public sealed class EventControlClickHandler(InputInfo info, Action onClick, float dragThreshold)
    {
        bool m_Enable = true;
        bool m_IsMouseDown;

        /// <summary>False while the story waits for a press elsewhere.</summary>
        public bool IsEnabled => m_Enable;
        Vector3 m_MouseDown;

        public void SetEnable(bool isEnable) => m_Enable = isEnable;

        public void Update()
        {
            if (!m_Enable || !m_IsMouseDown && !info.IsMouseDown)
                return;
            if (!m_IsMouseDown)
            {
                m_IsMouseDown = true;
                m_MouseDown = info.InputPosition;
            }
            if (Vector3.DistanceSquared(info.InputPosition, m_MouseDown) > dragThreshold * dragThreshold)
                m_IsMouseDown = false;
            else if (info.IsMouseUp)
            {
                m_IsMouseDown = false;
                if (info.Use())
                    onClick();
            }
            else
                m_IsMouseDown = info.IsMousePress || info.IsMouseDown;
        }
    }
}
