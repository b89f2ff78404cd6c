/*
 * Joins two managers without sockets: what either one sends goes through Take into a queue ordered
 * by due time, and Move hands it to the other once the clock has reached that time. Nothing
 * happens between calls of Run and Until, which move the clock on in steps of 10 ms. The random
 * numbers have a fixed seed, so the same calls meet the same losses and delays.
 */
using System.Net;
using Quorix.RUDP;

namespace Tests.Game.Realtime.Rudp;

/// <summary>Carries the datagrams of two managers by its own clock: a fifth is lost, a fifth comes twice, and all of them 100 to 300 ms late, so that they overtake each other.</summary>
sealed class BadNetwork
{
    static readonly TimeSpan Step = TimeSpan.FromMilliseconds(10),
        TimerInterval = TimeSpan.FromSeconds(2);

    readonly Random random = new(1);
    readonly PriorityQueue<(RUDPManager To, SocketAddress From, byte[] Datagram), long> underWay = new();
    readonly (RUDPManager Manager, IPEndPoint Place)[] ends;
    TimeSpan sinceTimer;

    public BadNetwork()
    {
        IPEndPoint near = new(IPAddress.Loopback, 1),
            far = new(IPAddress.Loopback, 2);
        // The lambdas look up Near and Far only when a datagram is sent, so the managers must not
        // send before this array is assigned.
        ends =
        [
            (new(Clock, (datagram, _) => Take(datagram, near, Far)), near),
            (new(Clock, (datagram, _) => Take(datagram, far, Near)), far),
        ];
    }

    public HandClock Clock { get; } = new();
    public RUDPManager Near => ends[0].Manager;
    public RUDPManager Far => ends[1].Manager;
    public IPEndPoint FarPlace => ends[1].Place;
    public double LossRate { get; set; } = 0.2;

    public void Until(Func<bool> condition)
    {
        for (var steps = 0; !condition(); steps++)
        {
            Assert.True(steps < 100_000, "it never came");
            Move();
        }
    }

    public void Run(TimeSpan time)
    {
        for (; time > TimeSpan.Zero; time -= Step)
            Move();
    }

    void Move()
    {
        Clock.Advance(Step);
        if ((sinceTimer += Step) >= TimerInterval)
        {
            sinceTimer = TimeSpan.Zero;
            foreach (var (manager, _) in ends)
                manager.ProcessTimer();
        }
        // Receive may answer at once through Take, but an answer is due 100 ms later at the
        // earliest, so the loop ends.
        while (underWay.TryPeek(out var next, out var due) && due <= Clock.GetTimestamp())
        {
            underWay.Dequeue();
            next.To.Receive(next.Datagram, next.From);
        }
    }

    void Take(ReadOnlySpan<byte> datagram, IPEndPoint from, RUDPManager to)
    {
        // The second draw is made only for what isn't lost: at a LossRate of 0.2, 0.8 * 0.2 = 16
        // in 100 datagrams come twice. Each copy draws its own delay.
        for (
            var copies =
                random.NextDouble() < LossRate ? 0
                : random.NextDouble() < 0.2 ? 2
                : 1;
            copies > 0;
            copies--
        )
            underWay.Enqueue(
                (to, from.Serialize(), datagram.ToArray()),
                Clock.GetTimestamp() + TimeSpan.FromMilliseconds(random.Next(100, 300)).Ticks
            );
    }
}
