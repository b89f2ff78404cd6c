/*
 * Sets or animates the alpha of the CanvasGroup found on its own object at creation; without a
 * group the alpha calls change nothing. SetAlpha and Fade both kill the running tween first, so
 * the latest call decides.
 */
namespace Brevant;

/// <summary>Fades the group beside it.</summary>
public class CanvasGroupHelper : Component
{
    [NonSerialized]
    CanvasGroup? m_CanvasGroup;
    Tween? m_Tweener;

    protected override void OnCreated() => m_CanvasGroup = Object.Get<CanvasGroup>();

    public void ShowAlpha() => SetAlpha(1);

    public void HideAlpha() => SetAlpha(0);

    public void SetAlpha(float alpha)
    {
        // A fade still running would otherwise overwrite the value set here.
        m_Tweener?.Kill();
        if (m_CanvasGroup.Exists())
            m_CanvasGroup.Alpha = Math.Clamp(alpha, 0, 1);
    }

    public void AlphaFade(bool isFadeIn, float duration)
    {
        if (isFadeIn)
            ShowFade(duration);
        else
            HideFade(duration);
    }

    public void ShowFade(float duration)
    {
        // ShowAlpha changes only the alpha, so an object that was switched off needs this call to
        // be seen.
        Object.ActiveSelf = true;
        Fade(1, duration);
    }

    /// <summary>Fades the group out; its object stays active.</summary>
    public void HideFade(float duration) => Fade(0, duration);

    void Fade(float alpha, float duration)
    {
        m_Tweener?.Kill();
        m_Tweener = m_CanvasGroup?.FadeTo(alpha, duration);
    }
}
