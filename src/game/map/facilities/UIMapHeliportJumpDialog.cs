/*
 * Shows a flight that the opener describes in the param, and leaves both the flight and the
 * closing to the param's callbacks. OnOpen does all the work in one pass: it picks the header,
 * fills the names, and turns the destination into prices that serve both the display and the check
 * of the warp button.
 */
using System.Collections;
using Brevant;
using Brevant.Net;
using Quorix.UGUIExtension;

/// <summary>Asks whether to take the helicopter, with destination and fare.</summary>
public class UIMapHeliportJumpDialog : AppStackableUI<UIMapHeliportJumpDialog.Param>
{
    public const string AssetPath = "UI/UIMapHeliportJumpDialog";
    const string HeaderAssetPath = "Textures/Map/MiniMap/HeliportJumpDialog/",
        HeaderAssetName = "UIjump_dialog_{0}";

    public class Param : UIStacker.DefaultParam
    {
        public string DepartureCityName = "",
            DestinationCityName = "";

        /// <summary>The heliport where the flight ends, with its fare.</summary>
        public Transportation Destination;
        public Action OnClose,
            OnWarp;
    }

    ImageBundleHelper m_Header;
    Text m_DepartureText;
    Text m_DestinationText;
    Button m_CloseButton;
    Button m_WarpButton;

    SceneObject m_PriceRoot;
    UIMapShopPrice m_PriceCell;

    protected override IEnumerator OnOpen(Param? param)
    {
        // The header picture depends on the destination: an id of 7 loads UIjump_dialog_7.
        m_Header.Load(HeaderAssetPath + string.Format(HeaderAssetName, m_Param.Destination.TransportationId));
        m_DepartureText.Value = m_Param.DepartureCityName;
        m_DestinationText.Value = m_Param.DestinationCityName;
        var prices = MapPrice.Of(m_Param.Destination);
        UIMapShopPrice.Fill(m_PriceRoot, m_PriceCell, prices);
        // Every currency must suffice. With no prices at all the test is true, so a free flight
        // can be taken.
        m_WarpButton.Interactable = prices.All(price => price.Held >= price.Amount);
        m_WarpButton.Clicked += () => m_Param.OnWarp();
        m_CloseButton.Clicked += () => m_Param.OnClose();
        yield break;
    }

    protected override void OnBackKey() => m_Param.OnClose();
}
