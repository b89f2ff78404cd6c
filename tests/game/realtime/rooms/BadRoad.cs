using System.Collections.Concurrent;
using System.Net;
using System.Net.Sockets;

namespace Tests.Game.Realtime.Rooms;

/// <summary>Carries the datagrams between participants and a relay. Once it is bad, a fifth is lost, a fifth comes twice, and all come up to 400 ms late, so that they overtake each other.</summary>
sealed class BadRoad : IDisposable
{
    readonly IPEndPoint relay;
    readonly Socket entrance = NewSocket();

    /// <summary>The relay knows each participant by the place that he sends from.</summary>
    readonly ConcurrentDictionary<EndPoint, Socket> exits = [];

    public BadRoad(string relay)
    {
        this.relay = IPEndPoint.Parse(relay);
        _ = Listen(entrance, (datagram, guest) => Carry(datagram, exits.GetOrAdd(guest, NewExit), this.relay));
    }

    public bool IsBad { get; set; }
    public string Address => entrance.LocalEndPoint!.ToString()!;

    public void Dispose()
    {
        entrance.Dispose();
        foreach (var exit in exits.Values)
            exit.Dispose();
    }

    Socket NewExit(EndPoint guest)
    {
        var exit = NewSocket();
        _ = Listen(exit, (datagram, _) => Carry(datagram, entrance, guest));
        return exit;
    }

    static Socket NewSocket()
    {
        var socket = new Socket(AddressFamily.InterNetwork, SocketType.Dgram, ProtocolType.Udp);
        socket.Bind(new IPEndPoint(IPAddress.Loopback, 0));
        return socket;
    }

    /// <summary>Until the socket is disposed.</summary>
    static async Task Listen(Socket socket, Action<byte[], EndPoint> take)
    {
        for (var buffer = new byte[2048]; ; )
        {
            var received = await socket.ReceiveFromAsync(buffer, SocketFlags.None, new IPEndPoint(IPAddress.Any, 0));
            take(buffer[..received.ReceivedBytes], received.RemoteEndPoint);
        }
    }

    void Carry(byte[] datagram, Socket from, EndPoint to)
    {
        for (
            var copies = !IsBad
                ? 1
                : Random.Shared.Next(5) switch
                {
                    0 => 0,
                    1 => 2,
                    _ => 1,
                };
            copies > 0;
            copies--
        )
            _ = Send(datagram, from, to, IsBad ? Random.Shared.Next(400) : 0);
    }

    static async Task Send(byte[] datagram, Socket from, EndPoint to, int delay)
    {
        if (delay > 0)
            await Task.Delay(delay);
        await from.SendToAsync(datagram, SocketFlags.None, to);
    }
}
