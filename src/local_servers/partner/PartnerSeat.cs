using Brevant.Live;
using Brevant.Live.Service;
using Brevant.Vantu;
using Engine;
using Quorix;
using Quorix.Sync;

namespace LocalServers.Partner;

/// <summary>A second participant in a partner's room: somebody of the town who plays when no viewer does.</summary>
public interface IPartnerSeat
{
    Identifier Identifier { get; }

    /// <summary>Sends a command to all others, in his own name.</summary>
    void Broadcast(SyncCommand command);
    void Leave();
}

/// <summary>The seat of somebody without a device: he is only there, and sends what he is told to.</summary>
sealed class PartnerSeat : IPartnerSeat
{
    readonly MultiPathVantuClient client = new SceneObject(nameof(PartnerSeat)).Add<MultiPathVantuClient>();

    PartnerSeat() { }

    public Identifier Identifier => Identifier.Create(client.SelfId);

    public static async IFuture<IPartnerSeat> Take(PartnerTask task, PartnerStage stage)
    {
        var seat = new PartnerSeat();
        await seat.client.Connect(task.Neighbour, task.LiveId, Role.User);
        stage.Admit(seat.client.SelfId!);
        seat.client.StartService();
        return seat;
    }

    public void Broadcast(SyncCommand command)
    {
        command.Origin = Identifier;
        client.Command.Broadcast(StaticSerializer.Serialize(command));
    }

    public void Leave() => client.Object.Destroy();
}
