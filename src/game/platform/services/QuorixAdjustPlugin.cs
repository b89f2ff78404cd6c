/*
 * Starts the attribution SDK and reports events to it. Each SendEvent method takes its own event
 * token from the settings and hands it with the user's id to TrackSimpleEvent, which makes the SDK
 * call.
 */
using Brevant.DesktopPhone;

/// <summary>Tells the attribution service when a player came, moved his data here, and saw his first lives. The tokens are settings of the build.</summary>
public static class QuorixAdjustPlugin
{
    const string Environment = "production";

    /// <summary>
    /// These are properties, so a setting is looked up at each use and not once when the class
    /// loads.
    /// </summary>
    static string AppToken => Settings.Get("AttributionApp", "toybox000000");
    static string EventIdAgreement => Settings.Get("AttributionUserCreate", "toy001");
    static string EventIdDataTransfer => Settings.Get("AttributionDataTransfer", "toy002");
    static string EventIdFirstView => Settings.Get("AttributionFirstView", "toy003");
    static string EventId3rdView => Settings.Get("AttributionThirdView", "toy004");

    public static void Init() => AttributionSdk.Start(AppToken, Environment);

    public static void RequestTrackingAuthorizationWithCompletionHandler(Action<int> callback) =>
        AttributionSdk.RequestTracking(callback);

    public static void TrackSimpleEvent(string eventId, string userId)
    {
        var parameters = new Dictionary<string, string>();
        // A null or empty id doesn't stop the event: it goes out with no parameters instead of an
        // empty `buid`.
        if (!string.IsNullOrEmpty(userId))
            parameters["buid"] = userId;
        AttributionSdk.Track(eventId, parameters);
    }

    public static void SendEventUserCreate(string userId) => TrackSimpleEvent(EventIdAgreement, userId);

    public static void SendEventMigrationUserData(string userId) => TrackSimpleEvent(EventIdDataTransfer, userId);

    public static void SendEventLiveFirstView(string userId) => TrackSimpleEvent(EventIdFirstView, userId);

    public static void SendEventLive3rdView(string userId) => TrackSimpleEvent(EventId3rdView, userId);
}
