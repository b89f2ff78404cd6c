/*
 * Creates one player, gives it the shared SoundManager and the first list, and passes on the list
 * of each sync together with its tick.
 */
using Quorix.Pelloma;
using Quorix.Pelloma.Media;

namespace Brevant.Live;

/// <summary>The live's sound effects.</summary>
public class SoundTrack : TrackBase<SoundTrackInfo>
{
    SoundTrackPlayer m_Player;

    protected override void OnInitialize(SoundTrackInfo info)
    {
        m_Player = Manage(AddPlayer<SoundTrackPlayer>(info));
        m_Player.Setup(SoundManager.I, info.SoundList);
    }

    protected override void OnSync(SoundTrackInfo info) => m_Player.Set(info.Tick, info.SoundList);
}
