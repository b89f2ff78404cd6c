/*
 * Shows the fee from the param as prices and leaves the rescue and the closing to the param's
 * callbacks, which the opener must set. OnOpen prepares everything, and the click methods only
 * pass the choice on.
 */
using System.Collections;
using Brevant;
using Brevant.Net;
using Quorix.UGUIExtension;

public class RescueDialogParam : UIStacker.DefaultParam
{
    public RescueFee RescueFee;
    public Action OnClose,
        OnRescue;
}

/// <summary>Offers a rescue by the nearest town, with its price.</summary>
public class UIMapRescueDialog : AppStackableUI<RescueDialogParam>
{
    public const string AssetPath = "UI/UIMapRescueDialog";
    const string HeaderAssetPath = "Textures/Map/Map/",
        HeaderAssetName = "UIrescue_dialog";

    ImageBundleHelper m_Header;

    /// <summary>Explains a rescue the first time.</summary>
    SceneObject m_DescriptionRoot;
    SceneObject m_PriceRoot;
    UIMapShopPrice m_PriceCell;
    Button m_RescueButton;

    protected override IEnumerator OnOpen(RescueDialogParam? param)
    {
        m_Header.Load(HeaderAssetPath + HeaderAssetName);
        // Number counts the rescues from 1, so the second one opens without the explanation.
        m_DescriptionRoot.ActiveSelf = m_Param.RescueFee.Number == 1;
        var prices = MapPrice.Of(m_Param.RescueFee);
        UIMapShopPrice.Fill(m_PriceRoot, m_PriceCell, prices);
        // OnClickRescue doesn't look at the money again, so this is where an unpaid rescue is
        // stopped. An empty price list passes.
        m_RescueButton.Interactable = prices.All(price => price.Held >= price.Amount);
        yield break;
    }

    public void OnClickRescue() => m_Param.OnRescue();

    public void OnClickClose() => m_Param.OnClose();

    protected override void OnBackKey() => m_Param.OnClose();
}
