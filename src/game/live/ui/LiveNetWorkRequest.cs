using Quorix.Net;

namespace Brevant.Live;

/// <summary>Reports the beginning and end of a live game to the server. In a new user's first lives nothing is sent.</summary>
public static class LiveNetWorkRequest
{
    /// <summary>The shop that games have in the first lives.</summary>
    static readonly int[] OpeningShopCategories = [5, 6];

    /// <summary>The caller's own handlers get the answer; in the first lives `onOpeningAction` gets the categories of the live's shop at once instead.</summary>
    public static void RequestPrepare<T, U>(
        Api<T, U> api,
        LiveController.LiveType liveType,
        bool isBlockUI,
        Action<int[]>? onOpeningAction
    )
        where T : class, new()
        where U : class
    {
        if (liveType == LiveController.LiveType.Opening)
            onOpeningAction?.Invoke([.. OpeningShopCategories]);
        else
            NetworkManager.I.Request(api, isBlockUI);
    }

    public static void RequestEnd<T, U>(Api<T, U> api, LiveController.LiveType liveType)
        where T : class, new()
        where U : class
    {
        if (liveType != LiveController.LiveType.Opening && NetworkManager.IsValid())
            NetworkManager.I.Request(api);
    }
}
