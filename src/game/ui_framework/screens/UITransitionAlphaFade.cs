namespace Quorix.UGUIExtension;

/// <summary>Fades a canvas group, whose object is switched off while it is hidden.</summary>
public class UITransitionAlphaFade : UITransitionValue
{
    CanvasGroup m_CanvasGroup;
    bool m_IsInitialShow;
    Easing m_EaseType = Easing.Linear;

    protected override Easing ShowEase => m_EaseType;
    protected override Easing HideEase => m_EaseType;

    protected override void OnCreated() => Begin(m_IsInitialShow);

    protected override void Apply(float value) => m_CanvasGroup.Alpha = Math.Clamp(value, 0, 1);

    protected override void OnShowing() => m_CanvasGroup.Object.ActiveSelf = true;

    protected override void OnHidden() => m_CanvasGroup.Object.ActiveSelf = false;
}

/// <summary>The same for screens that choose how long it takes.</summary>
public class UITransitionCustomAlphaFade : UITransitionAlphaFade
{
    public void SetShowDuration(float seconds) => m_ShowDuration = seconds;

    public void SetHideDuration(float seconds) => m_HideDuration = seconds;
}
