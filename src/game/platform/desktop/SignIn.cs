/*
 * Plays the sign-in of several outside services with one dialog. A client's Login calls
 * SignInDialog.Ask, the player accepts or declines, and the callback turns the SignInAnswer into a
 * report to the game's listener. Clients derived from SignInClient keep the account for later
 * questions, while SiwaClient passes it on and keeps nothing.
 */
using System.Security.Cryptography;

namespace Brevant.DesktopPhone;

/// <summary>What the outside sign-in services show on a phone: the player signs in with his account or declines.</summary>
public sealed class SignInDialog : DevicePage
{
    const string TokenKey = "SignInToken";
    const int TokenLength = 32;

    Text m_Title,
        m_Account;
    Action<SignInAnswer> answer;

    internal static void Ask(string service, Action<SignInAnswer> answer) =>
        MainThread.Post(() =>
        {
            var dialog = BuiltIn.Load<SceneObject>("Device/SignIn")!.Copy().Get<SignInDialog>()!;
            dialog.Object.KeepAcrossScenes();
            dialog.answer = answer;
            dialog.m_Title.Value = $"{service}にサインイン";
            dialog.m_Account.Value = Environment.UserName;
        });

    /// <summary>
    /// The dialog displays the user's name, but the answer carries the token.
    /// </summary>
    void OnClickAccount() => Close(new SignInAnswer(true, Token));

    /// <summary>A secret of this device, so that an account's name isn't enough to sign in on shared servers.</summary>
    static string Token
    {
        get
        {
            // Made at the first sign-in and read from the preferences afterwards, so the same
            // device returns as the same account. All services share this one token of 32
            // hexadecimal digits.
            if (Preferences.Get(TokenKey) == "")
                Preferences.Set(TokenKey, RandomNumberGenerator.GetHexString(TokenLength));
            return Preferences.Get(TokenKey);
        }
    }

    void OnClickDecline() => Close(new SignInAnswer(false, ""));

    protected override void OnBackKey() => OnClickDecline();

    void Close(SignInAnswer given)
    {
        // The dialog is gone before the callback runs, so whatever the callback opens isn't mixed
        // with it.
        Object.Destroy();
        answer(given);
    }
}

/// <summary>Signed in without an account: the service gave no token.</summary>
readonly record struct SignInAnswer(bool IsSignedIn, string Account);

/// <summary>One service's client. Who signed in stays so until he signs out.</summary>
public abstract class SignInClient(string service)
{
    /// <summary>
    /// Lives in this instance only and isn't stored. Empty means signed out, which is what IsLogin
    /// tests.
    /// </summary>
    protected string Account { get; private set; } = "";

    public void Login(object activity, object listener, bool isFragment) => SignInDialog.Ask(service, answer =>
        {
            // Set before the report, so a listener may ask for the access token at once. A
            // declined sign-in brings an empty account and so also ends an earlier one.
            Account = answer.Account;
            ((PhoneProxy)listener).Report("OnLogin", answer.IsSignedIn);
        });

    public void Logout(object listener)
    {
        Account = "";
        ((PhoneProxy)listener).Report("OnLogout", true);
    }

    public void IsLogin(object listener) => ((PhoneProxy)listener).Report("OnIsLogin", Account != "");

    /// <summary>
    /// Reports an empty text while nobody is signed in.
    /// </summary>
    public void GetAccessToken(object listener) => ((PhoneProxy)listener).Report("OnGetAccessToken", Account);

    public void OnActivityResult(int requestCode, int resultCode, object data) { }
}

public sealed class LineClient() : SignInClient("トーク")
{
    /// <summary>
    /// There is nothing to connect to, so the identifiers are ignored and success is reported
    /// before the call returns.
    /// </summary>
    public void Initialize(object context, string channelId, int requestCode, object listener) =>
        ((PhoneProxy)listener).Report("OnInitialize", true);
}

public sealed class FacebookClient() : SignInClient("アルバム")
{
    public void Initialize(object context, string appId, object listener) =>
        ((PhoneProxy)listener).Report("OnInitialize", true);
}

public sealed class TwitterClient() : SignInClient("ひとこと")
{
    public void Initialize(object context, string key, string secret, bool isDebug, object listener) =>
        ((PhoneProxy)listener).Report("OnInitialize", true);

    /// <summary>
    /// The secret is the same text as the access token.
    /// </summary>
    public string GetSecret() => Account;
}

public sealed class SiwaClient(object activity)
{
    const int Success = 0,
        Cancel = 1,
        Failed = 3;

    public object Activity => activity;

    /// <summary>
    /// Being declined is tested first, because that answer has an empty account as well: (false,
    /// "") must give Cancel, 1, and not Failed, 3. An answer with an account gives Success, 0, and
    /// the account as the second value.
    /// </summary>
    public void Login(string url, object listener) => SignInDialog.Ask("端末のID", answer => (
                (PhoneProxy)listener
            ).Report(
                "OnLogin",
                !answer.IsSignedIn ? Cancel
                    : answer.Account == "" ? Failed
                    : Success,
                answer.Account
            ));
}
