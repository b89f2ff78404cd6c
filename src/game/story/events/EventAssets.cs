using Quorix;
using Quorix.AssetBundles;
using Quorix.FutureEx;

namespace Brevant;

/// <summary>What events load. Whatever is missing is logged and left out, so that none stands still for it.</summary>
public static class EventAssets
{
    /// <summary>Always succeeds; with none for an empty path too.</summary>
    public static IFuture<T?> Load<T>(string? path)
        where T : class
    {
        if (string.IsNullOrEmpty(path))
            return FutureHelper.Success<T?>(null);
        // Asked for all the same, it would look like a bad connection.
        if (!ResourceManager.I.IsListed(path))
        {
            AppLog.Event.Warning("{0} is missing", path);
            return FutureHelper.Success<T?>(null);
        }
        var found = new Future<T?>();
        ResourceManager
            .I.Load<T>(path)
            .ManualHandling()
            .Observe(
                (asset, error) =>
                {
                    // On the way to the title all loading ends, and nothing is missing for that.
                    if (error is not (null or AbortLoadingException))
                        AppLog.Event.Error("{0} is missing: {1}", path, error.Message);
                    found.Success(asset);
                }
            );
        return found;
    }

    /// <summary>A file of states may hold a single motion: that of its first state.</summary>
    public static IFuture<Motion?> LoadMotion(string? path) =>
        Load<AnimatorController>(path).Concat(states => states?.Motions.FirstOrDefault());
}
