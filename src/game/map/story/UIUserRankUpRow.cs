using Brevant;

/// <summary>A line of the new rank: what, and how much of it.</summary>
public class UIUserRankUpRow : Component
{
    ImageBundleHelper m_Icon;
    Text m_NameText;
    Text m_AmountText;

    public bool IsLoading => m_Icon.Loader.Status == AssetLoaderStatus.Loading;

    public void Show(string name, string amount, Action<ImageBundleHelper> draw)
    {
        m_NameText.Value = name;
        m_AmountText.Value = amount;
        draw(m_Icon);
    }
}
