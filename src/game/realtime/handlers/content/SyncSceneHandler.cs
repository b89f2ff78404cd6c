/*
 * Sends the latest scene list from the master and queues received lists in a `SceneHandler`, which
 * a replica obtains with the first list.
 */
using Quorix.Pelloma.Media;

namespace Brevant.Realtime;

/// <summary>Synchronises the scenes of a stage.</summary>
public sealed class SyncSceneHandler : SyncTrackHandlerBase<SceneTrackInfo>
{
    SceneHandler? m_Handler;
    SceneTrackInfo? m_Latest;

    /// <summary>
    /// Kept apart from `Curr`, which a received record replaces. The list is copied, so the caller
    /// may go on changing its own; it must not be null.
    /// </summary>
    public void Set(SceneTrackInfo info) => m_Latest = new SceneTrackInfo { SceneList = [.. info.SceneList] };

    protected override void OnBeforeSync()
    {
        if (m_Latest is not null)
            UpdateValue(m_Latest);
    }

    protected override void OnReceive(SceneTrackInfo data)
    {
        if (IsReplica && data.SceneList is not null)
            (m_Handler ??= SceneHandler.LoadOrCreate()).Enqueue(data);
    }

    protected override void OnDestroyed()
    {
        m_Handler?.Dispose();
        base.OnDestroyed();
    }
}
