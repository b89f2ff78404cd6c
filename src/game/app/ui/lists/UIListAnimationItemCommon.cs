using Quorix.SimpleEvent;
using Quorix.UGUIExtension;

namespace Brevant;

/// <summary>A row of an animated list that a `ScrollView` fills. Its animator has the states "Initialize", "Open" and "Close".</summary>
public abstract class UIListAnimationItemCommon<T> : ScrollViewItemBase<T>
    where T : UIListAnimationItemCommon<T>.BaseParam
{
    public class BaseParam
    {
        public IDispatcher ListDispatcher;

        /// <summary>The cell's place in the list.</summary>
        public int Index;
    }

    public const string InitializeAnimationName = "Initialize";
    public const string OpenAnimationName = "Open";
    public const string CloseAnimationName = "Close";

    protected Animator? m_Animator;
    protected IDispatcher? m_ListDispatcher;

    /// <summary>What it shows.</summary>
    protected T m_Param;

    /// <summary>Rows after this one stand there from the start.</summary>
    protected virtual int FirstViewCount => 4;

    public override bool UpdateData(T param)
    {
        m_Param = param;
        if (m_ListDispatcher is null)
            Initialize(param);
        return false;
    }

    /// <summary>Called with the cell's first data.</summary>
    protected virtual void Initialize(T param)
    {
        m_ListDispatcher = param.ListDispatcher;
        m_ListDispatcher.Bind(this);
    }

    [EventHandler(UIListAnimation.Event.Initialize)]
    protected void InitAnimation()
    {
        if (m_Param.Index <= FirstViewCount)
            Play(InitializeAnimationName);
    }

    [EventHandler(UIListAnimation.Event.UpdateItem)]
    protected void UpdateItemInfo() => UpdateData(m_Param);

    [EventHandler(UIListAnimation.Event.CloseItem)]
    protected void PlayCloseAnimation() => Play(CloseAnimationName);

    [EventHandler(UIListAnimation.Event.OpenItem)]
    protected void PlayOpenAnimation(int index)
    {
        if (index == m_Param.Index)
            Play(OpenAnimationName);
    }

    [EventHandler(UIListAnimation.Event.OpenAllItem)]
    protected void OnOpenAllItem() => Play(OpenAnimationName);

    void Play(string state)
    {
        if (m_Animator.Exists())
            m_Animator.Play(state);
    }
}
