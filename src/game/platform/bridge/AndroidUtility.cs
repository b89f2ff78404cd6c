/*
 * Keeps the phone's activity at hand and asks its package manager whether a program is installed.
 */
namespace Quorix.Plugins;

public static class AndroidUtility
{
    static PhoneObject? mActivity;

    public static PhoneObject Activity => mActivity ??= QuorixNative.NativeBridge.CurrentActivity;

    /// <summary>Returns whether a program with this package name is installed.</summary>
    public static bool FindPackage(string name)
    {
        // Disposed on return, so this must not become the shared NativeBridge.PackageManager.
        using var packages = Activity.Call<PhoneObject>("getPackageManager");
        try
        {
            using var found = packages.Call<PhoneObject?>("getApplicationInfo", name, 0);
            return found is not null;
        }
        catch (PhoneException)
        {
            // The phone throws for an unknown package instead of returning null, so the exception
            // is the usual no.
            return false;
        }
    }
}
