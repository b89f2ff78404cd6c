/*
 * Holds what the cards share: the texts, the icon and the slide in and out. A subclass overrides
 * Play to prepare its own picture and then calls the base, which fills in the texts and starts the
 * animation. Once outside again, the card restores its default icon and calls onComplete. The same
 * card object can be played many times, so it has to be reset between showings.
 */
using Brevant.Net;

namespace Brevant.Live;

/// <summary>A card that slides in from the right, and closes after a while.</summary>
public abstract class UILiveNotificationItem : Component
{
    const float SlideInDuration = 0.5f,
        ShowingDuration = 3,
        SlideOutDuration = 0.5f;

    public enum Type
    {
        NextReward = 0,
        Reward = 1,
        CommentLevel = 2,
        Achievement = 3,
    }

    public abstract class PlayParam(InLiveNotification notification)
    {
        public string Title { get; } = notification.Title ?? "";
        public string Description { get; } = (notification.Description ?? "").ReplaceLineBreak();
        /// <summary>
        /// Set by the queue's owner before Play: the gauge cards load their picture by it.
        /// </summary>
        public int PellomaId { get; set; }
        public abstract Type NotificationType { get; }
    }

    Text m_Title;
    Text m_Description;
    protected Image m_Icon;

    /// <summary>The position of the hidden card, off the screen.</summary>
    float m_InitialPosition = 500;
    Sprite? m_DefaultIcon;
    Tween? m_AnimationSequence;

    protected override void OnCreated()
    {
        m_DefaultIcon = m_Icon.Sprite;
        Box.Anchored = Box.Anchored with { X = m_InitialPosition };
    }

    protected override void OnDestroyed() => m_AnimationSequence?.Kill();

    public virtual void Play(PlayParam param, Action onComplete)
    {
        m_Title.Value = param.Title;
        m_Description.Value = param.Description;
        var outside = Box.Anchored with { X = m_InitialPosition };
        Box.Anchored = outside;
        m_AnimationSequence = new TweenChain(Box)
            .Append(Box.AnchorTo(outside with { X = 0 }, SlideInDuration).Ease(Easing.InCubic))
            .Wait(ShowingDuration)
            .Append(Box.AnchorTo(outside, SlideOutDuration).Ease(Easing.OutCubic))
            .OnComplete(() =>
            {
                // The icon is reset before onComplete, which may start this same card at once with
                // a new icon.
                SetIcon(null);
                onComplete();
            });
    }

    /// <summary>Without an icon, the card shows its default one.</summary>
    protected void SetIcon(Sprite? icon)
    {
        // A picture may finish loading after the card is gone.
        if (m_Icon.Exists())
            m_Icon.Sprite = icon ?? m_DefaultIcon;
    }
}
