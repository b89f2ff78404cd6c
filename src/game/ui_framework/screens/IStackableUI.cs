using System.Collections;

namespace Quorix.UGUIExtension;

/// <summary>A screen, as its stack drives it: opened once, shown and hidden as others come and go above it, closed before it is destroyed.</summary>
public interface IStackableUI
{
    void SetStacker(UIStacker stacker);
    IEnumerator OnOpen(object? param);
    IEnumerator OnShow();
    IEnumerator OnHide();
    IEnumerator OnClose();

    /// <summary>Handles the back key.</summary>
    void OnEscape(Action? onComplete);
}

public interface IStackableUI<in T>
{
    IEnumerator OnOpen(T? param);
}

/// <summary>The simplest base of a screen: derive from it with the screen's parameter.</summary>
public abstract class StackableUIBase<T> : Component, IStackableUI<T>, IStackableUI, ITransitionUI
    where T : class
{
    protected UIStacker Stacker { get; private set; }

    public virtual void SetStacker(UIStacker stacker) => Stacker = stacker;

    public virtual IEnumerator OnOpen(object? param) => OnOpen((T?)param);

    public virtual UITransitionBase? GetTransition() => null;

    public abstract void OnEscape(Action? onComplete);

    public virtual IEnumerator OnOpen(T? param)
    {
        yield break;
    }

    public virtual IEnumerator OnShow()
    {
        yield break;
    }

    public virtual IEnumerator OnHide()
    {
        yield break;
    }

    public virtual IEnumerator OnClose()
    {
        yield break;
    }
}

/// <summary>A screen with a way of its own to appear and disappear.</summary>
public interface ITransitionUI
{
    UITransitionBase? GetTransition();
}
