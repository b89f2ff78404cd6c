using Quorix;
using Quorix.Pelloma;

namespace LocalServers.Partner;

/// <summary>The room of a live as its owner sees it: she says which game is played in it, and with whom.</summary>
sealed class HostSession : MultiPathVantuSession
{
    public override IFuture<bool> InstanceRoomCreate(string roomId, string[] members)
    {
        Client.CreateInstanceRoom(roomId, members);
        return base.InstanceRoomCreate(roomId, members);
    }

    public override IFuture<bool> InstanceRoomDispose(string instanceRoomId)
    {
        Client.DestroyInstanceRoom();
        return base.InstanceRoomDispose(instanceRoomId);
    }

    public override void KickInstanceRoomUser(string userId) => Client.Kick(userId);

    /// <summary>Moves the game to another relay, or to the first that comes back.</summary>
    protected override void OnJudgeConnection(int count)
    {
        Client.AddConnection([]);
        Client.TryChangeMainRoom();
    }
}
