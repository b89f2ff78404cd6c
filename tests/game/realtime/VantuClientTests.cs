using Quorix.Vantu;
using Quorix.Vantu.Relay;

namespace Tests.Game.Realtime;

public class VantuClientTests
{
    [Fact]
    public async Task Players_reach_each_other_on_both_paths()
    {
        using var wire = new Wire();
        var ann = await wire.Connect("ann");
        var ben = await wire.Connect("ben");
        Assert.NotEqual(ann.PlayerID, ben.PlayerID);
        Assert.False(ann.IsReliableFallback);

        var heard = new List<(short, int, byte, bool)>();
        ben.CreateModule<RelayClient>().OnMessage += (command, from, message, reliable) => heard.Add((command, from, message.Single(), reliable));
        var relay = ann.CreateModule<RelayClient>();
        relay.Send(5, ben.PlayerID, [0xAA], RelayOption.Reliable);
        await wire.Until(() => heard.Count == 1);
        relay.Broadcast(6, [0xBB], RelayOption.Unreliable);
        await wire.Until(() => heard.Count == 2);
        Assert.Equal([(5, ann.PlayerID, 0xAA, true), (6, ann.PlayerID, 0xBB, false)], heard);
    }
}
