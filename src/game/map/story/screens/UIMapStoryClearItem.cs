/*
 * Fills one row of the won items with the name, the amount set into a localized format, and the
 * small icon.
 */
using Brevant;
using Brevant.Net;

/// <summary>Something that was won.</summary>
public class UIMapStoryClearItem : Component
{
    Text m_NameText;
    Text m_AmountText;
    ImageBundleHelper m_IconHelper;

    public void Setup(CommonItem item)
    {
        m_NameText.Value = item.Name;
        m_AmountText.Value = MessageDataManager.I.GetMessage(MessageId.CommonData.AmountCrossFormat, item.Amount);
        m_IconHelper.LoadItem(item, CommonItem.IconSizeType.Small);
    }
}
