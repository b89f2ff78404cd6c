/*
 * Shows one item as a name, an amount and an icon, all set by a single call to Setup.
 */
using Brevant;
using Brevant.Net;

/// <summary>A cell of the list with a treasure box's contents.</summary>
public class UIMapTreasureBoxItem : Component
{
    Text m_NameText;
    Text m_AmountText;
    ImageBundleHelper m_IconHelper;

    public void Setup(CommonItem item)
    {
        m_NameText.Value = item.GetName();
        m_AmountText.Value = item.Amount.ToString();
        // The arms are tried in order: gold takes the name of the normal size, equipment and room
        // items a name made from type and id, and the rest the name of the small size.
        m_IconHelper.Load(
            item.GetItemIconExternalPath(),
            item.Type switch
            {
                CommonItemType.Gold => CommonItem.GetIconSizeName(CommonItem.IconSizeType.Normal),
                _ when item.IsEquipmentType() || item.IsMyRoomType() => CommonItem.GetItemIconName(
                    item.Type,
                    item.Id,
                    CommonItem.IconSizeType.Normal
                ),
                _ => CommonItem.GetIconSizeName(CommonItem.IconSizeType.Small),
            }
        );
    }
}
