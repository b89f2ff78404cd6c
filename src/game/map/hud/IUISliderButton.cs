/// A button that slides in when it is of use.
public interface IUISliderButton
{
    bool IsVisible { get; }
    void Show();
    void Hide();
}
