/*
 * Gives static access to one platform location object, which `Initialize` creates and which is
 * kept from then on. `Start` and `Stop` are passed to it, and the properties read its present
 * state each time, falling back to false or 0 while it is missing or not initialized. Features
 * that `INativeLocation` lacks are reached through a cast to `AndroidNativeLocation`.
 * `CalculateDistance` stands apart: it is pure arithmetic on degrees and needs no initialization.
 */
namespace Brevant.Plugins;

/// <summary>The device's location, speed and heading. All are 0 before `Initialize` and the first fix.</summary>
public static class NativeLocation
{
    /// <summary>
    /// Pi / 180, which turns degrees into radians.
    /// </summary>
    const double Radians = 0.017453292519943295;
    /// <summary>
    /// Metres, for the WGS84 ellipsoid. `PolarRadius` isn't the distance to the pole (about
    /// 6356752): it is `EquatorRadius` * (1 - `EccentricitySquared`), the north-south radius of
    /// curvature at the equator, as `CalculateDistance` needs it.
    /// </summary>
    const double EquatorRadius = 6378137,
        PolarRadius = 6335439,
        EccentricitySquared = 0.00669438;

    /// <summary>
    /// `Valid` is true here too, so it doesn't tell a real fix from this placeholder at latitude 0,
    /// longitude 0. `HasInitLocation` does.
    /// </summary>
    static readonly LocationData emptyData = new() { Valid = true };
    static INativeLocation? platformNativeLocation;

    public record struct LocationData
    {
        public bool Valid;

        /// <summary>Seconds since 1970.</summary>
        public long Timestamp;
        public double Latitude;
        public double Longitude;
        public double Altitude;
        public float HorizontalAccuracy;
        public float VerticalAccuracy;
        public float GpsSpeed;

        /// <summary>Metres per second, between the last two fixes.</summary>
        public float Speed;
    }

    /// <summary>
    /// Null before `Initialize` or with another implementation; the members that use it then give
    /// false or do nothing.
    /// </summary>
    static AndroidNativeLocation? Android => platformNativeLocation as AndroidNativeLocation;

    public static bool IsInitialized => platformNativeLocation is { IsInitialized: true };
    public static bool IsLocationServicesEnable => platformNativeLocation is { IsLocationServicesEnable: true };
    public static bool LocationPermitted => platformNativeLocation is { LocationPermitted: true };
    public static bool HasInitLocation => platformNativeLocation is { HasInitLocation: true };
    /// <summary>
    /// Records that `Start` was called after `Initialize`, not that the device delivers fixes.
    /// </summary>
    public static bool IsStarted { get; private set; }
    public static LocationData LastData =>
        IsInitialized && HasInitLocation ? platformNativeLocation!.GetLocationData() : emptyData;
    public static float MagneticHeading => IsInitialized ? platformNativeLocation!.MagneticHeading : 0;
    public static float TrueHeading => IsInitialized ? platformNativeLocation!.TrueHeading : 0;
    public static float HeadingAccuracy => IsInitialized ? platformNativeLocation!.HeadingAccuracy : 0;
    public static bool GoogleLocationMode => Android is { GoolgeLocationMode: true };
    public static bool CheckLocationApp => Android?.GetLocatioSetting() ?? false;

    public static void Initialize()
    {
        if (platformNativeLocation is not null)
            return;
        platformNativeLocation = new AndroidNativeLocation();
        platformNativeLocation.Initialize();
    }

    public static void Start(float desiredAccuracy, float distanceFilter)
    {
        // A start before `Initialize` is dropped and not made up for later, so the caller has to
        // initialize first.
        if (platformNativeLocation is null)
            return;
        IsStarted = true;
        platformNativeLocation.Start(desiredAccuracy, distanceFilter);
    }

    public static void Stop()
    {
        if (platformNativeLocation is null)
            return;
        IsStarted = false;
        platformNativeLocation.Stop();
    }

    public static void OpenSettings() => platformNativeLocation?.OpenSettings();

    public static void SetLocationMode(bool isGoogle) => Android?.SetGoogleLocatioMode(isGoogle);

    /// <summary>Returns the distance in metres along the ground, for places that are close to each other.</summary>
    public static double CalculateDistance(double latA, double lngA, double latB, double lngB)
    {
        // Both radii of curvature are taken at the middle latitude, so the result is the same with
        // the two places swapped.
        var middle = (latA + latB) / 2 * Radians;
        // At most 1 and at least about 0.9967, so the divisions below can't meet zero.
        var w = Math.Sqrt(1 - EccentricitySquared * Math.Sin(middle) * Math.Sin(middle));
        // Circles of latitude shrink with the cosine: one degree of longitude is about 55,800 m at
        // latitude 60, roughly half of its length at the equator.
        var east = EquatorRadius / w * Math.Cos(middle) * (lngA - lngB) * Radians;
        // From latitude 0 to 1 at the same longitude, `east` is 0 and this gives about 110,574 m
        // in size. The sign depends on the order of the places and goes away in the square.
        var north = PolarRadius / (w * w * w) * (latA - latB) * Radians;
        return Math.Sqrt(east * east + north * north);
    }
}

public interface INativeLocation
{
    bool IsInitialized { get; }
    bool IsLocationServicesEnable { get; }
    bool LocationPermitted { get; }
    bool HasInitLocation { get; }
    float MagneticHeading { get; }
    float TrueHeading { get; }
    float HeadingAccuracy { get; }
    void Initialize();
    void Start(float desiredAccuracy, float distanceFilter);
    void Stop();
    void OpenSettings();
    NativeLocation.LocationData GetLocationData();
}
