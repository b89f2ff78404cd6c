/*
 * Covers what lies between a game and its connection: the queue of outgoing messages, the bounded
 * store of received ones, and the heartbeat. The queues are tested with real waiting tasks, the
 * heartbeat with a clock moved by hand.
 */
using Quorix.Vantu;

namespace Tests.Game.Realtime;

public class SendingTests
{
    static Message Long(short id) => new(OpCode.OpUserMessage, id, new byte[500]);

    static List<int> Ready(PacketSendQueue queue)
    {
        var ready = new List<int>();
        // Dequeue waits when nothing is ready, so it is called only while a message can leave.
        while (queue.HasSendMessage)
            ready.Add(queue.Dequeue().ServiceID);
        return ready;
    }

    [Fact]
    public void A_frames_messages_leave_together()
    {
        var queue = new PacketSendQueue { AutoFlushIfExceedFlushSize = true };
        queue.Start();
        queue.Enqueue(Long(1), 1232);
        queue.Enqueue(Long(2), 1232);
        queue.EnqueueImmediate(new Message(OpCode.OpPing));
        // The ping, whose service number is 0, overtakes the two messages still held back.
        Assert.Equal([0], Ready(queue));
        // Two payloads make 1000 bytes and a third would pass 1232, so the first two leave and the
        // third is held.
        queue.Enqueue(Long(3), 1232);
        Assert.Equal([1, 2], Ready(queue));
        queue.AutoFlushIfExceedFlushSize = false;
        queue.Enqueue(Long(4), 1232);
        queue.Enqueue(Long(5), 1232);
        // With the flag off, passing the size releases nothing.
        Assert.Empty(Ready(queue));
        queue.End();
        queue.Enqueue(Long(6), 1232);
        Assert.Equal([3, 4, 5, 6], Ready(queue));
    }

    [Fact]
    public void The_end_of_a_session_wakes_its_sending_thread_and_harms_no_sender()
    {
        var queue = new PacketSendQueue();
        var waiting = Task.Run(queue.Dequeue);
        queue.Dispose();
        // A thread that stayed asleep would make Wait return false after ten seconds, and the
        // missing exception would fail the test.
        Assert.IsType<ObjectDisposedException>(
            Assert.Throws<AggregateException>(() => waiting.Wait(10_000)).InnerException
        );
        queue.Enqueue(Long(1), 1232);
        queue.Flush();
        Assert.Throws<ObjectDisposedException>(() => queue.Dequeue());
    }

    [Fact]
    public async Task A_flood_that_nobody_dispatches_takes_bounded_memory()
    {
        var received = new ReceivedMessages();
        while (received.TryAdd(Long(1))) { }
        Assert.InRange(received.Count * 500, 1, ReceivedMessages.MaxSize);

        var waiting = Task.Run(() => received.Add(Long(2)));
        Assert.True(received.TryTake(out _) && received.TryTake(out _));
        await waiting.WaitAsync(TimeSpan.FromSeconds(20));
        // Messages without payload must count towards the limit too, or this loop would not end.
        while (received.TryAdd(new Message(OpCode.OpUserMessage))) { }
        waiting = Task.Run(() => received.Add(Long(3)));
        // Closing must release an Add that waits for room, without an exception.
        received.Close();
        await waiting.WaitAsync(TimeSpan.FromSeconds(20));
    }

    /// <summary>`pings` and `timeout` are the seconds at which they come. Messages arrive all the time until `heard`, and are sent until `sent`.</summary>
    [Theory]
    [InlineData(0, 0, new[] { 5, 10, 15 }, 18)]
    [InlineData(10, 0, new[] { 5, 10, 15, 20, 25 }, 28)]
    [InlineData(10, 30, new[] { 18, 23 }, 28)]
    public void Pings_fill_the_silence(int heard, int sent, int[] pings, int timeout)
    {
        var clock = new HandClock();
        var start = clock.GetTimestamp();
        int Now() => (int)clock.GetElapsedTime(start).TotalSeconds;
        var (pinged, timedOut) = (new List<int>(), 0);
        var timer = new HeartbeatTimer(
            TimeSpan.FromSeconds(5),
            TimeSpan.FromSeconds(15),
            TimeSpan.FromSeconds(3),
            clock
        )
        {
            OnSend = () => pinged.Add(Now()),
        };
        timer.OnTimeout = () => timedOut = Now();
        // A step is a tenth of a second, hence the factor 10. Zero can mean "not yet" because no
        // timeout is expected within the first second.
        for (var step = 0; timedOut == 0; step++)
        {
            if (step <= heard * 10)
                timer.ResetTimeoutTimer();
            if (step <= sent * 10)
                timer.TryResetPingInterval();
            timer.Update();
            clock.Advance(TimeSpan.FromMilliseconds(100));
        }
        Assert.Equal(pings, pinged);
        Assert.Equal(timeout, timedOut);
    }
}
