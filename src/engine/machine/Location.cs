using System.Globalization;

namespace Engine;

/// Where the player is. On a desktop the setting "Location" names the place, as "latitude, longitude" or "latitude, longitude, altitude"; "off" refuses to be located.
public static class Location
{
    static readonly LocationFix Station = new(35.68124, 139.76712, 3, 5, 0);
    static LocationFix place;

    /// The player lets the device be located.
    public static bool IsEnabled { get; private set; }
    public static LocationState State { get; private set; }
    public static LocationFix Last { get; private set; }

    /// `State` is `Starting` from this call on. The place stands still, so the distances ask for nothing more.
    public static void Start(float accuracyMetres, float stepMetres)
    {
        if (State is not (LocationState.Running or LocationState.Starting))
            State = LocationState.Starting;
    }

    public static void Stop() => State = LocationState.Stopped;

    internal static void Join()
    {
        State = LocationState.Stopped;
        string setting = Settings.Get("Location");
        IsEnabled = setting != "off";
        Last = default;
        place = Read(setting);
        Frame.Join(FrameMoment.Events, static _ => Answer());
    }

    static void Answer()
    {
        if (State != LocationState.Starting)
            return;
        State = IsEnabled ? LocationState.Running : LocationState.Failed;
        if (IsEnabled)
            Last = place with { Time = DateTimeOffset.UtcNow.ToUnixTimeMilliseconds() / 1000.0 };
    }

    static LocationFix Read(string setting)
    {
        if (setting is "" or "off")
            return Station;
        string[] parts = setting.Split(',', StringSplitOptions.TrimEntries);
        if (parts.Length >= 2 && Number(parts[0]) is >= -90 and <= 90 and var latitude && Number(parts[1]) is >= -180 and <= 180 and var longitude)
            return new LocationFix(latitude, longitude, parts.Length > 2 ? (float)Number(parts[2]) : 0, Station.Accuracy, 0);
        EngineLog.Write(LogKind.Warning, $"settings.json: Location is '{setting}', not 'latitude, longitude': the player stands at the default place");
        return Station;
    }

    static double Number(string text) => double.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out double number) ? number : double.NaN;
}

public enum LocationState { Stopped, Starting, Running, Failed }
/// Degrees and metres; the time in seconds since 1970.
public readonly record struct LocationFix(double Latitude, double Longitude, float Altitude, float Accuracy, double Time);
