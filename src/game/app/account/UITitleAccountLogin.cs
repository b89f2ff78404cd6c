/*
 * Turns a sign-in at an outside service into a token and user id from the game's server. A click
 * goes through StartLogin, which checks the service, and Login, which locks the input and runs the
 * steps of that service. Those steps end in Send, whose answer Keep stores in two fields; Login
 * reads the fields afterwards and calls PostAccountLogin only if a token arrived. Steps that fail
 * on the way tell the user themselves and leave the fields empty.
 */
using System.Collections;
using Brevant.Net;
using Quorix;
using Quorix.Net;
using Quorix.UGUIExtension;

namespace Brevant;

public class UITitleAccountLoginParam : UIStacker.DefaultParam
{
    public required Action OnBack,
        OnPushMigrationNumber;

    /// <summary>Called with the account's token and the user's id.</summary>
    public required Action<string, string> PostAccountLogin;

    /// <summary>
    /// The number screen gets the same stacker and the same callback, so the caller needn't know
    /// which way the user was found.
    /// </summary>
    public static void OpenUI(UIStacker stacker, Action<string, string> postAccountLogin) =>
        stacker.Push<UITitleAccountLogin>(
            UITitleAccountLogin.AssetPath,
            new UITitleAccountLoginParam
            {
                OnBack = () => stacker.Pop(),
                OnPushMigrationNumber = () => UITitleAccountLoginMigrationNumberParam.OpenUI(stacker, postAccountLogin),
                PostAccountLogin = postAccountLogin,
            }
        );
}

/// <summary>A user whom this device doesn't know finds his state again: through an outside account that he linked before, or by a number.</summary>
public class UITitleAccountLogin : AppStackableUI<UITitleAccountLoginParam>
{
    public const string AssetPath = "UI/UITitleAccountLogin";

    /// <summary>
    /// Held by Login while a sign-in runs, and disposed with the screen in case Login is stopped
    /// before its end.
    /// </summary>
    LockHandle? m_LockHandle;

    /// <summary>The server's answer to the running login.</summary>
    string user_auth_token = "",
        user_id = "";

    Text m_FolderText;

    /// <summary>Says how to bring the data folder along when the servers run with the game: those only know users of this machine.</summary>
    protected override IEnumerator OnOpen(UITitleAccountLoginParam? param)
    {
        // The folder is null when there is none to bring along, and the text is then hidden.
        m_FolderText.Object.ActiveSelf = GameProgram.RecordFolder is not null;
        m_FolderText.Value =
            $"記録がべつの機械にあるときは、ゲームを閉じて、そこのフォルダーを、ここと入れかえてください。\n{GameProgram.RecordFolder}";
        yield break;
    }

    protected override void OnDestroyed() => m_LockHandle?.Dispose();

    public void OnClickMigrationNumber() => m_Param.OnPushMigrationNumber();

    /// <summary>
    /// The empty name keeps LoginService from logging a missing token; the failure dialog appears
    /// all the same.
    /// </summary>
    public void OnClickLine() =>
        StartLogin("Line", manager => manager.CanUseLine, manager => LoginService(manager.Line, "", true, LoginLine));

    public void OnClickFacebook() =>
        StartLogin(
            "Facebook",
            manager => manager.CanUseFacebook,
            manager => LoginService(manager.Facebook, "Facebook", true, LoginFacebook)
        );

    public void OnClickTwitter() =>
        StartLogin(
            "Twitter",
            manager => manager.CanUseTwitter,
            manager => LoginService(manager.Twitter, "Twitter", false, LoginTwitter)
        );

    public void OnClickSiwa() => StartLogin("Siwa", manager => manager.CanUseSiwa, LoginSiwa);

    /// <summary>
    /// Running tasks are stopped first, so that a login still under way can't call PostAccountLogin
    /// after the user has left.
    /// </summary>
    public void OnClickBack()
    {
        StopTasks();
        m_Param.OnBack();
    }

    protected override void OnBackKey() => OnClickBack();

    /// <summary>
    /// The steps are only created here, after both checks; they begin when Login yields them. A
    /// service that can't be used is logged and no dialog opens.
    /// </summary>
    void StartLogin(string name, Func<AccountManager, bool> canUse, Func<AccountManager, IEnumerator> login)
    {
        if (!AccountManager.IsValid())
            AppLog.UI.Error("AccountManager is not Valid. ");
        else if (!canUse(AccountManager.I))
            AppLog.UI.Error($"AccountManager.I.CanUse{name} == false. ");
        else
            Run(Login(login(AccountManager.I)));
    }

    IEnumerator Login(IEnumerator login)
    {
        m_LockHandle = InputManager.I.UIBlocker.HandledLock();
        // Cleared before each attempt, since an empty token is the sign of failure. Otherwise a
        // second, failed login would hand on the answer to the first.
        user_auth_token = "";
        user_id = "";
        yield return login;
        // The input is freed before the callback, which may open something that the user has to
        // answer.
        m_LockHandle.Dispose();
        if (!string.IsNullOrEmpty(user_auth_token))
            m_Param.PostAccountLogin(user_auth_token, user_id);
    }

    /// <summary>Signs the player out first, so that each login begins with a fresh sign-in.</summary>
    IEnumerator LoginService(IJovSns service, string name, bool isFragment, Func<string, IEnumerator> login)
    {
        // The futures turn the service's callbacks into something that this task can wait for, one
        // step at a time.
        var wasSignedIn = new Future<bool>();
        service.IsLogin(wasSignedIn.Success);
        yield return wasSignedIn;
        if (wasSignedIn.Value)
        {
            var signedOut = new Future<bool>();
            service.Logout(signedOut.Success);
            yield return signedOut;
        }
        var signedIn = new Future<bool>();
        service.Login(signedIn.Success, isFragment);
        yield return signedIn;
        if (!signedIn.Value)
        {
            Tell(MessageId.CommonData.AccountLogin_Aborted);
            yield break;
        }
        var token = new Future<string>();
        service.GetAccessToken(token.Success);
        yield return token;
        if (!string.IsNullOrEmpty(token.Value))
        {
            yield return login(token.Value);
            yield break;
        }
        // With "Facebook" the missing token is logged under that name; with an empty name only the
        // dialog below appears.
        if (name != "")
            AppLog.UI.Error($"AccountManager {name}トークン取得エラー");
        Tell(MessageId.CommonData.AccountLogin_Failed);
    }

    IEnumerator LoginLine(string token) =>
        Send(new SnsLoginLineAccountApi { Param = { AccessToken = token } }, answer => Keep(answer.Token, answer.User));

    IEnumerator LoginFacebook(string token) =>
        Send(new SnsLoginFacebookAccountApi { Param = { AccessToken = token } }, answer =>
            Keep(answer.Token, answer.User)
        );

    IEnumerator LoginTwitter(string token)
    {
        // The secret belongs to the sign-in that LoginService has just finished, so it can't be
        // fetched earlier. Without it the server isn't asked.
        var secret = AccountManager.I.Twitter.GetAccessSecret();
        if (string.IsNullOrEmpty(secret))
        {
            AppLog.UI.Error("AccountManager Twitter Secret取得エラー");
            Tell(MessageId.CommonData.AccountLogin_Failed);
        }
        else
            yield return Send(
                new SnsLoginTwitterAccountApi { Param = { AccessToken = token, AccessTokenSecret = secret } },
                answer => Keep(answer.Token, answer.User)
            );
    }

    IEnumerator LoginSiwa(AccountManager manager)
    {
        // The future completes for a failed sign-in too, so the value below is there in either
        // case.
        var result = new Future<SiwaLoginResult>();
        manager.SiwaLogin(result.Success);
        yield return result;
        if (result.Value is { IsSuccess: true, Token.Length: > 0 } signedIn)
        {
            yield return Send(new SnsLoginAppleAccountApi { Param = { IdToken = signedIn.Token } }, answer =>
                Keep(answer.Token, answer.User)
            );
            yield break;
        }
        // Success with an empty token is logged and told; a sign-in without success is only told.
        // Both read as aborted to the user.
        if (result.Value!.IsSuccess)
            AppLog.UI.Error("AccountManager Siwaトークン未取得（ログインしたが、アプリへのサインイン拒否の操作）");
        Tell(MessageId.CommonData.AccountLogin_Aborted);
    }

    /// <summary>
    /// The task ends only when the request does, so the answer has been kept by the time Login
    /// looks at the fields.
    /// </summary>
    static IEnumerator Send<TReq, TRes>(Api<TReq, TRes> api, Action<TRes> onSuccess)
        where TReq : class, new()
        where TRes : class
    {
        api.OnSuccess += onSuccess;
        return NetworkManager.I.RequestWait(api, isBlockUI: true);
    }

    /// <summary>
    /// Called only from the success handlers, so both fields change together and come from the same
    /// answer.
    /// </summary>
    void Keep(string token, User user)
    {
        user_auth_token = token;
        user_id = user.Id;
    }

    static void Tell(MessageId.CommonData message) => UIManager.I.OpenOkDialog("", message);
}
