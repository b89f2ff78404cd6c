/*
 * Turns the fee of the next rescue into prices and shows them, with no payment and no check of
 * what the player has. The close button and the back key both call OnClose, which the opener must
 * set.
 */
using System.Collections;
using Brevant;
using Brevant.Net;
using Quorix.UGUIExtension;

public class NextRescueRequireDialogParam : UIStacker.DefaultParam
{
    public RescueFee NextRescueFee;
    public Action OnClose;
}

/// <summary>Tells after a rescue what the next one will cost.</summary>
public class UIMapNextRescueRequireDialog : AppStackableUI<NextRescueRequireDialogParam>
{
    public const string AssetPath = "UI/UIMapNextRescueRequireDialog";

    SceneObject m_PriceRoot;
    UIMapShopPrice m_PriceCell;

    protected override IEnumerator OnOpen(NextRescueRequireDialogParam? param)
    {
        UIMapShopPrice.Fill(m_PriceRoot, m_PriceCell, MapPrice.Of(m_Param.NextRescueFee));
        yield break;
    }

    public void OnClickClose() => m_Param.OnClose();

    protected override void OnBackKey() => m_Param.OnClose();
}
