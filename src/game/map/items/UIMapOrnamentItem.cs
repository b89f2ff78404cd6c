/*
 * Draws one cell for an ornament material or tool and passes taps to the callback in its Param.
 * UIMapItemList makes the Params, and its callback sends the cell's data on as an event.
 */
using Brevant;
using Brevant.Net;

/// <summary>A cell of the bag with a material for furniture.</summary>
public class UIMapOrnamentItem : UIListAnimationItemCommon<UIMapOrnamentItem.Param>
{
    public class Param : BaseParam
    {
        public Item Item;
        public int Amount;
        /// <summary>
        /// Must be set: OnClickItem calls it without a check.
        /// </summary>
        public Action<UIMapOrnamentItem> OnClick;
        public UIMapItemList.Type Type;
    }

    const int FirstViewItemCount = 18;

    Button m_Button;
    ImageBundleHelper m_IconHelper;
    Text m_NameText;
    Text m_AmountText;

    public Param Data => m_Param;

    protected override int FirstViewCount => FirstViewItemCount;

    public override bool UpdateData(Param param)
    {
        base.UpdateData(param);
        m_NameText.Value = param.Item.Name;
        m_IconHelper.Load(param.Item.GetIconExternalPath(), "IconSmall");
        m_AmountText.Value = param.Amount.ToString("N0");
        // Only the plain list lets the player tap these cells; in overflow mode they are just for
        // viewing.
        m_Button.Interactable = param.Type == UIMapItemList.Type.ItemList;
        return false;
    }

    public void OnClickItem() => m_Param.OnClick(this);
}
