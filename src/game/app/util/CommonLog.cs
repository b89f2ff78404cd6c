/*
 * Derives the shared log contexts from one root; the root must stay declared first, because static
 * fields are initialized in textual order and the others use it.
 */
using Quorix.Logging;

namespace Brevant;

/// <summary>Logs of code that several games could share.</summary>
public static class CommonLog
{
    static readonly LogContext s_RootLog = Log.CreateContext("CommonRoot", LogForwardMode.Mixed);
    public static readonly LogContext Asset = s_RootLog.CreateContext("Asset", LogForwardMode.Mixed);
    public static readonly LogContext Default = s_RootLog.CreateContext("Default", LogForwardMode.Mixed);
    public static readonly LogContext Sound = s_RootLog.CreateContext("Sound", LogForwardMode.Mixed);
}
