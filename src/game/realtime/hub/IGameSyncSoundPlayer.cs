using Quorix.Pelloma.Media;

namespace Brevant.Realtime;

/// <summary>Plays sound effects on all devices of a realtime game.</summary>
public interface IGameSyncSoundPlayer : IDisposable
{
    /// <summary>Plays sounds on this device alone.</summary>
    ISoundPlayer PlayerImpl { get; }
    ISoundPlayContext PlaySe(int id, float volume = 1, float pitch = 1);
}
