namespace Quorix.Sync;

/// Reaches its far side by address and port.
public abstract class IPTransport : Transport
{
    /// The server's address in digits.
    public string ServerAddr { get; private set; } = "";
    public int ServerPort { get; private set; }
    public abstract int LocalPort { get; }

    public void SetServer(string address, int port)
    {
        ServerAddr = address;
        ServerPort = port;
    }
}
