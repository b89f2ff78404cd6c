/*
 * Sends the player's id and named values to the error reporter and keeps a copy of each, because
 * `Identifier` and `Keys` are read from here. Set them through these methods, or the copies no
 * longer match the reports.
 */
using Brevant.Net;
using Quorix.EventReport;

namespace Brevant;

/// <summary>Adds who and where the player is to error reports.</summary>
public static class AppCrashlytics
{
    static readonly Dictionary<string, string> s_Keys = [];

    public static string Identifier { get; private set; } = "";
    public static IReadOnlyDictionary<string, string> Keys => s_Keys;

    public static void Init(LoginDataSet loginData)
    {
        // A login without a user leaves the earlier identifier in place.
        if (loginData.User is not null)
            SetIdentifier(loginData.User.Id);
    }

    public static void SetIdentifier(string id)
    {
        Reporter.SetIdentifier(id);
        Identifier = id;
    }

    public static void SetCustomKey(string key, string value)
    {
        Reporter.SetGlobalAttribute(key, value);
        // The indexer replaces the value of a key that was set before, where `Add` would throw.
        s_Keys[key] = value;
    }

    public static void DebugSetCustomKey(string key, string value) => SetCustomKey(key, value);
}
