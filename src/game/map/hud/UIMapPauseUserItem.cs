using Brevant;
using Brevant.Net;

/// <summary>Something that the player has, and how much of it.</summary>
public class UIMapPauseUserItem : Component
{
    Text m_CountText;
    ImageBundleHelper m_IconHelper;

    public void Initialize(UserItem item)
    {
        m_IconHelper.Load($"ItemIcon/{item.ItemId}", "IconSmall");
        m_CountText.Value = $"{item.Amount}";
    }
}
