using Brevant.Realtime;
using Quorix.Sync;

namespace Brevant.Vantu;

/// <summary>A participant of the room, as the main path reports it.</summary>
public sealed class VantuPeer(string id, string? role, bool isSelf = false) : IGamePeer
{
    public string Id { get; } = id;
    public bool IsSelf { get; } = isSelf;
    public Identifier Identifier { get; } = Identifier.Create(id);
    public bool IsMainJoin;
    public bool Closed;

    /// <summary>Seconds until it counts as gone.</summary>
    public float DisconnectTimer = MultiPathVantuClient.PeerDisconnectTimeLimit;
    public int Revision;
    public string? Role { get; } = role;

    public bool IsHost => RoleUtil.ToRole(Role) == Vantu.Role.Owner;
    public bool IsUser => RoleUtil.ToRole(Role) == Vantu.Role.User;
    public bool IsGamePlayer => true;
}
