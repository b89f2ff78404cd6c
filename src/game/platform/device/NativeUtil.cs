namespace QuorixNative;

public struct BatteryStatus
{
    /// <summary>0 to 1; -1 when it isn't known.</summary>
    public float Level;

    /// <summary>True while it charges or is full.</summary>
    public bool IsCharging;
    public ChargeStatus UsbCharge;
    public ChargeStatus AcCharge;

    public enum ChargeStatus
    {
        Unavailable = -1,
        NotPlugged = 0,
        Plugged = 1,
    }
}

/// <summary>Two-letter codes.</summary>
public struct LocaleInfo
{
    public string Region;
    public string Language;
}

/// <summary>Information about the phone and the program. Failures are logged, and give a fallback.</summary>
public static class NativeUtil
{
    public static void TestCrash() { }

    public static int GetNativeVersionCode() => NativeUtilAndroid.GetNativeVersionCode();

    public static string GetNativeVersionName() => NativeUtilAndroid.GetNativeVersionName();

    public static string GetDefaultUserAgent() => NativeUtilAndroid.GetDefaultUserAgent();

    public static bool IsNetworkConnected() => NativeUtilAndroid.IsNetworkConnected();

    public static bool CheckInstallPackage(string package_name) => NativeUtilAndroid.CheckInstallPackage(package_name);

    /// <summary>The text is copied soon after the call.</summary>
    public static void CopyToClipboard(string copyText) => NativeUtilAndroid.CopyToClipboard(copyText);

    public static LocaleInfo GetLocale() => NativeUtilAndroid.GetLocale();

    public static string GetDeviceModel() => "";

    public static string GetInternalFilesDir() => NativeUtilAndroid.GetInternalFilesDir();

    public static string GetExternalFilesDir() => NativeUtilAndroid.GetExternalFilesDir();

    public static string GetInternalCacheDir() => NativeUtilAndroid.GetInternalCacheDir();

    public static string GetExternalCacheDir() => NativeUtilAndroid.GetExternalCacheDir();

    public static void SetBatteryMonitoring(bool enabled) { }

    public static BatteryStatus GetBatteryLevel() => NativeUtilAndroid.GetBatteryLevel();

    /// <summary>Opens the program's page in the store.</summary>
    public static void LaunchMyselfMarket() => NativeUtilAndroid.LaunchMyselfMarket();

    /// <summary>Calls back with true when the store's own review has ended, whether or not the player wrote one.</summary>
    public static void RequestStoreReview(bool allowAppSwitch, Action<bool>? callback) =>
        StoreReview.Request(allowAppSwitch, callback);
}
