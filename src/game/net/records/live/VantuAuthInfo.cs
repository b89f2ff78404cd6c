using Quorix.Vantu;

namespace Brevant.Net;

/// <summary>Credentials for a realtime room. They stay in memory and out of logs.</summary>
[Serializable]
public class VantuAuthInfo
{
    public string ReliableToken;
    public string UnreliableToken;
    public VantuConnection Connection;

    /// <summary>Creates the settings with which a realtime client connects.</summary>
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
