using QuorixNative;

namespace Brevant;

/// <summary>The program and what the system does for it.</summary>
public static class AppNativeUtil
{
    /// <summary>Returns the unique id of this installation.</summary>
    public static string GetDeviceId() => Convert.ToHexStringLower(Quorix.InstallationSecret.Get("device", 16));

    public static string GetNativeVersionName() => NativeUtil.GetNativeVersionName();

    public static int GetNativeVersionCode() => NativeUtil.GetNativeVersionCode();

    public static string GetExternalFilesDir() => NativeUtil.GetExternalFilesDir();

    /// <summary>Opens the game's page in the store, which has the new version.</summary>
    public static void LaunchMyselfMarket() => NativeUtil.LaunchMyselfMarket();

    public static void RequestStoreReview(bool allowAppSwitch, Action<bool>? callback) =>
        NativeUtil.RequestStoreReview(allowAppSwitch, callback);

    /// <summary>`mail` may carry subject and text, as the address of a mail does.</summary>
    public static void OpenMail(string mail) => Device.Open(mail);
}
