/*
 * Checks reliable UDP on three levels: whole connections over a BadNetwork, the bytes of single
 * packets with the order of their numbers, and real sockets on the loopback address. The tests on
 * the BadNetwork run in simulated time and wait with its Until and Run. The one with sockets needs
 * real time and waits with Wait.
 */
using System.Net;
using System.Runtime.CompilerServices;
using Quorix.RUDP;

namespace Tests.Game.Realtime.Rudp;

public class RUDPTests
{
    /// <summary>
    /// Every tenth message has 3000 bytes, the others 20, and each counts up from its own number:
    /// Message(7) is 7 to 26. A lost, doubled or misplaced message therefore shows in the
    /// comparison.
    /// </summary>
    static byte[] Message(int number) =>
        [.. Enumerable.Range(0, number % 10 == 0 ? 3000 : 20).Select(index => (byte)(number + index))];

    static (RUDPConnection Near, RUDPConnection Far) Connect(BadNetwork network)
    {
        var near = network.Near.Connect(network.FarPlace);
        network.Until(() => near.IsConnected && network.Far.HasNewConnection);
        return (near, network.Far.AcquireNewConnection());
    }

    static IEnumerable<byte[]> ReadAll(RUDPConnection connection)
    {
        while (connection.Read() is { } message)
            yield return message;
    }

    [Fact]
    public void A_bad_network_loses_doubles_and_reorders_nothing_even_when_the_sender_closes_at_once()
    {
        var network = new BadNetwork();
        var (near, far) = Connect(network);
        var sent = Enumerable.Range(0, 300).Select(Message).ToList();
        foreach (var message in sent)
            near.Send(message);
        near.Close();

        var received = new List<byte[]>();
        // The condition also does the reading. It empties the connection before it looks at
        // Disconnected, so messages that arrive in the same step as the end are still counted.
        network.Until(() =>
        {
            received.AddRange(ReadAll(far));
            return far.Disconnected;
        });
        Assert.Equal(sent, received);
        // Late copies of the datagrams that opened the connection must not open a second one.
        Assert.False(network.Far.HasNewConnection);
    }

    [Fact]
    public void Pieces_of_different_messages_never_mix()
    {
        var network = new BadNetwork { LossRate = 0 };
        var (near, far) = Connect(network);
        // The numbers of messages in pieces come again after 256, but not the content.
        network.LossRate = 0.3;
        var whole = 0;
        for (var number = 0; number < 1000; number++)
        {
            // The content repeats after 251 messages and the numbers after 256, so messages 0 and
            // 256 share a number but are filled with 0 and 5. Pieces of both in one message would
            // give two distinct bytes.
            near.SendUnreliable([.. Enumerable.Repeat((byte)(number % 251), 2500)]);
            network.Run(TimeSpan.FromMilliseconds(20));
            foreach (var message in ReadAll(far))
            {
                whole++;
                Assert.Equal((2500, 1), (message.Length, message.Distinct().Count()));
            }
        }
        // A message is whole only if each of its pieces arrives, at 0.7 apiece: two pieces would
        // give about 490 of 1000, three about 343. The upper bound shows that nothing is sent
        // again.
        Assert.InRange(whole, 200, 600);
    }

    [Fact]
    public void A_silent_peer_is_given_up()
    {
        var network = new BadNetwork();
        var (near, far) = Connect(network);
        // Two minutes without a message, at the usual losses, must not end the connection; 33
        // seconds without any datagram must.
        network.Run(TimeSpan.FromMinutes(2));
        Assert.True(near.IsConnected && far.IsConnected);
        network.LossRate = 1;
        network.Run(TimeSpan.FromSeconds(33));
        Assert.True(near.Disconnected && far.Disconnected);

        var nobody = network.Near.Connect(network.FarPlace);
        network.Until(() => nobody.Disconnected);
    }

    [Fact]
    public void Packets_lie_as_peers_expect_them()
    {
        var buffer = new byte[Packet.BufferSize];
        // The number comes first, lowest byte first. 18 holds the two type flags, and 0300 is the
        // payload's length, 3, also lowest byte first.
        Assert.Equal(
            "0700000000180300AABBCC",
            Hex(
                new Packet
                {
                    Seq = 7,
                    Type = PacketType.Data | PacketType.Reliable,
                    Payload = [0xAA, 0xBB, 0xCC],
                }
            )
        );
        // The Fragment flag turns 18 into 58 and puts three bytes before the length: the id 4, the
        // piece 1 and the maximum 3.
        Assert.Equal(
            "0800000000580401030100EE",
            Hex(
                new Packet
                {
                    Seq = 8,
                    Type = PacketType.Data | PacketType.Reliable | PacketType.Fragment,
                    FragmentId = 4,
                    Fragment = 1,
                    FragmentMax = 3,
                    Payload = [0xEE],
                }
            )
        );
        string Hex(Packet packet) => Convert.ToHexString(buffer, 0, Packet.Write(packet, buffer));
    }

    /// <summary>
    /// In turn: nothing at all, a length cut in half, a length of 3 with two bytes behind it, and a
    /// piece whose length is missing.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData("07000000001803")]
    [InlineData("0700000000180300AABB")]
    [InlineData("070000000058040103")]
    public void A_datagram_that_is_shorter_than_it_says_is_dropped(string datagram) =>
        Assert.Null(Packet.Read(Convert.FromHexString(datagram)));

    /// <summary>
    /// The nearer way round decides: 1 is two steps after uint.MaxValue and so counts as later.
    /// Numbers exactly half the range apart are equally far both ways; there the smaller counts as
    /// later, which keeps the two directions opposite.
    /// </summary>
    [Theory]
    [InlineData(1u, uint.MaxValue, 1)]
    [InlineData(uint.MaxValue, 1u, -1)]
    [InlineData(0u, 0x80000000u, 1)]
    [InlineData(0x80000000u, 0u, -1)]
    [InlineData(5u, 5u, 0)]
    public void Packet_numbers_begin_again(uint a, uint b, int order) =>
        Assert.Equal(order, SeqComp.Default.Compare(a, b));

    [Fact]
    public void Real_sockets_carry_the_longest_message_and_no_longer_one()
    {
        using var here = new RUDPManager(0);
        using var there = new RUDPManager(0);
        var near = here.Connect(new IPEndPoint(IPAddress.Loopback, there.LocalEndPoint.Port));
        Wait(() => there.HasNewConnection);
        var far = there.AcquireNewConnection();

        var longest = new byte[0x40000];
        new Random(1).NextBytes(longest);
        near.Send(longest);
        byte[]? received = null;
        Wait(() => (received = far.Read()) is not null);
        Assert.Equal(longest, received);
        Assert.Equal(
            "too large: 262145",
            Assert.Throws<InvalidOperationException>(() => near.Send(new byte[0x40001])).Message
        );
    }

    static void Wait(Func<bool> holds, [CallerArgumentExpression(nameof(holds))] string what = "")
    {
        for (var patience = new Patience(); !holds(); Thread.Sleep(1))
            Assert.False(patience.IsOver, $"it didn't come: {what}");
    }
}
