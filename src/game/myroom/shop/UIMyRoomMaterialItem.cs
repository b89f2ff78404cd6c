using Brevant.Net;

namespace Brevant;

/// <summary>What an article costs besides coins: so many held of so many needed. A touch tells where one finds it.</summary>
public class UIMyRoomMaterialItem : Component
{
    const string EnableColor = "#168653",
        DisableColor = "#B02A1F";

    Text m_NameText,
        m_CurrentText;
    ImageBundleHelper m_IconHelper;

    [NonSerialized]
    Item? m_Item;

    public void Initialize(ItemSet price)
    {
        m_Item = MasterDataManager.I.FindItem((int)price.ItemId);
        m_NameText.Value = m_Item?.Name ?? "";
        var held = UserManager.I.GetItemAmount((int)price.ItemId);
        m_IconHelper.Load($"ItemIcon/{price.ItemId}", "IconSmall");
        m_CurrentText.Value =
            $"<color={(held < price.Amount ? DisableColor : EnableColor)}>{held}</color> / {price.Amount}";
    }

    public void OnClickMaterial()
    {
        if (m_Item is not null)
            UIManager.I.OpenOkDialog(m_Item.Name, m_Item.Description);
    }
}
