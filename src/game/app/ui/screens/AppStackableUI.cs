using System.Collections;
using Quorix.UGUIExtension;

namespace Brevant;

/// <summary>
/// A screen or a dialog: derive from it with the screen's parameter, and push it on a stacker by the path of its template.
/// While it shows, only one finger counts, unless `GetMultiTouchBlockSetting` says otherwise.
/// </summary>
public abstract class AppStackableUI<T> : Component, IStackableUI<T>, IStackableUI, ITransitionUI
    where T : class
{
    MultiTouchBlockObject? m_MultiTouchBlockObject;

    /// <summary>What it was opened with; none before that.</summary>
    [NonSerialized]
    protected T m_Param;

    protected UIStacker Stacker { get; private set; }

    /// <summary>How it appears and disappears.</summary>
    public virtual UITransitionBase? GetTransition() => Object.Get<UITransitionBase>();

    public virtual bool GetMultiTouchBlockSetting() => true;

    protected virtual bool CanEscape() => true;

    /// <summary>The back key leads out of it.</summary>
    protected virtual void OnBackKey() => Stacker.Pop();

    public void OnEscape(Action? onComplete)
    {
        if (!CanEscape())
            return;
        OnBackKey();
        onComplete?.Invoke();
    }

    // In this order: opened once, shown and hidden as screens come and go above it, closed before it is destroyed.
    protected virtual IEnumerator OnOpen(T? param)
    {
        yield break;
    }

    protected virtual IEnumerator OnShow()
    {
        yield break;
    }

    protected virtual IEnumerator OnHide()
    {
        yield break;
    }

    protected virtual IEnumerator OnClose()
    {
        yield break;
    }

    public void SetStacker(UIStacker stacker) => Stacker = stacker;

    IEnumerator IStackableUI<T>.OnOpen(T? param)
    {
        m_Param = param!;
        yield return OnOpen(param);
        if (GetMultiTouchBlockSetting())
            m_MultiTouchBlockObject = MultiTouchBlockObject.Observe(Object);
    }

    IEnumerator IStackableUI.OnOpen(object? param) => ((IStackableUI<T>)this).OnOpen((T?)param);

    IEnumerator IStackableUI.OnShow()
    {
        if (m_MultiTouchBlockObject.Exists())
            m_MultiTouchBlockObject.Block();
        yield return OnShow();
    }

    IEnumerator IStackableUI.OnHide()
    {
        yield return OnHide();
        if (m_MultiTouchBlockObject.Exists())
            m_MultiTouchBlockObject.Release();
    }

    IEnumerator IStackableUI.OnClose() => OnClose();
}
