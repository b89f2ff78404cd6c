using Brevant;
using Brevant.Net;

/// <summary>A price in one currency, red when the player can't pay it.</summary>
public class UIMapShopPrice : Component
{
    ImageBundleHelper m_Icon;
    Text m_Text;

    /// <summary>How much the player has; missing where only the price stands.</summary>
    Text? m_HeldText;

    /// <summary>The same pictures as in the purse.</summary>
    Sprite m_CoinSprite;
    Sprite m_ChipSprite;
    Color m_EnoughColor,
        m_LackingColor;

    public void Setup(MapPrice price)
    {
        if (price.ItemId == CommonItem.COIN_ITEM_ID)
            m_Icon.Replace(m_CoinSprite);
        else if (price.ItemId == CommonItem.CASINO_SHIP_ITEM_ID)
            m_Icon.Replace(m_ChipSprite);
        else
            m_Icon.Load($"ItemIcon/{price.ItemId}", "IconSmall");
        m_Text.Value = price.Amount.ToString();
        m_Text.Color = price.Held >= price.Amount ? m_EnoughColor : m_LackingColor;
        m_HeldText?.Value = MessageDataManager.I.GetMessage(MessageId.MapData.ShopHeldFormat, price.Held.ToString());
    }

    /// <summary>Replaces the prices of a row by these.</summary>
    public static void Fill(SceneObject row, UIMapShopPrice template, IEnumerable<MapPrice> prices)
    {
        foreach (var old in row.Children.ToArray())
            old.Destroy();
        foreach (var price in prices)
            template.Copy(row).Setup(price);
    }
}
