/*
 * Creates tracks on demand and keeps one per track id. Sync, ForceSync and PostForceSync all go
 * through Create, so a track that doesn't exist yet is made and initialised before it gets the
 * call. Dispose ends one track and Release all of them.
 */
namespace Quorix.Pelloma.Media;

/// <summary>The tracks of one class of information, by their ids.</summary>
sealed class TrackHolder(PellomaCommBase comm, Func<TrackInfo, ITrack> createFunc)
{
    readonly Dictionary<int, ITrack> m_Behaviors = [];

    /// <summary>
    /// True when there are no tracks, so an empty holder doesn't block a jump.
    /// </summary>
    public bool IsSeekable =>
        m_Behaviors.Values.All(track => track is { IsArchiveSeekable: true, IsArchiveSkipable: true });
    public bool IsSkipable => m_Behaviors.Values.All(track => track.IsArchiveSkipable);

    public ITrack? Get(int trackId) => m_Behaviors.GetValueOrDefault(trackId);

    public IEnumerable<ITrack> GetTracks() => m_Behaviors.Values;

    /// <summary>Makes the track, unless there is one with its id.</summary>
    public ITrack Create(TrackInfo info)
    {
        if (m_Behaviors.TryGetValue(info.TrackID, out var track))
            return track;
        // Stored before Initialize, so a lookup of the id during initialisation already finds this
        // track.
        m_Behaviors.Add(info.TrackID, track = createFunc(info));
        track.Initialize(comm, info);
        return track;
    }

    public void Sync(TrackInfo info) => Create(info).Sync(info);

    public void ForceSync(long tick, TrackInfo info) => Create(info).ForceSync(tick, info);

    public void PostForceSync(long tick, TrackInfo info) => Create(info).PostForceSync(tick);

    public void Dispose(TrackInfo info, bool isAutoRemove)
    {
        // Taken out before it is disposed, so a repeated removal finds nothing and returns.
        if (!m_Behaviors.Remove(info.TrackID, out var track))
            return;
        if (isAutoRemove)
            track.AutoDispose();
        else
            track.Dispose();
    }

    public void Release()
    {
        // Loops over a copy, since disposing a track may lead to changes in the dictionary.
        foreach (var track in m_Behaviors.Values.ToArray())
            track.Dispose();
        m_Behaviors.Clear();
    }
}
