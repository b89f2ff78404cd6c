using Quorix.AudioStream;
using Quorix.Pelloma;
using Quorix.Pelloma.Media;

namespace Tests.Game.Live.Media;

/// <summary>Samples on their way through queues, mixers and buffers.</summary>
public class SampleTests
{
    /// <summary>There are samples at 0 and at `next` milliseconds; each has its time as its value.</summary>
    [Theory]
    [InlineData(400, 200, 200)]
    [InlineData(400, 399, 399)]
    [InlineData(800, 300, 0)]
    [InlineData(800, 790, 0)]
    [InlineData(800, 900, 800)]
    public void Between_near_samples_things_glide_else_they_stay(int next, int tick, float expected)
    {
        var receiver = new TrackDataReceiver<CameraMediaData>();
        var mixer = new CameraDataMixer(receiver, 1000);
        receiver.OnMessage(new CameraMediaData { Tick = 0, Fovy = 0 });
        mixer.Seek(0);
        receiver.OnMessage(new CameraMediaData { Tick = next, Fovy = next });
        mixer.Seek(tick);
        Assert.Equal(expected, mixer.CurrentFov, 1f);
    }

    [Fact]
    public void Samples_leave_in_the_order_of_time_and_number()
    {
        var receiver = new TrackDataReceiver<CameraMediaData>();
        foreach (var (tick, seq) in (ReadOnlySpan<(int, int)>)[(30, 3), (10, 1), (20, 5), (20, 4), (40, 6)])
            receiver.OnMessage(new CameraMediaData { Tick = tick, Seq = seq });
        var used = new List<CameraMediaData>();
        receiver.Seek(40, used);
        Assert.Equal([1, 4, 5, 3], used.Select(data => data.Seq));
        receiver.OnMessage(new CameraMediaData { Tick = 29, Seq = 7 });
        Assert.Equal(6, receiver.Dequeue()?.Seq);
        Assert.True(receiver.IsEmpty);
    }

    /// <summary>Of the packets 1 to 20 some are lost. In `heard`, 0 is silence and a negative number a packet that the decoder guessed.</summary>
    [Theory]
    [InlineData(true, false, new[] { 3, 4 }, new[] { 1, 2, -3, -4, 5 })]
    [InlineData(false, false, new[] { 3, 4 }, new[] { 1, 2, 5, 6, 7 })]
    [InlineData(false, true, new[] { 3, 4 }, new[] { 1, 2, 0, 0, 5 })]
    public void Lost_sound_is_guessed_left_out_or_silent(bool guesses, bool isNewest, int[] lost, int[] heard)
    {
        var buffer = Buffer(guesses);
        for (var packet = 1; packet <= 20; packet++)
            if (!lost.Contains(packet))
                Send(buffer, packet);
        Assert.Equal(heard, heard.Select(_ => Read(buffer, isNewest)));
    }

    /// <summary>After each stall, more sound must be buffered before it plays on.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_stall_lets_more_sound_gather(bool isFast)
    {
        var fast = Buffer(guesses: false);
        var receiver = new TrackDataReceiver<AudioMediaData>();
        IAudioBuffer buffer = isFast ? fast : new AudioBuffer(128, receiver, useBuffering: true);
        buffer.SetDecoder(new Numbers(guesses: false), 1, 20, 300, 1000, isTimer: false);
        Assert.Equal(0, Read(buffer));
        var packet = 0;
        foreach (var needed in (int[])[15, 22, 29])
        {
            for (var i = 1; i < needed; i++)
                Send(isFast ? fast : receiver, ++packet);
            buffer.Update();
            Assert.Equal(0, Read(buffer));
            Send(isFast ? fast : receiver, ++packet);
            buffer.Update();
            for (var i = 0; i < needed; i++)
                Assert.NotEqual(0, Read(buffer));
            Assert.Equal(0, Read(buffer));
        }
    }

    /// <summary>It doesn't matter whether sound has been decoded yet.</summary>
    [Fact]
    public void What_comes_before_a_jump_is_not_heard()
    {
        var receiver = new TrackDataReceiver<AudioMediaData>();
        var buffer = new AudioBuffer(3, receiver, useBuffering: false);
        buffer.SetDecoder(new Numbers(guesses: false), 1, 20, 300, 1000, isTimer: false);
        for (var packet = 1; packet <= 9; packet++)
            Send(receiver, packet);
        buffer.Update();
        buffer.Seek(5 * 20);
        Assert.Equal(0, Read(buffer));
        buffer.Update();
        Assert.Equal([6, 7, 8, 0], new int[4].Select(_ => Read(buffer)));
    }

    static FastAudioBuffer Buffer(bool guesses)
    {
        var buffer = new FastAudioBuffer(canBuffering: true);
        buffer.SetDecoder(new Numbers(guesses), 1, 20, 300, 1000, isTimer: false);
        return buffer;
    }

    static void Send(ITrackDataReceiver receiver, int packet) =>
        receiver.OnMessage(
            new AudioMediaData
            {
                Revision = packet,
                Tick = packet * 20,
                Data = [(byte)packet],
            }
        );

    static int Read(IAudioBuffer buffer, bool isNewest = false) =>
        !buffer.TryRead(isNewest, out _, out var samples, out var tick) ? 0
        : samples[0] < 0 ? -(int)(tick / 20)
        : (int)samples[0];

    /// <summary>Decodes a packet to its number, and a lost one to a number below 0.</summary>
    sealed class Numbers(bool guesses) : IDecoder
    {
        public bool ForwardErrorCorrection => guesses;

        public int Decode(byte[]? packet, ref float[] samples)
        {
            samples[0] = packet?[0] ?? -1;
            return 1;
        }
    }
}
