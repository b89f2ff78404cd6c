/*
 * Opens the list of information buttons and reacts to the one that is pressed.
 * `RequestInformationInfo` creates an instance that is kept only by the buttons' `OnClick`
 * callbacks, and which carries the stacker and the two blur callbacks. Texts are requested first
 * and shown when the response arrives, while the gold balance comes from user data already at
 * hand. Both kinds of page go through `Open`, so that the blur can start first, and pass
 * `m_OnEndBlur` on to be called when they have closed. The privacy policy is handed to `UrlUtil`
 * and puts no page on the stack.
 */
using Brevant.Net;
using Quorix.Net;
using Quorix.UGUIExtension;
using ButtonType = Brevant.UIMenuInformationTopButton.ButtonType;

namespace Brevant;

/// <summary>Opens the list of pages, and each of its pages over it.</summary>
public class UIInformationTopInfo
{
    readonly UIStacker m_Stacker;
    readonly Action<UIStacker, Action>? m_OnStartBlur;
    readonly Action? m_OnEndBlur;

    UIInformationTopInfo(UIStacker stacker, Action<UIStacker, Action>? onStartBlur, Action? onEndBlur)
    {
        m_Stacker = stacker;
        m_OnStartBlur = onStartBlur;
        m_OnEndBlur = onEndBlur;
    }

    /// <summary>Opens the list. `onStartBlur` blurs the screens behind a page and then goes on, `onEndBlur` ends the blur.</summary>
    public static void RequestInformationInfo(
        UIStacker stacker,
        ButtonType[] buttonTypes,
        Action<UIStacker, Action>? onStartBlur,
        Action? onEndBlur
    )
    {
        var info = new UIInformationTopInfo(stacker, onStartBlur, onEndBlur);
        stacker.Push<UIMenuInformationTop>(
            UIMenuInformationTop.AssetPath,
            new UIMenuInformationTopParam
            {
                ButtonParams =
                [
                    .. buttonTypes.Select(type => new UIMenuInformationTopButton.Param
                    {
                        Type = type,
                        OnClick = info.OnClickButton,
                    }),
                ],
            }
        );
    }

    void OnClickButton(ButtonType type, string title)
    {
        // A type without a case here does nothing when pressed.
        switch (type)
        {
            case ButtonType.GoldBalance:
                Open(OpenBalance);
                break;
            case ButtonType.GoldTerms:
                OpenText(new TosGoldTermsApi(), title, response => response.GoldTerms.Contents);
                break;
            case ButtonType.Settlement:
                OpenText(new TosSettlementApi(), title, response => response.Settlement.Contents);
                break;
            case ButtonType.Commerce:
                OpenText(new TosCommerceApi(), title, response => response.Commerce.Contents);
                break;
            case ButtonType.Terms:
                OpenText(new TosTermsApi(), title, response => response.Terms.Contents);
                break;
            case ButtonType.Licence:
                OpenText(new TosLicenceApi(), title, response => response.Licence.Contents);
                break;
            case ButtonType.PrivacyPolicy:
                // No blur is started, since no page is pushed whose closing could end it. A
                // missing address is passed on as an empty string.
                UrlUtil.OpenPage(MasterDataManager.I.PrivacyPolicyUrl ?? "");
                break;
        }
    }

    void OpenBalance()
    {
        // Without user data, or without gold in it, both amounts are shown as 0.
        var gold = UserManager.I.UserDataSet?.CurrentGold;
        m_Stacker.Push<UIMenuGoldBalance>(
            UIMenuGoldBalance.AssetPath,
            new UIMenuGoldBalanceParam
            {
                GoldAmountPaid = gold?.PaidGold ?? 0,
                GoldAmountFree = gold?.FreeGold ?? 0,
                OnCloseComplete = m_OnEndBlur,
                canHideAnimation = false,
                canHideCallback = false,
            }
        );
    }

    /// <summary>Opens a text. The list behind it goes out of focus only when there is one to show.</summary>
    void OpenText<TReq, TRes>(Api<TReq, TRes> api, string title, Func<TRes, NewsContent[]> contents)
        where TReq : class, new()
        where TRes : class
    {
        // The blur starts only once the request has succeeded. Started any earlier, a failed
        // request would leave it on, with no page whose `OnCloseComplete` ends it.
        api.OnSuccess += response =>
            Open(() =>
                m_Stacker.Push<UIMenuTerms>(
                    UIMenuTerms.AssetPath,
                    new UIMenuTermsParam
                    {
                        Title = title,
                        Contents = contents(response),
                        OnCloseComplete = m_OnEndBlur,
                    }
                )
            );
        NetworkManager.I.Request(api);
    }

    /// <summary>
    /// Without a blur callback the page opens at once. Otherwise the callback receives `open` and
    /// must call it itself, or no page appears.
    /// </summary>
    void Open(Action open)
    {
        if (m_OnStartBlur is null)
            open();
        else
            m_OnStartBlur(m_Stacker, open);
    }
}
