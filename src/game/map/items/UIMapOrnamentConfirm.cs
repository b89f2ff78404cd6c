/*
 * Adapts the item dialog to ornament items, reading both values from the cell.
 */
using Brevant.Net;

public class UIMapOrnamentConfirm : UIMapHeldItemConfirm<UIMapOrnamentItem.Param>
{
    public const string AssetPath = "UI/UIMapOrnamentConfirm";

    protected override (Item, int) Shown(UIMapOrnamentItem.Param param) => (param.Item, param.Amount);
}
