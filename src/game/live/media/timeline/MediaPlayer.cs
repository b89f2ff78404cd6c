/*
 * Creates track players and registers them with MainTimeline, to which the playback calls are
 * forwarded. SetWorld moves the existing players and keeps the world for those that AddTrackPlayer
 * makes later.
 */
namespace Quorix.Pelloma.Media;

/// <summary>Makes the players of the live's tracks, and runs them on its timeline.</summary>
public sealed class MediaPlayer(PellomaCommBase comm, MediaTimeline timeline)
{
    MediaWorld? m_World;

    public MediaTimeline MainTimeline { get; set; } = timeline;

    public T AddTrackPlayer<T>(TrackInfo info)
        where T : TrackPlayer, new()
    {
        var player = new T();
        // Must precede the timeline's AddTrackPlayer, which files the player under the Id set
        // here.
        player.Initialize(info.TrackID, comm, MainTimeline, m_World);
        MainTimeline.AddTrackPlayer(player);
        return player;
    }

    public void RemoveTrackPlayer(TrackPlayer player) => MainTimeline.RemoveTrackPlayer(player);

    public void OnRemoveTrack(int trackId) => MainTimeline.OnRemoveTrack(trackId);

    public void Dispatch(MediaTrackData data) => MainTimeline.Dispatch(data);

    public void UpdateTime() => MainTimeline.UpdateTime();

    public void UpdateTrack() => MainTimeline.UpdateTrack();

    public void TimeRefresh() => MainTimeline.TimeRefresh();

    public void Pause() => MainTimeline.OnPause();

    public void Resume() => MainTimeline.OnResume();

    /// <summary>
    /// Sets only the clock and the frame's tick; ForceSync empties the receivers and tells the
    /// players, but doesn't set the time.
    /// </summary>
    public void PreForceSync(long tick) => MainTimeline.PreForceSync(tick);

    public void ForceSync(long tick) => MainTimeline.ForceSync(tick);

    public void Release() => MainTimeline.Release();

    /// <summary>Moves the live, with all its players, to another place in the scene.</summary>
    public void SetWorld(MediaWorld? world)
    {
        // Iterates over a copy, so a player may be added or removed during SwapWorld.
        foreach (var player in MainTimeline.Players.ToArray())
            player.SwapWorld(world);
        m_World = world;
    }
}
