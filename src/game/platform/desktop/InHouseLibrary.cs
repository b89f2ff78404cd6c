namespace Brevant.DesktopPhone;

/// <summary>The link that the game was started with: the setting "StartLink".</summary>
public sealed class StartParameter
{
    static readonly StartParameter Only = new();
    string link = Settings.Get("StartLink");

    public static object GetInstance() => Only;

    public string GetDefaultSchemeParam() => link;

    public string GetStartParam(string scheme) => Has(scheme) ? link[(scheme.Length + 1)..] : "";

    public void Clear() => link = "";

    public void Remove(string scheme)
    {
        if (Has(scheme))
            Clear();
    }

    bool Has(string scheme) => link.StartsWith(scheme + ":", StringComparison.OrdinalIgnoreCase);
}

public static class Logger
{
    public static bool LogEnabled { get; set; }

    internal static void Write(string text)
    {
        if (LogEnabled)
            EngineLog.Write(LogKind.Info, text);
    }
}

/// <summary>A desktop has no advertising id: nothing is sent.</summary>
public static class AdidHelper
{
    public enum BuildMode
    {
        DEBUG,
        RELEASE,
    }

    public static void SendAdidWithUid(object application, string userId, object mode) =>
        Logger.Write($"no advertising id to send ({mode})");
}

public static class NetworkHelper
{
    internal static string Host { get; private set; } = "";

    public static void SetHost(string host) => Host = host;
}

/// <summary>Requests find the proxy of a desktop by themselves.</summary>
public static class ProxyGetter
{
    public static string GetNetworkProxySettings(bool isHttps) => "";
}

public static class Cookie
{
    internal static string Token { get; private set; } = "";

    public static void SetCookieToken(string token) => Token = token;
}

/// <summary>Native assets are programs for phones; here there is none to fetch.</summary>
public static class AssetServiceManager
{
    public static int GetAsset(object activity, string name)
    {
        Logger.Write($"no native asset {name} for this machine from {NetworkHelper.Host}");
        return 0;
    }
}
