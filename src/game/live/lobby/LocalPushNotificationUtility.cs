/*
 * Schedules and cancels notifications through NativeLocalNotification, each known by its
 * identifier. The short Register fills in a badge count of 1, the channel and the icons, and
 * passes on to the full one.
 */
using QuorixNative;

namespace Brevant;

/// <summary>Schedules local notifications on the device.</summary>
public static class LocalPushNotificationUtility
{
    const string ChannelId = "tamiro.local.notification";

    public static void Register(int identifier, string title, string message, int seconds) =>
        Register(identifier, title, message, 1, seconds, ChannelId, "icon_0", "icon_1");

    public static void Register(
        int identifier,
        string title,
        string message,
        int badgeCount,
        int seconds,
        string channelId,
        string smallIcon,
        string largeIcon
    )
    {
        // The channel is registered only while IsAuthFinished is false; the schedule is added in
        // either case.
        if (!NativeLocalNotification.IsAuthFinished)
            NativeLocalNotification.RegisterChannel(channelId, "ローカル通知", "ローカル通知チャンネル");
        NativeLocalNotification.AddSchedule(
            identifier,
            title,
            message,
            badgeCount,
            seconds,
            channelId,
            smallIcon,
            largeIcon
        );
    }

    /// <summary>
    /// Takes the identifier that was given to Register, and does nothing while IsAuthFinished is
    /// false.
    /// </summary>
    public static void Unregister(int identifier)
    {
        if (NativeLocalNotification.IsAuthFinished)
            NativeLocalNotification.CancelNotification(identifier);
    }
}
