/*
 * Keeps one looping player for each GayaType and makes the players follow the newest list
 * received. OnReceived compares that list with the one before: a noise whose type and ID weren't
 * there together starts, and a type that has gone is stopped with its OutTime. A sound that isn't
 * loaded yet starts when its load ends, provided the current list still names it.
 */
using Brevant;
using Brevant.Share;
using Quorix.FutureEx;

namespace Quorix.Pelloma.Media;

/// <summary>The crowd's noise. The live only names its loops, one for each channel; they are loaded before it does.</summary>
public class GayaTrack : TrackBase<GayaTrackInfo>
{
    /// <summary>
    /// A player stays here after its noise has stopped and serves the next noise of its type, until
    /// the track is disposed.
    /// </summary>
    readonly Dictionary<int, GayaPlayer> m_players = [];
    List<GayaData> m_current = [];

    protected override void OnInitialize(GayaTrackInfo info)
    {
        Manage(AddPlayer<GayaTrackPlayer>(info)).OnReceived += OnReceived;
        foreach (var id in SceneConstants.LiveCommonRequireSe)
            SoundManager.I.LoadSe(id);
    }

    protected override void OnSync(GayaTrackInfo info) { }

    protected override void OnForceSync(long tick, GayaTrackInfo info)
    {
        foreach (var player in m_players.Values)
            player.Stop(0);
        // With the list emptied, the next data counts each of its noises as new, even one that
        // played before the jump.
        m_current = [];
        base.OnForceSync(tick, info);
    }

    protected override void OnFrame()
    {
        foreach (var player in m_players.Values)
            player.CrossFader.OnUpdate();
    }

    public override void OnPause()
    {
        foreach (var player in m_players.Values)
            player.Pause();
    }

    public override void OnResume()
    {
        foreach (var player in m_players.Values)
            player.Resume();
    }

    protected override void OnDispose()
    {
        foreach (var player in m_players.Values)
            player.Dispose();
    }

    void OnReceived(GayaMediaData data)
    {
        // Data without a list changes nothing, whereas an empty list stops each noise.
        if (data.DataList is not { } now)
            return;
        // The field must change before Play runs, because a finished load checks its noise against
        // it.
        var before = m_current;
        m_current = now;
        foreach (var noise in now.Where(noise => !IsIn(before, noise)))
            Play(noise);
        // Compares types only. When type 1 goes from ID 5 to ID 7, Play gives 7 to the same
        // player, and a Stop here would silence the new loop.
        foreach (var gone in before.Where(noise => !now.Exists(other => other.GayaType == noise.GayaType)))
            if (m_players.TryGetValue(gone.GayaType, out var player))
                player.Stop(gone.OutTime);
    }

    static bool IsIn(List<GayaData> noises, GayaData noise) =>
        noises.Exists(other => other.GayaType == noise.GayaType && other.ID == noise.ID);

    /// <summary>A noise that has ended while it was loading isn't played.</summary>
    void Play(GayaData noise)
    {
        if (!m_players.TryGetValue(noise.GayaType, out var player))
        {
            m_players[noise.GayaType] = player = new GayaPlayer(Transform);
            player.Setup(SoundManager.I.Mixer?.GetMixerGroup(MainMixer.Group.GAYA), loop: true);
        }
        var id = (SoundId.SE)noise.ID;
        if (SoundManager.I.GetAudioData(id) is { } audio)
            player.Play(audio, noise.InTime, noise.OutTime);
        else
            SoundManager
                .I.LoadSe(id)
                .ObserveSuccess(loaded =>
                {
                    if (this.Exists() && IsIn(m_current, noise))
                        player.Play(loaded, noise.InTime, noise.OutTime);
                });
    }
}
