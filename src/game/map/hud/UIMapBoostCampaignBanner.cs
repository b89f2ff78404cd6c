using Brevant;
using Brevant.Net;

/// <summary>The banner of a campaign, which slides in from the right edge. The caller decides whether it closes by itself, and what a tap does.</summary>
public class UIMapBoostCampaignBanner : Component
{
    public const string AssetPath = "UI/UIMapBoostCampaignBanner";

    const float MOVE_DURATION = 0.5f,
        SHOW_TIME = 3,
        MOVE_DISTANCE = 300;
    const string ICON_NAME = "Icon";

    Box m_SliderRoot;
    ImageBundleHelper m_IconHelper;
    Button m_Button;
    CanvasGroup m_CanvasGroup;

    [NonSerialized]
    Tween? m_ShowSequence,
        m_HideSequence;
    float m_ShowTime;

    /// <summary>True once the banner has slid in, while it stays.</summary>
    bool m_IsShowing;
    bool m_IsAutoHide;

    /// <summary>Set by the first `Resume`.</summary>
    bool m_CanShow;
    Action? m_OnClick,
        m_OnHide;

    public void Init()
    {
        Place(MOVE_DISTANCE);
        m_Button.Clicked += () => m_OnClick?.Invoke();
    }

    public void Setup(BoostCampaign campaign, Action? onHide, Action? onClick)
    {
        m_IconHelper.Load(campaign.GetIconPath(), ICON_NAME);
        m_OnHide = onHide;
        m_OnClick = onClick;
        m_Button.Interactable = false;
    }

    public void Show(bool isAutoHide)
    {
        m_IsAutoHide = isAutoHide;
        KillSequence();
        m_ShowTime = SHOW_TIME;
        m_ShowSequence = Slide(0)
            .OnComplete(() =>
            {
                m_ShowSequence = null;
                m_IsShowing = true;
                m_Button.Interactable = m_OnClick is not null;
            });
        if (!m_CanShow)
            m_ShowSequence.Pause();
    }

    public void Hide()
    {
        m_IsShowing = false;
        KillSequence();
        m_HideSequence = Slide(MOVE_DISTANCE)
            .OnComplete(() =>
            {
                m_HideSequence = null;
                m_OnHide?.Invoke();
            });
    }

    /// <summary>Makes the banner a button, which stays until it is hidden.</summary>
    public void SetOnClickBanner(Action? onClick)
    {
        if (onClick is null)
            return;
        m_OnClick = onClick;
        m_IsAutoHide = false;
        m_Button.Interactable = true;
    }

    public void Pause()
    {
        m_CanShow = false;
        m_ShowSequence?.Pause();
    }

    public void Resume()
    {
        m_CanShow = true;
        m_ShowSequence?.Resume();
    }

    public void SetActive(bool isActive) => m_CanvasGroup.Alpha = isActive ? 1 : 0;

    /// <summary>Ends the slide at once: a banner that was sliding in stays, one that was sliding out is gone.</summary>
    public void KillSequence()
    {
        m_ShowSequence?.Kill();
        m_ShowSequence = null;
        if (m_HideSequence is not null)
        {
            m_HideSequence.Kill();
            m_HideSequence = null;
            Place(MOVE_DISTANCE);
        }
        m_Button.Interactable = false;
    }

    protected override void OnFrame()
    {
        if (!m_IsShowing || !m_IsAutoHide || !m_CanShow)
            return;
        m_ShowTime -= Clock.Delta;
        if (m_ShowTime < 0)
            Hide();
    }

    void Place(float x) => m_SliderRoot.Anchored = m_SliderRoot.Anchored with { X = x };

    Tween Slide(float x) => Tween.To(() => m_SliderRoot.Anchored.X, Place, x, MOVE_DURATION, this);
}
