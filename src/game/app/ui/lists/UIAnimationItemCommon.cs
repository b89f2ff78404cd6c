using Quorix.SimpleEvent;

namespace Brevant;

/// <summary>A row of an animated list that stands in the screen itself.</summary>
public class UIAnimationItemCommon : Component
{
    public const string InitializeAnimationName = "Initialize";
    public const string OpenAnimationName = "Open";
    public const string CloseAnimationName = "Close";

    Animator m_Animator;
    int m_Index;

    /// <summary>With `isAnimInit` the cell waits, out of sight, for its turn.</summary>
    public void InitAnimationItem(IDispatcher dispatcher, int Index, bool isAnimInit)
    {
        m_Index = Index;
        dispatcher.Bind(this);
        if (isAnimInit)
            m_Animator.Play(InitializeAnimationName);
    }

    [EventHandler(UIListAnimation.Event.CloseItem)]
    void PlayCloseAnimation() => m_Animator.Play(CloseAnimationName);

    [EventHandler(UIListAnimation.Event.OpenItem)]
    void PlayOpenAnimation(int index)
    {
        if (index == m_Index)
            m_Animator.Play(OpenAnimationName);
    }

    [EventHandler(UIListAnimation.Event.OpenAllItem)]
    void OnOpenAllItem() => m_Animator.Play(OpenAnimationName);
}
