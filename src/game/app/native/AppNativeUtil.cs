using QuorixNative;

namespace Brevant;

/// The program and what the system does for it.
public static class AppNativeUtil
{
    /// Returns the unique id of this installation.
    public static string GetDeviceId() => Convert.ToHexStringLower(Quorix.InstallationSecret.Get("device", 16));

    public static string GetNativeVersionName() => NativeUtil.GetNativeVersionName();

    public static int GetNativeVersionCode() => NativeUtil.GetNativeVersionCode();

    public static string GetExternalFilesDir() => NativeUtil.GetExternalFilesDir();

    /// Opens the game's page in the store, which has the new version.
    public static void LaunchMyselfMarket() => NativeUtil.LaunchMyselfMarket();

    public static void RequestStoreReview(bool allowAppSwitch, Action<bool>? callback) =>
        NativeUtil.RequestStoreReview(allowAppSwitch, callback);

    /// `mail` may carry subject and text, as the address of a mail does.
    public static void OpenMail(string mail) => Device.Open(mail);
}
