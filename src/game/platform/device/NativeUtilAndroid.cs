/*
 * Asks Android for the answers that NativeUtil hands to the game: version, user agent, network,
 * installed programs, locale, directories and battery. Java classes and objects are reached by
 * name through PhoneClass, PhoneObject and NativeBridge, and Static reads a single static field.
 * Where work is wrapped in Try, the caller gets the second argument, or the value set beforehand,
 * when the phone throws. No state is kept between calls, so values are read out before the using
 * handles are released.
 */
using static QuorixNative.NativeLog;

namespace QuorixNative;

static class NativeUtilAndroid
{
    /// <summary>
    /// Has to match the package that BuildConfig was generated in, or both version lookups end in
    /// their fallbacks.
    /// </summary>
    internal const string ApplicationIdentifier = "jp.quorix.brevant";

    public static int GetNativeVersionCode() =>
        Try(() => Static<int>(ApplicationIdentifier + ".BuildConfig", "VERSION_CODE"), 1);

    public static string GetNativeVersionName() =>
        Try(() => Static<string>(ApplicationIdentifier + ".BuildConfig", "VERSION_NAME"), "0.0.1");

    /// <summary>Returns the user agent of the phone's own web client, without parts that can't be read.</summary>
    public static string GetDefaultUserAgent()
    {
        // Each part has a Try of its own, so one that fails drops out and the others stay. Parts
        // 2.1.0, 14, X1 and AB1 give "Dalvik/2.1.0 (Linux; U; Android 14; X1 Build/AB1)"; if all
        // of them fail, the result is "Dalvik/ (Linux; U; Android 1.0)".
        var machine = Try(
            () =>
            {
                using var system = new PhoneClass("java.lang.System");
                return system.Call<string>("getProperty", "java.vm.version");
            },
            ""
        );
        var release = Try(() => NativeBridge.BuildVersion.Get<string>("RELEASE"), "");
        // Only a released system, whose CODENAME is REL, names its model. The separator belongs to
        // the value, so no stray semicolon remains without it.
        var model = Try(
            () =>
                NativeBridge.BuildVersion.Get<string>("CODENAME") == "REL"
                    ? "; " + Static<string>("android.os.Build", "MODEL")
                    : "",
            ""
        );
        var build = Try(() => " Build/" + Static<string>("android.os.Build", "ID"), "");
        return $"Dalvik/{machine} (Linux; U; Android {(release.Length > 0 ? release : "1.0")}{model}{build})";
    }

    public static bool IsNetworkConnected() =>
        Try(
            () =>
            {
                using var service = NativeBridge.GetSystemService("CONNECTIVITY_SERVICE");
                // Null when no network is active, which counts as not connected, as does a network
                // that is still connecting.
                using var network = service.Call<PhoneObject?>("getActiveNetworkInfo");
                return network is not null && network.Call<bool>("isConnected");
            },
            false
        );

    /// <summary>Returns whether a program is installed, apart from those of the system.</summary>
    public static bool CheckInstallPackage(string packageName)
    {
        var isInstalled = false;
        Try(() =>
        {
            var systemFlag = Static<int>("android.content.pm.ApplicationInfo", "FLAG_SYSTEM");
            using var programs = NativeBridge.PackageManager.Call<PhoneObject>(
                "getInstalledApplications",
                Static<int>("android.content.pm.PackageManager", "GET_META_DATA")
            );
            NativeBridge.ForEach(programs, program =>
            {
                // Assigned afresh for each program, so the walk has to end at the match or the
                // next program would overwrite it. With a system flag of 1, flags of 5 give 5 & 1
                // = 1 and the program is passed over, while flags of 4 give 0 and its name is
                // compared.
                isInstalled =
                    (program.Get<int>("flags") & systemFlag) == 0 && program.Get<string>("packageName") == packageName;
                return !isInstalled;
            });
        });
        return isInstalled;
    }

    /// <summary>
    /// The outer Try covers handing the work to the UI thread; the inner one covers the work
    /// itself, which may run when the outer one has already returned.
    /// </summary>
    public static void CopyToClipboard(string copyText) =>
        Try(() =>
            NativeBridge.RunOnUiThread(() =>
                Try(() =>
                {
                    using var clips = new PhoneClass("android.content.ClipData");
                    using var clip = clips.Call<PhoneObject>("newPlainText", "CopyText", copyText);
                    using var clipboard = NativeBridge.GetSystemService("CLIPBOARD_SERVICE");
                    clipboard.Call("setPrimaryClip", clip);
                })
            )
        );

    public static LocaleInfo GetLocale()
    {
        // Filled field by field, so a failure leaves empty text, not null, in what wasn't read
        // yet.
        var info = new LocaleInfo { Region = "", Language = "" };
        Try(() =>
        {
            using var configuration = NativeBridge.Resources.Call<PhoneObject>("getConfiguration");
            // The list of locales exists from Android N on; older systems have the one locale
            // field.
            using var locale = NativeBridge.SDK_INT_GreaterOrEqual("N")
                ? FirstMatch(configuration)
                : configuration.Get<PhoneObject>("locale");
            info.Region = locale.Call<string>("getCountry");
            info.Language = locale.Call<string>("getLanguage");
        });
        return info;
    }

    // The first language that the program has and the player reads.
    static PhoneObject FirstMatch(PhoneObject configuration)
    {
        using var assets = NativeBridge.Resources.Call<PhoneObject>("getAssets");
        using var locales = configuration.Call<PhoneObject>("getLocales");
        // The cast passes the array as one argument; without it the strings would be spread over
        // the parameter list.
        return locales.Call<PhoneObject>("getFirstMatch", (object)assets.Call<string[]>("getLocales"));
    }

    public static string GetInternalFilesDir() => Try(() => PathOf("getFilesDir")!, "");

    /// <summary>
    /// The brackets pass one null argument, which asks for the root directory. A null path, as when
    /// shared storage isn't mounted, leads to the internal directory just as an exception does.
    /// </summary>
    public static string GetExternalFilesDir() =>
        Try(() => PathOf("getExternalFilesDir", [null]), null) ?? GetInternalFilesDir();

    public static string GetInternalCacheDir() => Try(() => PathOf("getCacheDir")!, "");

    public static string GetExternalCacheDir() =>
        Try(() => PathOf("getExternalCacheDir"), null) ?? GetInternalCacheDir();

    static string? PathOf(string directory, params object?[] arguments)
    {
        using var file = NativeBridge.ApplicationContext.Call<PhoneObject?>(directory, arguments);
        return file?.Call<string>("getAbsolutePath");
    }

    public static BatteryStatus GetBatteryLevel()
    {
        using var filter = new PhoneObject(
            "android.content.IntentFilter",
            NativeBridge.IntentClass.Get<string>("ACTION_BATTERY_CHANGED")
        );
        // With a null receiver nothing is registered: the call returns the last battery broadcast,
        // which Android keeps.
        using var battery = NativeBridge.ApplicationContext.Call<PhoneObject>("registerReceiver", null, filter);
        using var names = new PhoneClass("android.os.BatteryManager");
        int Extra(string name) => NativeBridge.GetIntExtra(battery, names.Get<string>(name), -1);
        int status = Extra("EXTRA_STATUS"),
            plugged = Extra("EXTRA_PLUGGED"),
            level = Extra("EXTRA_LEVEL"),
            scale = Extra("EXTRA_SCALE");
        // Compares for equality, so at most one of USB and AC is Plugged; on a wireless charger
        // both are NotPlugged.
        BatteryStatus.ChargeStatus Charge(string plug) =>
            plugged == names.Get<int>(plug)
                ? BatteryStatus.ChargeStatus.Plugged
                : BatteryStatus.ChargeStatus.NotPlugged;
        // Level is a fraction: 45 of a scale of 100 gives 0.45, and a missing extra (-1) on either
        // side gives -1.
        return new BatteryStatus
        {
            Level = level == -1 || scale == -1 ? -1 : (float)level / scale,
            IsCharging =
                status == names.Get<int>("BATTERY_STATUS_CHARGING") || status == names.Get<int>("BATTERY_STATUS_FULL"),
            UsbCharge = Charge("BATTERY_PLUGGED_USB"),
            AcCharge = Charge("BATTERY_PLUGGED_AC"),
        };
    }

    public static void LaunchMyselfMarket() =>
        Try(() =>
        {
            // Uses the package name of the running program. Without an app that opens market links
            // startActivity throws, and Try takes that.
            using var intent = NativeBridge.Intent(
                "ACTION_VIEW",
                "market://details?id=" + NativeBridge.ApplicationContext.Call<string>("getPackageName")
            );
            NativeBridge.CurrentActivity.Call("startActivity", intent);
        });

    static T Static<T>(string className, string field)
    {
        using var javaClass = new PhoneClass(className);
        return javaClass.Get<T>(field);
    }
}
