using System.Collections;
using Brevant;
using Brevant.Net;
using Quorix.UGUIExtension;

/// Where the helicopter flies, and what it costs.
public class UIMapHeliportJumpDialog : AppStackableUI<UIMapHeliportJumpDialog.Param>
{
    public const string AssetPath = "UI/UIMapHeliportJumpDialog";

    public class Param : UIStacker.DefaultParam
    {
        public string DepartureCityName = "",
            DestinationCityName = "";

        /// Knows the price.
        public Transportation Destination;
        public Action OnClose,
            OnWarp;
    }

    Text m_DepartureText;
    Text m_DestinationText;
    Button m_CloseButton;
    Button m_WarpButton;

    /// Coins, then green, red and blue sparks.
    Text[] m_RequireTexts = [];
    Color m_EnableColor,
        m_DisableColor;

    protected override IEnumerator OnOpen(Param? param)
    {
        m_DepartureText.Value = m_Param.DepartureCityName;
        m_DestinationText.Value = m_Param.DestinationCityName;
        var (goal, user) = (m_Param.Destination, UserManager.I);
        (int Price, int Owned)[] prices =
        [
            (goal.Fare, user.GetCoinAmount()),
            (goal.RequiredGreenSpark, user.GetGreenSparkAmount()),
            (goal.RequiredRedSpark, user.GetRedSparkAmount()),
            (goal.RequiredBlueSpark, user.GetBlueSparkAmount()),
        ];
        for (var i = 0; i < prices.Length; i++)
        {
            m_RequireTexts[i].Value = prices[i].Price.ToString();
            m_RequireTexts[i].Color = prices[i].Owned >= prices[i].Price ? m_EnableColor : m_DisableColor;
        }
        m_WarpButton.Interactable = prices.All(price => price.Owned >= price.Price);
        m_WarpButton.Clicked += () => m_Param.OnWarp();
        m_CloseButton.Clicked += () => m_Param.OnClose();
        yield break;
    }

    protected override void OnBackKey() => m_Param.OnClose();
}
