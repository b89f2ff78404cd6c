namespace Brevant.Live;

/// <summary>Slides a part of the live's screen in and out. Whether it is shown is the switch of its object, so it counts as shown until it has slid out.</summary>
public class UILiveComponent : Component
{
    public enum AnimationKind
    {
        Show = 0,
        Hide = 1,
    }

    public record AnimationInfo(Tween Tweener, AnimationKind AnimationKind);

    Box m_Target;

    /// <summary>Its position is the offset from the shown to the hidden position.</summary>
    Box m_HidePosition;
    float m_AnimationDuration = 0.5f;
    Easing m_Ease = Easing.OutQuad;

    Vector2 m_OriginalShowPosition,
        m_OriginalHidePosition;
    Action? m_OnStartShow,
        m_OnCompleteShow,
        m_OnStartHide,
        m_OnCompleteHide;

    [NonSerialized]
    AnimationInfo? m_CurrentAnimation;

    public bool IsShow => m_Target.Object.ActiveSelf;
    public bool IsHide => !IsShow;

    /// <summary>True while the part slides out.</summary>
    public bool IsHiding => m_CurrentAnimation?.AnimationKind == AnimationKind.Hide;

    public void Setup(
        Action? onStartShow = null,
        Action? onCompleteShow = null,
        Action? onStartHide = null,
        Action? onCompleteHide = null
    )
    {
        m_OnStartShow = onStartShow;
        m_OnCompleteShow = onCompleteShow;
        m_OnStartHide = onStartHide;
        m_OnCompleteHide = onCompleteHide;
        ResetPosition();
    }

    /// <summary>Takes the target's current position as its shown position.</summary>
    public void ResetPosition()
    {
        m_OriginalShowPosition = m_Target.Anchored;
        m_OriginalHidePosition = m_OriginalShowPosition + m_HidePosition.Anchored;
    }

    /// <summary>Slides the part in from its hidden position, also when it is shown already; only a slide that runs is turned round where it is.</summary>
    public void Show() => Slide(AnimationKind.Show);

    public void Hide() => Slide(AnimationKind.Hide);

    public void ShowImmediately() => Jump(AnimationKind.Show);

    public void HideImmediately() => Jump(AnimationKind.Hide);

    /// <summary>Ends a running slide and its callbacks at once, without moving the target.</summary>
    public void StopAnimation()
    {
        if (m_CurrentAnimation is not { } running)
            return;
        running.Tweener.Kill();
        Complete(running.AnimationKind);
    }

    public void OnAnimationComplete() => m_CurrentAnimation = null;

    void Slide(AnimationKind kind)
    {
        if (m_CurrentAnimation?.AnimationKind == kind)
            return;
        var isTurned = m_CurrentAnimation is not null;
        StopAnimation();
        var (from, to, onStart) =
            kind == AnimationKind.Show
                ? (m_OriginalHidePosition, m_OriginalShowPosition, m_OnStartShow)
                : (m_OriginalShowPosition, m_OriginalHidePosition, m_OnStartHide);
        onStart?.Invoke();
        m_Target.Object.ActiveSelf = true;
        if (!isTurned)
            m_Target.Anchored = from;
        m_CurrentAnimation = new AnimationInfo(
            m_Target.AnchorTo(to, m_AnimationDuration).Ease(m_Ease).OnComplete(() => Complete(kind)),
            kind
        );
    }

    void Jump(AnimationKind kind)
    {
        StopAnimation();
        var isShow = kind == AnimationKind.Show;
        (isShow ? m_OnCompleteShow : m_OnCompleteHide)?.Invoke();
        m_Target.Object.ActiveSelf = isShow;
        m_Target.Anchored = isShow ? m_OriginalShowPosition : m_OriginalHidePosition;
    }

    void Complete(AnimationKind kind)
    {
        if (kind == AnimationKind.Hide)
            m_Target.Object.ActiveSelf = false;
        (kind == AnimationKind.Show ? m_OnCompleteShow : m_OnCompleteHide)?.Invoke();
        m_CurrentAnimation = null;
    }
}
