/// <summary>A button that slides in while it is needed.</summary>
public interface IUISliderButton
{
    bool IsVisible { get; }
    void Show();
    void Hide();
}
