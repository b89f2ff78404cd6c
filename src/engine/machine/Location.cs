using System.Globalization;

namespace Engine;

/// <summary>
/// Where the player is. On a desktop he says it himself (`Choose`), or the setting "Location" names the place, as "latitude, longitude" or "latitude, longitude, altitude". Several places, parted by ";", are a
/// route that is walked there and back, with "LocationSpeed" metres a second. "off" means that the machine can't be located.
/// </summary>
public static class Location
{
    const float WalkingSpeed = 1.4f,
        MetresPerDegree = 111_320;
    const string Key = "Location";
    static readonly LocationFix Station = new(35.68124, 139.76712, 3, 5, 0);
    static readonly List<LocationFix> Route = [];
    static float speed,
        step;
    static double startedAt;

    /// <summary>The machine can be located.</summary>
    public static bool IsEnabled { get; private set; }
    public static LocationState State { get; private set; }
    public static LocationFix Last { get; private set; }

    /// <summary>Nobody has said where the player is: he is taken to be at the capital's station.</summary>
    public static bool IsGuessed { get; private set; }

    /// <summary>Comes on the main thread, whenever there is a new fix.</summary>
    public static event Action? Moved;

    /// <summary>`State` is `Starting` from this call on. A new fix comes whenever the player went that far.</summary>
    public static void Start(float accuracyMetres, float stepMetres)
    {
        step = stepMetres;
        if (State is LocationState.Running or LocationState.Starting)
            return;
        State = LocationState.Starting;
        startedAt = Clock.RealTime;
    }

    public static void Stop() => State = LocationState.Stopped;

    /// <summary>The player is there from now on, after a restart too.</summary>
    public static void Choose(double latitude, double longitude)
    {
        Preferences.Set(Key, string.Create(CultureInfo.InvariantCulture, $"{latitude}, {longitude}"));
        Preferences.Save();
        Route.Clear();
        IsGuessed = false;
        Route.Add(Station with { Latitude = latitude, Longitude = longitude });
        if (State == LocationState.Running)
            Tell(Route[0]);
    }

    internal static void Join()
    {
        State = LocationState.Stopped;
        var setting = Settings.Get(Key, Preferences.Get(Key));
        IsEnabled = setting != "off";
        speed = Number(Settings.Get("LocationSpeed")) is > 0 and var metres ? (float)metres : WalkingSpeed;
        Last = default;
        Moved = null;
        Route.Clear();
        foreach (var place in setting.Split(';', StringSplitOptions.RemoveEmptyEntries))
            Route.Add(Read(place));
        IsGuessed = Route.Count == 0;
        if (IsGuessed)
            Route.Add(Station);
        Frame.Join(FrameMoment.Events, static _ => Follow());
    }

    static void Follow()
    {
        if (State == LocationState.Starting)
        {
            State = IsEnabled ? LocationState.Running : LocationState.Failed;
            if (IsEnabled)
                Tell(At(Clock.RealTime - startedAt));
        }
        else if (
            State == LocationState.Running
            && Route.Count > 1
            && At(Clock.RealTime - startedAt) is var now
            && Metres(Last, now) >= Math.Max(step, 0.1f)
        )
            Tell(now);
    }

    static void Tell(LocationFix fix)
    {
        Last = fix with { Time = DateTimeOffset.UtcNow.ToUnixTimeMilliseconds() / 1000.0 };
        Moved?.Invoke();
    }

    /// <summary>Walks along the route, then back the same way.</summary>
    static LocationFix At(double seconds)
    {
        if (Route.Count == 1)
            return Route[0];
        double length = 0;
        for (var i = 1; i < Route.Count; i++)
            length += Metres(Route[i - 1], Route[i]);
        var way = length == 0 ? 0 : seconds * speed % (2 * length);
        var isBack = way > length;
        if (isBack)
            way = 2 * length - way;
        var to = 1;
        for (; to < Route.Count - 1 && way > Metres(Route[to - 1], Route[to]); to++)
            way -= Metres(Route[to - 1], Route[to]);
        LocationFix a = Route[to - 1],
            b = Route[to];
        var part = Metres(a, b) is > 0 and var leg ? Math.Min(way / leg, 1) : 0;
        var heading =
            Math.Atan2((b.Longitude - a.Longitude) * Math.Cos(a.Latitude * Math.PI / 180), b.Latitude - a.Latitude)
                * 180
                / Math.PI
            + (isBack ? 180 : 0);
        return a with
        {
            Latitude = a.Latitude + (b.Latitude - a.Latitude) * part,
            Longitude = a.Longitude + (b.Longitude - a.Longitude) * part,
            Speed = speed,
            Heading = (float)((heading + 360) % 360),
        };
    }

    static double Metres(in LocationFix a, in LocationFix b)
    {
        double north = b.Latitude - a.Latitude,
            east = (b.Longitude - a.Longitude) * Math.Cos(a.Latitude * Math.PI / 180);
        return Math.Sqrt(north * north + east * east) * MetresPerDegree;
    }

    static LocationFix Read(string place)
    {
        if (place == "off")
            return Station;
        var parts = place.Split(',', StringSplitOptions.TrimEntries);
        if (
            parts.Length >= 2
            && Number(parts[0]) is >= -90 and <= 90 and var latitude
            && Number(parts[1]) is >= -180 and <= 180 and var longitude
        )
            return new LocationFix(
                latitude,
                longitude,
                parts.Length > 2 ? (float)Number(parts[2]) : 0,
                Station.Accuracy,
                0
            );
        EngineLog.Write(
            LogKind.Warning,
            $"settings.json: Location is '{place}', not 'latitude, longitude': the player stands at the default place"
        );
        return Station;
    }

    static double Number(string text) =>
        double.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var number) ? number : double.NaN;
}

public enum LocationState
{
    Stopped,
    Starting,
    Running,
    Failed,
}

/// <summary>Degrees and metres; the time in seconds since 1970; metres a second, and degrees clockwise from north.</summary>
public readonly record struct LocationFix(
    double Latitude,
    double Longitude,
    float Altitude,
    float Accuracy,
    double Time,
    float Speed = 0,
    float Heading = 0
);
