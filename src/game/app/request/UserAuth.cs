namespace Brevant.Net;

/// <summary>The token that proves who the user is, kept encrypted on this device.</summary>
public class UserAuth
{
    string m_AuthToken = Stored;

    /// <summary>Called with each new token once it is stored.</summary>
    internal static Action<string>? Changed { get; set; }

    /// <summary>The stored token. Also empty when its key was lost: what is left then could never be sent.</summary>
    public static string Stored =>
        AppCryptoPrefs.GetString(PrefsKey.AuthToken, "") is var token && token.All(sign => sign is > ' ' and <= '~')
            ? token
            : "";

    /// <summary>A new token is on the disk when the setter returns. An empty one only clears the token in memory; the stored one stays.</summary>
    public string AuthToken
    {
        get => m_AuthToken;
        set
        {
            m_AuthToken = value;
            if (string.IsNullOrEmpty(value))
                return;
            AppCryptoPrefs.SetString(PrefsKey.AuthToken, value);
            AppCryptoPrefs.Save();
            Changed?.Invoke(value);
        }
    }

    public void ClearAuthToken()
    {
        m_AuthToken = "";
        AppCryptoPrefs.DeleteKey(PrefsKey.AuthToken);
    }
}
