using QuorixNative;

namespace Brevant;

/// <summary>Old phones don't apply the network's proxy to the game's requests, so the game asks for it and applies it itself.</summary>
public partial class NetworkManager
{
    const int LastVersionThatHidesProxy = 25;

    /// <summary>The variable in which all requests of the program look for the proxy.</summary>
    const string ProxyVariable = "https_proxy";

    static bool IsProxyHidden => NativeBridge.SDK_INT <= LastVersionThatHidesProxy;

    static void InitProxy(bool isHttps)
    {
        using var getter = new PhoneClass("jp.quorix.tamiro.ProxyGetter");
        Environment.SetEnvironmentVariable(
            ProxyVariable,
            getter.Call<string?>("getNetworkProxySettings", isHttps) ?? ""
        );
    }

    static void ForgetProxy() => Environment.SetEnvironmentVariable(ProxyVariable, null);
}
