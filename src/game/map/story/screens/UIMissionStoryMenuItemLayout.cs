/// <summary>Two pages of the book of stories side by side, or one alone.</summary>
public class UIMissionStoryMenuItemLayout : Component
{
    const float OneItemPaddingLeft = 120;

    UIMissionStoryMenuItem[] m_Items;
    Row m_LayoutGroup;

    public void Initialize(Action<UIMissionStoryMenuItem>[] pages)
    {
        for (var i = 0; i < m_Items.Length; i++)
        {
            m_Items[i].Object.ActiveSelf = i < pages.Length;
            if (i < pages.Length)
                pages[i](m_Items[i]);
        }
        if (pages.Length == 1)
            m_LayoutGroup.Padding = m_LayoutGroup.Padding with { Left = OneItemPaddingLeft };
    }
}
