using Quorix;
using Quorix.FutureEx;

namespace Brevant;

/// <summary>Loads the assets of events. A missing one is logged and left out, so that the story never gets stuck.</summary>
public static class EventAssets
{
    /// <summary>Always succeeds; the result is null for an empty path or a missing asset.</summary>
    public static IFuture<T?> Load<T>(string? path)
        where T : class
    {
        if (string.IsNullOrEmpty(path))
            return FutureHelper.Success<T?>(null);
        // Loading an unlisted path would be reported to the player as a connection error.
        if (!ResourceManager.I.IsListed(path))
        {
            AppLog.Event.Warning("{0} is missing", path);
            return FutureHelper.Success<T?>(null);
        }
        var found = new Future<T?>();
        ResourceManager.I.Load<T>(path).ManualHandling().Observe((asset, _) => found.Success(asset));
        return found;
    }

    /// <summary>A file of states may hold a single motion: that of its first state.</summary>
    public static IFuture<Motion?> LoadMotion(string? path) =>
        Load<AnimatorController>(path).Concat(states => states?.Motions.FirstOrDefault());
}
