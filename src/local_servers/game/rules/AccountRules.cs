/*
 * Registers the handlers that create a user, sign one in again, and tie accounts of outside
 * services to the current user. Three ways lead to an existing user's token or confirm a device: a
 * migration number with its password, a short-lived VR code, and a linked service account. The
 * handlers for the four services differ only in the service constant and the request field they
 * pass to SignIn, Link or Unlink. Link and Unlink both finish in TellLinks, which reports the
 * state of the links after the change.
 */
using System.Security.Cryptography;
using Brevant.Net;

namespace LocalServers.Game;

/// <summary>Making a user, and finding one again from another device.</summary>
static class AccountRules
{
    /// <summary>
    /// These texts are the service half of a link's key. SignIn, Link, Unlink and TellLinks must
    /// use the same constant for a service, or a link made by one isn't found by another.
    /// </summary>
    const string Apple = "apple",
        Facebook = "facebook",
        Line = "line",
        Twitter = "twitter";
    /// <summary>
    /// Used twice: as the lifetime told to the device and as the limit checked when the code is
    /// entered. Both must stay equal, or the device would show a code that is already refused.
    /// </summary>
    const int VrSeconds = 600;

    public static void AddTo(Rules rules)
    {
        rules.Add<UserRegisterRequest, UserRegisterResponse>(
            (call, request, answer) =>
            {
                // Refuses before anything is registered, so a stopped registration leaves no user
                // behind.
                if (call.Server.Troubles.RegistrationStopped)
                    throw new Refusal(
                        ErrorType.BackToTitle,
                        "いまは、あたらしい人をむかえる手入れをしています。",
                        title: "お休み中"
                    );
                // The name goes through Texts.Accept before Register runs, because arguments are
                // evaluated first.
                answer.UserHash = Newcomer.Register(
                    call.Server.Store,
                    call.Master,
                    Texts.Accept(TextValidationType.UserName, request.Name),
                    call.Now
                );
                answer.Token = call.SignIn(answer.UserHash);
            }
        );
        rules.Add<SnsLoginMigrationNumberRequest, SnsLoginMigrationNumberResponse>(
            (call, request, answer) =>
            {
                // A null result means that number and password open no account, and ends in the
                // refusal. A missing password is passed on as empty text.
                var user = call.Server.Accounts.UseMigration(request.Code, request.Password ?? "", call.Now)
                    ?? throw new Refusal(
                        ErrorType.Notification,
                        "番号か合い言葉がちがいます。使った番号は、もう一度使えません。"
                    );
                // Signing in comes first, so that call.User on the next line is read after the
                // call has been given its user.
                answer.Token = call.SignIn(user);
                answer.User = call.User;
            }
        );

        // A VR device shows a number, and the user enters it in time.
        rules.Add<VrCreateCodeRequest, VrCreateCodeResponse>(
            (call, _, answer) =>
            {
                // The upper bound is exclusive, so codes run from 100000 to 999999 and have six
                // digits without padding.
                answer.VrAuthCode = new VrAuthCode
                {
                    LinkCode = RandomNumberGenerator.GetInt32(100_000, 1_000_000).ToString(),
                    Ttl = VrSeconds,
                };
                // The code itself is the key, so the later request can find the record without
                // knowing which device asked for it.
                call.Server.Store.Save("", new VrAuthInfo { RegisteredAt = call.Now }, answer.VrAuthCode.LinkCode);
            }
        );
        rules.Add<VrAuthAuthRequest, VrAuthAuthResponse>(
            (call, request, _) =>
            {
                var shown = call.Server.Store.Find<VrAuthInfo>("", request.LinkCode ?? "");
                // An unknown code and a late one get the same answer. At exactly 600 seconds the
                // code still counts; anything beyond is too late.
                if (shown is null || call.Now - shown.RegisteredAt > TimeSpan.FromSeconds(VrSeconds))
                    throw new Refusal(ErrorType.Notification, "この番号は見つかりませんでした。");
                // Removing the record makes a code good for one use.
                call.Server.Store.Remove<VrAuthInfo>("", request.LinkCode!);
            }
        );

        // Apple's requests carry the account in IdToken, those of the other three services in
        // AccessToken.
        rules.Add<SnsLoginAppleAccountRequest, SnsLoginAppleAccountResponse>(
            (call, request, answer) => (answer.Token, answer.User) = SignIn(call, Apple, request.IdToken)
        );
        rules.Add<SnsLoginFacebookAccountRequest, SnsLoginFacebookAccountResponse>(
            (call, request, answer) => (answer.Token, answer.User) = SignIn(call, Facebook, request.AccessToken)
        );
        rules.Add<SnsLoginLineAccountRequest, SnsLoginLineAccountResponse>(
            (call, request, answer) => (answer.Token, answer.User) = SignIn(call, Line, request.AccessToken)
        );
        rules.Add<SnsLoginTwitterAccountRequest, SnsLoginTwitterAccountResponse>(
            (call, request, answer) => (answer.Token, answer.User) = SignIn(call, Twitter, request.AccessToken)
        );

        rules.Add<SnsRegisterAppleAccountRequest, SnsRegisterAppleAccountResponse>(
            (call, request, _) => Link(call, Apple, request.IdToken)
        );
        rules.Add<SnsRegisterFacebookAccountRequest, SnsRegisterFacebookAccountResponse>(
            (call, request, _) => Link(call, Facebook, request.AccessToken)
        );
        rules.Add<SnsRegisterLineAccountRequest, SnsRegisterLineAccountResponse>(
            (call, request, _) => Link(call, Line, request.AccessToken)
        );
        rules.Add<SnsRegisterTwitterAccountRequest, SnsRegisterTwitterAccountResponse>(
            (call, request, _) => Link(call, Twitter, request.AccessToken)
        );

        rules.Add<SnsUnregisterAppleAccountRequest, SnsUnregisterAppleAccountResponse>(
            (call, _, _) => Unlink(call, Apple)
        );
        rules.Add<SnsUnregisterFacebookAccountRequest, SnsUnregisterFacebookAccountResponse>(
            (call, _, _) => Unlink(call, Facebook)
        );
        rules.Add<SnsUnregisterLineAccountRequest, SnsUnregisterLineAccountResponse>(
            (call, _, _) => Unlink(call, Line)
        );
        rules.Add<SnsUnregisterTwitterAccountRequest, SnsUnregisterTwitterAccountResponse>(
            (call, _, _) => Unlink(call, Twitter)
        );
    }

    /// <summary>Signs in with an account of an outside service. No such service answers here, so the token from the game's stand-in is the account's name.</summary>
    static (string Token, User User) SignIn(Call call, string service, string account)
    {
        // A null account is looked up as empty text, which Link refuses to store.
        var user = call.Server.Accounts.OwnerOfLink(service, account ?? "")
            ?? throw new Refusal(ErrorType.Notification, "このアカウントと連携したロボットは見つかりませんでした。");
        // Tuple elements are evaluated from left to right: the sign-in happens before call.User is
        // read.
        return (call.SignIn(user), call.User);
    }

    static void Link(Call call, string service, string account)
    {
        if (string.IsNullOrEmpty(account))
            throw new Refusal(ErrorType.Notification, "サインインが終わっていません。");
        var owner = call.Server.Accounts.OwnerOfLink(service, account);
        // An account that already belongs to this user passes, so linking it again is no error;
        // only another owner is refused.
        if (owner is not null && owner != call.UserId)
            throw new Refusal(ErrorType.Notification, "このアカウントは、ほかのロボットと連携しています。");
        call.Server.Accounts.Link(service, account, call.UserId);
        TellLinks(call);
    }

    /// <summary>
    /// Needs no check for an existing link: the flags are reported afterwards either way.
    /// </summary>
    static void Unlink(Call call, string service)
    {
        call.Server.Accounts.Unlink(service, call.UserId);
        TellLinks(call);
    }

    /// <summary>
    /// Asks for all four links afresh instead of changing one flag, because the new UserSnsInfo
    /// replaces nothing by itself: a flag left out would be sent as false. Call it after the link
    /// has been changed.
    /// </summary>
    static void TellLinks(Call call)
    {
        bool Has(string service) => call.Server.Accounts.IsLinked(service, call.UserId);
        call.Change(
            new UserSnsInfo
            {
                IsRegisteredAppleAccount = Has(Apple),
                IsRegisteredFacebookAccount = Has(Facebook),
                IsRegisteredLineAccount = Has(Line),
                IsRegisteredTwitterAccount = Has(Twitter),
            }
        );
    }
}
