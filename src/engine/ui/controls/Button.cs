namespace Engine;

public class Button : Control, IPointerClick
{
    public event Action? Clicked;

    /// As if a finger had done it; does nothing while it can't be used.
    public void Click()
    {
        if (IsUsable)
            Clicked?.Invoke();
    }

    public virtual void OnPointerClick(Pointer pointer) => Click();
}
