/*
 * Keeps the latest position that the Java LocationController reports and passes the game's
 * commands on to it. Initialize creates the controller, looks up its methods and registers
 * UpdateListener; it has to run before Start, Stop and the settings methods, which use the
 * instance without a test. On each update the listener calls UpdateLocationData, which reads the
 * whole fix from Java, works out a speed and replaces lastData. GetLocationData returns that
 * stored fix without asking the phone.
 */
using Quorix.Plugins;
using Quorix.Plugins.CachedJava;

namespace Brevant.Plugins;

/// <summary>Uses the phone's own location controller.</summary>
public sealed class AndroidNativeLocation : INativeLocation
{
    /// <summary>
    /// Held only while lastData is read by GetLocationData or replaced, so readers get one whole
    /// fix and don't wait for the Java calls.
    /// </summary>
    readonly Lock updating = new();
    CachedJavaObject? instance;
    IJavaMethod setParameterMethod,
        setUpdateListenerMethod,
        startMethod,
        stopMethod,
        openLocationSettingMethod,
        setGoogleLocationModeMethod;
    IJavaMethod<bool> isLocationEnableMethod,
        isInitializedMethod,
        hisInitLocationMethod,
        isValidLocationMethod,
        getGoogleLocationModeMethod,
        getLocationSettingsMethod;
    IJavaMethod<long> timestampMethod;
    IJavaMethod<double> latitudeMethod,
        longitudeMethod,
        altitudeMethod;
    IJavaMethod<float> horizontalAccuracyMethod,
        verticalAccuracyMethod,
        magneticHeadingMethod,
        trueHeadingMethod,
        speedMethod;
    NativeLocation.LocationData lastData = new() { Valid = true };
    bool isInitialized;

    sealed class UpdateListener(AndroidNativeLocation nativeLocation)
        : PhoneProxy("jp.quorix.location.LocationController$OnLocationUpdateListener")
    {
        public void OnUpdate() => nativeLocation.UpdateLocationData();
    }

    /// <summary>
    /// Stays true once the controller has said so. The phone is still asked on each read, since |=
    /// evaluates its right side regardless.
    /// </summary>
    public bool IsInitialized => isInitialized |= instance is not null && instance.Call(isInitializedMethod);
    /// <summary>
    /// IsInitialized is tested first here and in the properties below, so before Initialize they
    /// give false or 0 and don't touch the null instance.
    /// </summary>
    public bool IsLocationServicesEnable => IsInitialized && instance!.Call(isLocationEnableMethod);
    public bool LocationPermitted => IsLocationServicesEnable;
    public bool HasInitLocation => IsInitialized && instance!.Call(hisInitLocationMethod);
    public float MagneticHeading => IsInitialized ? instance!.Call(magneticHeadingMethod) : 0;
    public float TrueHeading => IsInitialized ? instance!.Call(trueHeadingMethod) : 0;
    public float HeadingAccuracy => 0;
    public bool GoolgeLocationMode => IsInitialized && instance!.Call(getGoogleLocationModeMethod);

    public void Initialize()
    {
        var controller = instance = new CachedJavaObject(
            "jp.quorix.location.LocationController",
            AndroidUtility.Activity
        );
        setParameterMethod = controller.CreateMethodCache("setRequestParameter", typeof(float), typeof(float))!;
        setUpdateListenerMethod = controller.CreateMethodCache("setUpdateListener", typeof(PhoneObject))!;
        startMethod = controller.CreateMethodCache("start")!;
        stopMethod = controller.CreateMethodCache("stop")!;
        isLocationEnableMethod = controller.CreateMethodCache<bool>("isLocationEnable");
        openLocationSettingMethod = controller.CreateMethodCache("openLocationSettings", typeof(PhoneObject))!;
        isInitializedMethod = controller.CreateMethodCache<bool>("isInitialized");
        hisInitLocationMethod = controller.CreateMethodCache<bool>("hasInitLocation");
        isValidLocationMethod = controller.CreateMethodCache<bool>("isValidLocation");
        timestampMethod = controller.CreateMethodCache<long>("getLastTimestamp");
        latitudeMethod = controller.CreateMethodCache<double>("getLastLatitude");
        longitudeMethod = controller.CreateMethodCache<double>("getLastLongitude");
        altitudeMethod = controller.CreateMethodCache<double>("getLastAltitude");
        horizontalAccuracyMethod = controller.CreateMethodCache<float>("getLastHorizontalAccuracy");
        verticalAccuracyMethod = controller.CreateMethodCache<float>("getLastVerticalAccuracy");
        magneticHeadingMethod = controller.CreateMethodCache<float>("getMagneticHeading");
        trueHeadingMethod = controller.CreateMethodCache<float>("getTrueHeading");
        speedMethod = controller.CreateMethodCache<float>("getLastSpeed");
        setGoogleLocationModeMethod = controller.CreateMethodCache("setUseGoogleServiceMode", typeof(bool))!;
        getGoogleLocationModeMethod = controller.CreateMethodCache<bool>("getUseGoogleServiceMode");
        getLocationSettingsMethod = controller.CreateMethodCache<bool>("getLocationSettings", typeof(PhoneObject));
        // Registered last: an update may arrive on another thread at once, and it needs the method
        // caches assigned above.
        controller.Call(setUpdateListenerMethod, new UpdateListener(this));
    }

    public void Start(float desiredAccuracy, float distanceFilter)
    {
        // The parameters are set first so that the controller starts with them.
        instance!.Call(setParameterMethod, desiredAccuracy, distanceFilter);
        instance!.Call(startMethod);
    }

    public void Stop() => instance!.Call(stopMethod);

    public void OpenSettings() => instance!.Call(openLocationSettingMethod, AndroidUtility.Activity);

    public void SetGoogleLocatioMode(bool use) => instance!.Call(setGoogleLocationModeMethod, use);

    public bool GetLocatioSetting() => instance!.Call(getLocationSettingsMethod, AndroidUtility.Activity);

    public NativeLocation.LocationData GetLocationData()
    {
        lock (updating)
            return lastData;
    }

    // Runs on the phone's thread: readers get the previous fix meanwhile.
    void UpdateLocationData()
    {
        var controller = instance!;
        // Read without the lock because this method is the only one that writes lastData after
        // construction.
        var last = lastData;
        // GpsSpeed is what the phone reports, whereas Speed is worked out below from two fixes;
        // until then it carries the previous value.
        var next = new NativeLocation.LocationData
        {
            Valid = !controller.Call(isValidLocationMethod),
            Timestamp = controller.Call(timestampMethod),
            Latitude = controller.Call(latitudeMethod),
            Longitude = controller.Call(longitudeMethod),
            Altitude = controller.Call(altitudeMethod),
            HorizontalAccuracy = controller.Call(horizontalAccuracyMethod),
            VerticalAccuracy = controller.Call(verticalAccuracyMethod),
            GpsSpeed = controller.Call(speedMethod),
            Speed = last.Speed,
        };
        // A timestamp below 1 means that there is no earlier fix, as with the initial lastData, so
        // the first update keeps a Speed of 0.
        if (last.Timestamp >= 1)
        {
            var seconds = next.Timestamp - last.Timestamp;
            // Distance over time: from timestamp 100 to 104 over a distance of 20 the speed is 20
            // / 4 = 5. Two fixes with the same timestamp give 0, which avoids a division by zero.
            next.Speed =
                seconds == 0
                    ? 0
                    : (float)(
                        NativeLocation.CalculateDistance(last.Latitude, last.Longitude, next.Latitude, next.Longitude)
                        / seconds
                    );
        }
        // Published only when the fix is complete, so an exception from one of the Java calls
        // leaves the previous fix in place.
        lock (updating)
            lastData = next;
    }
}
