using Quorix.Pelloma.Media;

namespace Brevant.Realtime;

/// Plays sound effects on all devices of a realtime game.
public interface IGameSyncSoundPlayer : IDisposable
{
    /// Plays sounds on this device alone.
    ISoundPlayer PlayerImpl { get; }
    ISoundPlayContext PlaySe(int id, float volume = 1, float pitch = 1);
}
