using Brevant.Net;

namespace Brevant.Live;

/// <summary>A card with the present from a performer's letter.</summary>
public class UIAGiftPresent : Component
{
    ImageBundleHelper m_PresentIconHelper;

    /// <summary>Effects by rarity, the commonest first.</summary>
    SceneObject[] m_PresentRealitys = [];

    /// <summary>One for each of `GiftMessagePresentItemType`.</summary>
    SceneObject[] m_PresentCategoryIcons = [];
    Text m_PresentCategory;
    Text m_PresentName;

    public void Initialize(GiftMessagePresent present)
    {
        m_PresentIconHelper.LoadItem(present.CommonItem);
        m_PresentCategory.Value = present.Label;
        m_PresentName.Value = present.Name;
        for (var i = 0; i < m_PresentRealitys.Length; i++)
            m_PresentRealitys[i].ActiveSelf = i < present.Rarity;
        for (var i = 0; i < m_PresentCategoryIcons.Length; i++)
            m_PresentCategoryIcons[i].ActiveSelf = i + 1 == (int)present.ItemType;
    }
}
