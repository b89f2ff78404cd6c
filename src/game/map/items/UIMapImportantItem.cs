/*
 * Draws one cell for an important item and passes taps on it to the callback in its Param.
 * UIMapItemList makes the Params and, on a tap, clears the new flag and calls OnOpenDetail to hide
 * the badge.
 */
using Brevant;
using Brevant.Net;

/// <summary>A cell of the bag with an item that the player keeps for ever.</summary>
public class UIMapImportantItem : UIListAnimationItemCommon<UIMapImportantItem.Param>
{
    public class Param : BaseParam
    {
        public Item Item;
        public int Amount;
        /// <summary>
        /// A copy of the flag of the held item; the list must clear both.
        /// </summary>
        public bool IsNew;
        /// <summary>
        /// May be null, in which case UpdateData disables the button.
        /// </summary>
        public Action<UIMapImportantItem>? OnClick;
        public UIMapItemList.Type Type;
    }

    const int FirstViewItemCount = 18;

    Button m_Button;
    ImageBundleHelper m_IconHelper;
    Text m_NameText;
    Text m_AmountText;
    SceneObject m_NewBadge;

    public Param Data => m_Param;

    protected override int FirstViewCount => FirstViewItemCount;

    public override bool UpdateData(Param param)
    {
        base.UpdateData(param);
        m_NameText.Value = param.Item.Name;
        m_IconHelper.Load(param.Item.GetIconExternalPath(), "IconSmall");
        // Groups the digits by the current culture, for example 12345 as 12,345.
        m_AmountText.Value = param.Amount.ToString("N0");
        m_NewBadge.ActiveSelf = param.IsNew && param.Type == UIMapItemList.Type.ItemList;
        m_Button.Interactable = param.OnClick is not null;
        return false;
    }

    public void OnClickItem() => m_Param.OnClick?.Invoke(this);

    public void OnOpenDetail() => m_NewBadge.ActiveSelf = false;
}
