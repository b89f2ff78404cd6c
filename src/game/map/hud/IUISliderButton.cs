/// <summary>A button that slides in when it is of use.</summary>
public interface IUISliderButton
{
    bool IsVisible { get; }
    void Show();
    void Hide();
}
