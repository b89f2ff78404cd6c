/*
 * Offers the engine's location through the methods that the phone's location controller has. The
 * caller sets the accuracy and step, registers a listener and calls Start; after that,
 * Location.Moved leads to an OnUpdate report. The getters read Location.Last at the time of the
 * call.
 */
namespace Brevant.DesktopPhone;

/// <summary>Reports the engine's own location.</summary>
public sealed class LocationController
{
    PhoneProxy? listener;
    float accuracy = 10,
        step = 1;
    bool usesService;

    /// <summary>
    /// The report carries only its name, so the listener fetches the position through the getters.
    /// Without a listener a movement is dropped.
    /// </summary>
    public LocationController(PlayerActivity activity) => Location.Moved += () => listener?.Report("OnUpdate");

    /// <summary>
    /// Only stored here: the values reach the engine with the next Start.
    /// </summary>
    public void SetRequestParameter(float desiredAccuracy, float distanceFilter)
    {
        accuracy = desiredAccuracy;
        step = distanceFilter;
    }

    public void SetUpdateListener(object listener) => this.listener = (PhoneProxy)listener;

    public void Start() => Location.Start(accuracy, step);

    public void Stop() => Location.Stop();

    public bool IsInitialized() => true;

    /// <summary>
    /// The engine's switch and the player's permission must both be on.
    /// </summary>
    public bool IsLocationEnable() =>
        Location.IsEnabled && RuntimePermissionManager.HasPermission(this, RuntimePermissionManager.Place);

    /// <summary>
    /// A time of 0 means that no location has come yet.
    /// </summary>
    public bool HasInitLocation() => Location.Last.Time > 0;

    public bool IsValidLocation() => HasInitLocation();

    /// <summary>
    /// The fraction of the time is cut off, so two locations within one unit get the same stamp.
    /// </summary>
    public long GetLastTimestamp() => (long)Location.Last.Time;

    public double GetLastLatitude() => Location.Last.Latitude;

    public double GetLastLongitude() => Location.Last.Longitude;

    public double GetLastAltitude() => Location.Last.Altitude;

    public float GetLastHorizontalAccuracy() => Location.Last.Accuracy;

    /// <summary>
    /// The engine gives one accuracy, which serves for both directions.
    /// </summary>
    public float GetLastVerticalAccuracy() => Location.Last.Accuracy;

    public float GetLastSpeed() => Location.Last.Speed;

    // A moving device looks ahead; a standing one looks where it was pointed.
    public float GetTrueHeading() => Location.Last.Speed > 0 ? Location.Last.Heading : Input.Heading;

    public float GetMagneticHeading() => GetTrueHeading();

    /// <summary>
    /// Only remembered for the getter below; the source of the location stays the same.
    /// </summary>
    public void SetUseGoogleServiceMode(bool use) => usesService = use;

    public bool GetUseGoogleServiceMode() => usesService;

    public bool GetLocationSettings(object activity) => true;

    public void OpenLocationSettings(object activity) => DeviceSettings.Open();
}
