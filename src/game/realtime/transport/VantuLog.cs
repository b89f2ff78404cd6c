/*
 * Shares one log context, "vantu", among the classes of this namespace.
 */
using Quorix.Logging;

namespace Quorix.Vantu;

public static class VantuLog
{
    public static readonly LogContext Log = LibraryLogs.Context.CreateContext("vantu", LogForwardMode.Mixed);
}
