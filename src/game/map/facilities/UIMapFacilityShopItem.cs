using Brevant;
using Brevant.Net;
using Quorix.SimpleEvent;

/// An article of a shop in the town.
public class UIMapFacilityShopItem : Component
{
    public enum Event
    {
        /// With the article.
        ClickItem = 0,
    }

    Button m_Button;
    Text m_NameText;
    Text m_DescriptionText;
    Text m_PriceText;
    ImageBundleHelper m_IconHelper;

    [NonSerialized]
    public MapShopItem Item;

    public void Setup(MapShopItem item, IDispatcher dispatcher)
    {
        Item = item;
        m_NameText.Value = item.Amount > 1 ? $"{item.Name} ×{item.Amount}" : item.Name;
        m_DescriptionText.Value = item.Description;
        m_PriceText.Value = item.RequiredCoin.ToString("N0");
        var size = item.ItemType is CommonItemType.Item or CommonItemType.ConsumableItem
            ? CommonItem.IconSizeType.Small
            : CommonItem.IconSizeType.Normal;
        m_IconHelper.Load(
            CommonItem.GetItemIconExternalPath(item.ItemType, (int)item.ItemId, 0),
            CommonItem.GetItemIconName(item.ItemType, (int)item.ItemId, size)
        );
        m_Button.Clicked += () => dispatcher.Dispatch(Event.ClickItem, this);
    }

    public void Refresh() => m_Button.Interactable = Item.RequiredCoin <= UserManager.I.GetCoinAmount();
}
