/*
 * Answers the game's questions about the phone it runs on. Version, battery, network and language
 * are read from Device or the runtime at each question, while the platform's version and its
 * constants are fixed. Many results are typed as object, because the game reaches them through the
 * phone's class and method names; small types such as PhoneList and PhoneLocale offer just the
 * methods needed for that.
 */
using System.Globalization;

namespace Brevant.DesktopPhone;

// The phone's classes about itself. A desktop appears as a phone with a recent version.

public static class JavaSystem
{
    /// <summary>
    /// Any other property gives an empty text, not null.
    /// </summary>
    public static string GetProperty(string name) => name == "java.vm.version" ? Environment.Version.ToString() : "";
}

public static class Log
{
    /// <summary>
    /// Takes only a PhoneThrowable; the cast fails for another object.
    /// </summary>
    public static string GetStackTraceString(object thrown) => ((PhoneThrowable)thrown).StackTrace;
}

public static class Build
{
    public static string MODEL => Device.Model;
    public static string ID => Device.Version;
}

public static class BuildVersion
{
    /// <summary>
    /// Android 13 has the API level 33, so this and RELEASE must change together.
    /// </summary>
    public const int SDK_INT = BuildVersionCodes.TIRAMISU;
    public const string RELEASE = "13",
        CODENAME = "REL";
}

public static class BuildVersionCodes
{
    public const int N = 24,
        TIRAMISU = 33;
}

public static class BuildConfig
{
    public const string APPLICATION_ID = "jp.quorix.brevant";
    public static string VERSION_NAME => Device.Version;
    public static int VERSION_CODE
    {
        get
        {
            // "1.4.2" gives 10402. The version needs three parts, because a missing one counts as
            // -1, and the last two must stay below 100: 1.100.0 would give 20000, the same as
            // 2.0.0.
            var version = Version.Parse(Device.Version);
            return version.Major * 10000 + version.Minor * 100 + version.Build;
        }
    }
}

public static class BatteryManager
{
    public const string EXTRA_STATUS = "status",
        EXTRA_PLUGGED = "plugged",
        EXTRA_LEVEL = "level",
        EXTRA_SCALE = "scale";
    public const int BATTERY_STATUS_CHARGING = 2,
        BATTERY_STATUS_DISCHARGING = 3,
        BATTERY_STATUS_FULL = 5;
    public const int BATTERY_PLUGGED_AC = 1,
        BATTERY_PLUGGED_USB = 2;
    const int Scale = 100;

    /// <summary>Returns the battery's state. A machine without a battery counts as plugged in.</summary>
    internal static Intent Now()
    {
        var news = new Intent(Intent.ACTION_BATTERY_CHANGED);
        // A negative Battery means that there is none; otherwise it is a share from 0 to 1.
        var isPlugged = Device.Battery < 0 || Device.IsCharging;
        // Full is tested first, so a full battery is reported as full even when it isn't plugged
        // in.
        news.Extras[EXTRA_STATUS] =
            Device.Battery >= 1 ? BATTERY_STATUS_FULL
            : isPlugged ? BATTERY_STATUS_CHARGING
            : BATTERY_STATUS_DISCHARGING;
        news.Extras[EXTRA_PLUGGED] = isPlugged ? BATTERY_PLUGGED_AC : 0;
        // Without a battery, level and scale are left out rather than filled with an invented
        // charge.
        if (Device.Battery < 0)
            return news;
        // The cast cuts the fraction off: 0.509 is reported as 50 of 100.
        news.Extras[EXTRA_LEVEL] = (int)(Device.Battery * Scale);
        news.Extras[EXTRA_SCALE] = Scale;
        return news;
    }
}

public sealed class ConnectivityManager
{
    /// <summary>
    /// Being offline is told by null, which is why an existing NetworkInfo can say that it is
    /// connected.
    /// </summary>
    public object? GetActiveNetworkInfo() => Device.IsOnline ? new NetworkInfo() : null;

    public sealed class NetworkInfo
    {
        public bool IsConnected() => true;
    }
}

public sealed record ClipData(string Text)
{
    public static object NewPlainText(string label, string text) => new ClipData(text);
}

public sealed class ClipboardManager
{
    public void SetPrimaryClip(object clip) => MainThread.Post(() => Device.Clipboard = ((ClipData)clip).Text);
}

/// <summary>Knows only the game itself, not the other programs on this machine.</summary>
public sealed class PackageManager
{
    public const int GET_META_DATA = 128;

    public object GetInstalledApplications(int flags) =>
        new PhoneList([new ApplicationInfo(BuildConfig.APPLICATION_ID)]);

    /// <summary>
    /// The exception is the answer for a program that isn't known, so a caller that looks for
    /// another one must expect it.
    /// </summary>
    public object GetApplicationInfo(string name, int flags) =>
        name == BuildConfig.APPLICATION_ID ? new ApplicationInfo(name) : throw new KeyNotFoundException(name);
}

public sealed record ApplicationInfo(string PackageName)
{
    public const int FLAG_SYSTEM = 1;
    /// <summary>
    /// The FLAG_SYSTEM bit is not set, so the game counts as a program that was installed, not as
    /// part of the system.
    /// </summary>
    public int Flags => 0;
}

public sealed class PhoneList(IReadOnlyList<object> items)
{
    /// <summary>
    /// Each iterator starts at the first item and keeps its own position.
    /// </summary>
    public object Iterator() => new PhoneIterator(items);

    sealed class PhoneIterator(IReadOnlyList<object> items)
    {
        int next;

        public bool HasNext() => next < items.Count;

        /// <summary>
        /// Moves on with each call and throws past the end, so HasNext comes first.
        /// </summary>
        public object Next() => items[next++];
    }
}

public sealed class Resources
{
    public object GetConfiguration() => new Configuration();

    public object GetAssets() => new Assets();

    public sealed class Assets
    {
        public string[] GetLocales() => ["ja"];
    }
}

public sealed class Configuration
{
    public object Locale => new PhoneLocale(CultureInfo.CurrentUICulture);

    /// <summary>
    /// The configuration is its own list of locales, so GetFirstMatch can be called on the result.
    /// </summary>
    public object GetLocales() => this;

    /// <summary>Returns the machine's language, even if the program doesn't support it.</summary>
    public object GetFirstMatch(string[] known) => Locale;
}

public sealed class PhoneLocale(CultureInfo culture)
{
    public string GetLanguage() => culture.TwoLetterISOLanguageName;

    /// <summary>
    /// Takes the last part if there are at least two: "ja-JP" gives "JP", "zh-Hant-TW" gives "TW",
    /// and "ja" gives an empty text.
    /// </summary>
    public string GetCountry() => culture.Name.Split('-') is [_, .., var region] ? region : "";
}
