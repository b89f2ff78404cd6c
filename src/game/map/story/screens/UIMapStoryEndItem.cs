/*
 * Shows one item with its amount, its icon and its coloured name. Setup first sorts the item into
 * one of three kinds, and that kind then decides both the icon and the colour.
 */
using Brevant;
using Brevant.Net;
using ItemType = UIMapObjectToast.ItemType;

/// <summary>Something that a BOSS has left, in the colour of its kind.</summary>
public class UIMapStoryEndItem : Component
{
    /// <summary>In the order of `m_Icons`.</summary>
    static readonly ItemType[] s_Kinds = [ItemType.Coin, ItemType.Material, ItemType.Gift];

    Text m_ItemName;
    SceneObject[] m_Icons = [];
    Text m_Number;

    public void Setup(CommonItem item)
    {
        var kind =
            item.Type != CommonItemType.Item ? ItemType.Gift
            : item.IsCoin() ? ItemType.Coin
            : ItemType.Material;
        // Icons and kinds are matched by position, so m_Icons may not be longer than s_Kinds.
        for (var i = 0; i < m_Icons.Length; i++)
            m_Icons[i].ActiveSelf = s_Kinds[i] == kind;
        m_Number.Value = $"{item.Amount}";
        m_ItemName.Value = MessageDataManager.I.GetMessage(
            MessageId.CommonData.Item_Name_ColorFormat,
            UIMapObjectToast.GetColorCode((int)kind),
            item.Name
        );
    }
}
