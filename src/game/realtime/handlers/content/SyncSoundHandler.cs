/*
 * Shares the list of sounding sounds. The master's `Set` stores it with its tick; on the others
 * `OnReceive` turns it into the player's own type, then stops and starts sounds through `m_Impl`.
 */
using Quorix.Pelloma.Media;
using Quorix.Sync;

namespace Brevant.Realtime;

/// <summary>Synchronises the playing sounds. The device that started one doesn't play it again.</summary>
public sealed class SyncSoundHandler : SyncTrackHandlerBase<SyncSoundMediaData>
{
    readonly SoundPlayerImpl m_Impl = new();

    public void Set(long tick, List<SyncSoundData> sounds)
    {
        // `IsInitialized` must be asked first, since `Authority` needs the behaviour that
        // `Initialize` finds.
        if (IsInitialized && Authority == Authority.Master)
            UpdateValue(new SyncSoundMediaData { Tick = tick, SoundList = sounds });
    }

    protected override void OnInitialize()
    {
        // The player must be installed in `GameSync` before this runs; a later one isn't picked up
        // here.
        if (GameSync.SoundPlayer is { } player)
            m_Impl.Setup(player.PlayerImpl);
    }

    protected override void OnReceive(SyncSoundMediaData data)
    {
        if (Authority == Authority.Master || data.SoundList is not { } list)
            return;
        var self = GameSync.SelfPeer?.Identifier;
        List<SoundData> sounds =
        [
            .. list.Select(sound => new SoundData
            {
                Tick = sound.Tick,
                SoundType = sound.SoundType,
                ID = sound.ID,
                Length = sound.Length,
                IsLoop = sound.IsLoop,
            }),
        ];
        m_Impl.UpdateStop(sounds);
        // `sounds` has the order of `list`, so the index of a sound leads to its owner, which
        // `SoundData` isn't given.
        m_Impl.UpdatePlay(data.Tick, sounds, sound => list[sounds.IndexOf(sound)].Owner != self);
    }

    protected override void OnDestroyed()
    {
        m_Impl.Dispose();
        base.OnDestroyed();
    }
}
