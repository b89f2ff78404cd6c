using Brevant.Net;
using Quorix;

/// <summary>A banner of news: it slides in from the left, stays a while, and slides out.</summary>
public abstract class UIMapNoticeBase : Component
{
    /// <summary>Seconds.</summary>
    float MOVE_DURATION = 0.5f;
    float SHOW_TIME = 3;

    /// <summary>Units of the canvas from which it slides in.</summary>
    float MOVE_DISTANCE = 500;

    [NonSerialized]
    Tween? m_Slide;
    float m_ShowTime;

    /// <summary>True while the banner stands still and its time runs.</summary>
    bool m_IsShowing;

    [NonSerialized]
    Future<bool>? m_Future;
    Transform m_SliderRoot;
    Text m_Title;
    Text? m_Message;

    public class BaseParam
    {
        public InAppNotification Notify;
    }

    Vector3 Away => new(-MOVE_DISTANCE, 0, 0);

    /// <summary>`future` succeeds once the banner has gone.</summary>
    protected void Setup(BaseParam param, Future<bool>? future)
    {
        m_Future = future;
        m_SliderRoot.LocalPosition = Away;
        SetTitle(param.Notify.Title);
        m_Message?.Value = param.Notify.Message ?? "";
        m_Slide = m_SliderRoot
            .MoveTo(default, MOVE_DURATION)
            .OnComplete(() => (m_ShowTime, m_IsShowing) = (SHOW_TIME, true));
    }

    protected void SetTitle(string? title) => m_Title.Value = title ?? "";

    public void PauseSequence() => m_Slide?.Pause();

    public void ResumeSequence() => m_Slide?.Resume();

    /// <summary>Called when the banner has left the screen.</summary>
    protected virtual void OnHideComplete() { }

    protected override void OnFrame()
    {
        if (!m_IsShowing || (m_ShowTime -= Clock.Delta) >= 0)
            return;
        m_IsShowing = false;
        m_Slide = m_SliderRoot
            .MoveTo(Away, MOVE_DURATION)
            .OnComplete(() =>
            {
                m_Future?.Success(true);
                OnHideComplete();
                Object.Destroy();
            });
    }

    protected override void OnDestroyed() => m_Slide?.Kill();
}
