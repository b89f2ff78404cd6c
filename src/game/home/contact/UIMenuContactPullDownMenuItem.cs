/*
 * Shows one text of the list and, when tapped, hands the id from Setup to the callback, so the
 * list knows which was chosen.
 */
namespace Brevant;

/// <summary>One text of a pull-down's list.</summary>
public class UIMenuContactPullDownMenuItem : Component
{
    Text m_Text;
    SceneObject m_SelectFrame;

    int m_Id;
    Action<int>? m_OnClick;

    public void Setup(string text, int id, Action<int> onClick, bool isSelected)
    {
        m_Text.Value = text;
        m_Id = id;
        m_OnClick = onClick;
        m_SelectFrame.ActiveSelf = isSelected;
    }

    public void OnClickText() => m_OnClick?.Invoke(m_Id);
}
