using Quorix.Vantu;

namespace Brevant.Net;

/// Opens a realtime room. Stays in memory and out of logs.
[Serializable]
public class VantuAuthInfo
{
    public string ReliableToken;
    public string UnreliableToken;
    public VantuConnection Connection;

    /// What a realtime client connects with.
    public ServerSettings Create(ISslVerifier verifier) =>
        new()
        {
            Credentials = new Credentials(ReliableToken, UnreliableToken),
            ReliableEndPoint = new ServerEndPoint(Connection.TcpAddress),
            UnreliableEndPoint = new ServerEndPoint(Connection.UdpAddress),
            SslVerifier = verifier,
        };

    public bool IsSameAddress(VantuAuthInfo? other) => IsSameAddress(other?.Connection);

    public bool IsSameAddress(VantuConnection? connection) => Connection?.IsSameAddress(connection) ?? false;
}

[Serializable]
public class VantuConnection
{
    public string TcpAddress;
    public string UdpAddress;

    public bool IsSameAddress(VantuConnection? other) =>
        other is not null && TcpAddress == other.TcpAddress && UdpAddress == other.UdpAddress;
}
