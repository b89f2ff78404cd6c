/// <summary>A button that slides in from the left edge while it is needed.</summary>
public class UIMapMainSliderButton : Component, IUISliderButton
{
    const float BUTTON_HIDE_OFFSET = 50;

    Box m_SliderRoot;
    Button m_Button;
    UIMapSlide? m_Slide;

    public bool IsVisible => m_Slide?.IsVisible == true;

    /// <summary>
    /// Takes the root's position at this moment as its shown place, so it has to run while the root
    /// still stands where the layout puts it.
    /// </summary>
    public void Init(Action onClick)
    {
        m_Button.Clicked += onClick;
        var away = new Vector3(m_SliderRoot.Size.X + BUTTON_HIDE_OFFSET, 0, 0);
        m_Slide = new UIMapSlide(m_SliderRoot, m_SliderRoot.LocalPosition, m_SliderRoot.LocalPosition - away);
        Reset();
    }

    public void ShowButton(bool isShow)
    {
        // Hiding blocks clicks at once, while showing leaves them to the slide's callback, so a
        // button on the move isn't enabled early.
        if (!isShow)
            m_Button.Interactable = false;
        m_Slide?.Slide(isShow, () => m_Button.Interactable = isShow);
    }

    public void Show() => ShowButton(true);

    public void Hide() => ShowButton(false);

    public void Reset()
    {
        m_Slide?.Park();
        m_Button.Interactable = false;
    }
}
