using Brevant.Vantu;
using Quorix.Sync;

namespace Tests.Game.Realtime.Rooms;

[Collection("engine")]
public class RoomTests
{
    [Fact]
    public void ParticipantsSeeEachOtherComeAndGo()
    {
        using var world = new RoomWorld();
        var (owner, ann, ben) = (world.Join("owner", Role.Owner), world.Join("ann"), world.Join("ben"));
        world.Until(() => owner.Sees(ann) && owner.Sees(ben) && ann.Sees(ben) && ben.Sees(ann) && ann.Sees(owner) && ben.Sees(owner));

        ben.Client.Disconnect(close: true);
        world.Until(() => !owner.Sees(ben) && !ann.Sees(ben));
        owner.Client.Disconnect(close: true);
        world.Until(() => ann.Errors.Count == 1);
        Assert.Equal(500004, Assert.IsType<GeneralVantuSyncException>(ann.Errors.Single()).ErrorCode);
    }
}
