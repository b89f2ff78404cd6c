/*
 * Plays a sound effect here at once and broadcasts it to the room, where the receiver skips its
 * own commands so that the sender doesn't hear it twice.
 */
using Quorix.Pelloma.Media;

namespace Brevant.Realtime;

public sealed class GameSyncSoundPlayer(ISoundPlayer player) : IGameSyncSoundPlayer
{
    public ISoundPlayer PlayerImpl => player;

    public ISoundPlayContext PlaySe(int id, float volume = 1, float pitch = 1)
    {
        GameSync.Broadcast(
            new SyncSeCommand
            {
                ID = id,
                Volume = volume,
                Pitch = pitch,
            }
        );
        return player.PlaySe(id, volume, pitch, false, 0);
    }

    public void Dispose() { }
}
