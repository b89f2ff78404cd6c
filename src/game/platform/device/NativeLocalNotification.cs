/*
 * The game schedules and cancels its notifications here. NativeLocalNotification is the public
 * side and drops requests without a time; NativeLocalNotificationAndroid fills in default icons
 * and calls "engine.NotificationCenter" by method name. On a desktop PhoneClasses ties that name
 * to NotificationCenter, so PhoneClasses.Register has to run before the first call.
 */
namespace QuorixNative;

/// <summary>Notifications that the phone shows at a later time, also while the game is closed.</summary>
public static class NativeLocalNotification
{
    /// <summary>
    /// No question is put to the player: both properties turn true together once RegisterChannel
    /// has run, so code that waits for them depends on that call.
    /// </summary>
    public static bool IsAuthFinished => NativeLocalNotificationAndroid.IsChannelRegistered;
    public static bool IsAuthGranted => NativeLocalNotificationAndroid.IsChannelRegistered;

    public static void RegisterChannel(string channelId, string title, string description) =>
        NativeLocalNotificationAndroid.RegisterChannel(channelId, title, description);

    /// <summary>Schedules a notification in so many seconds; a later one with the same identifier replaces it. Does nothing without a time.</summary>
    public static void AddSchedule(
        int identifier,
        string title,
        string message,
        int badgeCount,
        int elapsedTime,
        string channelId,
        string smallIcon = "",
        string largeIcon = ""
    )
    {
        // With zero or a negative time nothing is sent, so an earlier notification with the same
        // identifier stays scheduled.
        if (elapsedTime > 0)
            NativeLocalNotificationAndroid.AddSchedule(
                identifier,
                title,
                message,
                badgeCount,
                elapsedTime,
                channelId,
                smallIcon,
                largeIcon
            );
    }

    /// <summary>Cancels a notification that is scheduled or shown.</summary>
    public static void CancelNotification(int identifier) =>
        NativeLocalNotificationAndroid.CancelNotification(identifier);

    /// <summary>
    /// Removes the scheduled notifications as well as the shown ones, while ClearShown leaves the
    /// schedule alone.
    /// </summary>
    public static void AllClear() => NativeLocalNotificationAndroid.AllClear();

    public static void ClearShown() => NativeLocalNotificationAndroid.ClearShown();
}

static class NativeLocalNotificationAndroid
{
    const string DefaultSmallIcon = "icon_small",
        DefaultLargeIcon = "icon_large";
    const int HighImportance = 4;

    /// <summary>
    /// Created at the first use and then kept, so the class name isn't looked up before something
    /// is called.
    /// </summary>
    static PhoneClass Center => field ??= new PhoneClass("engine.NotificationCenter");

    public static bool IsChannelRegistered { get; private set; }

    public static void RegisterChannel(string channelId, string title, string description)
    {
        Center.Call("registerChannel", channelId, title, description, HighImportance);
        // Set after the call, so that it stays false if the call throws.
        IsChannelRegistered = true;
    }

    /// <summary>
    /// The arguments are matched by position and the compiler doesn't check them: the channel comes
    /// sixth here but second in "send", and the order below must stay that of
    /// NotificationCenter.Send. An empty icon name is replaced by the default one.
    /// </summary>
    public static void AddSchedule(
        int identifier,
        string title,
        string message,
        int badgeCount,
        int elapsedTime,
        string channelId,
        string smallIcon,
        string largeIcon
    ) =>
        Center.Call(
            "send",
            identifier,
            channelId,
            title,
            message,
            badgeCount,
            elapsedTime,
            smallIcon.Length > 0 ? smallIcon : DefaultSmallIcon,
            largeIcon.Length > 0 ? largeIcon : DefaultLargeIcon
        );

    public static void CancelNotification(int identifier) => Center.Call("cancel", identifier);

    public static void AllClear()
    {
        // The centre keeps scheduled and shown notifications apart, so clearing everything takes
        // two calls.
        Center.Call("cancelAllScheduled");
        ClearShown();
    }

    public static void ClearShown() => Center.Call("cancelAllShown");
}
