namespace Brevant.UI;

/// <summary>Switches its object on and off with a short fade, also while the game's time stands still.</summary>
public class UIFadeActivation : Component
{
    float m_Duration = 0.1f;
    bool m_StartActive;

    [NonSerialized]
    CanvasGroup? m_Group;
    Tween? m_Fade;
    bool m_ShowFade;

    public float Duration
    {
        get => m_Duration;
        set => m_Duration = value;
    }
    public bool IsActive => Object.Active;

    /// <summary>Found when it is first needed: others may hide the object before it was created, while its parent is off.</summary>
    CanvasGroup Group => m_Group ??= Object.GetOrAdd<CanvasGroup>();

    protected override void OnCreated()
    {
        if (!m_StartActive)
            Object.ActiveSelf = false;
    }

    public void SetActive(bool isActive)
    {
        if (isActive)
            Show();
        else
            Hide(false);
    }

    /// <summary>Does nothing while a fade runs.</summary>
    public void Show()
    {
        if (IsFading)
            return;
        Object.ActiveSelf = true;
        Group.Alpha = 0;
        Fade(true);
    }

    /// <summary>Hides the object. With `forced` it also reverses a running fade.</summary>
    public void Hide(bool forced)
    {
        if (!Object.Active)
        {
            m_Fade?.Kill();
            Group.Alpha = 0;
            Object.ActiveSelf = false;
        }
        else if (!IsFading || forced && m_ShowFade)
            Fade(false);
    }

    public bool IsFading => m_Fade is { IsPlaying: true };

    void Fade(bool isShowing)
    {
        m_Fade?.Kill();
        m_ShowFade = isShowing;
        var target = isShowing ? 1 : 0;
        var seconds = m_Duration * MathF.Abs(target - Group.Alpha);
        m_Fade = Group
            .FadeTo(target, seconds)
            .Ease(Easing.Linear)
            .InRealTime()
            .OnComplete(() => Object.ActiveSelf = isShowing);
    }
}
