namespace Engine;

public class Button : Control, IPointerClick
{
    public event Action? Clicked;

    /// <summary>Clicks as a finger would; does nothing while the button can't be used.</summary>
    public void Click()
    {
        if (IsUsable)
            Clicked?.Invoke();
    }

    public virtual void OnPointerClick(Pointer pointer) => Click();
}
