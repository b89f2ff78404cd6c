namespace Brevant.DesktopPhone;

/// <summary>What the player allowed this program. It is asked once and remembered; the device's settings change it. In tests the setting "Permissions" answers, with "granted" or "denied".</summary>
public sealed class RuntimePermissionManager(PlayerActivity activity)
{
    public const string Place = "android.permission.ACCESS_FINE_LOCATION",
        Camera = "android.permission.CAMERA",
        Voice = "android.permission.RECORD_AUDIO";

    /// <summary>Permissions that need the player's consent. A desktop allows everything else to every program, such as files.</summary>
    internal static readonly string[] Asked = [Place, Camera, Voice];

    const string Granted = "granted",
        Denied = "denied";

    public bool IsReady() => activity is not null;

    public static bool HasPermission(object activity, string permission) => Answer(permission) == Granted;

    public void OpenApplicationDetailsSettings(object activity) => DeviceSettings.Open();

    /// <summary>Requests a permission. A player who refused before should read a reason first; the request then waits.</summary>
    public object CheckPermission(object activity, string permission, bool always)
    {
        var request = new RuntimePermissionRequest(permission, needsExplanation: Answer(permission) == Denied);
        if (!request.NeedExplanation())
            RequestPermission(request);
        return request;
    }

    public void RequestPermission(object request)
    {
        var asked = (RuntimePermissionRequest)request;
        var answer = Settings.Get("Permissions");
        if (answer.Length > 0)
            Remember(asked, answer == Granted);
        else
            MainThread.Post(() => PermissionDialog.Ask(asked.Permission, isGranted => Remember(asked, isGranted)));
    }

    public void CancelRequest(object request) => ((RuntimePermissionRequest)request).Finish(false);

    internal static void Remember(string permission, bool isGranted)
    {
        Preferences.Set(Key(permission), isGranted ? Granted : Denied);
        Preferences.Save();
    }

    static void Remember(RuntimePermissionRequest request, bool isGranted)
    {
        Remember(request.Permission, isGranted);
        request.Finish(isGranted);
    }

    /// <summary>Returns the stored answer. The location needs no question: a computer only knows the one in its settings.</summary>
    static string Answer(string permission) =>
        !Asked.Contains(permission) ? Granted
        : Preferences.Get(Key(permission)) is { Length: > 0 } answer ? answer
        : permission == Place && Settings.Get("Permissions") == "" ? Granted
        : "";

    static string Key(string permission) => "Device." + permission;
}

public sealed class RuntimePermissionRequest(string permission, bool needsExplanation)
{
    readonly List<PhoneProxy> listeners = [];
    bool? answer;

    internal string Permission => permission;

    public bool NeedExplanation() => needsExplanation;

    public bool IsGranted() => answer == true;

    /// <summary>Adds a listener, which is also notified when the request has already ended.</summary>
    public void AddOnFinishedListener(object listener)
    {
        if (answer is not null)
            Tell((PhoneProxy)listener);
        else
            listeners.Add((PhoneProxy)listener);
    }

    internal void Finish(bool isGranted)
    {
        if (answer is not null)
            return;
        answer = isGranted;
        listeners.ForEach(Tell);
    }

    void Tell(PhoneProxy listener) => listener.Report("OnFinished", this);
}
