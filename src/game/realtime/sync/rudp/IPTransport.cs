namespace Quorix.Sync;

/// <summary>Reaches its far side by address and port.</summary>
public abstract class IPTransport : Transport
{
    /// <summary>The server's address in digits.</summary>
    public string ServerAddr { get; private set; } = "";
    public int ServerPort { get; private set; }
    public abstract int LocalPort { get; }

    public void SetServer(string address, int port)
    {
        ServerAddr = address;
        ServerPort = port;
    }
}
