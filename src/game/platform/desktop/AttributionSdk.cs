namespace Brevant.DesktopPhone;

/// <summary>An outside service that counts where players come from. A desktop has none, so its events go to the log.</summary>
public static class AttributionSdk
{
    const int Authorized = 3;

    public static void Start(string appToken, string environment) =>
        Logger.Write($"attribution begins ({environment})");

    public static void Track(string eventToken, IReadOnlyDictionary<string, string> parameters) =>
        Logger.Write($"attribution event {eventToken} with {string.Join(", ", parameters.Keys)}");

    public static void RequestTracking(Action<int> answer) => MainThread.Post(() => answer(Authorized));
}
