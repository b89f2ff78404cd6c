using Quorix;

namespace Brevant.Realtime;

/// <summary>Takes what a shared object consists of from the game's bundles.</summary>
public sealed class GameSyncResourceLoader : IResourceLoader
{
    const int ObjectType = -1;

    public LoadingContext<T> Load<T>(string path, string name)
        where T : class => ResourceManager.I.Load<T>(path, name);

    /// <summary>Creates a shared object. It always stands at the root of the scene; the parent is ignored.</summary>
    public IFuture<SyncTrackBehaviour> Create(
        string name,
        Transform? parent = null,
        Vector3? position = null,
        Quaternion? rotation = null,
        Vector3? scale = null
    )
    {
        var created = new Future<SyncTrackBehaviour>();
        var behaviour = GameSync.Create(name, position, rotation, scale, ObjectType)!.Object.Get<SyncTrackBehaviour>()!;
        AutoSyncRemover.Follow(behaviour);
        behaviour.OnLoaded.Observe(
            (loaded, error) =>
            {
                if (error is null)
                    created.Success(loaded);
                else
                    created.Fail(error);
            }
        );
        return created;
    }
}
