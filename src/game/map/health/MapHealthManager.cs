using Quorix;

namespace Brevant;

/// Steps that the user's device has counted.
public class MapHealthManager : Singleton<MapHealthManager>
{
    /// Asks the device whether the game may read them, where it counts any.
    public void CheckAuth(Action<bool> callback)
    {
        if (AppHealthManager.IsAvailable)
            AppHealthManager.RequestAuthorization(callback);
        else
            callback(false);
    }
}
