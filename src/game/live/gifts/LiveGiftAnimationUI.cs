using Quorix.UGUIExtension;

namespace Brevant.Live;

/// <summary>Shows a picture for a moment. It takes no finger.</summary>
public class LiveGiftAnimationUI : AppStackableUI<UIStacker.DefaultParam>
{
    public const string AssetPath = "UI/UILiveGiftAnimation";

    Image m_Icon;

    /// <summary>Seconds in which the picture grows, and shrinks again.</summary>
    float m_ScaleWaitTime = .2f;
    float m_DelayTime = .7f;

    public void SetAndPlayAnimation(Sprite picture, Action? onComplete)
    {
        m_Icon.Sprite = picture;
        m_Icon.Transform.LocalScale = default;
        m_Icon.Object.ActiveSelf = true;
        new TweenChain(this)
            .Append(m_Icon.Transform.ScaleTo(Vector3.One, m_ScaleWaitTime).Ease(Easing.OutBack))
            .Wait(m_DelayTime)
            .Append(m_Icon.Transform.ScaleTo(default, m_ScaleWaitTime).Ease(Easing.InBack))
            .OnComplete(() =>
            {
                Stacker.Pop();
                onComplete?.Invoke();
            });
    }
}
