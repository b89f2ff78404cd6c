/*
 * Shows which outside accounts are linked and lets the user change that. The three services of
 * AccountManager have a screen of their own, pushed from here, while Siwa is handled here: a click
 * either signs in and registers the token with the server, or asks first and then unregisters.
 * After each successful request the marks are drawn again from the user data.
 */
using System.Collections;
using Brevant.Net;
using Quorix;
using Quorix.Net;
using Quorix.UGUIExtension;

namespace Brevant;

public class UIAccountSettingParam : UIStacker.DefaultParam
{
    public required Action OnBack;
}

/// <summary>Links the user with outside accounts, so that he finds his state again on another device.</summary>
public class UIAccountSettingDialog : AppStackableUI<UIAccountSettingParam>
{
    public const string AssetPath = "UI/UIAccountSettingDialog";

    Image m_checkSNS;
    Image m_checkSIWA;
    Text m_textSIWA;
    Action m_OnBackAction;
    LockHandle? m_LockHandle;

    /// <summary>
    /// Null as long as there is no user data; the checks below then treat the accounts as not
    /// linked.
    /// </summary>
    static UserSnsInfo? Links => UserManager.I.UserDataSet?.UserSnsInfo;

    protected override IEnumerator OnOpen(UIAccountSettingParam? param)
    {
        m_OnBackAction = param!.OnBack;
        updateAccountRegisteredCheck();
        yield break;
    }

    /// <summary>
    /// Frees the input if the screen goes while a sign-in is still unanswered.
    /// </summary>
    protected override void OnDestroyed() => m_LockHandle?.Dispose();

    public void OnClickClose() => m_OnBackAction();

    protected override void OnBackKey() => OnClickClose();

    public void OnClickSNS() =>
        Stacker.Push<UIAccountSettingSnsDialog>(
            UIAccountSettingSnsDialog.AssetPath,
            new UIAccountSettingSnsParam
            {
                OnBack = () =>
                {
                    // Links may have changed on the upper screen, so the marks are refreshed
                    // before this one shows again.
                    updateAccountRegisteredCheck();
                    Stacker.Pop();
                },
            }
        );

    public void OnClickSIWA()
    {
        // IsValid comes first, since the other two tests need the instance. SiwaLogin may only be
        // called while CanUseSiwa is true.
        if (!AccountManager.IsValid() || !AccountManager.I.IsSterted || !AccountManager.I.CanUseSiwa)
            return;
        if (Links?.IsRegisteredAppleAccount == true)
            AccountLinks.ConfirmRelease(MessageId.CommonData.AccountSetting_ReleaseWarnningSiwa, ReleaseSiwa);
        else
        {
            m_LockHandle = InputManager.I.UIBlocker.HandledLock();
            AccountManager.I.SiwaLogin(RegisterSiwa);
        }
    }

    /// <summary>
    /// Runs for every outcome of the sign-in and frees the input first, so that the dialog or
    /// request that follows starts unlocked. Success with an empty token counts as aborted.
    /// </summary>
    void RegisterSiwa(SiwaLoginResult result)
    {
        m_LockHandle?.Dispose();
        if (result is { IsSuccess: true, Token.Length: > 0 })
            Send(
                new SnsRegisterAppleAccountApi { Param = { IdToken = result.Token } },
                MessageId.CommonData.AccountSetting_RegisterSuccess
            );
        else
            AccountLinks.Tell(MessageId.CommonData.AccountSetting_RegisterAborted);
    }

    void ReleaseSiwa() => Send(new SnsUnregisterAppleAccountApi(), MessageId.CommonData.AccountSetting_ReleaseSuccess);

    void Send<TReq, TRes>(Api<TReq, TRes> api, MessageId.CommonData success)
        where TReq : class, new()
        where TRes : class => NetworkManager.I.Request(api, _ =>
        {
            updateAccountRegisteredCheck();
            AccountLinks.Tell(success);
        });

    void updateAccountRegisteredCheck()
    {
        // One mark stands for three services: with only Facebook linked it is on, and with no user
        // data it is off.
        m_checkSNS.Object.ActiveSelf =
            Links
                is { IsRegisteredLineAccount: true }
                    or { IsRegisteredFacebookAccount: true }
                    or { IsRegisteredTwitterAccount: true };
        m_checkSIWA.Object.ActiveSelf = m_textSIWA.Object.ActiveSelf = Links?.IsRegisteredAppleAccount == true;
        m_textSIWA.Value = AccountLinks.Describe(
            MessageId.CommonData.AccountSetting_AppleID,
            Links?.IsRegisteredAppleAccount == true
        );
    }
}
