using Quorix;

namespace Brevant.Realtime;

/// Makes the shared objects of a realtime game.
public interface IResourceLoader
{
    LoadingContext<T> Load<T>(string path, string name)
        where T : class;

    /// Succeeds when this device has built the object; the others follow.
    IFuture<SyncTrackBehaviour> Create(
        string name,
        Transform? parent = null,
        Vector3? position = null,
        Quaternion? rotation = null,
        Vector3? scale = null
    );
}
