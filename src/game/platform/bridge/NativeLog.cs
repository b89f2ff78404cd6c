using Quorix.Logging;

namespace QuorixNative;

/// <summary>The log of the phone's facades, and the rule that they share: a failure of the phone is logged, and the caller gets the fallback.</summary>
public static class NativeLog
{
    public static readonly LogContext Context = LibraryLogs.Context.CreateContext(
        "quorix-native",
        LogForwardMode.Mixed
    );

    static PhoneClass LoggerClass => field ??= new PhoneClass("jp.quorix.libs.logger.Logger");

    public static void EnableNativeLog(bool enabled) => Try(() => LoggerClass.Set("logEnabled", enabled));

    internal static T Try<T>(Func<T> call, T fallback)
    {
        try
        {
            return call();
        }
        catch (Exception error)
        {
            Context.Error(error.ToString());
            return fallback;
        }
    }

    internal static void Try(Action call) =>
        Try(
            () =>
            {
                call();
                return true;
            },
            false
        );
}
