using System.Collections;

namespace Quorix.UGUIExtension;

/// A screen, as its stack drives it: opened once, shown and hidden as others come and go above it, closed before it is destroyed.
public interface IStackableUI
{
    void SetStacker(UIStacker stacker);
    IEnumerator OnOpen(object? param);
    IEnumerator OnShow();
    IEnumerator OnHide();
    IEnumerator OnClose();
    /// The back key.
    void OnEscape(Action? onComplete);
}

public interface IStackableUI<in T>
{
    IEnumerator OnOpen(T? param);
}

/// A screen with a way of its own to appear and disappear.
public interface ITransitionUI
{
    UITransitionBase? GetTransition();
}
