using Brevant;
using Brevant.Net;

/// A price in one currency: red when the player hasn't as much.
public class UIMapShopPrice : Component
{
    ImageBundleHelper m_Icon;
    Text m_Text;

    /// The purse shows coins and chips with these pictures.
    Sprite m_CoinSprite;
    Sprite m_ChipSprite;
    Color m_EnoughColor,
        m_LackingColor;

    public void Setup(MapShopOffer.Price price)
    {
        if (price.ItemId == CommonItem.COIN_ITEM_ID)
            m_Icon.Replace(m_CoinSprite);
        else if (price.ItemId == CommonItem.CASINO_SHIP_ITEM_ID)
            m_Icon.Replace(m_ChipSprite);
        else
            m_Icon.Load($"ItemIcon/{price.ItemId}", "IconSmall");
        m_Text.Value = price.Amount.ToString("N0");
        m_Text.Color = price.Held >= price.Amount ? m_EnoughColor : m_LackingColor;
    }

    /// Replaces the prices of a row by these.
    public static void Fill(SceneObject row, UIMapShopPrice template, IEnumerable<MapShopOffer.Price> prices)
    {
        foreach (var old in row.Children.ToArray())
            old.Destroy();
        foreach (var price in prices)
            template.Copy(row).Setup(price);
    }
}
