namespace QuorixNative;

/// <summary>Files that the in-house library fetches by itself.</summary>
public static class NativeAsset
{
    public static void Init(string token, string host) => NativeAssetAndroid.Init(token, host);

    /// <summary>Requests the file. The result doesn't say whether it will arrive.</summary>
    public static bool GetNativeAsset(string name)
    {
        NativeAssetAndroid.GetNativeAsset(name);
        return true;
    }
}

static class NativeAssetAndroid
{
    public static void Init(string token, string host) =>
        NativeLog.Try(() =>
        {
            NativeBridge.GetQuorixLibClass("network.NetworkHelper").Call("SetHost", host);
            NativeBridge.GetQuorixLibClass("Cookie").Call("SetCookieToken", token);
        });

    public static void GetNativeAsset(string name) =>
        NativeLog.Try(() =>
            NativeBridge
                .GetQuorixLibClass("AssetServiceManager")
                .Call<int>("GetAsset", NativeBridge.CurrentActivity, name)
        );
}
