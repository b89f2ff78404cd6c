/*
 * Tests how UdpPacketData seals frames into a datagram and opens it at the other end. Each test
 * makes two instances from equal tokens, one for each end, because an instance remembers what it
 * has sent and received. Seal and Opens wrap the calls in buffers of their own, so that the tests
 * can damage, repeat, reorder or lose datagrams as a network would.
 */
using Quorix.Vantu;

namespace Tests.Game.Realtime;

public class UdpPacketDataTests
{
    static TcpConnectResult Keys(bool encryption) =>
        new(
            new ReliableSessionToken
            {
                encryption = encryption,
                mac_key = Convert.ToBase64String(new byte[32]),
                aes_key = Convert.ToBase64String(new byte[16]),
                iv = Convert.ToBase64String(new byte[16]),
            }
        );

    /// <summary>
    /// Sealing happens in place: the frames must already lie at FramesOffset in a full-size buffer,
    /// and the second argument is where they end, not how many there are. The result is the length
    /// to cut the buffer to.
    /// </summary>
    static byte[] Seal(UdpPacketData sender, params byte[] frames)
    {
        var buffer = new byte[Constants.UdpFrameBufferSize];
        frames.CopyTo(buffer, UdpPacketData.FramesOffset);
        return buffer[..sender.Seal(buffer, UdpPacketData.FramesOffset + frames.Length)];
    }

    /// <summary>
    /// Opens a copy, because Open writes the plain frames over the datagram, and a test that sends
    /// the same bytes twice needs them unchanged.
    /// </summary>
    static bool Opens(UdpPacketData receiver, byte[] datagram) =>
        receiver.Open([.. datagram], datagram.Length, out _, out _);

    [Theory]
    [InlineData(true, 9, 49, 1168)]
    [InlineData(true, 12, 65, 1168)]
    [InlineData(false, 9, 46, 1184)]
    public void A_datagram_has_the_size_that_peers_expect(bool encryption, int frames, int size, int longestMessage)
    {
        using UdpPacketData sender = new(Keys(encryption)),
            receiver = new(Keys(encryption));
        // Encrypted sizes grow in steps of 16: 9 bytes of frames make 49 and 12 make 65. Without
        // encryption the 9 bytes take 46, which is 37 more than the frames.
        byte[] content = [.. Enumerable.Range(1, frames).Select(value => (byte)value)];
        var datagram = Seal(sender, content);
        Assert.Equal((size, longestMessage), (datagram.Length, sender.MaxUserMessageSize));
        Assert.True(receiver.Open(datagram, datagram.Length, out var end, out _));
        Assert.Equal(content, datagram[UdpPacketData.FramesOffset..end]);
    }

    [Fact]
    public void Forged_and_damaged_datagrams_change_nothing()
    {
        using UdpPacketData sender = new(Keys(true)),
            receiver = new(Keys(true));
        var datagram = Seal(sender, 1, 2, 3);
        for (var bit = 0; bit < datagram.Length * 8; bit++)
        {
            byte[] forged = [.. datagram];
            // Flips one bit: bit 10 is in byte 1, under the mask 1 << 2.
            forged[bit / 8] ^= (byte)(1 << bit % 8);
            Assert.False(Opens(receiver, forged), $"bit {bit}");
        }
        for (var size = 0; size < datagram.Length; size++)
            Assert.False(Opens(receiver, datagram[..size]));
        // The untouched datagram must still open, which shows that none of the refused ones used
        // up its number.
        Assert.True(Opens(receiver, datagram));
    }

    /// <summary>More than 65,536 datagrams, so that all numbers come again.</summary>
    [Fact]
    public void Each_datagram_counts_once_however_late_it_comes()
    {
        using UdpPacketData sender = new(Keys(true)),
            receiver = new(Keys(true));
        var first = Seal(sender, 1);
        Assert.True(Opens(receiver, first));
        // Three datagrams are sealed in each round, so 23,334 rounds send 70,002.
        for (var i = 0; i < 70_000; i += 3)
        {
            byte[] a = Seal(sender, 1),
                b = Seal(sender, 2),
                lost = Seal(sender, 3);
            // The later one is opened first, so the earlier must be accepted behind it, and the
            // third leaves a gap for good.
            Assert.True(Opens(receiver, b) && Opens(receiver, a), $"datagram {i}");
            Assert.False(Opens(receiver, a) || Opens(receiver, b), $"datagram {i}");
            // Here the first datagram is 33,002 behind the newest one opened. That is over half of
            // 65,536, where a 16-bit number compared by itself would seem to lie ahead.
            if (i == 33_000)
                Assert.False(Opens(receiver, first));
        }
    }

    [Fact]
    public void The_other_end_learns_what_has_arrived()
    {
        using UdpPacketData here = new(Keys(true)),
            there = new(Keys(true));
        bool Acknowledges(byte[] datagram)
        {
            Assert.True(here.Open(datagram, datagram.Length, out _, out var acknowledges));
            return acknowledges;
        }
        // Nothing has reached the other end yet, so it has nothing to report.
        Assert.False(Acknowledges(Seal(there)));
        Assert.True(Opens(there, Seal(here)));
        Assert.True(Acknowledges(Seal(there)));
        // The flag is for news only: the same arrival, reported a second time, doesn't set it.
        Assert.False(Acknowledges(Seal(there)));
    }
}
