using System.Net;
using System.Net.Sockets;
using Quorix.Vantu;

namespace Tests.Game.Realtime;

/// <summary>A server without encryption that welcomes its client and then sends what the test gives it.</summary>
sealed class ScriptedServer : IDisposable
{
    readonly TcpListener listener = new(IPAddress.Loopback, 0);
    TcpClient? client;

    public ScriptedServer() => listener.Start();

    public ServerSettings Settings =>
        new()
        {
            Credentials = new Credentials("token", ""),
            ReliableEndPoint = new ServerEndPoint(listener.LocalEndpoint.ToString()!),
        };

    /// <summary>Accepts a client and welcomes it. With null it gets no welcome, and waits.</summary>
    public async Task Accept(string? token = """{"session_id":"one","player_id":7}""")
    {
        client = await listener.AcceptTcpClientAsync();
        if (token is null)
            return;
        await client.GetStream().ReadExactlyAsync(new byte[FrameHeader.Size + 3 + "token".Length]);
        var length = (byte)token.Length;
        Send([
            (byte)OpCode.OpReliableHelloResponse,
            (byte)(length + 5),
            0,
            0,
            0,
            0,
            length,
            0,
            .. BinaryUtil.GetStringByte(token),
            0,
            0,
        ]);
    }

    public void Send(params byte[] bytes) => client!.GetStream().Write(bytes);

    public void Dispose()
    {
        client?.Dispose();
        listener.Dispose();
    }
}
