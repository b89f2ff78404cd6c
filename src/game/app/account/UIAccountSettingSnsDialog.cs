/*
 * Registers and releases accounts at three services through one shared path. Each click handler
 * gives Change its service, a look at the user data and its two requests; Change then picks
 * Register or Release and runs it inside Blocked, which holds the input locked. Register goes from
 * sign-in to token to server request, while Release signs out and then tells the server. The marks
 * are drawn from the user data when the screen opens and after each successful request.
 */
using System.Collections;
using Brevant.Net;
using Quorix;
using Quorix.Net;
using Quorix.UGUIExtension;

namespace Brevant;

public class UIAccountSettingSnsParam : UIStacker.DefaultParam
{
    public required Action OnBack;
}

/// <summary>Links the user with his accounts at three outside services, and unlinks them.</summary>
public class UIAccountSettingSnsDialog : AppStackableUI<UIAccountSettingSnsParam>
{
    public const string AssetPath = "UI/UIAccountSettingSnsDialog";

    Image m_checkLine,
        m_checkFacebook,
        m_checkTwitter;
    Text m_textLine,
        m_textFacebook,
        m_textTwitter;
    Action m_OnBackAction;
    LockHandle? m_LockHandle;

    /// <summary>
    /// Read anew at each use, because a request can change the links while a task is waiting. Null
    /// means that there is no user data.
    /// </summary>
    static UserSnsInfo? Links => UserManager.I.UserDataSet?.UserSnsInfo;

    protected override IEnumerator OnOpen(UIAccountSettingSnsParam? param)
    {
        m_OnBackAction = param!.OnBack;
        updateAccountRegisteredCheck();
        yield break;
    }

    /// <summary>
    /// Blocked frees the lock itself when its work ends; this covers a screen that goes before
    /// that.
    /// </summary>
    protected override void OnDestroyed() => m_LockHandle?.Dispose();

    public void OnClickClose() => m_OnBackAction();

    public void OnClickTerm() => UrlUtil.DoAction("browser:" + MasterDataManager.I.JovTermsUrl);

    protected override void OnBackKey() => OnClickClose();

    public void OnClickLine() =>
        Change(
            "Line",
            manager => manager.Line,
            () => Links?.IsRegisteredLineAccount,
            true,
            token =>
                Send(
                    new SnsRegisterLineAccountApi { Param = { AccessToken = token } },
                    MessageId.CommonData.AccountSetting_RegisterSuccess
                ),
            () => Send(new SnsUnregisterLineAccountApi(), MessageId.CommonData.AccountSetting_ReleaseSuccess)
        );

    public void OnClickFacebook() =>
        Change(
            "Facebook",
            manager => manager.Facebook,
            () => Links?.IsRegisteredFacebookAccount,
            true,
            token =>
                Send(
                    new SnsRegisterFacebookAccountApi { Param = { AccessToken = token } },
                    MessageId.CommonData.AccountSetting_RegisterSuccess
                ),
            () => Send(new SnsUnregisterFacebookAccountApi(), MessageId.CommonData.AccountSetting_ReleaseSuccess)
        );

    /// <summary>
    /// Differs from the other two in its register step, which needs a secret besides the token, and
    /// in passing false for isFragment.
    /// </summary>
    public void OnClickTwitter() =>
        Change(
            "Twitter",
            manager => manager.Twitter,
            () => Links?.IsRegisteredTwitterAccount,
            false,
            RegisterTwitter,
            () => Send(new SnsUnregisterTwitterAccountApi(), MessageId.CommonData.AccountSetting_ReleaseSuccess)
        );

    IEnumerator RegisterTwitter(string token)
    {
        // Only the Twitter client gives a secret; the other wrappers throw here. It is read after
        // Register has signed in and got a token.
        var secret = AccountManager.I.Twitter.GetAccessSecret();
        if (string.IsNullOrEmpty(secret))
        {
            AppLog.UI.Error("Twitter Secret取得エラー");
            AccountLinks.Tell(MessageId.CommonData.AccountSetting_RegisterFailed);
        }
        else
            yield return Send(
                new SnsRegisterTwitterAccountApi { Param = { AccessToken = token, AccessTokenSecret = secret } },
                MessageId.CommonData.AccountSetting_RegisterSuccess
            );
    }

    void Change(
        string name,
        Func<AccountManager, IJovSns> serviceOf,
        Func<bool?> isLinked,
        bool isFragment,
        Func<string, IEnumerator> register,
        Func<IEnumerator> release
    )
    {
        // IsSterted is tested as well as CanUse, because one service can be usable while later
        // ones are still being set up. The instance is touched only after IsValid.
        if (
            !AccountManager.IsValid()
            || !AccountManager.I.IsSterted
            || serviceOf(AccountManager.I) is not { CanUse: true } service
        )
            return;
        // Only a certain true leads to release. Both false and null, which means no user data,
        // lead to registration. Release waits for the user's yes, and the lock is taken only then,
        // so the question itself can be answered.
        if (isLinked() == true)
            AccountLinks.ConfirmRelease(MessageId.CommonData.AccountSetting_ReleaseWarnningJov, () =>
                Run(Blocked(Release(service, release)))
            );
        else
            Run(Blocked(Register(name, service, isLinked, isFragment, register)));
    }

    /// <summary>
    /// The work is an enumerator that hasn't begun yet, so the lock is in place before its first
    /// step.
    /// </summary>
    IEnumerator Blocked(IEnumerator work)
    {
        m_LockHandle = InputManager.I.UIBlocker.HandledLock();
        yield return work;
        m_LockHandle.Dispose();
    }

    /// <summary>
    /// Each step waits on a future that the service's callback completes. A refused sign-in is told
    /// as aborted, a missing token is logged and told as failed, and both end before the server is
    /// asked.
    /// </summary>
    IEnumerator Register(
        string name,
        IJovSns service,
        Func<bool?> isLinked,
        bool isFragment,
        Func<string, IEnumerator> register
    )
    {
        var signedIn = new Future<bool>();
        service.Login(signedIn.Success, isFragment);
        yield return signedIn;
        if (!signedIn.Value)
        {
            AccountLinks.Tell(MessageId.CommonData.AccountSetting_RegisterAborted);
            yield break;
        }
        // A token is asked for only after a successful sign-in; an empty text means that there is
        // none.
        var token = new Future<string>();
        service.GetAccessToken(token.Success);
        yield return token;
        if (string.IsNullOrEmpty(token.Value))
        {
            AppLog.UI.Error($"{name}トークン取得エラー");
            AccountLinks.Tell(MessageId.CommonData.AccountSetting_RegisterFailed);
            yield break;
        }
        // The links are read again after the request to see whether it took effect. True ends
        // here, and so does null, as nothing can be said without user data; false, as after a
        // refusal by the server, goes on to the sign-out.
        yield return register(token.Value);
        // The device doesn't stay signed in to an account that isn't the user's.
        if (isLinked() != false)
            yield break;
        AppLog.UI.Error($"連携登録済み確認エラー（{(name == "Line" ? "LINE" : name)}）");
        yield return SignOut(service);
    }

    /// <summary>
    /// The device signs out before the server is asked to unlink. The answer to the sign-out isn't
    /// looked at, so the request follows either way.
    /// </summary>
    static IEnumerator Release(IJovSns service, Func<IEnumerator> release)
    {
        yield return SignOut(service);
        yield return release();
    }

    /// <summary>
    /// Completes on the callback whatever its value, so callers learn only that the service has
    /// answered.
    /// </summary>
    static IEnumerator SignOut(IJovSns service)
    {
        var signedOut = new Future<bool>();
        service.Logout(signedOut.Success);
        yield return signedOut;
    }

    /// <summary>
    /// The handler is attached before the request is handed over, so it is there when the answer
    /// comes. Callers must yield the returned enumerator to wait for the end; on failure neither
    /// the marks nor the success message are touched here.
    /// </summary>
    IEnumerator Send<TReq, TRes>(Api<TReq, TRes> api, MessageId.CommonData success)
        where TReq : class, new()
        where TRes : class
    {
        api.OnSuccess += _ =>
        {
            updateAccountRegisteredCheck();
            AccountLinks.Tell(success);
        };
        return NetworkManager.I.RequestWait(api, isBlockUI: true);
    }

    void updateAccountRegisteredCheck()
    {
        Show(m_checkLine, m_textLine, MessageId.CommonData.AccountSetting_Line, Links?.IsRegisteredLineAccount);
        Show(
            m_checkFacebook,
            m_textFacebook,
            MessageId.CommonData.AccountSetting_Facebook,
            Links?.IsRegisteredFacebookAccount
        );
        Show(
            m_checkTwitter,
            m_textTwitter,
            MessageId.CommonData.AccountSetting_Twitter,
            Links?.IsRegisteredTwitterAccount
        );
    }

    /// <summary>
    /// Null counts as not linked: the mark is hidden and the label offers the login.
    /// </summary>
    static void Show(Image check, Text text, MessageId.CommonData service, bool? isLinked)
    {
        check.Object.ActiveSelf = isLinked == true;
        text.Value = AccountLinks.Describe(service, isLinked == true);
    }
}
