/*
 * Opens the important news and the contact form from the title. Both are pushed on a stacker of
 * the menu's own, while the menu itself lies on the one given to OpenUI, whose OnBack pops it. A
 * sent form goes to Send, which closes the contact pages after the server has accepted it.
 */
using System.Collections;
using Brevant.Net;
using Quorix.SimpleEvent;
using Quorix.UGUIExtension;

namespace Brevant;

public class UITitleInformationMenuParam : UIStacker.DefaultParam
{
    public required Action OnBack;

    public static void OpenUI(UIStacker stacker) =>
        stacker.Push<UITitleInformationMenu>(
            UITitleInformationMenu.AssetPath,
            new UITitleInformationMenuParam { OnBack = () => stacker.Pop() }
        );
}

/// <summary>News and letters to the makers, before the game starts.</summary>
public class UITitleInformationMenu : AppStackableUI<UITitleInformationMenuParam>
{
    public const string AssetPath = "UI/UITitleInformationMenu";

    /// <summary>
    /// Holds the pages opened from here; popping it leaves the menu in place.
    /// </summary>
    UIStacker m_StackerImportantNews;
    Action m_OnBack;

    protected override IEnumerator OnOpen(UITitleInformationMenuParam? param)
    {
        m_OnBack = param!.OnBack;
        yield break;
    }

    public void OnClickImportantNews() =>
        m_StackerImportantNews.Push<UINewsList>(
            UINewsList.AssetPath,
            new UINewsList.Param
            {
                Dispatcher = new EventDispatcher<EventHandlerAttribute>(),
                OnBack = () => m_StackerImportantNews.Pop(),
                FirstTab = UINewsList.Tab.ImportantNews,
                HasFilms = false,
            }
        );

    public void OnClickContact() =>
        m_StackerImportantNews.Push<UIMenuContact>(
            UIMenuContact.AssetPath,
            new UIMenuContactParam { OnClickSend = Send }
        );

    void Send(SendContactForm form)
    {
        var api = new ContactSendApi { Param = { SendContactForm = form } };
        // Attached before the request goes out. The pages are popped from the dialog's callback,
        // so without a success the form stays open with what was written.
        api.OnSuccess += _ =>
            UIManager.I.OpenOkDialog(
                MessageDataManager.I.GetMessage(MessageId.CommonData.CofirmTitle),
                MessageId.CommonData.ContactSendCompleteDialogMessage,
                () =>
                {
                    // Closes the confirmation page and the contact form below it.
                    m_StackerImportantNews.Pop();
                    m_StackerImportantNews.Pop();
                }
            );
        NetworkManager.I.Request(api);
    }

    public void OnPushBackButton() => m_OnBack();

    protected override void OnBackKey()
    {
        // Back belongs to the topmost inner page first, through its own OnEscape; the menu closes
        // when the inner stacker is empty.
        if (m_StackerImportantNews.Peek() is { } top)
        {
            top.OnEscape(() => { });
            return;
        }
        OnPushBackButton();
    }
}
