/*
 * Lowers the alpha of a `CanvasGroup` by a timer that runs down while `m_Run` is true. A pointer
 * that enters halts the timer and refills it, so the full wait begins anew when it leaves. At zero
 * `m_Run` goes off and the frames cost nothing more.
 */
namespace Brevant.UI;

/// <summary>Dims a control that nobody has touched for a while.</summary>
public class UntouchDisableAlpha : Component, IPointerEnter, IPointerLeave
{
    bool m_RefreshOnDisable = true;
    float m_DisableAlpha = 0.4f;

    /// <summary>Seconds until it is dim, the fade included.</summary>
    float m_DisableTime = 5;
    float m_FadeTime = 0.15f;

    [NonSerialized]
    CanvasGroup m_CanvasGroup;
    float m_Timer;
    bool m_Run = true;

    protected override void OnCreated()
    {
        m_CanvasGroup = Object.GetOrAdd<CanvasGroup>();
        Refresh();
    }

    protected override void OnFrame()
    {
        if (!m_Run)
            return;
        m_Timer -= Clock.Delta;
        // The clamp keeps alpha at 1 until the last 0.15 seconds. With 0.075 left the ratio is 0.5
        // and alpha is 0.7.
        m_CanvasGroup.Alpha = float.Lerp(m_DisableAlpha, 1, Math.Clamp(m_Timer / m_FadeTime, 0, 1));
        m_Run = m_Timer > 0;
    }

    protected override void OnDisabled()
    {
        if (!m_RefreshOnDisable)
            return;
        m_Run = true;
        Refresh();
    }

    public void OnPointerEnter(Pointer pointer)
    {
        m_Run = false;
        Refresh();
    }

    public void OnPointerLeave(Pointer pointer) => m_Run = true;

    public void Refresh()
    {
        m_Timer = m_DisableTime;
        m_CanvasGroup.Alpha = 1;
    }
}
