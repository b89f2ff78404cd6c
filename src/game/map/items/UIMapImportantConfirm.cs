/*
 * Adapts the item dialog to important items by taking item and amount from the cell.
 */
using Brevant.Net;

public class UIMapImportantConfirm : UIMapHeldItemConfirm<UIMapImportantItem.Param>
{
    public const string AssetPath = "UI/UIMapImportantConfirm";

    protected override (Item, int) Shown(UIMapImportantItem.Param param) => (param.Item, param.Amount);
}
