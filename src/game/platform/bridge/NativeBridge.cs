namespace QuorixNative;

/// <summary>The phone's activity and what hangs on it. What is asked for often is fetched once and kept.</summary>
public static class NativeBridge
{
    public const string EnginePlayer = "engine.PlayerActivity";
    const string QuorixLibsPackage = "jp.quorix.libs";

    static readonly Dictionary<string, PhoneClass> _QuorixLibClass = [];

    public static PhoneClass EnginePlayerClass => field ??= new PhoneClass(EnginePlayer);
    public static PhoneClass BuildVersion => field ??= new PhoneClass("android.os.Build$VERSION");
    public static PhoneClass BuildVersionCodes => field ??= new PhoneClass("android.os.Build$VERSION_CODES");
    public static PhoneClass IntentClass => field ??= new PhoneClass("android.content.Intent");
    public static PhoneObject CurrentActivity => field ??= EnginePlayerClass.Get<PhoneObject>("currentActivity");
    public static PhoneObject ApplicationContext =>
        field ??= CurrentActivity.Call<PhoneObject>("getApplicationContext");
    public static PhoneObject PackageManager => field ??= ApplicationContext.Call<PhoneObject>("getPackageManager");
    public static PhoneObject Resources => field ??= ApplicationContext.Call<PhoneObject>("getResources");

    public static int SDK_INT => BuildVersion.Get<int>("SDK_INT");

    /// <summary>Compares the phone's version with the one of this letter, such as "N".</summary>
    public static bool SDK_INT_GreaterOrEqual(string sdkVersionCode) =>
        SDK_INT >= BuildVersionCodes.Get<int>(sdkVersionCode);

    /// <summary>Returns a service by the name of its constant, such as "CLIPBOARD_SERVICE".</summary>
    public static PhoneObject GetSystemService(string serviceName)
    {
        using var context = new PhoneClass("android.content.Context");
        return CurrentActivity.Call<PhoneObject>("getSystemService", context.Get<string>(serviceName));
    }

    public static PhoneObject Intent(string action) => new("android.content.Intent", IntentClass.Get<string>(action));

    public static PhoneObject Intent(string action, string uri)
    {
        using var uris = new PhoneClass("android.net.Uri");
        using var parsed = uris.Call<PhoneObject>("parse", uri);
        return new PhoneObject("android.content.Intent", IntentClass.Get<string>(action), parsed);
    }

    public static int GetIntExtra(PhoneObject intent, string name, int defaultValue) =>
        intent.Call<int>("getIntExtra", name, defaultValue);

    public static bool GetBooleanExtra(PhoneObject intent, string name, bool defaultValue) =>
        intent.Call<bool>("getBooleanExtra", name, defaultValue);

    public static string? GetStringExtra(PhoneObject intent, string name) =>
        NativeLog.Try(() => intent.Call<string?>("getStringExtra", name), null);

    /// <summary>Runs the action later, on the phone's own UI thread.</summary>
    public static void RunOnUiThread(Action action) => CurrentActivity.Call("runOnUiThread", new PhoneRunnable(action));

    /// <summary>Calls `each` for one thing after another, until it answers false.</summary>
    public static void ForEach(PhoneObject collection, Func<PhoneObject, bool> each)
    {
        using var iterator = collection.Call<PhoneObject>("iterator");
        while (iterator.Call<bool>("hasNext"))
        {
            using var element = iterator.Call<PhoneObject>("next");
            if (!each(element))
                return;
        }
    }

    public static PhoneClass GetJavaClass(string className) => new(className);

    /// <summary>A class of the in-house library, by its short name such as "Cookie".</summary>
    public static PhoneClass GetQuorixLibClass(string name)
    {
        if (!_QuorixLibClass.TryGetValue(name, out var found))
            _QuorixLibClass[name] = found = new PhoneClass($"{QuorixLibsPackage}.{name}");
        return found;
    }
}
