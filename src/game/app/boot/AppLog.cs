/*
 * Holds the game's log contexts, children of one root, and finds the one that belongs to an
 * AppLogTag. The contexts are static fields, so they exist before any method here runs and do not
 * depend on Init. Init, called by AppGameSceneManager, only sets the level of the library's own
 * log.
 */
using Quorix.Logging;

namespace Brevant;

/// <summary>
/// A member's name is the text its context is created with, so renaming one renames the context. A
/// new member also needs a case in TagToLogContext, or the lookup gives null.
/// </summary>
public enum AppLogTag
{
    AppRoot = 0,
    Default = 1,
    SaveData = 2,
    GameScene = 3,
    Net = 4,
    UI = 5,
    Sound = 6,
    Map = 7,
    GoogleMap = 8,
    Event = 9,
    /// <summary>
    /// Has no case in TagToLogContext, like LiveSelect and ItemInventory, so looking it up gives
    /// null.
    /// </summary>
    Locater = 10,
    LiveSelect = 11,
    ItemInventory = 12,
    Live = 13,
    Asset = 14,
    Transition = 15,
    VR = 16,
}

/// <summary>The game's log contexts, one for each subject.</summary>
public static class AppLog
{
    /// <summary>
    /// Must stay above the other contexts: static fields are initialized in textual order, and
    /// CreateContext reads this one. Further down, it would still be null when Default is made.
    /// </summary>
    public static readonly LogContext Context = Log.CreateContext(nameof(AppLogTag.AppRoot), LogForwardMode.Mixed);
    public static readonly LogContext Default = CreateContext(AppLogTag.Default);
    public static readonly LogContext SaveData = CreateContext(AppLogTag.SaveData);
    public static readonly LogContext GameScene = CreateContext(AppLogTag.GameScene);
    public static readonly LogContext Net = CreateContext(AppLogTag.Net);
    public static readonly LogContext UI = CreateContext(AppLogTag.UI);
    public static readonly LogContext Sound = CreateContext(AppLogTag.Sound);
    public static readonly LogContext Map = CreateContext(AppLogTag.Map);
    public static readonly LogContext GoogleMap = CreateContext(AppLogTag.GoogleMap);
    public static readonly LogContext Event = CreateContext(AppLogTag.Event);
    public static readonly LogContext Live = CreateContext(AppLogTag.Live);
    public static readonly LogContext Asset = CreateContext(AppLogTag.Asset);
    public static readonly LogContext Transition = CreateContext(AppLogTag.Transition);
    public static readonly LogContext VR = CreateContext(AppLogTag.VR);

    public static bool Initialized { get; private set; }

    /// <summary>Quiets the library's log. Only the first call in a process counts.</summary>
    public static void Init()
    {
        if (Initialized)
            return;
        Initialized = true;
        LibraryLogs.Context.Level = LogLevel.Warning;
    }

    /// <summary>
    /// Stores nothing: a context made by a call from elsewhere is not returned by TagToLogContext,
    /// which knows only the fields above.
    /// </summary>
    public static LogContext CreateContext(AppLogTag tag, LogForwardMode mode = LogForwardMode.Mixed) =>
        Context.CreateContext(tag.ToString(), mode);

    /// <summary>Returns null and logs an error for a tag without a context.</summary>
    public static LogContext? TagToLogContext(AppLogTag tag)
    {
        var context = tag switch
        {
            AppLogTag.AppRoot => Context,
            AppLogTag.Default => Default,
            AppLogTag.SaveData => SaveData,
            AppLogTag.GameScene => GameScene,
            AppLogTag.Net => Net,
            AppLogTag.UI => UI,
            AppLogTag.Sound => Sound,
            AppLogTag.Map => Map,
            AppLogTag.GoogleMap => GoogleMap,
            AppLogTag.Event => Event,
            AppLogTag.Live => Live,
            AppLogTag.Asset => Asset,
            AppLogTag.Transition => Transition,
            AppLogTag.VR => VR,
            _ => null,
        };
        // A number outside the enum, such as (AppLogTag)99, ends here too, so callers must be
        // ready for null.
        if (context is null)
            Default.Error("Not Define LogContext Correspond To AppLog Tag!");
        return context;
    }
}
