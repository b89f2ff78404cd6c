/*
 * Races Quorix.RUDP against LiteNetLib over the loopback address, once for throughput and once for
 * round trips. Both libraries sit behind IPeers, which has a near side that sends and a far side
 * that answers, so SendAll and GoAndReturn run the same steps for each. The constructors return
 * only when the connection stands, and the same pairs serve all rounds, so every run has to take
 * in all that it sent.
 */
using System.Net;
using LiteNetLib;
using Quorix.RUDP;

namespace Benchmarks;

/// <summary>Messages of 100 bytes to a peer on this machine, reliable and in order, beside LiteNetLib at its quickest update time.</summary>
static class ReliableDatagrams
{
    const int Messages = 10_000,
        RoundTrips = 200;

    public static void Run()
    {
        using var ours = new OurPeers();
        using var rival = new LiteNetPeers();
        Race.Run($"{Messages} reliable messages", () => SendAll(ours), () => SendAll(rival), limit: 3, rounds: 20);
        Race.Run($"{RoundTrips} round trips", () => GoAndReturn(ours), () => GoAndReturn(rival), limit: 1, rounds: 20);
    }

    /// <summary>
    /// Sends everything before it receives anything, then polls until the count is reached. It ends
    /// only because delivery is reliable: a missing message would keep it waiting.
    /// </summary>
    static void SendAll(IPeers peers)
    {
        var message = new byte[100];
        for (var i = 0; i < Messages; i++)
            peers.Send(message);
        for (var received = 0; received < Messages; )
            received += peers.Receive();
    }

    /// <summary>
    /// Only one message is under way at a time, so any count other than 0 means that it has
    /// arrived. The waits spin without sleeping, since a sleep would be measured too.
    /// </summary>
    static void GoAndReturn(IPeers peers)
    {
        var message = new byte[100];
        for (var i = 0; i < RoundTrips; i++)
        {
            peers.Send(message);
            while (peers.Receive() == 0) { }
            peers.Answer(message);
            while (peers.ReceiveAnswer() == 0) { }
        }
    }

    interface IPeers : IDisposable
    {
        void Send(byte[] message);
        void Answer(byte[] message);

        /// <summary>How many messages have come since the last call.</summary>
        int Receive();
        int ReceiveAnswer();
    }

    sealed class OurPeers : IPeers
    {
        /// <summary>
        /// Port 0 lets the system choose a free port, which is why the address to connect to is
        /// asked from the other manager.
        /// </summary>
        readonly RUDPManager here = new(0),
            there = new(0);
        readonly RUDPConnection near,
            far;

        public OurPeers()
        {
            // The far end exists only after the other manager has noticed the connection, hence
            // the wait before acquiring it.
            near = here.Connect(new IPEndPoint(IPAddress.Loopback, there.LocalEndPoint.Port));
            SpinWait.SpinUntil(() => there.HasNewConnection);
            far = there.AcquireNewConnection();
        }

        public void Send(byte[] message) => near.Send(message);

        public void Answer(byte[] message) => far.Send(message);

        /// <summary>
        /// Read hands out one message at a time, so this gives 0 or 1, while the rival may report
        /// several at once.
        /// </summary>
        public int Receive() => far.Read() is null ? 0 : 1;

        public int ReceiveAnswer() => near.Read() is null ? 0 : 1;

        public void Dispose()
        {
            here.Dispose();
            there.Dispose();
        }
    }

    sealed class LiteNetPeers : IPeers
    {
        readonly NetManager here,
            there;
        readonly NetPeer near;
        NetPeer? far;
        /// <summary>
        /// Raised by the receive events, which LiteNetLib calls from within PollEvents on the
        /// polling thread, so they need no lock.
        /// </summary>
        int received,
            answers;

        public LiteNetPeers()
        {
            EventBasedNetListener hereEvents = new(),
                thereEvents = new();
            here = new NetManager(hereEvents) { UpdateTime = 1 };
            there = new NetManager(thereEvents) { UpdateTime = 1 };
            thereEvents.ConnectionRequestEvent += request => request.Accept();
            thereEvents.PeerConnectedEvent += peer => far = peer;
            thereEvents.NetworkReceiveEvent += (_, _, _, _) => received++;
            hereEvents.NetworkReceiveEvent += (_, _, _, _) => answers++;
            here.Start();
            // Has to come before connecting, as the port is known only once the manager has
            // started.
            there.Start();
            near = here.Connect("127.0.0.1", there.LocalPort, "");
            // Each side learns of the connection by itself, so both are polled until both know.
            // Without polling, the request would never be accepted.
            while (far is null || near.ConnectionState != ConnectionState.Connected)
            {
                here.PollEvents();
                there.PollEvents();
            }
        }

        public void Send(byte[] message) => near.Send(message, DeliveryMethod.ReliableOrdered);

        public void Answer(byte[] message) => far!.Send(message, DeliveryMethod.ReliableOrdered);

        public int Receive() => Take(there, ref received);

        public int ReceiveAnswer() => Take(here, ref answers);

        /// <summary>
        /// Polls first, so that the events raise the count, then returns it and sets it to zero. If
        /// three messages came in, this call gives 3 and the next gives 0 unless more have come.
        /// </summary>
        static int Take(NetManager manager, ref int count)
        {
            manager.PollEvents();
            var taken = count;
            count = 0;
            return taken;
        }

        public void Dispose()
        {
            here.Stop();
            there.Stop();
        }
    }
}
