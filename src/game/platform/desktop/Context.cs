namespace Brevant.DesktopPhone;

/// <summary>What a program of the phone can reach.</summary>
public class Context
{
    public const string CONNECTIVITY_SERVICE = "connectivity",
        CLIPBOARD_SERVICE = "clipboard";

    public object GetPackageManager() => new PackageManager();

    public object GetResources() => new Resources();

    public string GetPackageName() => BuildConfig.APPLICATION_ID;

    public object GetFilesDir() => new PhoneFile(Device.DataFolder);

    public object GetExternalFilesDir(string? type) => new PhoneFile(Device.DataFolder);

    public object GetCacheDir() => new PhoneFile(Device.CacheFolder);

    public object GetExternalCacheDir() => new PhoneFile(Device.CacheFolder);

    /// <summary>Registers a receiver. Without one it returns the last event of that kind.</summary>
    public object? RegisterReceiver(object? receiver, object filter) =>
        ((IntentFilter)filter).Action == Intent.ACTION_BATTERY_CHANGED ? BatteryManager.Now() : null;

    public object GetSystemService(string name) =>
        name switch
        {
            CONNECTIVITY_SERVICE => new ConnectivityManager(),
            CLIPBOARD_SERVICE => new ClipboardManager(),
            _ => throw new ArgumentException($"there is no system service {name}"),
        };
}

/// <summary>The running game, as the phone sees it.</summary>
public sealed class PlayerActivity : Context
{
    public static object CurrentActivity { get; } = new PlayerActivity();

    public object GetApplicationContext() => this;

    public object GetApplication() => this;

    public void RunOnUiThread(PhoneRunnable action) => Phone.Post(action.Run);

    // Nothing else of the phone runs in front of the game, and so nothing reports to it.
    public void SetOnActivityResultListener(string key, object listener) { }

    public void RemoveOnActivityResultListener(string key) { }

    /// <summary>Opens a page in the browser; the store's own page is the one that the setting "StorePage" names.</summary>
    public void StartActivity(object intent)
    {
        var address = ((Intent)intent).Data?.ToString() ?? "";
        MainThread.Post(() => Device.Open(address.StartsWith("market:") ? Settings.Get("StorePage") : address));
    }
}

public sealed record PhoneFile(string Path)
{
    public string GetAbsolutePath() => Path;
}

public sealed record PhoneUri(string Address)
{
    public static object Parse(string address) => new PhoneUri(address);

    public override string ToString() => Address;
}

public sealed class Intent(string action, PhoneUri? data)
{
    public const string ACTION_VIEW = "android.intent.action.VIEW",
        ACTION_BATTERY_CHANGED = "android.intent.action.BATTERY_CHANGED";

    public Intent(string action)
        : this(action, null) { }

    public string Action => action;
    public PhoneUri? Data => data;
    internal Dictionary<string, object> Extras { get; } = [];

    public int GetIntExtra(string name, int fallback) => Extras.GetValueOrDefault(name) is int value ? value : fallback;

    public bool GetBooleanExtra(string name, bool fallback) =>
        Extras.GetValueOrDefault(name) is bool value ? value : fallback;

    public string? GetStringExtra(string name) => Extras.GetValueOrDefault(name) as string;
}

public sealed record IntentFilter(string Action);
