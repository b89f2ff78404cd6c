/*
 * Builds a menu of buttons from a list that the caller supplies. On opening, the template button
 * is copied under the root for each entry, and `Setup` gives the copy its title. A click goes to
 * the caller's `OnClick` with type and title, so the menu itself doesn't decide which page
 * follows.
 */
using System.Collections;
using Quorix.UGUIExtension;

namespace Brevant;

public class UIMenuInformationTopParam : UIStacker.DefaultParam
{
    public UIMenuInformationTopButton.Param[]? ButtonParams;
}

/// <summary>A list of pages: gold, terms, and what else the law wants said.</summary>
public class UIMenuInformationTop : AppStackableUI<UIMenuInformationTopParam>
{
    public const string AssetPath = "UI/UIMenuInformationTop";

    Transform m_ButtonRoot;
    UIMenuInformationTopButton m_ButtonOriginal;

    protected override IEnumerator OnOpen(UIMenuInformationTopParam? param)
    {
        // A missing parameter or a null list counts as empty: the page then opens without buttons.
        foreach (var button in param?.ButtonParams ?? [])
            m_ButtonOriginal.Copy(m_ButtonRoot).Setup(button);
        yield break;
    }

    public void OnClickBack() => Stacker.Pop();

    protected override void OnBackKey() => OnClickBack();
}

public class UIMenuInformationTopButton : Component
{
    /// <summary>
    /// The values are indexes into `TitleMessageIds`, so both must keep the same order and length:
    /// `Settlement` is 2 and finds the third entry, `SettlementUITitle`.
    /// </summary>
    public enum ButtonType
    {
        GoldBalance = 0,
        GoldTerms = 1,
        Settlement = 2,
        Commerce = 3,
        Terms = 4,
        Licence = 5,
        PrivacyPolicy = 6,
    }

    public class Param
    {
        public ButtonType Type;

        /// <summary>Called with the button's type and title.</summary>
        public Action<ButtonType, string> OnClick;
    }

    /// <summary>Titles by type.</summary>
    static readonly MessageId.CommonData[] TitleMessageIds =
    [
        MessageId.CommonData.GoldBalanceUITitle,
        MessageId.CommonData.GoldTermsUITitle,
        MessageId.CommonData.SettlementUITitle,
        MessageId.CommonData.SpecifiedCommercialUITitle,
        MessageId.CommonData.TermsOfServiceUITitle,
        MessageId.CommonData.LicenceUITitle,
        MessageId.CommonData.PrivacyPolicyUITitle,
    ];

    Text m_TitleText;

    [NonSerialized]
    Param m_Param;

    public void Setup(Param param)
    {
        m_Param = param;
        m_TitleText.Value = MessageDataManager.I.GetMessage(TitleMessageIds[(int)param.Type]);
    }

    /// <summary>
    /// Needs `Setup` first, which fills both the parameter and the title passed on.
    /// </summary>
    public void OnClickButton() => m_Param.OnClick(m_Param.Type, m_TitleText.Value);
}
