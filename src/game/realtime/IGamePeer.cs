using Quorix.Sync;

namespace Brevant.Realtime;

/// <summary>A device in the room of a realtime game.</summary>
public interface IGamePeer
{
    bool IsHost { get; }
    bool IsSelf { get; }
    Identifier Identifier { get; }
}
