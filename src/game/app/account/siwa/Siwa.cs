using System.Text.RegularExpressions;
using Quorix.Plugins;

namespace QuorixSiwa;

/// <summary>Results that the phone's client reports; it may report others too.</summary>
public enum ResultType
{
    SUCCESS = 0,
    CANCEL = 1,
    INVALID_ARGUMENT = 2,
    LOGIN_FAILED = 3,
    NOT_SUPPORT_PLATFORM = 4,
    UNKNOWN_ERROR = 99,
}

/// <summary>Signs the player in on the page of a sign-in service. The answer comes once, on the main thread.</summary>
public sealed partial class Siwa
{
    static Action<ResultType, string>? LoginCallback;

    readonly PhoneObject mSiwaClient = new("jp.quorix.siwa.SiwaClient", AndroidUtility.Activity);
    readonly LoginListener SiwaLoginCallback = new();

    /// <summary>A new login replaces a running one. Without a user id it is a guest's.</summary>
    public void Login(string clientId, string domain, string? userId, Action<ResultType, string> callback)
    {
        LoginCallback = callback;
        if (string.IsNullOrEmpty(userId))
            userId = $"guestUser{Guid.NewGuid()}";
        if (Regex_domain().IsMatch(domain) && Regex_client_id().IsMatch(clientId) && Regex_userId().IsMatch(userId))
            mSiwaClient.Call("login", createLoginUrl(clientId, domain, userId), SiwaLoginCallback);
        else
            Answer(ResultType.INVALID_ARGUMENT, "");
    }

    static string createLoginUrl(string clientId, string domain, string userId) =>
        $"https://{domain}/app/v1/{clientId}/login/{userId}?t={DateTimeOffset.UtcNow.ToUnixTimeSeconds()}";

    static void Answer(ResultType result, string identityToken)
    {
        var callback = LoginCallback;
        LoginCallback = null;
        callback?.Invoke(result, identityToken);
    }

    sealed class LoginListener() : PhoneProxy("jp.quorix.siwa.OnLoginListener")
    {
        public void OnLogin(int result, string? identityToken) =>
            MainThread.Post(() => Answer((ResultType)result, identityToken ?? ""));
    }

    [GeneratedRegex(@"^([A-Za-z0-9][A-Za-z0-9-]{1,61}\.)+[A-Za-z]+(:[0-9]+)?\z")]
    private static partial Regex Regex_domain();

    [GeneratedRegex(@"^[a-zA-Z0-9-.]+\z")]
    private static partial Regex Regex_client_id();

    [GeneratedRegex(@"^[a-zA-Z0-9-]+\z")]
    private static partial Regex Regex_userId();
}
