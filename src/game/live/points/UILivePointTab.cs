/*
 * Ties a button to a page. Initialize finds and closes the page and reports clicks to its owner,
 * who answers with Set; the button of the open page can't be pressed.
 */
namespace Brevant.Live;

/// <summary>The page of a tab in the points panel.</summary>
public interface IUILivePointTab
{
    void Open();
    void Close();
}

public class UILivePointTab : Component
{
    public enum Event
    {
        OnClick = 0,
    }

    Button m_Button;
    SceneObject m_Tab;

    [NonSerialized]
    IUILivePointTab? m_UI;

    public void Initialize(Action<UILivePointTab> onClick)
    {
        m_UI = m_Tab.Get<IUILivePointTab>();
        m_UI?.Close();
        m_Button.Clicked += () => onClick(this);
    }

    public void Set(bool isActive)
    {
        if (isActive)
            m_UI?.Open();
        else
            m_UI?.Close();
        m_Button.Interactable = !isActive;
    }
}
