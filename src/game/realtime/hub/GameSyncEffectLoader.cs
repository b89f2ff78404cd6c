/*
 * Creates effects as shared objects through the installed loader and keeps their futures, so that
 * `Abort` can dispose of them together.
 */
using Quorix;
using Quorix.FutureEx;

namespace Brevant.Realtime;

/// <summary>Effects that all devices of a realtime game see.</summary>
public sealed class GameSyncEffectLoader : IEffectLoader
{
    readonly List<IFuture<SceneObject>> m_LoadingList = [];

    public IFuture<SceneObject> LoadAsync(string asset, IEffectContext context)
    {
        // `GameSync.Loader` must be installed by now. The caller gets the scene object, not its
        // behaviour.
        var loading = GameSync
            .Loader!.Create(asset, context.Parent, context.Position, context.Rotation)
            .Concat(behaviour => behaviour.Object);
        m_LoadingList.Add(loading);
        return loading;
    }

    public IFuture<bool> Abort()
    {
        // The list also holds loads that have finished, as only `Abort` empties it.
        m_LoadingList.ForEach(loading => loading.Dispose());
        m_LoadingList.Clear();
        return FutureHelper.Successed;
    }
}
