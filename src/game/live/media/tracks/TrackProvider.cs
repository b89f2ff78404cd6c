/*
 * Routes each piece of track information to the holder registered for its class. Register has to
 * come first: it stores a factory in a new TrackHolder, and the holder calls it when an id appears
 * for the first time. Create, OnSync, ForceSync, PostForceSync and OnRemove then only look up the
 * holder and pass the call on. The remaining methods work across all holders, to pause, search or
 * release the tracks.
 */
using Brevant.Net;
using Quorix.SimpleEvent;

namespace Quorix.Pelloma.Media;

/// <summary>Maps each class of track information to its component, and holds all existing tracks. Information of an unregistered class is ignored.</summary>
public sealed class TrackProvider(PellomaCommBase comm, IDispatcher? dispatcher, LiveGamePrepare[]? liveGamePrepares)
{
    readonly Dictionary<Type, TrackHolder> m_Holders = [];

    /// <summary>Makes an object such as "AvatarTrack.12" below the parent, or below the live itself.</summary>
    public void Register<TInfo, TTrack>(Transform? parent = null)
        where TInfo : TrackInfo
        where TTrack : Component, ITrack, new() =>
        Register<TInfo>(info =>
        {
            var holder = new SceneObject($"{typeof(TTrack).Name}.{info.TrackID}");
            holder.SetParent((parent ?? comm.Transform).Object, keepWorldPlace: false);
            return holder.Add<TTrack>();
        });

    public void Register<TInfo>(Func<TrackInfo, ITrack> create)
        where TInfo : TrackInfo => m_Holders[typeof(TInfo)] = new TrackHolder(comm, info =>
        {
            // The holder calls Initialize only after this factory returns, so the track already
            // has the dispatcher and the prepared games in OnInitialize.
            var track = create(info);
            (track as IRequireDispatcher)?.SetDispatcher(dispatcher);
            (track as IRequireLiveGamePrepares)?.SetLiveGamePrepares(liveGamePrepares);
            return track;
        });

    public void Unregister<TInfo>()
        where TInfo : TrackInfo => Unregister(typeof(TInfo));

    /// <summary>
    /// Also disposes the existing tracks of the class; later information of it is ignored.
    /// </summary>
    public void Unregister(Type infoType)
    {
        if (m_Holders.Remove(infoType, out var holder))
            holder.Release();
    }

    public void Create(TrackInfo info) => HolderOf(info)?.Create(info);

    public void OnSync(TrackInfo info) => HolderOf(info)?.Sync(info);

    public void ForceSync(long tick, TrackInfo info) => HolderOf(info)?.ForceSync(tick, info);

    public void PostForceSync(long tick, TrackInfo info) => HolderOf(info)?.PostForceSync(tick, info);

    public void OnRemove(TrackInfo info, bool isAutoRemove) => HolderOf(info)?.Dispose(info, isAutoRemove);

    /// <summary>
    /// A single track that can't jump makes this false for the whole live; without tracks it is
    /// true.
    /// </summary>
    public bool IsArchiveSeekable => m_Holders.Values.All(holder => holder.IsSeekable);
    public bool IsArchiveSkipable => m_Holders.Values.All(holder => holder.IsSkipable);

    public IEnumerable<ITrack> GetTracks() => m_Holders.Values.SelectMany(holder => holder.GetTracks());

    public void Pause()
    {
        // Loops over a copy, so that a track may add or remove tracks in its callback.
        foreach (var track in GetTracks().ToArray())
            track.OnPause();
    }

    public void Resume()
    {
        foreach (var track in GetTracks().ToArray())
            track.OnResume();
    }

    /// <summary>Null when the track is of another class.</summary>
    public T? Find<T>(int trackId)
        where T : class
    {
        // The first holder with the id decides: if its track isn't a T the result is null, and the
        // other holders aren't searched.
        foreach (var holder in m_Holders.Values)
            if (holder.Get(trackId) is { } track)
                return track as T;
        return null;
    }

    /// <summary>
    /// The registrations stay, so information that arrives afterwards would make tracks again.
    /// </summary>
    public void Release()
    {
        foreach (var holder in m_Holders.Values)
            holder.Release();
    }

    /// <summary>
    /// Looks up the exact runtime class. Information of a subclass isn't found under its base class
    /// and needs its own registration.
    /// </summary>
    TrackHolder? HolderOf(TrackInfo info) => m_Holders.GetValueOrDefault(info.GetType());
}
