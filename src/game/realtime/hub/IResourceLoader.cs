using Quorix;

namespace Brevant.Realtime;

/// <summary>Makes the shared objects of a realtime game.</summary>
public interface IResourceLoader
{
    LoadingContext<T> Load<T>(string path, string name)
        where T : class;

    /// <summary>Succeeds when this device has built the object; the others follow.</summary>
    IFuture<SyncTrackBehaviour> Create(
        string name,
        Transform? parent = null,
        Vector3? position = null,
        Quaternion? rotation = null,
        Vector3? scale = null
    );
}
