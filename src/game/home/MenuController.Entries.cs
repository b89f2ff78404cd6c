/*
 * Maps each event of UIMenu to the screen, dialog or web page that it opens, mostly by a push onto
 * m_UIStacker. The handlers are bound by their EventHandler attributes and don't call each other.
 * Contact alone continues here: its screen gets OnClickContactSend as a callback, which sends the
 * form and closes up after the confirmation.
 */
using Brevant.Net;
using Quorix.SimpleEvent;
using ButtonType = Brevant.UIMenuInformationTopButton.ButtonType;

namespace Brevant;

/// <summary>Where the menu's entries lead.</summary>
public partial class MenuController
{
    [EventHandler(UIMenu.Event.News)]
    void OnClickNews() => ShowNews(null);

    [EventHandler(UIMenu.Event.Book)]
    void OnClickBook() => new YellBookUIController().CreateYellBookUI(m_UIStacker);

    [EventHandler(UIMenu.Event.Profile)]
    void OnClickProfile() => OpenProfile(null);

    [EventHandler(UIMenu.Event.Help)]
    void OnClickHelp() => UrlUtil.OpenPage(NetworkManager.I.HelpUrl);

    [EventHandler(UIMenu.Event.Information)]
    void OnClickInformation() =>
        UIInformationTopInfo.RequestInformationInfo(
            m_UIStacker,
            [
                ButtonType.GoldBalance,
                ButtonType.GoldTerms,
                ButtonType.Commerce,
                ButtonType.Settlement,
                ButtonType.Terms,
                ButtonType.Licence,
                ButtonType.PrivacyPolicy,
            ],
            UIManager.I.StartBlur,
            () => UIManager.I.EndBlur(m_UIStacker)
        );

    [EventHandler(UIMenu.Event.LinkVR)]
    void OnClickVR()
    {
        // The master data decides: a null or empty install URL leads to the dialog for what is
        // still to come, any other to the linking of a device. Both close by popping m_UIStacker.
        if (string.IsNullOrEmpty(MasterDataManager.I.VrAppInstallUrl))
            m_UIStacker.Push<UILinkVRComingSoonDialog>(
                UILinkVRComingSoonDialog.AssetPath,
                new UILinkVRComingSoonDialogParam { OnBack = () => m_UIStacker.Pop() }
            );
        else
            m_UIStacker.Push<UILinkVRDeviceToAccountDialog>(
                UILinkVRDeviceToAccountDialog.AssetPath,
                new UILinkVRDeviceToAccountParam { OnBack = () => m_UIStacker.Pop() }
            );
    }

    [EventHandler(UIMenu.Event.Option)]
    void OnClickOption() =>
        m_UIStacker.Push<UIMenuOption>(
            UIMenuOption.AssetPath,
            new UIMenuOption.Param { Option = SaveData.I.Option, Map = SaveData.I.Map }
        );

    [EventHandler(UIMenu.Event.Contact)]
    void OnClickContact() =>
        m_UIStacker.Push<UIMenuContact>(
            UIMenuContact.AssetPath,
            new UIMenuContactParam { OnClickSend = OnClickContactSend }
        );

    /// <summary>
    /// Nothing is popped until the request has succeeded and the player has confirmed the dialog.
    /// </summary>
    void OnClickContactSend(SendContactForm form) =>
        NetworkManager.I.Request(new ContactSendApi { Param = { SendContactForm = form } }, _ =>
            UIManager.I.OpenOkDialog(
                MessageDataManager.I.GetMessage(MessageId.CommonData.CofirmTitle),
                MessageId.CommonData.ContactSendCompleteDialogMessage,
                () =>
                {
                    // Takes two entries off m_UIStacker, although OnClickContact pushes only one,
                    // so the count depends on what else lies above the menu when the form is sent.
                    m_UIStacker.Pop();
                    m_UIStacker.Pop();
                }
            )
        );
}
