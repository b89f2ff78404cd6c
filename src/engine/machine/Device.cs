using System.Globalization;
using System.Net.NetworkInformation;
using System.Reflection;
using System.Runtime.InteropServices;
using SDL;

namespace Engine;

/// <summary>The program and the machine.</summary>
public static class Device
{
    static string ownClipboard = "";

    public static string DataFolder { get; private set; } = "";
    public static string CacheFolder { get; private set; } = "";
    public static string Version { get; } = Assembly.GetEntryAssembly()?.GetName().Version?.ToString(3) ?? "1.0.0";
    public static string Model { get; } = Environment.MachineName;
    public static string System { get; } = RuntimeInformation.OSDescription;

    /// <summary>Two letters, such as "ja".</summary>
    public static string Language => CultureInfo.CurrentUICulture.TwoLetterISOLanguageName;

    /// <summary>Any network counts, the machine's own too: the servers may run on it.</summary>
    public static bool IsOnline =>
        NetworkInterface
            .GetAllNetworkInterfaces()
            .Any(network => network.OperationalStatus is OperationalStatus.Up or OperationalStatus.Unknown);

    /// <summary>The battery's charge, 0 to 1; negative when there is no battery.</summary>
    public static float Battery => ReadPower().Share;
    public static bool IsCharging =>
        ReadPower().State is SDL_PowerState.SDL_POWERSTATE_CHARGING or SDL_PowerState.SDL_POWERSTATE_CHARGED;

    /// <summary>The system's clipboard, for texts only; without a window one of the program's own.</summary>
    public static string Clipboard
    {
        get => HasWindow ? SDL3.SDL_GetClipboardText() ?? "" : ownClipboard;
        set
        {
            ownClipboard = value;
            if (HasWindow)
                SDL3.SDL_SetClipboardText(value);
        }
    }

    /// <summary>Raised with the new text when another program has changed the clipboard.</summary>
    public static event Action<string>? Copied;

    internal static bool HasWindow { get; private set; }

    /// <summary>Set by `Quit`; the host ends with it after the frame.</summary>
    internal static int? ExitCode { get; set; }

    /// <summary>What `Open` was asked for last.</summary>
    internal static string? Opened { get; private set; }

    /// <summary>Opens a page or a mail: only http, https and mailto. Without a window nothing opens.</summary>
    public static bool Open(string address)
    {
        if (!Uri.TryCreate(address, UriKind.Absolute, out var uri) || uri.Scheme is not ("http" or "https" or "mailto"))
            return false;
        Opened = uri.AbsoluteUri;
        return !HasWindow || SDL3.SDL_OpenURL(uri.AbsoluteUri);
    }

    /// <summary>Shows the folder in the system's window for files. Without a window nothing opens.</summary>
    public static bool OpenFolder(string path) =>
        Directory.Exists(path) && (!HasWindow || SDL3.SDL_OpenURL(new Uri(Path.GetFullPath(path)).AbsoluteUri));

    /// <summary>Lets the window ask for attention, by blinking in the task bar, until somebody looks at it. Any thread may call.</summary>
    public static void CallForAttention()
    {
        if (HasWindow)
            Window.CallForAttention();
    }

    /// <summary>Ends the program after this frame.</summary>
    public static void Quit(int code = 0) => ExitCode ??= code;

    internal static void Start(EngineOptions options)
    {
        HasWindow = options.Mode == EngineMode.Window;
        ExitCode = null;
        ownClipboard = "";
        DataFolder = Path.GetFullPath(options.DataFolder);
        CacheFolder = Path.Combine(DataFolder, "cache");
        Directory.CreateDirectory(CacheFolder);
    }

    internal static void TellCopied(string text) => Copied?.Invoke(text);

    static unsafe (SDL_PowerState State, float Share) ReadPower()
    {
        int percent;
        var state = SDL3.SDL_GetPowerInfo(null, &percent);
        return (state, percent < 0 ? -1 : percent / 100f);
    }
}
