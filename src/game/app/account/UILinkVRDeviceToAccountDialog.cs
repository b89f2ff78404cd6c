/*
 * Sends the code that the user types in to the server, and opens the install page of the VR
 * program if the master data has an address for it. Leaving, whether by the close button, the back
 * key or a successful link, goes through OnBack.
 */
using System.Collections;
using Brevant.Net;
using Quorix.UGUIExtension;

namespace Brevant;

public class UILinkVRDeviceToAccountParam : UIStacker.DefaultParam
{
    public required Action OnBack;
}

/// <summary>Links a VR device with the user by the code that the device shows.</summary>
public class UILinkVRDeviceToAccountDialog : AppStackableUI<UILinkVRDeviceToAccountParam>
{
    public const string AssetPath = "UI/UILinkVRDeviceToAccountDialog";

    Button m_InstallButton;
    TextInput m_LinkCodeInput;
    Action m_OnBack;

    /// <summary>
    /// Without an address the button is only tinted: each graphic's colour is multiplied by the
    /// disabled colour, hidden children included, so that one shown later matches the rest.
    /// </summary>
    protected override IEnumerator OnOpen(UILinkVRDeviceToAccountParam? param)
    {
        m_OnBack = param!.OnBack;
        // The button can still be pressed, and then says why there is nothing yet.
        if (string.IsNullOrEmpty(MasterDataManager.I.VrAppInstallUrl))
            foreach (var graphic in m_InstallButton.Object.GetAllInChildren<Graphic>(inactiveToo: true))
                graphic.Color *= m_InstallButton.Colors.Disabled;
        yield break;
    }

    public void OnClickInstall()
    {
        if (MasterDataManager.I.VrAppInstallUrl is { Length: > 0 } address)
            Device.Open(address);
        else
            Tell(MessageId.CommonData.ConfirmTitle, MessageId.CommonData.LinkVRDeviceToAccount_VrAppInstallUrlEmptyMsg);
    }

    public void OnClickLink()
    {
        // Only an empty field is stopped here; any other text, even a blank, goes to the server to
        // be judged.
        if (m_LinkCodeInput.Value == "")
        {
            Tell(MessageId.CommonData.ConfirmTitle, MessageId.CommonData.LinkVRDeviceToAccount_LinkCodeWarnningMsg);
            return;
        }
        var api = new VrAuthAuthApi { Param = { LinkCode = m_LinkCodeInput.Value } };
        // The screen closes through the dialog's follow-up action, so the user sees the success
        // message first. After a failure the screen stays open with his code.
        api.OnSuccess += _ =>
            Tell(
                MessageId.CommonData.LinkVRDeviceToAccount_LinkCodeSuccessTitle,
                MessageId.CommonData.LinkVRDeviceToAccount_LinkCodeSuccessMsg,
                m_OnBack
            );
        NetworkManager.I.Request(api);
    }

    /// <summary>
    /// Without a follow-up action the dialog just closes and leaves this screen as it is.
    /// </summary>
    static void Tell(MessageId.CommonData title, MessageId.CommonData message, Action? then = null) =>
        UIManager.I.OpenOkDialog(MessageDataManager.I.GetMessage(title), message, then);

    public void OnClickClose() => m_OnBack();

    protected override void OnBackKey() => OnClickClose();
}
