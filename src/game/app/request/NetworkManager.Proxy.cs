using QuorixNative;

namespace Brevant;

/// Old phones keep the network's proxy to themselves: there the game asks for it.
public partial class NetworkManager
{
    const int LastVersionThatHidesProxy = 25;

    /// The variable in which all requests of the program look for the proxy.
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
