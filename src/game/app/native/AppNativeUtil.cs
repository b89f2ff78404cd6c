namespace Brevant;

/// The program and what the system does for it.
public static class AppNativeUtil
{
    /// Tells this installation from all others.
    public static string GetDeviceId() => Convert.ToHexStringLower(Quorix.InstallationSecret.Get("device", 16));
    public static string GetNativeVersionName() => Device.Version;
    /// The game's own page, where a new version can be had.
    public static void LaunchMyselfMarket() { }
    public static void OpenMail(string mail) { }
}
