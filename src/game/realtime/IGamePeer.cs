using Quorix.Sync;

namespace Brevant.Realtime;

/// A device in the room of a realtime game.
public interface IGamePeer
{
    bool IsHost { get; }
    bool IsSelf { get; }
    Identifier Identifier { get; }
}
